#include "events/paths/steps/panels/StepsMapPanel.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "events/paths/steps/StepsActivity.h"
#include "events/paths/steps/panels/StepLives.h"
#include "events/paths/steps/rules/StepRun.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/rewards/EggScene.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kBeforeMove = 0.3, kMoves = 0.8, kHop = 90;  // seconds; design pixels
constexpr double kBeforeBreak = 0.6, kBeforeNext = 0.2, kLooksAround = 0.6, kPreview = 4, kQuickGet = 1.5;
constexpr int kEgg = 3;

}  // namespace

const StepRun& StepsMapPanel::Run() const { return event->Run(); }

void StepsMapPanel::Init(StepsActivity& activity, Way way) {
  event = &activity;
  countDown->CountTo(activity.endTime);
  entering.Stop();
  entering = StartRoutine(Enter(way));
}

void StepsMapPanel::ShowSteps(int reachedSteps) {
  for (int step = 0; step < std::ssize(steps); ++step) steps[step]->sprite = step <= reachedSteps ? reached : locked;
  PlayBtn->object->SetActive(Run().IsOpen());
  playText->SetParameter("LEVEL_NUM", Str(std::min(Run().path.Won() + 1, StepRun::kSteps)));
}

void StepsMapPanel::Stand(int step) {
  HeadTransform->SetLocalPosition(steps.at(step)->object->LocalPosition());
  scrollView->Show(*steps[step]->object);
}

Routine StepsMapPanel::Enter(Way way) {
  {
    TouchHold hold;
    co_await ComeIn(way);
  }
  if (!event) co_return;
  if (Run().path.StageDue()) {
    co_await GivePrize();
  } else if (!Run().IsOpen()) {
    event->ShowTipPanel(StepsNotice::Reason::Fail);
  } else if (way != Way::Tapped) {
    co_await BeginUnlessItLeaves(*object, [this] { OnPlayClick(); });
  } else if (!ShowGuide() && Run().names.opensByItself && Run().path.Won() > 0) {
    co_await Seconds(kLooksAround);
    co_await BeginUnlessItLeaves(*object, [this] { OnPlayClick(); });
  }
}

Routine StepsMapPanel::ComeIn(Way way) {
  const int last = StepRun::kSteps - 1, won = Run().path.Won(), now = std::min(won, last);
  const int from = way == Way::Won ? std::clamp(won - 1, 0, last) : now;
  ShowSteps(from);
  Stand(from);
  lifeManager->Show(Run().Life());
  if (way == Way::Lost) {
    lifeManager->Show(Run().Life() + 1);
    co_await Seconds(kBeforeBreak);
    co_await lifeManager->Break(Run().Life());
    co_await Seconds(kBeforeNext);
  } else if (from != now) {
    co_await Seconds(kBeforeMove);
    SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_DragonWalk);
    scrollView->Show(*steps[now]->object, kMoves);
    co_await JumpLocalTo(HeadTransform.Get(), steps[now]->object->LocalPosition(), kHop, 1, kMoves);
    ShowSteps(now);
    co_await Seconds(kBeforeMove);
  } else {
    co_await Seconds(kBeforeMove);
  }
}

// The run pays, and knows by then that it has.
Routine StepsMapPanel::GivePrize() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Lucky_Egg_Clearance_Success);
  if (egg) co_await egg->Crack(kEgg, prize);
  if (!event) co_return;
  auto tell = WhileThere(event.Get(), [event = event] { event->ShowTipPanel(StepsNotice::Reason::Clear); });
  Run().GivePrize({.quickGet = kQuickGet, .done = tell});
}

// The first time he is shown the way, later at the start of each run what can be won.
bool StepsMapPanel::ShowGuide() {
  std::string guide = Run().names.keys + "_GUIDE", reward = Run().names.keys + "_SHOWREWARD";
  if (Preferences::Has(guide)) {
    if (Run().path.Won() == 0 && !Preferences::Has(reward)) ShowRewardPanel();
    Preferences::SetInt(reward, 1);
    return false;
  }
  Preferences::SetInt(guide, 1);
  MenuHub::PointAt(PlayBtn.Get(), Run().names.guide, {.isRect = true});
  return true;
}

void StepsMapPanel::OnPlayClick() {
  if (event) event->OpenNextAbleLevel();
}

void StepsMapPanel::ShowRewardPanel() { RewardPanel->ShowForAWhile(StepRun::Prize(), kPreview); }

void StepsMapPanel::ShowRules() {
  if (event) event->ShowRules();
}
