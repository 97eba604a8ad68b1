// The menu hub of a scene: opens the panel that belongs to each state of a level. A feature may put a template of its
// own in place of a state's panel.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "foundation/runtime/Singletons.h"
#include "gameplay/GameState.h"

class MenuManager : public ComponentSingleton<MenuManager> {
 public:
  struct PanelSource {
    std::string bundle, name;
  };

  OptionalRef<Object> targetPopPanel;              // popups go under it
  OptionalRef<Object> skipDetectionImage;          // a tap on it skips the ceremonies of a win
  OptionalRef<Object> uiCollider;                  // blocks all touches
  OptionalRef<Object> MenuTarget, MenuGameBottom;  // of a level: its goal and score; its bar at the bottom
  OptionalRef<Object> MenuTopPanel;                // where features add to the upper bar
  FIELDS(MenuManager, targetPopPanel, skipDetectionImage, uiCollider, MenuTarget, MenuGameBottom, MenuTopPanel)
  METHODS(MenuManager, ShowGamePauseMenu, SkipWin)

  // Made at their first use and kept with the scene.
  Ref<Object> menuPlay, PrePlayBanner, preFailedBanner, MenuPause, MenuWin, MenuFailed;
  // In place of the usual panels of PrePlayBanner, WinMenu and GameOver.
  std::map<GameState, PanelSource> gameStateLoadExtraTarget;

  // What is new in the level that begins, then on to the game.
  void ShowTutorial();
  Object* PopupParent() const { return targetPopPanel ? targetPopPanel.Get() : object; }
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
  using Shown = std::function<void(Object& panel)>;
  using Failed = std::function<void()>;

  void OnStatusChanged(GameState status);
  void ShowPrePlayBanner();
  void ShowPreFailedBanner();
  void ShowWinMenu();
  void ShowUsualWinMenu();
  PanelSource SourceOf(GameState state, const char* usual) const;
  // Makes a new panel once its template has come. Nothing is called after the scene has ended.
  void Load(const PanelSource& source, Shown shown, Failed failed);
  // Shows the panel that is kept there, which is made at the first time.
  void Open(Ref<Object>& kept, const PanelSource& source, Shown shown = {}, Failed failed = {});

  bool isGameOver = false;  // nothing opens by itself any more
};
