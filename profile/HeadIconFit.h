// Components that show the portrait which the player wears, and follow each change.
#pragma once

#include <string>

#include "engine/objects/Object.h"
#include "foundation/player/ClientNotifier.h"

class ItemSlot;
class SpriteRenderer;
struct HeadIconJsonData;

// In the interface. The template "Profile/OwnPortrait" has it.
class HeadIconFit : public Component {
 public:
  Ref<ItemSlot> selfSlot;  // its back image, if it has one, is the frame
  int borderType = 0;
  FIELDS(HeadIconFit, selfSlot, borderType)

  void FitNowIcon();
  void FitTargetIcon(const HeadIconJsonData& target);  // another, until the next change

  void OnEnable() override;
  void OnDisable() override;
};

// In the world.
class HeadIconSpriteFit : public Component {
 public:
  Ref<SpriteRenderer> headIcon;  // shows the first portrait in its template
  OptionalRef<SpriteRenderer> headIconBorder;
  FIELDS(HeadIconSpriteFit, headIcon, headIconBorder)

  void Observe(Observers& on) { on(NotifyType::RecordData, this, &HeadIconSpriteFit::FitNowIcon); }
  void FitNowIcon(const GameEventMessage& message);

  void OnStart() override;
  void OnDestroy() override { ClientNotifier::Instance().Unbind(this); }

 private:
  std::string iconSpriteName = "HI_1";
};
