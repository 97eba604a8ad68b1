// A level's pause: go on, start again or leave, and the switches of sound and music.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class PanelTheme;

class MenuPause : public MenuPanel {
 public:
  Ref<Object> reStartBtn;
  Ref<PanelTheme> theme;
  FIELDS_ON(MenuPanel, reStartBtn, theme)
  METHODS_ON(MenuPause, MenuPanel, OnContinueClick, OnReStartClick, OnQuitClick, OnSoundClick, OnMusicClick)

  void OnContinueClick() { Close(); }
  void OnReStartClick() { Ask(true); }
  void OnQuitClick() { Ask(false); }
  void OnSoundClick(Ref<Object> soundSwitch);
  void OnMusicClick(Ref<Object> musicSwitch);

  // Gives a panel's ribbon the colour of a challenge, while its first try lasts. True then.
  static bool DressForChallenge(PanelTheme& theme);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Ask(bool isRetry);
};
