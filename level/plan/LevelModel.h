// How far the map reaches today, what of it was passed, and how challenge levels went.
//
// Level 0 stands for the open level. A challenge level is one only while its first try lasts; its result never falls.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/time/DateTime.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/runtime/Singletons.h"

struct TimerEvent1;

class LevelModel : public SingleTon<LevelModel> {
 public:
  // ----- the map's size
  static constexpr int NORMAL_LEVEL_MAX = 10000;  // levels above are of other modes
  int CurrentMaxLevel();                          // the highest level that can be played today
  int LEVEL_NUM();                                // how many levels the map offers
  int CHAPTER_NUM();                              // how many chapters those reach into
  const std::vector<int>& ChapterLevels();        // their levels, chapter by chapter
  void LoadLevelNumAndChapterNum(bool force = false);
  std::vector<int> GetLimitedChapterLevel();
  // The callback hears when the cap that holds now will end.
  int GetMaxLevelByTime(DateTime now, const std::function<void(DateTime)>& ends);
  void AddTimer(DateTime date);  // reckons the size anew then
  static int GetAllLevelNum();   // of all chapters, also those to come
  int FromUpperHalf();           // any level of it, never the last: for who has won them all

  // ----- what was passed
  bool IsPassAllLevel();
  bool IsHavePassLevel();
  int AwardCoinCountByLevelDiffculty();

  // ----- challenge levels
  enum ChallengeResult { NeverTried, Started, Won, GivenUp, NoChallenge };
  int GetChallengeLevelResult(int level) const;
  void SetChallengeLevelResult(int value, int level = 0);
  // The flags tell who asks: the menu before a level, the map, the record of a failure; none within a level.
  bool IsFirstChallengeLevel(bool isMenuPlay = false, bool isMap = false, bool isFailedRecord = false, int level = 0);
  ItemPackage AwardChallengeLevelReward();  // the same one until it is cleared
  void ClearChallengeLevelReward();

  // Nothing in the game calls these.
  bool IsPassLastChapterLastLevel();
  bool IsPassMaxChpaterFirstLevel();

  // Nothing in the game reads these.
  bool isFirstPassLevel = false;  // raised by the win; nothing clears it

 private:
  int LastLevelOfChapterBefore();

  std::shared_ptr<TimerEvent1> timerEvent;
  bool isInit = false;
  PlayerPrefLink<int> LocalSaveOpenLevel{"LevelModel_LocalSaveMaxLevel"};
  PlayerPrefLink<ItemPackage> challengeLevelReward{"LevelModel_ChallengeLevelReward"};
  int currentMaxLevl = 0, chapterNum = 0, levelNum = 0;
  std::vector<int> chapterLevels;
};
