#include "profile/panels/ChangeHeadIconPanel.h"

#include <algorithm>

#include "engine/text/LocalizedText.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/UIGray.h"
#include "profile/HeadIconFit.h"
#include "profile/Wardrobe.h"
#include "profile/WardrobePictures.h"
#include "profile/names/PlayerNames.h"

namespace {

bool IsOwned(const HeadIconJsonData& row) { return Wardrobe::IsHeadIconIDAble(row.GetOrder()); }

}  // namespace

void ChangeHeadIconPanel::OnEnable() {
  Ref(outputPanel->Get<UIRect>())->SetAnchoredPosition({});
  list = Wardrobe::data();
  std::ranges::sort(list, std::greater(), [](auto& row) { return std::pair(IsOwned(row), row.ID); });
  FillSlots(slotPool, *originSlot, list.size());
  for (int place = 0; place < std::ssize(list); ++place) {
    const HeadIconJsonData& row = list[place];
    ExtraExtendItemSlot& slot = *slotPool[place];
    slot.object->Get<Button>()->SetListener(this, [this, place] { OnTargetClick(place); });
    WardrobePictures::GetNowIconSprite(*slot.iconImage, row.ID);
    WardrobePictures::GetBorderSprite(*slot.backImage, row.RareLevel, WardrobePictures::kPlainFrame);
    SetTargetSlotGray(!IsOwned(row), *slot.iconImage->object->Parent());
    ShowOwnership(slot, IsOwned(row), Wardrobe::SeenKey(row));
    if (row.GetOrder() == Wardrobe::useHeadIconId()) OnTargetClick(place);
  }
}

void ChangeHeadIconPanel::OnTargetClick(int place) {
  const HeadIconJsonData& row = list.at(place);
  ExtraExtendItemSlot& slot = *slotPool[place];
  flagCopy = row.GetOrder();
  isChooseAbleHead = IsOwned(row);
  describeTitle->content = ToScreenOrder(Localization::Written("HeadIconName_Title") +
                                         Localization::Written(Str("HeadIconName_", flagCopy + 1)));
  describeText->SetTerm(Wardrobe::AccessTerm(row));
  SetActive(slot.TryGetUI("new"), false);
  MarkOnly(slotPool, slot, "borderSelect");
  forceChangeTarget->FitTargetIcon(row);
  if (isChooseAbleHead) MarkOnly(slotPool, slot, "select");
  SetHeadIconId();
}

void ChangeHeadIconPanel::SetHeadIconId() {
  if (isChooseAbleHead && flagCopy != Wardrobe::useHeadIconId()) Wardrobe::SetHeadIconId(flagCopy);
}

void ChangeHeadIconPanel::InitConfirmBtnText(int count) {
  int price = PlayerNames::PriceAfter(count);
  if (confirmBtn) confirmBtn->object->Find("Text")->Get<Text>()->content = price > 0 ? Str("COIN ", price) : "FREE";
}

void ChangeHeadIconPanel::SetTargetSlotGray(bool value, Object& target) {
  std::vector<Image*> images = target.GetAllBelow<Image>(Inactive::Include);
  value ? UIGray::SetUIGray(images) : UIGray::Recovery(images);
}
