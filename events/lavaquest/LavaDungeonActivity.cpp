#include "events/lavaquest/LavaDungeonActivity.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "content/FirebaseRecordManager.h"
#include "events/lavaquest/panels/LavaDungeonMapButton.h"
#include "events/lavaquest/panels/LavaDungeonMapPanel.h"
#include "events/lavaquest/panels/LavaDungeonPanels.h"
#include "foundation/data/DateTimeExpend.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using State = LavaDungeonState;

constexpr const char *kTip = "LavaDungeonPanel", *kStart = "LavaDungeonStartPanel";
constexpr const char* kReward = "LavaDungeonRewardSet";

}  // namespace

void LavaDungeonActivity::Init(DateTime start, DateTime end) {
  SetTime(start, end);
  LavaDungeonModel::Renew();
  bool hasNews = LavaDungeonModel::Unseen() || LavaDungeonModel::Winners() > 0;
  if (!IsOn() && !hasNews) return StayAway();
  wasWon = LavaDungeonModel::State() == State::Clear && !hasNews;
  BaseActivity::Init(start, end);
  // A level that is begun in time counts, however long it takes.
  MenuPlayHooks::startGameCheck->Add(this, LavaDungeonModel::Renew);
  PopUp();
}

bool LavaDungeonActivity::MayStart() const {
  DateTime earliest = DateTimeExpend::Now();
  if (LavaDungeonModel::State() == State::Time) earliest = std::max(earliest, LavaDungeonModel::NextRace());
  return earliest < endTime.AddDays(-1);
}
bool LavaDungeonActivity::IsOn() const { return MayStart() || LavaDungeonModel::State() == State::Open; }

void LavaDungeonActivity::PopUp() {
  if (LavaDungeonModel::Unseen()) return;
  if (LavaDungeonModel::Winners() > 0) return GetReward();
  if (!MayStart() || LavaDungeonModel::State() != State::Wait || LavaDungeonModel::WasOffered()) return;
  if (LavaDungeonModel::IsFirst())
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::LaveQuest_First_Open);
  constexpr int kFirstReturn = 1;
  bool isAtOnce = LavaDungeonModel::IsFirst() || LavaDungeonModel::IsRevenge();
  PanelRequest offer = RequestFor(kTip, [this](Object& panel) { panel.Get<LavaDungeonPanel>()->Init(*this); });
  offer.mayWait = offer.isUrgent = true;  // the next map asks again, but a race is open for three days a week
  ActivityManager::AutoPopMountUI(std::move(offer), isAtOnce ? PopCounts{} : PopCounts{kFirstReturn},
                                  PopupOrder::kInvitation);
}

// ----- its button

void LavaDungeonActivity::RenewBadge() {
  if (wasWon || !IsOn()) return RemoveMapButton();
  BaseActivity::RenewBadge();
  ActivityMapUI* button = GetMapButton();
  if (!button) return;
  DateTime target;
  switch (LavaDungeonModel::State()) {
    case State::Open:
      target = LavaDungeonModel::RaceEnd();
      break;
    case State::Time:
      target = LavaDungeonModel::NextRace();
      break;
    case State::Wait:
    case State::Clear:
      target = DateTimeExpend::Now().Date().AddDays(1);
      break;
  }
  button->countDownOverAction = [this] {
    LavaDungeonModel::Renew();
    RenewBadge();
  };
  button->Init(target);
  button->object->Get<LavaDungeonMapButton>()->Init(LavaDungeonModel::Levels(), LavaDungeonModel::State());
}

void LavaDungeonActivity::Open() {
  FirebaseRecordManager::RecordDataByEvent("LavaDungeon");
  LavaDungeonModel::Renew();
  LavaDungeonState state = LavaDungeonModel::State();
  if (state == State::Open || state == State::Clear) return BaseActivity::Open();
  PopMountUI(
      kTip, [this](Object& panel) { panel.Get<LavaDungeonPanel>()->Init(*this); }, [this] { RenewBadge(); });
}

PanelRequest LavaDungeonActivity::RequestForPage() {
  return RequestFor(
      opens, [this](Object& panel) { panel.Get<LavaDungeonMapPanel>()->Init(*this); }, [this] { RenewBadge(); });
}

// ----- the race

void LavaDungeonActivity::Start() {
  if (!MayStart() || LavaDungeonModel::State() != State::Wait) return;
  LavaDungeonModel::Start();
  RenewBadge();
  PopMountUI(
      kStart, [](Object& panel) { panel.Get<LavaDungeonStartPanel>()->Init(); }, [this] { BaseActivity::Open(); });
}

void LavaDungeonActivity::GetReward() {
  PopMountUI(
      kReward, [](Object& panel) { panel.Get<LavaDungeonRewardSet>()->Init(); }, nullptr, InsertMode::Next);
}

void LavaDungeonActivity::ActivityShutDown() {
  BaseActivity::ActivityShutDown();
  LavaDungeonModel::GivePrize();
}
