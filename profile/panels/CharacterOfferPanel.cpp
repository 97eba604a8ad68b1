#include "profile/panels/CharacterOfferPanel.h"

#include "engine/text/LocalizedText.h"
#include "foundation/data/DateTimeExpend.h"
#include "profile/Wardrobe.h"
#include "profile/panels/ChangeCharacterFit.h"
#include "shop/ProductCard.h"
#include "shop/Products.h"
#include "ui/kit/timers/CountDownBar.h"

namespace {

constexpr int kFigureOrder = 130;
constexpr double kFigureSize = 1.44;

void ShowFigure(ChangeCharacterFit& fit, int index) {
  fit.FitTargetCharacter(Wardrobe::Characters().at(index).CharacterName, kFigureOrder, kFigureSize);
}

}  // namespace

void CharacterOfferPanel::OnStart() {
  for (const SubItemData& item : Products::Contents(Ref(object->Get<ProductCard>())->kind).GetItems()) {
    if (Wardrobe::IsCharacterType(item.type))
      ShowFigure(*targetSlot, static_cast<int>(item.type) - Wardrobe::CharacterStartFlag);
  }
}

void CharacterOfferPanel::ShowEnd(DateTime end) {
  countTime->object->SetActive(DateTimeExpend::Now() < end);
  if (!countTime->object->Active()) return;
  countTime->CountTo(end);
}

void PreviewCharacterPanel::InitToTarget(int index) {
  describeTitle->SetTerm(Str("CharacterName_", index + 1));
  describeText->SetTerm(Wardrobe::AccessTerm(Wardrobe::Characters().at(index)));
  ShowFigure(*targetSlot, index);
}
