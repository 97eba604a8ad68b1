// In place of the book: says at which level cards begin, or that their data must be fetched.
#pragma once

#include "engine/objects/Object.h"

class LocalizedText;

class CardUnlockPanel : public Component {
 public:
  Ref<LocalizedText> text;
  FIELDS(CardUnlockPanel, text)

  void Init();
  void OnEnable() override { Init(); }
};
