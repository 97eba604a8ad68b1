// The menu hub of a scene: opens the panel that belongs to each state of a level. A feature may put a template of its
// own in place of a state's panel.
#pragma once

#include <map>
#include <string>

#include "foundation/runtime/Singletons.h"
#include "gameplay/GameState.h"

class MenuManager : public ComponentSingleton<MenuManager> {
 public:
  OptionalRef<Object> targetPopPanel;              // popups go under it
  OptionalRef<Object> skipDetectionImage;          // a tap on it skips the ceremonies of a win
  OptionalRef<Object> uiCollider;                  // blocks all touches
  OptionalRef<Object> MenuTarget, MenuGameBottom;  // of a level: its goal and score; its bar at the bottom
  FIELDS(MenuManager, targetPopPanel, skipDetectionImage, uiCollider, MenuTarget, MenuGameBottom)
  METHODS(MenuManager, ShowGamePauseMenu, SkipWin)

  // Made at their first use and kept with the scene.
  Ref<Object> menuPlay, PrePlayBanner, preFailedBanner, MenuPause, MenuWin, MenuFailed;
  std::map<GameState, std::string> gameStateLoadExtraTarget;  // templates in place of the usual ones

  // What is new in the level that begins, then on to the game.
  void ShowTutorial();
  Object* MenuPlay();        // the panel before a level
  void ShowGamePauseMenu();  // the level's state stays as it is
  void ShowGameFailedMenu();
  void ShowSkipDetectionPanel() { SetActive(skipDetectionImage, true); }
  void HideSkipGameObject() { SetActive(skipDetectionImage, false); }
  void SetUIColliderActive(bool active) { SetActive(uiCollider, active); }
  void AddFailTime();
  void SkipWin();  // the ceremonies of a win

  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  void OnStatusChanged(GameState status);
  void ShowPrePlayBanner();
  void ShowWinMenu();
  Object* ShowWinPanelOfMode();  // null for levels of the map
  // The panel, made if it isn't there; null when its template can't be loaded.
  Object* Open(Ref<Object>& panel, const std::string& usual, GameState state);

  bool isGameOver = false;  // nothing opens by itself any more
};
