#include "activities/frame/ActivityMapUI.h"

#include "content/bundle_ui/AssetBundleButtons.h"
#include "engine/core/Str.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Object.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/runtime/DelegateX.h"

namespace {

template <class T>
void FindIfNone(OptionalRef<T>& part, Object& button, const char* path) {
  if (Object* found = button.Find(path); found && !part) part = found->Get<T>();
}

}  // namespace

void ActivityMapUI::OnMade() {
  FindIfNone(countDown, *object, "Countdown");
  FindIfNone(text, *object, "Badge/Label");
  FindIfNone(secondText, *object, "Countdown/Label");
  FindIfNone(bodyImg, *object, "Icon");
  if (!remindImg) remindImg = object->Find("Badge");
}

void ActivityMapUI::SetOpenAction(std::function<void()> open) {
  DownloadCompleteCallback = open;
  if (auto* grey = object->Get<AssetBundleBtnController>()) {
    grey->DownloadCompleteCallback = WhileThere(this, [this] { DelegateX::InvokeSafely(DownloadCompleteCallback); });
  }
  Ref<Button> button = object->GetBelow<Button>(Inactive::Include);
  button->onClick.RemoveOwner(this);
  button->onClick.Add(this, open);
}

void ActivityMapUI::Init(DateTime target) {
  if (target != DateTime() && DateTimeExpend::Now() > target) return CountDownOver();
  OnOpen();
  if (target == DateTime() || !countDown) return RemoveCountDownBar();
  countDown->object->SetActive(true);
  countDown->SetEnabled(true);
  countDown->attachTarget = this;
  countDown->CountTo(target);
}

void ActivityMapUI::CountDownOver() {
  if (countDown) {
    countDown->PauseCoundDown();
    countDown->SetEnabled(false);
  }
  if (secondText) {
    LocalizedText& label = secondText->object->GetOrAdd<LocalizedText>();
    label.SetEnabled(true);
    label.SetTerm("END");
  }
  DelegateX::InvokeSafely(countDownOverAction);
}

void ActivityMapUI::RemoveCountDownBar() {
  if (countDown) countDown->object->SetActive(false);
}

void ActivityMapUI::SetRemindImg(bool isShown) {
  reminds = isShown;
  SetActive(remindImg, reminds || calls);
  if (text && reminded == 0) text->content = "!";
}

void ActivityMapUI::SetRemindImg(int count) {
  SetReminderText(count);
  SetRemindImg(count > 0);
}

void ActivityMapUI::Call(bool isOn) {
  calls = isOn;
  SetRemindImg(reminds);
}

void ActivityMapUI::SetReminderText(int count) {
  reminded = count;
  if (text) text->content = count > 0 ? Str(count) : "!";  // also where the event shows the badge itself
}

void ActivityMapUI::UpdateRemindImg(int max) {
  if (max > 0) SetRemindImg(reminded + 1);
}

void ActivityMapUI::OnOpen() { object->SetActive(true); }
void ActivityMapUI::OnClose() { object->SetActive(false); }
