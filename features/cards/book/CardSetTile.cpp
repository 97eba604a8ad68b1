#include "features/cards/book/CardSetTile.h"

#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/cards/CardLooks.h"
#include "features/cards/panels/CardSetProgress.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/runtime/WidgetHelpers.h"

namespace {

constexpr float kLockedLinePart = 0.4f;
const Color kBlack{0, 0, 0, 1}, kWaitingLine{0, 0, 0, 0.3f};

}  // namespace

void CardSetTile::Show(const CardSet& set) {
  const CardSystemUIData& looks = *CardLooks::Data();
  bool isOpen = set.SetUnlockState(*lockImage), isThere = set.HaveLocalSetData(), isComplete = set.isComplete();
  object->name = set.setName;

  back->sprite = !isThere     ? waitDownload
                 : isComplete ? looks.cardSetCompleteBack
                              : looks.cardSetBack.at(CardLooks::GetColorFlag(set.backColor));
  cover->object->SetActive(isThere);
  if (isThere) set.SetEnterIcon(*cover);
  back->color = cover->color = isOpen ? Color() : darkColor;

  Color line = CardLooks::TextColor(set);
  if (!isOpen) line = TimeNumArrayUtil::ColorMix(line, kBlack, kLockedLinePart);
  setName->object->Get<LocalizedText>()->SetTerm(set.setName);
  setName->color = isComplete ? fullColor : back->color;
  GameUtils::ChangeTextOutline(*setName, !isThere ? kWaitingLine : isComplete ? line.WithAlpha(0) : line);

  lockImage->SetActive(!isOpen);
  progress->object->SetActive(isOpen && !isComplete);
  progress->Show(set);
  claimBtn->SetActive(isOpen && set.CanClaim());
  completeText->SetActive(isOpen && isComplete && set.IsGetReward());
}
