#include "events/hattrick/panels/HatTrickMainPanel.h"

#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/hattrick/HatTrickActivity.h"
#include "events/hattrick/panels/HatItemSlot.h"
#include "events/hattrick/panels/HatTrickBulbArea.h"
#include "events/hattrick/panels/HatTrickRetryPanel.h"
#include "events/hattrick/tables/HatTrickTables.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MenuHub.h"

using namespace Orbis::Config;

namespace {

constexpr double kBeforeLift = 0.3, kPrizesShown = 1.3, kHatsDown = 0.35;  // seconds
constexpr double kBottomMoves = 0.4, kLightsGoDown = 0.3, kQuickGet = 0.01, kChestStays = 1;
constexpr double kBottomBelow = -400, kBottomAt = 150;  // design pixels from the screen's lower edge
constexpr double kTipBelowPreview = -240;               // pixels
constexpr double kDark = 0.5, kStageBurst = 130;
constexpr float kQuietMusic = 0.3f;
constexpr int kStageChestColor = 3, kLastChestColor = 7;
constexpr const char* kGuide = "HatTrick_Guide";

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

}  // namespace

// ----- opening and closing

void HatTrickMainPanel::Opened() {
  activity = HatTrickActivity::Present();
  for (int flag = 0; flag < std::ssize(hatSlots); ++flag)
    hatSlots[flag]->button->SetListener(this, [this, flag] { OnHatBeenClick(flag); });
  RefreshLevel();
  if (HatLadder::IsComplete()) return;
  bool isPicking = HatLadder::Now() == HatLadder::kPicking;
  tipInfo->SetActive(isPicking);
  if (isPicking) BottomAnimation(false);
  if (HatLadder::Now() == HatLadder::kClown) ShowRetryPanel();
  CallAfter("guide", 0, [this] { CheckGuide(); });
}

void HatTrickMainPanel::OnEnable() { SoundBase::Instance()->SetBgMusic(AudioKind::HAT_BGM); }

void HatTrickMainPanel::OnDisable() {
  SoundBase::Instance()->ResumeBgVolume();
  SoundBase::Instance()->SetBgMusic(AudioKind::MapBg);
}

// ----- what it shows

void HatTrickMainPanel::Show() {
  bool hasHats = HatLadder::Hats() > 0;
  owned->object->Parent()->SetActive(hasHats);
  playText->SetTerm(hasHats ? "PLAY" : "HatTrick_Search");
}

void HatTrickMainPanel::RefreshLevel() {
  Refresh();
  if (HatLadder::IsComplete()) return ShowWaitPanel();
  levelText->SetParameter("LEVEL_NUM", Str(HatLadder::StageOf(HatLadder::Level())));
  bulbArea->SetPosition(HatLadder::Level());
  stateChest->SetActive(true);
  ShowHats(true);
  BottomAnimation(true);
  FadeTo(dim->Get<Image>(), 0, kLightsGoDown);
  SoundBase::Instance()->ResumeBgVolume();
}

void HatTrickMainPanel::ShowWaitPanel() {
  bool isLast = HatLadder::IsSecondSeason();
  mainPanel->SetActive(false);
  bottom->SetActive(false);
  waitPanel->SetActive(true);
  waitText->SetTerm(isLast ? "HatTrick_OverTip" : "HatTrick_NextSeason");
  waitCountDown->object->SetActive(!isLast);
  if (!isLast) waitCountDown->CountTo(activity->SeasonEnd());
}

void HatTrickMainPanel::ShowHats(bool isShown) {
  for (const Ref<HatItemSlot>& slot : hatSlots) {
    slot->object->SetActive(isShown);
    if (isShown) slot->Stand();
  }
}

void HatTrickMainPanel::BottomAnimation(bool isShown) {
  MoveAnchoredYTo(bottom.Get(), isShown ? kBottomAt : kBottomBelow, kBottomMoves);
}

// One for who has a hat, and one when the first are used up.
void HatTrickMainPanel::CheckGuide() {
  int shown = Preferences::GetInt(kGuide);
  bool hasHats = HatLadder::Hats() > 0;
  if (HatLadder::Now() != HatLadder::kReady || shown > 1 || hasHats != (shown == 0)) return;
  Preferences::SetInt(kGuide, shown + 1);
  MenuHub::PointAt(playBtn.Get(), hasHats ? "HatTrick_Guide_2" : "HatTrick_Guide_1", {.isRect = true});
}

// ----- a play

void HatTrickMainPanel::OnPlayClick() {
  if (HatLadder::Now() != HatLadder::kReady) return;
  if (!HatLadder::Pay()) return activity->OpenNextCanGetItemLevel();
  Refresh();
  StartRoutine(PlayNowRewardShowAnim());
}

void HatTrickMainPanel::InitSlots() {
  std::vector<SubItemData> prizes = HatLadder::Prizes();
  std::vector<size_t> places{0, 1, 2};
  Random::Shuffle(places);
  for (size_t hat = 0; hat < hatSlots.size(); ++hat)
    places[hat] < prizes.size() ? hatSlots[hat]->SetItemShow(prizes[places[hat]]) : hatSlots[hat]->SetFailIcon();
}

Routine HatTrickMainPanel::PlayNowRewardShowAnim() {
  TouchHold hold;
  BottomAnimation(false);
  InitSlots();
  co_await Seconds(kBeforeLift);
  Play(AudioKind::HAT_START);
  SoundBase::Instance()->TempTurnDownBgSound(kQuietMusic);
  for (const Ref<HatItemSlot>& slot : hatSlots) slot->PlayShowRewardAnimation();
  co_await Seconds(kPrizesShown);
  for (const Ref<HatItemSlot>& slot : hatSlots) slot->ShowHatDown();
  co_await Seconds(kHatsDown);

  ShowHats(false);
  swapHatAnim->object->SetActive(true);
  co_await swapHatAnim->Play("hat3");
  swapHatAnim->object->SetActive(false);
  ShowHats(true);
  tipInfo->SetActive(true);
}

void HatTrickMainPanel::OnHatBeenClick(int flag) {
  if (HatLadder::Now() == HatLadder::kPicking) StartRoutine(ShowPick(flag));
}

// It is his already: all this only shows it.
Routine HatTrickMainPanel::ShowPick(int flag) {
  auto countersWait = RewardManager::Instance().KeepCountersWaiting();
  HatLadder::Reveal pick = HatLadder::PickHat().value();
  Ref<HatItemSlot> slot = hatSlots[flag];
  {
    TouchHold hold;
    tipInfo->SetActive(false);
    Play(AudioKind::HAT_DRUM);
    FadeTo(dim->Get<Image>(), kDark, kLightsGoDown);
    co_await slot->FlipHatAndShowResult();
    if (pick.prize) {
      co_await slot->ItemRewardShow(pick.prize->items.GetFirstItem());
      slot->won->object->SetActive(false);
      co_await Present(*pick.prize);
    } else {
      co_await slot->ShowFailAnim();
    }
  }
  pick.prize ? (void)co_await Celebrate(pick.climb) : ShowRetryPanel();
}

Routine HatTrickMainPanel::Present(Grant grant, int chestColor) {
  isPresenting = true;
  auto done = WhileThere(this, [this] { isPresenting = false; });
  if (chestColor > 0) {
    SignInSpineChest::color.Set(chestColor);
    MenuShop::Instance()->ShowInChest(grant, {.chestPath = "SignIn_Chest", .waitTimeToShow = kChestStays}, done);
  } else {
    MenuShop::Instance()->SetApplauseStopOnce();
    MenuShop::Instance()->ShowReward(grant, {.quickGet = kQuickGet, .done = done});
  }
  co_await Until([this] { return !isPresenting; });
}

// A level higher: its lamp, and the chests where they are due.
Routine HatTrickMainPanel::Celebrate(HatLadder::Climb climb) {
  auto countersWait = RewardManager::Instance().KeepCountersWaiting();
  {
    TouchHold hold;
    co_await bulbArea->ShowBulb(climb.level);
    if (climb.endsStage) {
      stateChest->SetActive(false);
      co_await Present(climb.chest, kStageChestColor);
    }
    if (climb.lastPrize.items.GetItemCount() > 0) {
      finalChest->SetActive(false);
      co_await Present(climb.lastPrize, kLastChestColor);
    }
  }
  countersWait.reset();
  if (climb.endsStage && !HatLadder::IsComplete()) {
    levelUpText->SetParameter("LEVEL_NUM", Str(HatLadder::StageOf(HatLadder::Level())));
    levelUpPanel->SetActive(true);
    Play(AudioKind::Easter_SFX_LevelUp);
    co_await Until([this] { return !levelUpPanel->Active(); });
    EffectManager::Instance().PunchAnimPlayInTarget(levelText->object, kStageBurst);
  }
  RefreshLevel();
  CheckGuide();
}

void HatTrickMainPanel::CloseLevelUpPanel() { levelUpPanel->SetActive(false); }

// ----- the clown

void HatTrickMainPanel::ShowRetryPanel() {
  BottomAnimation(false);
  activity->ShowOverPage("HatTrickRetryPanel", [self = Ref(this)](Object& object) {
    HatTrickRetryPanel& panel = *object.Get<HatTrickRetryPanel>();
    panel.climbed = [self](HatLadder::Climb climb) {
      if (self) self->StartRoutine(self->Celebrate(std::move(climb)));
    };
    panel.fell = [self](int fromLevel) {
      if (self) self->StartRoutine(self->FallBack(fromLevel));
    };
  });
}

Routine HatTrickMainPanel::FallBack(int fromLevel) {
  TouchHold hold;
  co_await bulbArea->LightOutAnim(fromLevel);
  RefreshLevel();
  CheckGuide();
}

// ----- its other buttons

void HatTrickMainPanel::OnSourceClick() { activity->OpenSources(); }

void HatTrickMainPanel::OnStateChestClick() {
  int last = HatLadder::StageOf(HatLadder::Level()) * HatLadder::kStageLevels;
  int group = HatTrickLevelTemplateManager::Instance().GetTargetBelong(last);
  if (auto chest = HatTrickRewardTemplateManager::Instance().GetChestData(group))
    ShowPreview(*statePreview, *chest, "HatTrick_How4");
}

void HatTrickMainPanel::OnFinalChestClick() {
  ShowPreview(*finalPreview, HatTrickRewardTemplateManager::Instance().GetLastChestData(), "HatTrick_LastPrizeTip");
}

void HatTrickMainPanel::ShowPreview(ModuleItemSlotPanel& preview, const std::vector<SubItemData>& prizes,
                                    const char* tip) {
  for (const Ref<ModuleItemSlotPanel>& one : {statePreview, finalPreview}) one->object->SetActive(false);
  preview.ShowForAWhile(ItemPackage::Promised(prizes));
  AnnotationController::Instance()->SetTempBornPosition(kTipBelowPreview);
  AnnotationController::Instance()->CreateAnnotation(tip);
}
