#include "events/midsummer/panels/MidsummerBonfireBar.h"

#include <algorithm>

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/midsummer/rules/Bonfires.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

namespace {

constexpr double kSmallFire = 0.55, kAboveChest = 190, kMostAside = 320;

// The chests stand at even distances, whatever lies between their counts.
float FillOf(int num) {
  for (int chest = 0, before = 0; chest < Bonfires::kChests; before = Bonfires::TargetOf(chest++))
    if (int target = Bonfires::TargetOf(chest); num < target)
      return (chest + float(num - before) / (target - before)) / Bonfires::kChests;
  return 1;
}

}  // namespace

void MidsummerBonfireChest::InitBonfireChest(int order) {
  bool isPaid = Bonfires::IsPaid(order);
  numText->content = Str(Bonfires::TargetOf(order));
  opened->SetActive(isPaid);
  canOpen->SetActive(!isPaid && Bonfires::Num() >= Bonfires::TargetOf(order));
}

void MidsummerBonfireBar::Opened() {
  for (int chest = 0; chest < std::ssize(chests); ++chest)
    chests[chest]->chest->SetListener(this, [this, chest] { SetRewardPanel(chest); });
}

void MidsummerBonfireBar::Show() {
  float fill = FillOf(Bonfires::Num());
  fillImage->fillAmount = fill;
  numText->content = Str(Bonfires::Num());
  fire->SetLocalScale(kSmallFire + (1 - kSmallFire) * fill);
  for (int chest = 0; chest < std::ssize(chests); ++chest) chests[chest]->InitBonfireChest(chest);
}

void MidsummerBonfireBar::SetRewardPanel(int chest) {
  Vec3 place = chests[chest]->object->Position();
  showPanel->object->SetPosition(place);
  Vec3 above = showPanel->object->LocalPosition() + Vec3(0, kAboveChest, 0);
  above.x = std::clamp(above.x, -kMostAside, kMostAside);  // within the screen
  showPanel->object->SetLocalPosition(above);
  showPanel->ShowForAWhile(Bonfires::ChestPackage(chest));
}
