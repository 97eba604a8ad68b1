// Covers a scene switch with a small show that explains something of the game, for three seconds at least. It is there
// for features that switch scenes by themselves, and only while the remote setting IF_SHOW_LOADING_ANIMATION is on.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"

class LocalizedText;

class Loading : public Component {
 public:
  struct Tutorial {
    Asset<Template> animation;  // plays from its start when it is switched on
    std::string text;           // a term
    FIELDS(Tutorial, animation, text)
  };
  Ref<Object> loadingBg, tutorialRoot;
  Ref<LocalizedText> tutorialDesLocalize;
  std::vector<Tutorial> tutorials;
  FIELDS(Loading, loadingBg, tutorialRoot, tutorialDesLocalize, tutorials)

  static Loading* Instance() { return instance->Get(); }  // null when no scene holds one

  Routine LoadSceneAsync(std::string sceneName);
  void ShowLoading();
  void HideLoading();
  void LoadTutorialAni();  // makes one ready, out of sight

  void Wake() override;

 private:
  void PrepareLater();

  static inline Static<Ref<Loading>> instance;
  Ref<Object> tutorialSkeAni;
};
