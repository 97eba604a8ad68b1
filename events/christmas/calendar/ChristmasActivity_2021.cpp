#include "events/christmas/calendar/ChristmasActivity_2021.h"

#include "activities/frame/ActivityMapUI.h"
#include "content/FirebaseRecordManager.h"
#include "events/christmas/calendar/ActivityModule_SignIn.h"
#include "foundation/data/DateTimeExpend.h"

ActivityModule_SignIn& ChristmasActivity_2021::Calendar() const {
  return *Ref(object->GetBelow<ActivityModule_SignIn>());
}

void ChristmasActivity_2021::Open() { Calendar().InstantiatePanel(true); }

void ChristmasActivity_2021::RenewBadge() {
  if (ActivityMapUI* button = GetMapButton()) button->SetRemindImg(Calendar().GetRemindImgIsShow());
}

bool ChristmasActivity_2021::HasPrize() {
  const DataModel_SignIn& days = Calendar().dataModel;
  return days.firstAble() >= 0 || days.IsLastRewardDue();
}

bool ChristmasActivity_2021::HasMoreToDo() { return Calendar().GetRemindImgIsShow(); }

bool ChristmasActivity_2021::HasMoreTomorrow() const {
  return !Calendar().dataModel.IsFull() && DateTimeExpend::Now().Date() < endTime.Date();
}

// Who has opened all doors gets the last chest, also when he never came back for it.
void ChristmasActivity_2021::ActivityShutDown() {
  BaseActivity::ActivityShutDown();
  const DataModel_SignIn& days = Calendar().dataModel;
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Xmas_Calendar_Claim,
                                           {"SignInNum", days.nowReachedNum()});
  if (!days.IsLastRewardDue()) return;
  Rewards::Give(days.GetLastReward(), [&] { days.NoteLastReward(); },
                {.source = days.kSource, .title = row.title, .note = "ReminderText"});
}
