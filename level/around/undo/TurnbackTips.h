// The hint that a shot can be taken back: a lesson the first time that one clears nothing, later, once a level, a
// pointing hand. It comes only where one of the two bubbles could have popped something.
#pragma once

#include "engine/objects/Template.h"
#include "foundation/player/Note.h"
#include "foundation/runtime/Singletons.h"
#include "ui/shell/common/PromptSystem.h"

class Skeleton;

class TurnbackTips : public ComponentSingleton<TurnbackTips>, public IGamePrompt {
 public:
  static constexpr const char* kGuideKey = "HasGuideTurnback";  // 0 until the lesson has been shown
  static inline const Note<bool> wasJustTaught{"IfShowTurnbackSalePackage"};

  Ref<Object> turnbackBtn;
  Asset<Template> turnbackTipEffect;  // a flash
  Ref<Skeleton> turnbackTipSkeAni, handSkeAni;
  bool isMissingCombo = false;  // the last shot cleared nothing: the hint may come once
  FIELDS(TurnbackTips, turnbackBtn, turnbackTipEffect, turnbackTipSkeAni, handSkeAni, isMissingCombo)

  bool InitGamePrompt() override;
  void ShowGamePrompt() override;
  void StopHand();
  bool IsPointing() const;

  void OnStart() override;

 private:
  void ShowHand();
  void ShowLesson();
  bool hasPointed = false;
};
