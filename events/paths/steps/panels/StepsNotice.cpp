#include "events/paths/steps/panels/StepsNotice.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "events/paths/steps/StepsActivity.h"
#include "events/paths/steps/rules/StepRun.h"
#include "ui/kit/timers/CountDownBar.h"

using Event = FirebaseRecordManager::RecordType;

void StepsNotice::ShowPanelText(StepsActivity& activity, Reason reason) {
  event = &activity;
  const StepRun& run = activity.Run();
  Hour hour = reason == Reason::Clear ? Hour::Morning : reason == Reason::Fail ? Hour::Sunset : Hour::Night;
  Show(activity.popups, {hour, activity.row.title, activity.Word(ToName(reason)), "START", {}, run.TimeDown()});
  OfferStart(!run.IsTimeDown());
  clock->attachAction = WhileThere(this, [this] { OfferStart(true); });
}

void StepsNotice::OfferStart(bool isFree) {
  claimBtn->SetActive(isFree);
  buyBtn->SetActive(!isFree);
  clock->object->SetActive(!isFree);
}

void StepsNotice::OnClaimClick() {
  if (event) event->afterNotice = StepsActivity::Next::Open;
  Close();
}

void StepsNotice::OnBuyBtnClick() {
  if (!event || !event->IsInTime()) return Close();
  auto begin = [this, &run = event->Run()] {
    if (event) event->afterNotice = StepsActivity::Next::Restart;
    run.Begin();
    FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend,
                                             {"Num", StepRun::kRestartCost, "Source", run.names.event});
    FirebaseRecordManager::RecordDataByEvent(Event::Lucky_Egg_Rechallenge_By_Coin);
    Close();
  };
  auto waits = [self = Ref(this)] {
    return self && self->event && self->event->IsInTime() && self->event->Run().IsTimeDown();
  };
  InitScript::Instance()->TrySpendGems(StepRun::kRestartCost, begin, waits);
}
