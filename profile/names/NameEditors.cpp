#include "profile/names/NameEditors.h"

#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "profile/names/PlayerNames.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kCommitsAfter = 0.4;  // seconds

}  // namespace

// ----- what both share

void NameEditor::Init(Finish finishAction, const std::string& key) {
  this->finishAction = std::move(finishAction);
  std::string title = PlayerNames::HasNamedHimself() ? key : "SetNameTitle";
  if (!title.empty()) Localize->SetTerm(title);
}

void NameEditor::OnStart() {
  NameInputField->limit = PlayerNames::kLongest;
  RandomName();
  SetBtnEvent();
}

void NameEditor::SetBtnEvent() {
  BackBtn->SetListener(this, [this] { Close(); });
  if (SureBtn) SureBtn->SetListener(this, [this] { SetName(); });
  DeleteNameBtn->SetListener(this, [this] {
    NameInputField->SetContent("");
    NameInputField->Begin();
    DeleteNameBtn->object->SetActive(false);
  });
  NameInputField->onChange.Clear();
  NameInputField->onChange.Add(this, [this](const std::string&) { DeleteNameBtn->object->SetActive(false); });
}

void NameEditor::SetName() {
  if (isCommitting || isLeaving) return;
  if (!PlayerNames::Check(NameInputField->content)) return NameInputField->BeginUnasked();
  isCommitting = true;
  Confirmed();
  CoroutineManager::StartDelayedCoroutine(kCommitsAfter, [self = Ref(this), name = NameInputField->content] {
    if (!self) return;
    self->hold.reset();
    self->isCommitting = false;
    self->Commit(name);
    ClientNotifier::Instance().NotifyAll(NotifyType::AddCup);  // the leaderboards upload the name with the score
  });
}

void NameEditor::Close() {
  if (!isCommitting) MoveOut();
}

void NameEditor::MoveOut() {
  if (std::exchange(isLeaving, true)) return;
  CallAfter("putAway", PanelMotion::Close(*object), [this] { PutAway(); });
}

void NameEditor::OnDisable() {
  isLeaving = false;
  ProcessManager::Instance().SetProcessState(kProcess, ProcessState::End);
}

// ----- the free one

void PeakRankChangeNamePanel::Open(Finish finishAction) {
  Panels::Open(
      {.name = "Profile/PeakRankChangeNamePanel", .process = kProcess, .opened = [finishAction](Object& panel) {
         panel.Get<PeakRankChangeNamePanel>()->Init(finishAction, "Edit name");
       }});
}

void PeakRankChangeNamePanel::RandomName() {
  if (randomName.empty()) randomName = PlayerNames::Proposal();
  NameInputField->Propose(randomName);
}

void PeakRankChangeNamePanel::Confirmed() {
  PanelMotion::Close(*object);
  GameUtils::Log("PlayerName:" + NameInputField->content);
  AnnotationController::Instance()->CreateAnnotation("EditSuccess");
  hold.emplace();
}

void PeakRankChangeNamePanel::Commit(const std::string& name) {
  PlayerNames::Rename(name);
  if (finishAction) finishAction(name);
  PutAway();
}

// ----- the one with a price

void InfoChangeNamePanel::OnEnable() {
  Init(finishAction, "Edit name");
  RandomName();
  DeleteNameBtn->object->SetActive(true);
  InitConfirmBtnText(CommonModel::Instance().Edit_Name_Count());
}

void InfoChangeNamePanel::RandomName() {
  bool hasName = !Preferences::GetText("PlayerName").empty();
  randomName = hasName ? CommonModel::Instance().PlayerName() : PlayerNames::Proposal();
  PlayerNames::HasNamedHimself() ? NameInputField->SetContent(randomName) : NameInputField->Propose(randomName);
}

void InfoChangeNamePanel::SetBtnEvent() {
  NameEditor::SetBtnEvent();
  for (const Ref<Button>& confirm : {confirmBtnHead, confirmBtnCost}) confirm->SetListener(this, [this] { SetName(); });
}

void InfoChangeNamePanel::InitConfirmBtnText(int count) {
  int costCoin = PlayerNames::PriceAfter(count);
  confirmBtnHead->object->Find("Text")->Get<LocalizedText>()->SetTerm("OK");
  confirmBtnCost->object->Find("Text")->Get<Text>()->content = CoinText(costCoin);
  OfferPrice(costCoin > 0);
}

void InfoChangeNamePanel::OnValueChange(const std::string& name) {
  OfferPrice(PlayerNames::Price() > 0 && name != CommonModel::Instance().PlayerName());
}

void InfoChangeNamePanel::OfferPrice(bool isPriced) {
  confirmBtnHead->object->SetActive(!isPriced);
  confirmBtnCost->object->SetActive(isPriced);
  coinImg->SetActive(isPriced);
}

// Nobody pays for the name that he has.
void InfoChangeNamePanel::Commit(const std::string& name) {
  if (name == CommonModel::Instance().PlayerName()) return MoveOut();
  if (!PlayerNames::BuyRename(name, "InfoChangeName")) return;
  GameUtils::Log("PlayerName:" + name);
  AnnotationController::Instance()->CreateAnnotation("HeadIcon_NameEdited");
  if (finishAction) finishAction(name);
  MoveOut();
}
