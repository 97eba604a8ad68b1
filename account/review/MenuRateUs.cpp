#include "account/review/MenuRateUs.h"

#include "account/review/PlayerReviewSystem.h"
#include "account/settings/Support.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/services/Review.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

void OpenStorePage() {
  FirebaseRecordManager::RecordDataByEvent(Event::Rate_By_GooglePlay_Popup);
  Support::OpenStorePage();
}

void LeadToStore() {
  InitScript::Instance()->RateUsCheckInternetConnection();
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IS_USE_IN_APP_REVIEW)) return OpenStorePage();
  Review::Show([](bool isDone) {
    isDone ? FirebaseRecordManager::RecordDataByEvent(Event::Rate_By_GooglePlay_InAppReview) : OpenStorePage();
  });
}

}  // namespace

void MenuRateUs::ShowRate(Action closed) {
  PlayerReviewSystem::MarkAskedToday();
  SetCallback([this] {
    if (!hasRated) FirebaseRecordManager::RecordDataByEvent(Event::Rate_Menu_Close);
  });
  if (closed) AddCallback(std::move(closed));
  Review::Request();
  if (MenuManager* hub = MenuManager::Instance(); hub && !hub->IfMenuSettingActive()) {
    hub->ChangeUISidePanelShow(false, true);
  }
  object->SetActive(true);
  hasRated = false;
  ShowThanks(false);
  Choose(0);
}

void MenuRateUs::Choose(int count) {
  chosen = count;
  for (int i = 0; i < std::ssize(stars); ++i) stars[i]->SetActive(i < count);
  rateButton->interactive = count > 0;
  mascot->Play(IsDelighted() ? "cheer" : "idle", true);
}

void MenuRateUs::Rate() {
  hasRated = true;
  FirebaseRecordManager::RecordDataByEvent(Event::Rate_Stars, {"stars", chosen});
  FirebaseRecordManager::RecordDataByEvent(Event::Rate_Result, {"result", IsDelighted() ? "store" : "feedback"});
  if (!IsDelighted()) return ShowThanks(true);
  FirebaseRecordManager::RecordDataByEvent(Event::Rate_FiveStar);
  LeadToStore();
  AnnotationController::Instance()->CreateAnnotation("Rate_Grateful");
  Close();
}

void MenuRateUs::ShowThanks(bool isShown) {
  message->SetTerm(isShown ? "Rate_Thanks" : "Rate_Question");
  choices->GetOrAdd<AlphaGroup>().interactive = !isShown;
  rateButton->object->SetActive(!isShown);
  mailButton->SetActive(isShown);
  if (isShown) mascot->Play("speak", true);
}

void MenuRateUs::WriteToUs() {
  Support::WriteMail();
  Close();
}
