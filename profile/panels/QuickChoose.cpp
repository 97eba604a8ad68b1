#include "profile/panels/QuickChoose.h"

#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "profile/Wardrobe.h"
#include "profile/WardrobePictures.h"
#include "profile/panels/ChangeCharacterFit.h"
#include "profile/panels/ChangeClothePanel.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

enum Page { kGuidedPage, kCharacters, kPortraits };
constexpr int kFigureOrder = 130;

}  // namespace

void QuickChoose::InitToTarget(int index) {
  flag = index;
  ShowTarget();
  quitBtn->SetListener(this, [this] { OnQuitBtnClick(); });
  confirmBtn->SetListener(this, [this] { OnConfirmBtnClick(); });
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
}

// He has seen it: no guide leads him to it later, though its red dot stays.
void QuickChoose::OnQuitBtnClick() {
  if (Preferences::GetInt(GuideMark()) == 0) Preferences::SetInt(GuideMark(), 1);
  Close();
}

void QuickChoose::LeadToProfile(int page, const char* guidedKey) {
  MenuManager& hub = *MenuManager::Instance();
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (Preferences::GetInt(guidedKey) != 0 || (bar && bar->isInCard) || PlayMode::IsInDungeon()) {
    hub.ShowInfoPanel(false, page);
  } else {
    Preferences::SetInt(guidedKey, 1);
    HubFeatures::guidedProfilePage.Set(page);
    if (CommonModel::Instance().IsInfoOpenedOnce()) {
      hub.ShowInfoPanel(false, kGuidedPage);
    } else {
      hub.ShowInfoBtnGuide(true);
    }
  }
  CloseObj();
}

void CharacterQuickChoose::ShowTarget() {
  describeTitle->SetTerm(Str("CharacterName_", flag + 1));
  targetSlot->FitTargetCharacter(Wardrobe::Characters().at(flag).CharacterName, kFigureOrder, 1);
}

const char* CharacterQuickChoose::GuideMark() const { return ChangeClothePanel::kFirstCharacterGuide; }

void CharacterQuickChoose::OnConfirmBtnClick() {
  Preferences::SetInt(Wardrobe::kNewCharacter, 0);
  Preferences::SetInt(Wardrobe::kCharacterReminder, Wardrobe::kSeen);  // as with a portrait, below
  Wardrobe::SetTargetCharacter(flag + Wardrobe::CharacterStartFlag);
  LeadToProfile(kCharacters, "CharaIconShowGuide");
}

void HeadIconQuickChoose::ShowTarget() {
  describeTitle->SetTerm(Str("HeadIconName_", flag + 1));
  WardrobePictures::GetNowIconSprite(*headIconImage, flag + Wardrobe::HeadIconStartFlag);
}

void HeadIconQuickChoose::OnConfirmBtnClick() {
  Preferences::SetInt(Wardrobe::kNewHeadIcon, 0);
  Preferences::SetInt(Wardrobe::kHeadIconReminder, Wardrobe::kSeen);  // he wears it: nobody need lead him to it
  Wardrobe::SetHeadIconId(flag);
  LeadToProfile(kPortraits, HeadIconQuickChoose::kGuided);
}
