#include "profile/panels/MyInfoPanel.h"

#include "account/DatabaseArchive.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "foundation/player/CommonModel.h"
#include "level/around/props/SkillProp.h"
#include "level/road/start/BoostSlots.h"
#include "map/LevelsMap.h"
#include "profile/Wardrobe.h"
#include "profile/names/NameEditors.h"
#include "profile/panels/HeadInfoBtn.h"
#include "shop/GameSubscriptionManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

// ----- the card

void MyPropPanel::OnEnable() {
  Refresh();
  ShowVipIcon();
}

void MyPropPanel::Refresh() {
  userName->Write(CommonModel::Instance().PlayerName());
  if (DatabaseArchive* archive = DatabaseArchive::Instance()) id->content = archive->m_userID;
  lv->SetParameter("LEVEL_NUM", Str(CommonModel::Instance().NowLevel()));
  if (LevelsMap* map = LevelsMap::Instance()) star->content = Str(map->GetTotalStars());
}

void MyPropPanel::ShowVipIcon() {
  bool isMonthly = GameSubscriptionManager::IsSubscribedMonthly();
  vipWeek->SetActive(!isMonthly && GameSubscriptionManager::IsSubscribedWeekly());
  vipMonth->SetActive(isMonthly);
  SetActive(vipYear, false);
}

// ----- the page

void MyInfoPanel::AnswerTheHub() {
  HubFeatures::showInfo.Answer([](Object& panel, bool isShowGuide) {
    panel.Get<MyInfoPanel>()->isShowGuide = isShowGuide;
    if (HeadInfoBtn* button = HeadInfoBtn::Instance()) button->ShowRedPoint(false);
  });
  HubFeatures::showPortraits.Answer([](Object& panel) {
    MyInfoPanel& page = *panel.Get<MyInfoPanel>();
    page.OpenHeadPanel();
    page.headPanel->SetCallback([&page] { page.Close(); });  // he has come for these alone
  });
  HubFeatures::showCharacters.Answer([](Object& panel) { panel.Get<MyInfoPanel>()->charaTog->Set(true); });
  HubFeatures::portraitButton.Answer([](Object& panel) { return panel.Get<MyInfoPanel>()->HeadButtonImage(); });
  HubFeatures::skinButton.Answer([](Object& panel) { return panel.Get<MyInfoPanel>()->skinBtn.Get(); });
}

Image* MyInfoPanel::HeadButtonImage() const { return btnHeadPanel->object->GetBelow<Image>(); }

void MyInfoPanel::OnEnable() {
  SetCallback([this] { OnClosed(); });
}

void MyInfoPanel::OnStart() {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (!bar || !bar->isInCard) CommonModel::Instance().SetIsInfoOpenedOnce(true);
  ShowNewIconTip();
  ShowNewCharaTip();
  MenuManager* hub = MenuManager::Instance();
  if (!hub) return;
  hub->isHeadBuyBoost = true;
  bool hasChoice = Wardrobe::headIconAcquiredNum() > 1;
  if (isShowGuide && hasChoice && Preferences::GetInt("HeadIconGuide") == 0)
    hub->ShowHeadIconGuide(nullptr, HeadButtonImage());
}

// The hub ends the page's own process and brings the map's columns back.
void MyInfoPanel::OnClosed() {
  if (MenuManager* hub = MenuManager::Instance()) hub->isHeadBuyBoost = false;
  ProcessManager::Instance().SetProcessState(ProcessType::ShowFirstInfoBtnGuide, ProcessState::End);
  AssetBundleManager::Names bundles{Wardrobe::ASSET_BUNDLE_NAME};
  for (const CharacterJsonData& row : Wardrobe::Characters())
    bundles.push_back(Orbis::Config::CharacterTemplateManager::GetTargetCharacterABName(row.ID));
  AssetBundleManager::Instance().UnloadAssetBundle(bundles, true);
}

void MyInfoPanel::OpenHeadPanel() {
  Preferences::SetInt(Wardrobe::kNewHeadIcon, 0);
  Preferences::Save();
  ShowNewIconTip();
  headPanel->SetCallback([this] { ShowSkinGuide(); });
  AnnotationController::Instance()->MakeWay();
  headPanel->object->SetActive(true);
}

void MyInfoPanel::OpenNamePanel() {
  AnnotationController::Instance()->MakeWay();
  namePanel->object->SetActive(true);
  namePanel->Init([card = summary](const std::string&) { card->Refresh(); }, "Edit name");
}

void MyInfoPanel::OnCharaTogOn(bool isOn) {
  if (!isOn) return;
  Preferences::SetInt(Wardrobe::kNewCharacter, 0);
  ShowNewCharaTip();
}

void MyInfoPanel::ShowNewIconTip() { BtnHeadTip->SetActive(Preferences::GetInt(Wardrobe::kNewHeadIcon) == 1); }
void MyInfoPanel::ShowNewCharaTip() { CharaTip->SetActive(Preferences::GetInt(Wardrobe::kNewCharacter) == 1); }

void MyInfoPanel::ShowSkinGuide() {
  if (isShowGuide && !charaTog->isOn && Preferences::GetInt("SkinGuide") == 0)
    MenuManager::Instance()->ShowSkinGuide(nullptr, skinBtn.Get());
  Preferences::Save();
}

void MyInfoPanel::RefreshBoostPropNum() {
  for (const auto& slot : boostItemProps) slot->Refresh();
}

void MyInfoPanel::RefreshSkillPropNum() {
  for (const auto& slot : skillProps) slot->Refresh();
}
