#include "events/weeklytrial/WeekEndDungeonManager.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/panels/EventNotice.h"
#include "content/FirebaseRecordManager.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "events/weeklytrial/panels/WeekEndDungeonMapPanel.h"
#include "events/weeklytrial/rules/WeekEndModel.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/Note.h"
#include "level/plan/LevelNotes.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

using Records = FirebaseRecordManager;
using Event = FirebaseRecordManager::RecordType;

namespace {

constexpr int kPanelImportance = 50;
constexpr const char *kStart = "WeekEndDungeonStartPanel", *kComplete = "WeekEndDungeonCompletePanel";
constexpr const char *kGuide = "WeekEndDungeonGuide", *kGuideSeen = "WeekEndDungeonGuideHasSeen";
constexpr const char* kCompleteSeen = "WeekEndDungeon_isHasShowCompletePanel";
constexpr double kAfterChest = 0.2;  // seconds

// Terms, by the theme.
constexpr const char* StartTipContents[] = {"Trial of Heimdallr", "Trial of Bragi", "Trial of Freyja"};
constexpr const char* GuideTips[] = {"Tap here to the Trial of Heimdallr!", "Tap here to the Trial of Bragi!",
                                     "Tap here to the Trial of Freyja!"};
constexpr const char* EndTips[] = {"Amazing! You have beaten the trial of Heimdallr! Claim your rewards!",
                                   "Amazing! You have beaten the trial of Bragi! Claim your rewards!",
                                   "Amazing! You have beaten the trial of Freyja! Claim your rewards!"};
constexpr const char* kBlockNumbers[] = {"", "II", "III"};

const char* OfTheme(const char* const (&terms)[3]) { return terms[WeekEndModel::ThisWeek().Theme() - 1]; }

const Note<bool> wasGuided{kGuide, Until::Map};  // into the level that he starts next

// Which blocks were announced, by the levels won before them.
PlayerPrefLink<std::vector<int>> ShownTips() { return PlayerPrefLink<std::vector<int>>("WeekEndDungeonMapTips"); }

bool IsShowMapTip() {
  int won = WeekEndModel::LevelFlag();
  return !WeekEndModel::IsComplete() && won % WeekEndModel::kBlockLevels == 0 &&
         std::ranges::count(ShownTips().GetValue(), won) == 0;
}

bool IsFinished() { return WeekEndModel::IsComplete() && WeekEndModel::WaitingChest() == 0; }

void SavaMapTipLevel() {
  std::vector<int> shown = ShownTips().GetValue();
  if (shown.empty()) Records::RecordDataByEvent(Event::Activity_User_JoinIn, {"ActivityName", WeekEndModel::kEvent});
  shown.push_back(WeekEndModel::LevelFlag());
  ShownTips().SetValue(shown);
}

void StartGameCheck() {
  if (PlayMode::Played().owner != WeekEndModel::kEvent) return;
  WeekEndModel::BeginLevel();
  LevelNotes::hasBoar.Set(false);  // a loss leads straight back
  if (wasGuided.Take()) Records::RecordDataByEvent(Event::Snowpeak_Level_Start_Guide);
  Records::RecordDataByEvent(Event::Snowpeak_Level_Start, {"LevelNum", PlayMode::Played().number});
}

}  // namespace

// ----- its life

void WeekEndDungeonManager::Init(DateTime start, DateTime end) {
  Records::RecordDataByEventOnce(Event::Snowpeak_First_Icon_Show);
  BeginPeriod([] { Records::RecordDataByEvent(Event::Snowpeak_Icon_Show); });
  BaseActivity::Init(start, end);
  popups.main = Look().main;
  popups.second = Look().second;
  popups.rules = Look().rules;
  MenuPlayHooks::startGameCheck->Add(this, StartGameCheck);
  isAnnounced = WeekEndModel::WaitingChest() == 0 && IsShwoStartPanel(true);
}

bool WeekEndDungeonManager::WantsPage(bool isBack) {
  return WeekEndModel::WaitingChest() > 0 || (isBack && !isAnnounced);
}

// Who has won a block and never came back for its chest still gets it.
void WeekEndDungeonManager::ActivityShutDown() {
  WeekEndModel::GiveChest();
  BaseActivity::ActivityShutDown();
}

void WeekEndDungeonManager::Open() {
  if (IsFinished()) return AnnotationController::Instance()->CreateAnnotation(Word("Over"));
  Records::RecordDataByEvent(Event::Snowpeak_Rush_Icon_Click);
  if (WeekEndModel::WaitingChest() > 0 || !IsShwoStartPanel()) ShowWeekMap();
}

void WeekEndDungeonManager::RenewBadge() {
  if (IsFinished()) RemoveMapButton();
}

bool WeekEndDungeonManager::HasMoreToDo() { return !IsFinished(); }

// ----- how it looks

const EventPopups& WeekEndDungeonManager::Look() const { return themes.at(WeekEndModel::ThisWeek().Theme() - 1); }

void WeekEndDungeonManager::NameTrial(LocalizedText& title) {
  title.SetTerm(OfTheme(StartTipContents));
  title.SetParameter("X", kBlockNumbers[WeekEndModel::NowBlock() - 1]);
}

ActivityTabLook WeekEndDungeonManager::GetTabLook() {
  ActivityTabLook look = BaseActivity::GetTabLook();
  look.title = OfTheme(StartTipContents);
  return look;
}

// ----- its panels

// True when the next block is yet to be announced. On an island it waits.
bool WeekEndDungeonManager::IsShwoStartPanel(bool comesByItself) {
  if (!IsShowMapTip()) return false;
  if (PlayMode::IsInDungeon()) return true;
  auto isAccepted = std::make_shared<bool>(false);
  auto show = [=, this](Object& panel) {
    SavaMapTipLevel();
    EventNotice& notice = *panel.Get<EventNotice>();
    notice.Show(Look(), {EventNotice::Hour::Morning, OfTheme(StartTipContents), "WeekEndDungeon_Start", "PLAY",
                         WeekEndModel::GetChestReward(WeekEndModel::NowBlock()), endTime});
    NameTrial(*notice.title);
    notice.AddCallback([=, &notice] { *isAccepted = notice.isAccepted; });
  };
  PanelRequest request = RequestFor(kStart, show, [=, this] {
    if (*isAccepted) StartBtnEvent();
  });
  request.mayWait = request.isUrgent = comesByItself;  // the next map asks again
  ActivityManager::AutoPopMountUI(std::move(request), {}, kPanelImportance);
  return true;
}

// The first time ever he is shown the button that leads to the path. While that has no place beside the map and waits
// behind EVENTS, the path opens at once.
void WeekEndDungeonManager::StartBtnEvent() {
  if (Preferences::Has(kGuideSeen) || !ShowGuide()) ShowWeekMap();
}

bool WeekEndDungeonManager::ShowGuide() {
  ActivityMapUI* button = GetMapButton();
  if (!button || !button->object->ActiveInHierarchy() || MapEntrance::SeenOf(button->object) != button->object)
    return false;
  Preferences::SetInt(kGuideSeen, 1);
  auto point = [image = button->bodyImg] {
    if (!image) return false;
    auto end = [] { ProcessManager::Instance().SetProcessState(kGuide, ProcessState::End); };
    MenuHub::PointAt(image.Get(), OfTheme(GuideTips), {}, end);
    wasGuided.Set(true);
    Records::RecordDataByEvent(Event::Snowpeak_Level_Click_Guide);
    return true;
  };
  ProcessManager::Instance().Register(kGuide, point, PopupOrder::kHint);
  return true;
}

PanelRequest WeekEndDungeonManager::RequestForPage() {
  return RequestFor(
      opens, [this](Object& page) { page.Get<WeekEndDungeonMapPanel>()->Init(*this); }, [this] { RenewBadge(); });
}

void WeekEndDungeonManager::ShowWeekMap() { BaseActivity::Open(); }

void WeekEndDungeonManager::OpenNextAbleLevel() {
  if (!IsInTime()) return AnnotationController::Instance()->CreateAnnotation(Word("Over"));
  if (WeekEndModel::WaitingChest() > 0) return ShowReward();
  PlayMode::Level level = WeekEndModel::NextLevel();
  level.landmark = Look().picture;
  MenuHub::QueuePlay(level);
}

// ----- chests

void WeekEndDungeonManager::ShowReward() {
  bool isLast = WeekEndModel::IsComplete() && !Preferences::Has(kCompleteSeen);
  isLast ? ShowCompletePanel() : OpenChest();
}

void WeekEndDungeonManager::ClosePath() {
  if (Object* page = FindPanel(opens)) page->Get<WeekEndDungeonMapPanel>()->Close();
}

void WeekEndDungeonManager::ShowCompletePanel() {
  ClosePath();
  auto show = [this](Object& panel) {
    Preferences::SetInt(kCompleteSeen, 1);
    EventNotice& notice = *panel.Get<EventNotice>();
    notice.Show(Look(), {EventNotice::Hour::Sunset, OfTheme(StartTipContents), OfTheme(EndTips), "CLAIM",
                         WeekEndModel::GetChestReward(WeekEndModel::NowBlock())});
    NameTrial(*notice.title);
  };
  PopMountUI(kComplete, show, [this] { OpenChest(); });
}

// After the cards of a pack that was in the chest: its PLAY leads on into a level.
Routine WeekEndDungeonManager::AnnounceNext() {
  co_await Seconds(kAfterChest);
  co_await Until([] { return !ProcessManager::Instance().IsHaveProcess(); });
  IsShwoStartPanel();
}

void WeekEndDungeonManager::OpenChest() {
  auto goOn = [this] {
    ClosePath();
    RenewBadge();
    StartRoutine(AnnounceNext());
  };
  WeekEndModel::GiveChest({.done = WhileThere(this, goOn)});
}
