#include "features/wheel/skins/TurntableArea.h"

#include <cmath>

#include "content/bundles/AssetBundleManager.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/skins/TurntableUIPart.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr double kFadesIn = 0.6;
constexpr int kFullLives = 5, kHugeCoins = 1'000'000;
constexpr int kLeastIntoSlot = 15, kMostIntoSlot = 29;  // degrees from a slot's edge at which the pointer may rest

bool Shows(TurntableType kind) {
  TurntableControler* controller = TurntableControler::Instance();
  return controller && controller->spin.turntableType == kind;
}

}  // namespace

std::string TurntableArea::GetPrefab(TotalItemType type, int num, bool& needSetSprite) {
  needSetSprite = false;
  switch (type) {
    case TotalItemType::Life:
      return num == kFullLives ? "FullLife_Turntable" : "Life_Turntable";
    case TotalItemType::Coin:
      return num == kHugeCoins && Shows(TurntableType::Christmas2021) ? "ChristmasHugeCoin_Turntable"
                                                                      : "Coin_Turntable";
    case TotalItemType::InfiniteLife:
      return "InfiniteLife_Turntable";
    case TotalItemType::TurnbackTime:
      return "Turnback_Turntable";
    case TotalItemType::Jackpot:
      return Shows(TurntableType::Advanced_Upgrade) ? "Jackpot_Marvelous" : "Jackpot_Normal";
    default:
      needSetSprite = true;
      return "RandomProp_Turntable";
  }
}

void TurntableArea::InitSlotByItemData(const SubItemData& itemData, int number, TurntableUIPart* skin,
                                       bool isStrongly) {
  prize = itemData;
  areaNum = number;
  turntablePanel = skin;
  if (selfSlot) DestroyNow(selfSlot->object);
  bool needSetSprite = false;
  std::string name = GetPrefab(prize.type, prize.num, needSetSprite);
  Object* shown = AssetBundleManager::Instance().LoadObject(kWheelBundle, name, object);
  selfSlot = shown ? shown->Get<ItemSlot>() : nullptr;
  if (!selfSlot) return;

  selfSlot->SetText(prize.ToSlotString(true));
  selfSlot->SetInfinity(ItemPackage::IsTotalItemTypeInfinity(prize.type));
  if (needSetSprite) SpriteManager::Instance()->ShowIcon(selfSlot->iconImage.Get(), prize.type);
  if (name == "Coin_Turntable") selfSlot->ShowCoinPile(prize.num);
  auto& group = shown->GetOrAdd<AlphaGroup>();
  group.alpha = 0;
  FadeTo(&group, 1, kFadesIn);
  if (!isStrongly) return;
  shown->SetLocalScale(0.7);
  Sequence(shown).Append(ScaleTo(shown, 1.35, 0.4).SetEase(Ease::OutSine)).Append(ScaleTo(shown, 1.15, 0.1));
}

Object* TurntableArea::GetImage() const {
  return selfSlot && selfSlot->iconImage ? selfSlot->iconImage->object : nullptr;
}

void TurntableArea::PointerChange(bool value) {
  if (turntablePanel) turntablePanel->UISelectChange(value, areaNum);
}

void TurntableArea::FadeRemoveSlot(double seconds) {
  if (selfSlot) selfSlot->FadeAndDestorySelf(seconds);
}

// ----- the pointer

int TurntablePointer::Slot() const {
  long passed = std::lround((kAtFirstSlot - object->LocalAngles().z) / kSlotAngle);
  return static_cast<int>((passed % kWheelSlots + kWheelSlots) % kWheelSlots);
}

void TurntablePointer::Spin(int rotNum, int cycles, double seconds, std::function<void()> stopped) {
  double edge = kAtFirstSlot - kSlotAngle * (rotNum - 1.5);
  SetEnabled(true);
  TurnTo(edge - Random::Int(kLeastIntoSlot, kMostIntoSlot + 1) - 360 * cycles, seconds, std::move(stopped));
}

void TurntablePointer::TurnHome(double seconds) {
  TurnTo(kAtFirstSlot, seconds, [] {});
}

// By the numbers and not the shortest way, so that every whole turn is seen.
void TurntablePointer::TurnTo(double angle, double seconds, std::function<void()> stopped) {
  double now = object->LocalAngles().z;
  ValueTo(this, now - 360 * std::floor(now / 360), angle, seconds,
          [this](double z) {
            object->SetLocalAngles({0, 0, z});
          })
      .SetEase(Ease::OutCubic)
      .OnDone(this, std::move(stopped));
}

void TurntablePointer::Enter(int slot) {
  if (slot == entered) return;
  int left = std::exchange(entered, slot);
  TurntableUIPart* skin = object->GetAbove<TurntableUIPart>();
  if (!skin || slot < 0) return;
  if (left >= 0) skin->areas.at(left)->PointerChange(false);
  skin->areas.at(slot)->PointerChange(true);
}
