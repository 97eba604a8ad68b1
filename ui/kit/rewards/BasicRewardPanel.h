// The simplest reward screen: a backdrop, a title and a claim button, which fade when that is pressed. It claims once.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Image;

// Fades a shown object out with all below it, and leaves it hidden but whole. At once for one that draws nothing.
void Vanish(Object* part, double time);

class BasicRewardPanel : public Component {
 public:
  OptionalRef<Image> backGroundImage;
  OptionalRef<Object> title, applauseEffect, claimBtn;
  std::vector<Ref<Object>> needRemoveGOs;
  FIELDS(BasicRewardPanel, backGroundImage, title, applauseEffect, claimBtn, needRemoveGOs)
  METHODS(BasicRewardPanel, OnClaimClick)

  std::function<void()> claimAction;

  void OnClaimClick();

  virtual void VanishTexts(double) {}

  // Nothing in the game calls these.
  void Show(bool isNextApplauseStop);

  // For panels with more on them.
  virtual void SetExtraAttach(const std::map<std::string, Ref<Object>>&) {}

 private:
  bool isGetting = false;
};
