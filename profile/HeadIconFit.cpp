/*
 * Keeps a shown portrait equal to the one worn. The interface component hears of changes through
 * an action registered in Wardrobe while it is enabled, the world component through RecordData
 * messages. Both also fit once when they begin to listen, since earlier changes wouldn't reach
 * them.
 */
#include "profile/HeadIconFit.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "foundation/plain/RecordType.h"
#include "profile/Wardrobe.h"
#include "profile/WardrobePictures.h"
#include "ui/kit/items/ItemSlot.h"

void HeadIconFit::OnEnable() {
  Wardrobe::RegisterChangeMessage(*object, [this] { FitNowIcon(); });
  FitNowIcon();
}

void HeadIconFit::OnDisable() { Wardrobe::UnregisterChangeMessage(*object); }

void HeadIconFit::FitNowIcon() { FitTargetIcon(Wardrobe::data()[Wardrobe::useHeadIconId()]); }

void HeadIconFit::FitTargetIcon(const HeadIconJsonData& target) {
  WardrobePictures::GetNowIconSprite(*selfSlot->iconImage, target.ID);
  if (selfSlot->backImage) WardrobePictures::GetBorderSprite(*selfSlot->backImage, target.RareLevel, borderType);
}

void HeadIconSpriteFit::OnStart() {
  ClientNotifier::Instance().Bind(this);
  FitNowIcon({RecordType::CHANGE_HEAD_ICON});
}

void HeadIconSpriteFit::FitNowIcon(const GameEventMessage& message) {
  auto* record = message.args.empty() ? nullptr : std::any_cast<RecordType>(&message.args[0]);
  if (!record || *record != RecordType::CHANGE_HEAD_ICON) return;
  headIcon->color = Color();
  std::string worn = WardrobePictures::GetNowIconName();
  // The exchange stores the worn name and returns the former one, so the sprite is set only if
  // they differ, at first from HI_1.
  if (std::exchange(iconSpriteName, worn) != worn) WardrobePictures::GetNowIconSprite(*headIcon);
}
