// The red dots that tell of a new figure or portrait, and the map's button that opens the profile.
#pragma once

#include "foundation/runtime/Singletons.h"

class Image;

class HeadInfoBtn : public ComponentSingleton<HeadInfoBtn> {
 public:
  Ref<Object> redPoint;
  Ref<Image> iconImage;
  FIELDS(HeadInfoBtn, redPoint, iconImage)
  METHODS(HeadInfoBtn, OnClick)

  void ShowRedPoint(bool isShow) { redPoint->SetActive(isShow); }
  void OnClick();

  void OnEnable() override;
};

// Shows its dot until the player has looked at what is new.
class ChangeAbleRemind : public Component {
 public:
  Ref<Object> self;
  FIELDS(ChangeAbleRemind, self)

  static bool IsDue();

  void OnEnable() override { self->SetActive(IsDue()); }
  void OnVisible() override { self->SetActive(IsDue()); }
  void Frame() override;
};
