#include "events/christmas/TreeAndTown.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/tasks/ChainEvent.h"
#include "activities/tasks/TaskSystem.h"
#include "economy/EventItems.h"
#include "foundation/data/DateTimeExpend.h"
#include "shop/Products.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kDoubleRate = 2;
constexpr int kLateOrderCoins = 3000;  // a pack that arrives when the event is gone, or all its tasks are done

// By the event's template: an order needs no running event.
bool IsDone(const std::string& event) {
  return BaseLaunchCondition::Of(event)->object->Get<TaskChainActivity>()->chain.isComplete();
}

}  // namespace

void DoublePack::AddProduct() const {
  EventItems::Add({.item = item,
                   .event = event,
                   .receive = [pack = *this](int) { pack.Receive(); },
                   .room = [pack = *this] { return pack.IsBought() || IsDone(pack.event) ? 0 : 1; },
                   .coinsWhenOver = 0,
                   .coinsWhenBought = kLateOrderCoins});
  Products::Add({.kind = kind, .source = event, .name = name, .picture = "Icons/" + ToName(item)});
}

// A late order may find him on the map, where the icons tell it, or in a level.
void DoublePack::Receive() const {
  Preferences::SetInt(boughtKey, 1);
  TaskSystem::Instance()->SetBuffOfEvent(event, kDoubleRate);
  ActivityManager* map = ActivityManager::Instance();
  if (TimedActivity* owner = map ? map->Running(event) : nullptr) owner->RenewBadge();
}

bool DoublePack::IsBought() const { return Preferences::GetInt(boughtKey) == 1; }

bool DoublePack::IsOffered(const TaskChainActivity& owner) const {
  const DataModel_Task& chain = owner.chain;
  DateTime tomorrow = DateTimeExpend::Now().AddDays(1);
  bool isSoonFreeToTheEnd = std::ranges::any_of(chain.doublePopTimes, [&](const AutoPopTime& days) {
    ActivityWindow window = days.Window(chain.eventStart);
    return window.start <= tomorrow && window.end >= owner.endTime;
  });
  return !IsBought() && !chain.isComplete() && !isSoonFreeToTheEnd;
}

float DoublePack::Factor(const DataModel_Task& chain) const {
  return IsBought() || chain.CheckIsInDouble() > 0 ? kDoubleRate : 1;
}

void DoublePack::Offer(TaskChainActivity& owner, const std::function<void()>& closed) const {
  owner.PopShop(offer, nullptr, closed);
}

void DoublePack::PopUpOnDoubleDay(TaskChainActivity& owner) const {
  const DataModel_Task& chain = owner.chain;
  if (IsBought() || chain.isComplete() || chain.CheckIsInDouble() < 1) return;
  owner.AutoPopMountUI({chain.CheckIsInDouble()}, PopupOrder::kNews, chain.doublePopPanelName,
                       [&chain](Object& panel) { panel.GetBelow<CountDownBar>()->CountTo(chain.DoubleEndTime()); });
}

void TreeAndTown::ReportStages(const DataModel_Task& chain, const char* reportedKey,
                               FirebaseRecordManager::RecordType type, int first) {
  int done = chain.GetNowTaskCompleteNum();
  for (int stage = Preferences::GetInt(reportedKey); stage < done; ++stage)
    FirebaseRecordManager::RecordDataByEvent(type, {"TaskNum", first + stage});
  Preferences::SetInt(reportedKey, done);
}
