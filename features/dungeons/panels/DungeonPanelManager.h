// An island's notice: it waits for the player, is won or lost, or rests until midnight. While it rests, coins buy a
// fresh run.
#pragma once

#include <functional>
#include <string>

#include "engine/draw/Sprite.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class LocalizedText;
class PanelTheme;
struct ProcessName;

class DungeonPanelManager : public MenuPanel {
 public:
  explicit DungeonPanelManager(const char* dungeonName = "Dungeon") : name(dungeonName) {}

  std::string dungeonStartText, dungeonClearText, dungeonTomorrowText, dungeonFailText;  // terms
  Asset<Sprite> dungeonStartImg, dungeonWinImg, dungeonTomorrowImg, dungeonFailImg;
  Ref<PanelTheme> theme;
  Ref<LocalizedText> message;
  Ref<CountDownBar> dungeonCountTime;
  Ref<Object> chests;  // that wait on the island
  Ref<Object> claimBtn, buyBtn;
  FIELDS_ON(MenuPanel, dungeonStartText, dungeonClearText, dungeonTomorrowText, dungeonFailText, dungeonStartImg,
            dungeonWinImg, dungeonTomorrowImg, dungeonFailImg, theme, message, dungeonCountTime, chests, claimBtn,
            buyBtn)
  METHODS_ON(DungeonPanelManager, MenuPanel, OnBuyBtnClick)

  // Inside the process of that name, which ends with the panel. As the end of a run is told it is closed; then the
  // player leaves the island, unless he pays for a new one.
  static void TellOfEnd(const std::string& dungeonName, const ProcessName& process);
  static void TellOfRest(const std::string& dungeonName);  // for a tap

  void ShowPanelText(DungeonPanelTextType type);
  void OnBuyBtnClick();

 private:
  std::string name;
};

class DungeonFafnirPanelManager : public DungeonPanelManager {
 public:
  DungeonFafnirPanelManager();
};

class DungeonMunarvagrPanelManager : public DungeonPanelManager {
 public:
  DungeonMunarvagrPanelManager();
};

class DungeonCrackenPanelManager : public DungeonPanelManager {
 public:
  DungeonCrackenPanelManager();
};
