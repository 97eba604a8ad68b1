#include "events/paths/steps/StepsActivity.h"

#include "activities/frame/ActivityMapUI.h"
#include "content/FirebaseRecordManager.h"
#include "events/paths/steps/rules/StepRun.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "level/plan/LevelNotes.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

using Event = FirebaseRecordManager::RecordType;
using Way = StepsMapPanel::Way;

namespace {

// The day of his last visit: on each new one the button calls him.
PlayerPrefLink<DateTime> LastVisit(const StepRun& run) { return PlayerPrefLink<DateTime>(run.names.keys + "_REMIND"); }

}  // namespace

const StepRun& StepsActivity::Run() const { return StepRun::Of(activityName); }

void StepsActivity::Init(DateTime start, DateTime end) {
  TimedActivity::Init(start, end);
  // Of a lost level only the jewel is told, and a won one leads on.
  MenuPlayHooks::startGameCheck->Add(this, [name = activityName] {
    if (PlayMode::Played().owner == name) LevelNotes::hasBoar.Set(false);
  });
}

// While he waits for the next run there is nothing to call him for.
bool StepsActivity::HasMoreToDo() { return Run().CanPlay(); }

void StepsActivity::OnLevelEnded(const PlayMode::Level&, PlayMode::End end) {
  bool isWon = end == PlayMode::End::Won;
  if (!isWon && Run().Life() == 0)
    FirebaseRecordManager::RecordDataByEvent(Event::Lucky_Egg_Clearance_Fail, {"nowLevel", Run().path.Won() + 1});
  if (!isWon && !Run().path.StageDue()) wayBack = Way::Lost;
}

bool StepsActivity::WantsPage(bool isBack) { return isBack || Run().path.StageDue(); }

void StepsActivity::Open() {
  FirebaseRecordManager::RecordDataByEvent(Event::Lucky_Egg_Icon_Click);
  LastVisit(Run()).SetValue(DateTimeExpend::Now().Date());
  RenewBadge();
  if (!Run().path.StageDue() && !Run().IsOpen()) {
    if (Run().IsTimeDown()) return ShowTipPanel(StepsNotice::Reason::Time);
    Run().Begin();
  }
  ShowMapPanel(Way::Tapped);
}

void StepsActivity::RenewBadge() {
  bool isNewDay = LastVisit(Run()).GetValue() != DateTimeExpend::Now().Date();
  if (ActivityMapUI* button = GetMapButton())
    button->SetRemindImg(Run().path.StageDue() || (isNewDay && Run().CanPlay()));
}

// Who has won all seven and never saw the page again still gets the prize.
void StepsActivity::ActivityShutDown() {
  Run().GivePrize();
  TimedActivity::ActivityShutDown();
}

// ----- its panels

PanelRequest StepsActivity::RequestForPage() {
  return RequestFor(
      opens, [this](Object& panel) { Enter(panel, wayBack); }, [this] { RenewBadge(); });
}

void StepsActivity::ShowMapPanel(Way way) {
  if (gamePanel) return gamePanel->Init(*this, way);
  PopMountUI(
      opens, [this, way](Object& panel) { Enter(panel, way); }, [this] { RenewBadge(); });
}

void StepsActivity::Enter(Object& panel, Way way) {
  gamePanel = panel.Get<StepsMapPanel>();
  gamePanel->Init(*this, way);
}

void StepsActivity::CloseMapPanel() {
  if (gamePanel) gamePanel->Close();
}

void StepsActivity::OpenNextAbleLevel() {
  if (!IsInTime()) return CloseMapPanel();
  if (!Run().IsOpen()) return;
  PlayMode::Level level = Run().NextLevel();
  level.landmark = popups.picture;
  MenuHub::QueuePlay(level);
}

void StepsActivity::ShowTipPanel(StepsNotice::Reason reason) {
  afterNotice = Next::Map;
  auto show = [=, this](Object& panel) { panel.Get<StepsNotice>()->ShowPanelText(*this, reason); };
  PopMountUI(activityName + "Panel", show, [this] { GoOnAfterNotice(); });
}

void StepsActivity::GoOnAfterNotice() {
  if (afterNotice == Next::Restart) {
    auto show = [self = Ref(this)] {
      if (self) self->ShowMapPanel(Way::Restarted);
    };
    MenuManager::Instance()->PlayColoudSpineAnim(show, nullptr);
  } else if (afterNotice == Next::Open && IsInTime()) {
    Open();
  } else {
    CloseMapPanel();
  }
}
