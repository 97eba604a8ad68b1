#include "events/treasuredig/panels/DigStageBar.h"

#include "economy/RewardManager.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/ColorFullStringBuilder.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

using enum TotalItemType;

constexpr double kBefore = 0.5, kForward = 0.5, kOnShow = 1.5, kShine = 3;  // seconds
constexpr double kShownScale = 2.2, kShownApart = 180;

}  // namespace

void DigStageBar::Show(DigStage stage, const ItemPackage& reward) {
  ShowProgress(stage);
  flyCoin->SetImageAndNumber(Coin, reward.coinNum());
  flyShovel->SetImageAndNumber(Shovel, reward.shovelNum());
  flyCoin->object->SetActive(true);
  flyShovel->object->SetActive(reward.shovelNum() > 0);
}

void DigStageBar::ShowProgress(DigStage stage) {
  goal->SetParameter("Number", Str(stage.size));
  goal->SetTerm(stage.size == 1 ? "TreasureDig_FirstStage" : "TreasureDig_Stage");
  nowChest->SetFillBarShow(stage.chests, stage.size);
  nowChest->targetFillText->content = ColorFullStringBuilder::Builder()
                                          .ChangeColor(nowChestColor)
                                          .AppendString(Str(stage.chests))
                                          .ChangeColor(ColorFullStringBuilder::kNone)
                                          .AppendString(Str(" / ", stage.size))
                                          .ToString();
}

Routine DigStageBar::Present(Grant reward, DigStage next, ItemPackage nextReward) {
  blackBg->SetActive(true);
  co_await Seconds(kBefore);
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  bool paysShovels = flyShovel->object->Active();
  ItemObjects items{{Coin, BringForward(*flyCoin, paysShovels ? -kShownApart : 0)}};
  if (paysShovels) items[Shovel] = BringForward(*flyShovel, kShownApart);
  co_await Seconds(kOnShow);

  isFlying = true;
  RewardManager::Instance().RewardItemsHandle(reward.items, items, 0, WhileThere(this, [this] { isFlying = false; }));
  blackBg->SetActive(false);
  co_await Until([this] { return !isFlying; });
  for (const auto& [type, unpaid] : items) Destroy(unpaid);
  Show(next, nextReward);
  StartRoutine(Shine());
}

Object* DigStageBar::BringForward(ItemSlot& slot, double x) {
  Object* copy = Instantiate(slot.object, blackBg.Get(), Place::KeepWorld);
  slot.object->SetActive(false);
  copy->Get<ItemSlot>()->SetEffect(true);
  MoveLocalTo(copy, {x, 0, 0}, kForward).SetEase(Ease::OutCubic);
  ScaleTo(copy, kShownScale, kForward).SetEase(Ease::OutBack);
  return copy;
}

Routine DigStageBar::Shine() {
  for (const Ref<ItemSlot>& slot : {flyCoin, flyShovel}) slot->SetEffect(true);
  co_await Seconds(kShine);
  for (const Ref<ItemSlot>& slot : {flyCoin, flyShovel}) slot->SetEffect(false);
}
