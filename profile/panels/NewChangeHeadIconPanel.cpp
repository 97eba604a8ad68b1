#include "profile/panels/NewChangeHeadIconPanel.h"

#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "foundation/player/CommonModel.h"
#include "profile/names/PlayerNames.h"
#include "profile/panels/ChangeHeadIconPanel.h"
#include "profile/panels/MyInfoPanel.h"
#include "ui/shell/common/AnnotationController.h"

void NewChangeHeadIconPanel::OnEnable() {
  nameIpt->limit = PlayerNames::kLongest;
  nameIpt->SetContent(CommonModel::Instance().PlayerName());
  OnValueChange(nameIpt->content);
  InitConfirmBtnText(CommonModel::Instance().Edit_Name_Count());
}

void NewChangeHeadIconPanel::InitConfirmBtnText(int count) {
  int costCoin = PlayerNames::PriceAfter(count);
  confirmBtnCost->object->Find("Text")->Get<Text>()->content =
      costCoin > 0 ? Str(costCoin) : Localization::Translate("FREE");
}

void NewChangeHeadIconPanel::OnValueChange(const std::string& name) {
  bool isOther = name != CommonModel::Instance().PlayerName();
  confirmBtnHead->object->SetActive(!isOther);
  confirmBtnCost->object->SetActive(isOther);
}

bool NewChangeHeadIconPanel::MayRename() const {
  if (changeHeadIconSc->isChooseAbleHead) return PlayerNames::Check(nameIpt->content);
  AnnotationController::Instance()->CreateAnnotation("Profile_PortraitLocked");
  return false;
}

void NewChangeHeadIconPanel::OnConfirmCostClick() {
  if (MayRename() && PlayerNames::BuyRename(nameIpt->content, "ChangeHeadIcon")) Renamed();
}

void NewChangeHeadIconPanel::OnConfirmHeadClick() {
  if (!MayRename()) return;
  PlayerNames::Rename(nameIpt->content);
  Renamed();
}

void NewChangeHeadIconPanel::Renamed() {
  if (MyPropPanel) MyPropPanel->Refresh();
  Close();
}
