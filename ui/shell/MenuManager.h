// The menu hub of a scene: opens the panel that belongs to each state of a level. A feature may put a template of its
// own in place of a state's panel.
#pragma once

#include <map>
#include <string>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "gameplay/GameState.h"

class MenuManager : public Component {
 public:
  static MenuManager* Instance() { return instance->Get(); }

  OptionalRef<Object> targetPopPanel;      // popups go under it
  OptionalRef<Object> skipDetectionImage;  // a tap on it skips the ceremonies of a win
  OptionalRef<Object> uiCollider;          // blocks all touches
  FIELDS(MenuManager, targetPopPanel, skipDetectionImage, uiCollider)
  METHODS(MenuManager, ShowGamePauseMenu, SkipWin)

  // Made at their first use and kept with the scene.
  Ref<Object> PrePlayBanner, preFailedBanner, MenuPause, MenuWin, MenuFailed;
  std::map<GameState, std::string> gameStateLoadExtraTarget;  // templates in place of the usual ones

  void ShowGamePauseMenu();  // the level's state stays as it is
  void ShowGameFailedMenu();
  void ShowSkipDetectionPanel() { Show(skipDetectionImage, true); }
  void HideSkipGameObject() { Show(skipDetectionImage, false); }
  void SetUIColliderActive(bool active) { Show(uiCollider, active); }
  void AddFailTime();
  void SkipWin();  // the ceremonies of a win

  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnStatusChanged(GameState status);
  void ShowPrePlayBanner();
  void ShowWinMenu();
  // The panel, made if it isn't there; null when its template can't be loaded.
  Object* Open(Ref<Object>& panel, const std::string& usual, GameState state);
  static void Show(const Ref<Object>& object, bool on);

  static inline Static<Ref<MenuManager>> instance;
  bool isGameOver = false;  // nothing opens by itself any more
};
