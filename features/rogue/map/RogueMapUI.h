// The tower runs on the map: open for fifteen days, away for one. Its button leads to the menu of zones and talents, a
// zone to its chapters, and those into a run, which costs coins and no life.
#pragma once

#include <functional>
#include <vector>

#include "activities/frame/BaseActivity.h"

struct RogueChapter;

class RogueMapUI : public BaseActivity<RogueMapUI> {
 public:
  static constexpr const char* kName = "Rogue";
  static constexpr const char* kBundle = "rogue";
  static constexpr const char* CheckTempDataName = "RogueStageTarget";  // on the blackboard: the chapter that is played
  static constexpr int kRunCost = 500;

  void Init(DateTime start, DateTime end) override;  // in its own window, whatever those say
  void OnLevelEnded(const PlayMode::Level& played, PlayMode::End end) override;
  bool WantsPage(bool) override { return zoneBack > 0; }
  PanelRequest RequestForPage() override;
  void Open() override;  // the menu

  void InstantiateMainPanel(int zone);  // its chapters. The menu comes back when that page is closed
  void PlayStory(const std::vector<int>& story, std::function<void()> seen);
  // By way of the panel before a level, whose X leads back to the chapters.
  void StartRun(const RogueChapter& chapter);

 private:
  PanelRequest RequestForZone(int zone);

  int zoneBack = 0;            // of the run that has ended
  bool isStartingRun = false;  // so that the closing page leads to no menu
};
