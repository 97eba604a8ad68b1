// The player's core record: levels, coins, lives, boosters, name and portraits. Each value has a key of its own, which
// other parts of the game read and write too; setters bring it to disk at once.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Question.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/SystemInfoManager.h"
#include "foundation/runtime/Singletons.h"

struct HeadIconJsonData;

// Saved values of the player, by the names of their keys.
ENUM(PlayerPerfsType, PlayerName, NowLevel, OpenLevel, Gems, Lifes, useCharacterTerm, useHeadIconTerm,
     useHeadIconBorderTerm, PlayerGuidId, TeamId, IsNoAds, Sound, AblibityLevel)

class CommonModel : public SingleTon<CommonModel> {
 public:
  // ----- what others know; levels and chapters count from 1
  struct PropCounts {
    int bomb = 0, line = 0, wild = 0, straight = 0;
  };
  static inline Question<int()> levelCount, chapterCount;
  static inline Question<int(int chapter)> chapterMaxLevel;
  static inline Question<std::optional<PropCounts>()> propCounts;
  static inline Question<const ::HeadIconJsonData*(int index)> headIcon;

  PlayerPrefLink<int> IsNoAds{"IsNoAds"};  // 1: adverts were bought off
  PlayerPrefLink<DateTime> RecordFirstTime{"CommonModel_RecordFirstTime"};
  PlayerPrefLink<std::string> PlayerGuidId{"PlayerGuidId"};  // in the cloud
  PlayerPrefLink<int> TeamId{"TeamId"};
  PlayerPrefLink<int> Sound() const { return {"Sound", 1}; }

  // ----- levels
  int NowLevel() const;  // the newest one reached
  int OpenLevel();       // the one opened for play
  void SetOpenLevel(int level);
  int ChapterNum() const;  // the chapter of the newest level
  bool IfNewUse() const { return NowLevel() < 2; }
  int GetLevelStarsCount(int level);
  void SetLevelStarsCount(int level, int stars);
  void SaveLevelStarsArray();

  // ----- what the player has
  int BombProp() const { return Props().bomb; }
  int LineProp() const { return Props().line; }
  int WildProp() const { return Props().wild; }
  int StraightProp() const { return Props().straight; }

  // ----- who the player is
  std::string PlayerName();  // a random one until it is set
  void SetPlayerName(const std::string& name);
  int CharacterPortrait() const { return Preferences::GetInt("useCharacterTerm"); }
  void SetCharacterPortrait(int id) { Write("useCharacterTerm", id); }
  int HeadPortrait() const { return Preferences::GetInt("useHeadIconTerm"); }
  void SetHeadPortrait(int index) { Write("useHeadIconTerm", index); }
  void SetHeadPortraitFrame(int index) { Write("useHeadIconBorderTerm", index); }
  int Edit_Name_Count() const { return Preferences::GetInt("EditNameNum"); }
  void SetEdit_Name_Count(int count) { Write("EditNameNum", count); }
  int StartGameDays() const;  // whole days since the first play

  // ----- what the player has seen
  int MyInfoGuideCount() const { return Preferences::GetInt("MyInfoGuideNum"); }
  void SetMyInfoGuideCount(int count) { Write("MyInfoGuideNum", count); }
  bool IsInfoOpenedOnce() const { return Preferences::GetInt("InfoOpenedOnce") == 1; }
  void SetIsInfoOpenedOnce(bool opened) { Write("InfoOpenedOnce", opened); }

  // ----- the device
  std::string SystemLanguage() const;

  static constexpr bool IfMenuSceneLoadAB = true;  // the boot screen waits for the bundles that the map needs

  // Nothing in the game calls these.

  // False, and nothing changes, when there are fewer than that.
  bool UseItem(PlayerPerfsType type, int count);
  int GuideOver() const { return Preferences::GetInt("GuideOver"); }
  void SetGuideOver(int step) { Write("GuideOver", step); }
  std::string Country() const;  // "US"
  std::string DeviceModel() const;
  int Gems() const { return Preferences::GetInt("Gems"); }
  int Life() const { return Preferences::GetInt("Lifes"); }
  int ElfBoost() const { return Preferences::GetInt("BoostNum_0"); }
  int MoreMoveBoost() const { return Preferences::GetInt("BoostNum_1"); }
  int EnergyBoost() const { return Preferences::GetInt("BoostNum_2"); }
  int HeadPortraitFrame() const { return Preferences::GetInt("useHeadIconBorderTerm", 1); }
  const ::HeadIconJsonData* HeadIconJsonData() const;  // null when there is none
  bool IsGraphicsMultiThreaded() const { return SystemInfoManager::IsGraphicsMultiThreaded(); }
  ::DeviceType DeviceType() const { return SystemInfoManager::DeviceType(); }
  bool IsLowPerformanceMachine() const { return DeviceType() == ::DeviceType::Low; }

  // Nothing in the game reads these.
  static constexpr int AblilityLevel = 4;  // how able the difficulty control takes the player to be

 private:
  static PropCounts Props() { return propCounts().value_or(PropCounts{}); }
  static void Write(std::string_view key, int value);
  std::vector<int>& Stars();

  int openLevel_ = -1;             // read once
  std::vector<int> starNumArray_;  // by level; filled at the first use
};
