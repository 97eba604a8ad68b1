// The console's extra area: fetches and throws away the bundles that don't ship with the game.
#pragma once

#include "engine/objects/Object.h"

class Observers;

class ConsoleBundles : public Component {
 public:
  Ref<Object> AllABPanel;
  Ref<Object> AllABBtnContent;  // its first child is the sample of a bundle's button
  FIELDS(ConsoleBundles, AllABPanel, AllABBtnContent)
  METHODS(ConsoleBundles, LoadAllABs, UnLoadAllABs, ReLoadMapGame, ShowABPanel, ShowAllAbBtn)

  static void ReloadScene();

  void LoadAllABs();
  void UnLoadAllABs();
  void ReLoadMapGame() { ReloadScene(); }
  void ShowABPanel();
  void ShowAllAbBtn();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;
};
