#include "events/cooking/panels/AnnSecRewardPanel.h"

#include <ranges>

#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "events/cooking/rules/Kitchen.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/ShopItemType.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

void AnnSecRewardSerial::Init(State state, const AnnSecFoodTask& task) {
  orderText->content = Str(task.ID);
  borderImage->sprite = state == Current ? blueBorder : brownBorder;
  tickImage->SetActive(state == Done);
  lockAnim->SetActive(state == Locked);
  connectBar->SetActive(task.ID > 1);
  slotPanel->InitItemSlotPanel(ItemPackage::Promised(task.Rewards));
}

void AnnSecRewardPanel::Init() {
  int level = Kitchen::GetTaskLevel();
  Ref<Object> present;
  for (const AnnSecFoodTask& task : Kitchen::Tasks() | std::views::reverse) {
    using State = AnnSecRewardSerial::State;
    Object* row = Instantiate(originSlot.Get(), outputPanel.Get());
    row->SetActive(true);
    row->Get<AnnSecRewardSerial>()->Init(task.ID < level    ? State::Done
                                         : task.ID == level ? State::Current
                                                            : State::Locked,
                                         task);
    if (!present || task.ID >= level) present = row;
  }
  CallAfter("show", 0, [this, present] { outputPanel->GetAbove<ScrollView>()->Show(*present); });
}

// The spin of the last task is taken at the main wheel, as long as it waits there.
void AnnSecRewardPanel::OnClickTurntableBtn() {
  bool waits = HubFeatures::hasSpin(ShopItemType::Turntable_FoodFest);
  HubFeatures::openWheel({.kind = waits ? TurntableType::Normal : TurntableType::Anniversary_Food});
}
