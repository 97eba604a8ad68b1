#include "events/christmas/page/ChristmasActivityMainPanel.h"

#include "activities/tasks/TaskChainBar.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/christmas/page/OrnamentEvent.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BarParts.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr const char *kLastBuild = "06", *kFinished = "07";
constexpr double kHangs = 2;        // seconds, of an ornament until it is at rest
constexpr double kPrizeStands = 1;  // before it flies
constexpr double kFade = 0.5, kPunchBy = 0.4, kPunch = 0.4;
constexpr double kMusicRests = 10, kBeforeWheel = 1;

}  // namespace

void ChristmasActivityMainPanel::InitMainPanel(OrnamentActivity& owner) {
  event = owner;
  countDown->CountTo(owner.endTime);
  taskSlider->InitFillBar(0.0, 0.0);
  taskSlider->targetFillImage->fillAmount = owner.chain.GetNowTaskCompletePercent(true);
  if (doubleShopBtn) doubleShopBtn->object->SetActive(owner.SellsDouble());
  taskBanner->Show(owner.chain);
  taskBanner->givePrize = [this](const ItemPackage& prize, auto claim, auto goOn) {
    GetTaskReward(prize, claim, goOn);
  };
  taskBanner->rests = [this] { Rest(); };
  UpdateChristmasTreeState();
  if (!owner.chain.isTotalComplete()) return (void)StartRoutine(PlayProgress());
  ChangeFinishUIState();
  if (owner.HasSpin()) CallAfter("wheel", kBeforeWheel, [this] { TurntableBtnClick(); });
}

// ----- the present task

Routine ChristmasActivityMainPanel::PlayProgress() {
  const DataModel_Task& chain = event->chain;
  int gained = chain.needFillTaskNum();
  if (gained > 0) {
    whilePaying.emplace();
    co_await Seconds(kFade);  // the page comes in
    co_await taskBanner->bar->object->Get<BarPrepareAnim>()->PrepareAnim(taskBanner->icon->sprite, gained);
  }
  if (!chain.needPlayFullFill()) whilePaying.reset();
  taskBanner->Play(chain);
}

void ChristmasActivityMainPanel::GetTaskReward(const ItemPackage& prize, const Action& claim, const Action& goOn) {
  RewardLook look{.source = event->activityName, .quickGet = kPrizeStands, .done = WhileThere(this, [this, goOn] {
                                                                             StartRoutine(RefreshPanel(goOn));
                                                                           })};
  if (int chest = taskBanner->ChestOfNext(); chest > 0) {
    SignInSpineChest::color.Set(chest);
    look.chest = "SignIn_Chest";
  }
  auto mark = [this, claim] {
    claim();
    event->NoteClaimed();
  };
  Rewards::Give(prize, mark, look);
}

Routine ChristmasActivityMainPanel::RefreshPanel(Action goOn) {
  taskSlider->PlayBarFillAnim(taskSlider->targetFillImage->fillAmount, event->chain.GetNowTaskCompletePercent(true));
  co_await UpgradeChristmasTreeState();
  if (!event->chain.isTotalComplete()) {
    goOn();
    co_return;
  }
  ChangeFinishUIState();
  co_await Seconds(kBeforeWheel);
  whilePaying.reset();
  TurntableBtnClick();
}

void ChristmasActivityMainPanel::Rest() {
  whilePaying.reset();
  StartRoutine(BeginUnlessItLeaves(*object, [this] {
    ShowHint(2, *findMoreBtn, "Christmas_Tip3");
    if (event->chain.GetNowTaskCompleteNum() > 0) ShowHint(3, *turntableBtn, "Christmas_Turntable_Tip");
  }));
}

// Each once, in their order. The next one waits until this was seen.
void ChristmasActivityMainPanel::ShowHint(int number, Button& button, const char* term) {
  if (std::max(1, Preferences::GetInt(event->guideKey)) != number - 1) return;
  MenuHub::PointAt(button.object->Get<Image>(), term,
                   {.okButton = number != 2, .isRect = number == 2, .yieldsToPlay = true},
                   [key = event->guideKey, number] {
                     Preferences::SetInt(key, number);
                     Preferences::Save();
                   });
}

// ----- the tree

void ChristmasActivityMainPanel::UpdateChristmasTreeState() {
  const DataModel_Task& chain = event->chain;
  if (chain.isTotalComplete()) return (void)christmasTreeSpine->Play(kFinished, true);
  int stage = chain.preState(), hung = chain.preSubState(), last = static_cast<int>(chain.GetAllTask().size()) - 1;
  TrackRef pose = christmasTreeSpine->Play(stage >= last ? kLastBuild : Str("0", stage + 1, "_", std::max(hung, 1)));
  pose->begin = pose->end = hung > 0 && stage < last ? kHangs : 0;
}

Routine ChristmasActivityMainPanel::UpgradeChristmasTreeState() {
  const DataModel_Task& chain = event->chain;
  if (chain.isTotalComplete()) {
    co_await Celebrate();
    co_return;
  }
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_DRESSUP);
  int stage = chain.preState(), hung = chain.preSubState();
  if (hung == 0) {
    Object* icon = decorativeObjs[stage - 1].Get();
    PunchScale(icon, {kPunchBy, kPunchBy, kPunchBy}, kPunch, 1);
  }
  co_await christmasTreeSpine->Play(hung == 0 ? Str("0", stage, "_all") : Str("0", stage + 1, "_", hung));
}

Routine ChristmasActivityMainPanel::Celebrate() {
  SoundBase* sound = SoundBase::Instance();
  sound->TurnOffBgMusic();
  sound->PlaySound(AudioKind::CHRISTMAS_TREECOMPLETE);
  sound->CallAfter("music", kMusicRests, [sound] { sound->TurnOnBgMusic(); });
  co_await christmasTreeSpine->Play(kLastBuild);
  celebrateEffect->SetActive(true);
  christmasTreeSpine->Play(kFinished, true);
}

void ChristmasActivityMainPanel::ChangeFinishUIState() {
  taskSlider->targetFillImage->fillAmount = 1;
  for (const Ref<Object>& part : whileOpen) part->SetActive(false);
  whenDone->SetActive(true);
  turntableBtn->object->SetActive(event->HasSpin());
  if (doubleShopBtn) doubleShopBtn->object->SetActive(false);
}

// ----- buttons

void ChristmasActivityMainPanel::TurntableBtnClick() {
  Fade(false);
  event->OpenWheel(WhileThere(this, [this] {
    Fade(true);
    if (event->chain.isTotalComplete()) turntableBtn->object->SetActive(event->HasSpin());
  }));
}

void ChristmasActivityMainPanel::Fade(bool in) {
  for (const Ref<AlphaGroup>& part : aroundTree) FadeTo(part.Get(), in ? 1 : 0, kFade);
}

void ChristmasActivityMainPanel::OpenNextLevel() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  CloseObj();
  event->PlayFromPage();
}

void ChristmasActivityMainPanel::OnDoubleBtnClick() {
  event->OfferDouble(WhileThere(this, [this] { doubleShopBtn->object->SetActive(event->SellsDouble()); }));
}

void ChristmasActivityMainPanel::OnInfoClick() { event->ShowRules(); }
