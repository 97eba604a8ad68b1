#include "events/pinata/smash/PinataMainManager.h"

#include <algorithm>

#include "activities/panels/EventRules.h"
#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/pinata/smash/PinataProgressManagr.h"
#include "events/pinata/smash/RoadHogPinataDropItem.h"
#include "events/pinata/smash/RoadHogPinataNoStickPanel.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kPoise = 0.5, kStickFlies = 0.22, kSwells = 0.2, kBurst = 0.65, kAfterBurst = 0.7,
                 kAfterHit = 0.5;  // seconds
constexpr double kBeforeNoSticks = 1;
constexpr double kFlashAlpha = 0.55, kFlashStep = 0.1;
constexpr double kBehindWaits = 0.5, kBehindFalls = 0.4;  // seconds; bars a second
constexpr double kLeastLife = 0.05;                       // that the bar shows until the smash
constexpr int kMostDrops = 5, kSweets = 16;
constexpr float kSweetsAside = 420, kSweetsUp = 1300;  // pixels a second
constexpr double kStronger = 1.5;

constexpr const char* kTaught = "GuideAndPinata";
constexpr const char* kHasShownLife = "ShowPinataHpGuide";

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

}  // namespace

// ----- opening

void PinataMainManager::OpenPanel(int mapLevel, const RoadHogPinataLevelData& data, double animDelayTime) {
  level = mapLevel;
  PinataModel::Begin(level);
  fight = PinataModel::Resume(data);
  levelText->content = Str(data.level);
  pinata->object->SetLocalScale(data.scale);
  ShowDamage();
  ShowLife(0);
  lifeBarBehind->fillAmount = lifeBar->fillAmount;
  RenewShowStrikeCountText();
  ChangeShowPanel(true);
  isPreviewOurs = true;
  pinata->object->SetActive(false);
  CallAfter("dropIn", animDelayTime, [this] {
    pinata->object->SetActive(true);
    pinata->Play("idle");
    pinata->Queue("idle2", true);
  });
  GoOn();
}

void PinataMainManager::OnEnable() {
  SoundBase::Instance()->SetBgMusic(AudioKind::PINATA_BGM);
  RewardManager::SetTrigger(this);
  countersWait = RewardManager::Instance().KeepCountersWaiting();
}

void PinataMainManager::OnDisable() {
  SoundBase::Instance()->SetBgMusic(AudioKind::MapBg);
  RewardManager::RemoveTrigger(this);
}

// ----- the pointer

void PinataMainManager::Frame() {
  if (!fight) return;
  double seconds = Time::Delta();
  ShowLife(seconds);
  if (!isPaused && !isAsking && !TeachAtTheMiddle(seconds)) fight->pointer.Advance(seconds);
  m_pinataProgressManagr->Show(fight->pointer.Place());
}

void PinataMainManager::GoOn() {
  RenewShowStrikeCountText();
  if (isLeaving || fight->IsSmashed()) return;
  bool hasSticks = PinataModel::StickAbleCount() > 0;
  m_pinataProgressManagr->object->SetActive(hasSticks);
  isPaused = !hasSticks;
  if (hasSticks) return;
  if (!Preferences::Has(kHasShownLife)) return PointAtLife();
  CallAfter("noSticks", kBeforeNoSticks, [this] { PinataModel::StickAbleCount() > 0 ? GoOn() : OpenNoSticks(); });
}

void PinataMainManager::PointAtLife() {
  if (std::exchange(hasPointedAtLife, true)) return;
  MenuManager::Instance()->ShowPinataHpGuide(WhileThere(this, [this] {
    Preferences::SetInt(kHasShownLife, 1);
    GoOn();
  }));
}

// The first time he only has to press, and then learns where to. There the pointer waits for him.
bool PinataMainManager::TeachAtTheMiddle(double seconds) {
  if (Preferences::Has(kTaught)) return false;
  if (!hasStruck) {
    if (!std::exchange(hasPointedAtButton, true)) MenuManager::Instance()->ShowPinataGuide();
    return false;
  }
  if (!fight->pointer.ReachesTheMiddle(seconds)) return false;
  fight->pointer.StopAt(PinataPointer::kMiddle);
  isPaused = true;
  Preferences::SetInt(kTaught, 1);
  Preferences::Save();
  MenuManager::Instance()->ShowPinataBtnGuide(WhileThere(this, [this] {
    isTaught = true;
    RenewShowStrikeCountText();
  }));
  return true;
}

// ----- a strike

void PinataMainManager::OnStrikePinata() {
  if (!fight || fight->IsSmashed() || isLeaving) return;
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::PLAY_PINATA});
  bool wasTaught = std::exchange(isTaught, false);
  if (!isPaused || wasTaught) {
    hasStruck = true;
    Strike();
  }
  if (!wasTaught) isPaused = !isPaused;
}

void PinataMainManager::Strike() {
  if (PinataModel::StickAbleCount() < 1) return;
  PinataFight::Strike strike = fight->StrikePinata();
  Grant grant = PinataModel::PayStrike(level, *fight, strike);
  grant.items = strike.hasSmashed ? grant.items + won.items : won.items + grant.items;
  won = std::move(grant);
  RenewShowStrikeCountText();
  if (isPreviewOurs || strike.hasSmashed) ChangeShowPanel(false);
  StartRoutine(ShowStrike(strike));
}

Routine PinataMainManager::ShowStrike(PinataFight::Strike strike) {
  if (strike.isCritical) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Pinata_Critical_Count);
    Play(AudioKind::PINATA_POISED);
    StartRoutine(FlashBackground());
    co_await Seconds(kPoise);
  }
  Play(AudioKind::PINATA_STICK);
  hitObject->SetActive(true);
  hitObject->SetPosition(m_strikeBtn->object->Position());
  hitObject->SetLocalAngles({});
  TurnBy(hitObject.Get(), -540, kStickFlies);
  co_await MoveTo(hitObject.Get(), pinata->object->Position(), kStickFlies);
  hitObject->SetActive(false);
  ShowDamage();
  if (strike.hasSmashed) {
    co_await ShowSmash(strike.isCritical);
  } else {
    ShowHit(strike);
    co_await Seconds(kAfterHit);
    GoOn();
  }
}

Routine PinataMainManager::FlashBackground() {
  for (double alpha : {kFlashAlpha, 0.2, kFlashAlpha, 0.2, kFlashAlpha, 0.0})
    co_await FadeTo(flash.Get(), alpha, kFlashStep);
}

void PinataMainManager::ShowHit(const PinataFight::Strike& strike) {
  Play(strike.isCritical ? AudioKind::PINATA_THUMP : AudioKind::PINATA_HIT);
  pinata->Play(strike.isCritical ? "hit2" : "hit");
  pinata->Queue("idle2", true);
  effects->Play(strike.isCritical ? "critical" : "hit");
  ThrowDrops(strike.reward);
}

Routine PinataMainManager::ShowSmash(bool isCritical) {
  Play(isCritical ? AudioKind::PINATA_THUMP : AudioKind::PINATA_HIT);
  pinata->Play("bomb");
  effects->Play("explode");
  co_await Seconds(kSwells);
  Play(AudioKind::PINATA_BLOWUP);
  for (int i = 0; i < kSweets; ++i) {
    Vec2 speed{Random::Float(-kSweetsAside, kSweetsAside), Random::Float(kSweetsUp / 2, kSweetsUp)};
    ThrowDrop(speed).sprite = Random::Pick(sweets);
  }
  co_await Seconds(kBurst);
  pinata->object->SetActive(false);
  co_await Seconds(kAfterBurst);
  ShowWon();
}

// A tear more at each third of its life. While it is whole, the bar shows a little at least.
void PinataMainManager::ShowDamage() {
  constexpr double kThird = 1.0 / 3;
  double life = fight->Life();
  targetLife = fight->IsSmashed() ? 0 : life * (1 - kLeastLife) + kLeastLife;
  behindWaits = kBehindWaits;
  bool isTorn = life <= 2 * kThird && !fight->IsSmashed();
  pinata->SetPicture("tear", !isTorn ? "" : life > kThird ? "some" : "many");
}

void PinataMainManager::ThrowDrops(const SubItemData& reward) {
  bool isCoin = reward.type == TotalItemType::Coin;
  double side = Random::Value() < 0.5 ? -1 : 1;
  for (int i = 0; i < std::clamp(reward.num, 0, kMostDrops); ++i, side = -side) {
    int aside = isCoin ? Random::Int(100, 200) : Random::Int(80, 100);
    Image& made = ThrowDrop(Vec2{side * aside, double(Random::Int(300, 500))} * kStronger);
    if (!isCoin) SpriteManager::Instance()->ShowIcon(&made, reward.type);
  }
}

Image& PinataMainManager::ThrowDrop(Vec2 pixelsASecond) {
  Object* made = Instantiate(drop.Get(), drop->Parent());
  made->SetActive(true);
  made->Get<RoadHogPinataDropItem>()->Throw(pixelsASecond);
  return *made->Get<Image>();
}

// ----- its bars

void PinataMainManager::ShowLife(double seconds) {
  lifeBar->fillAmount = static_cast<float>(targetLife);
  behindWaits -= seconds;
  double behind = lifeBarBehind->fillAmount - (behindWaits > 0 ? 0 : seconds * kBehindFalls);
  lifeBarBehind->fillAmount = static_cast<float>(std::max(targetLife, behind));
}

void PinataMainManager::RenewShowStrikeCountText() {
  int sticks = PinataModel::StickAbleCount();
  bool isOver = !fight || fight->IsSmashed(), waitsForTheMiddle = hasStruck && !Preferences::Has(kTaught);
  strikeCountText->content = Str(sticks);
  m_strikeBtn->interactive = sticks > 0 && !isOver && !waitsForTheMiddle;
}

void PinataMainManager::ChangeShowPanel(bool isShow) {
  isPreviewOurs = false;
  if (isShow) showPanel->InitItemSlotPanel(PinataModel::SmashReward(fight->Pinata()));
  showPanel->object->SetActive(isShow);
}

void PinataMainManager::OnShowPanelButtonClick() { ChangeShowPanel(!showPanel->object->Active()); }

void PinataMainManager::ShowQuestionPanel() {
  Panels::Show({.name = "Activities/EventRules",
                .opened = [rules = rules](Object& panel) { panel.Get<EventRules>()->Show(rules); }});
}

void PinataMainManager::OpenNoSticks() {
  if (isLeaving) return;
  ChangeShowPanel(false);
  Panels::Show({.bundle = "pinata", .name = "RoadHogPinataNoStickPanel", .opened = [self = Ref(this)](Object& panel) {
                  panel.Get<RoadHogPinataNoStickPanel>()->pinataGameManager = self;
                }});
}

// ----- what else flies here

void PinataMainManager::FlyTrigger() { EffectManager::Instance().PunchAnimPlayInTarget(m_strikeBtn->object); }
Vec3 PinataMainManager::GetTargetPosition() { return m_strikeBtn->object->Position(); }

// ----- leaving

void PinataMainManager::ClosePanel() {
  if (isLeaving || !fight || fight->IsSmashed()) return;
  if (PinataModel::StickAbleCount() < 1 || std::exchange(hasAsked, true)) return Leave();
  isAsking = true;
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.SetTip("Are you sure? If you exit, you will lose the chance to blast the Piñata!",
              WhileThere(this, [this] { isAsking = false; }), WhileThere(this, [this] { Leave(); }));
  tips.SetButtonText("CONTINUE", "QUIT");
  tips.WarnOf(tips.RightBtn);
  tips.ShowTips(true);
}

void PinataMainManager::Leave() {
  if (fight->IsSmashed() || std::exchange(isLeaving, true)) return;
  PinataModel::Finish(level);
  ShowWon();
}

void PinataMainManager::ShowWon() {
  isPaused = isLeaving = true;
  auto end = WhileThere(this, [this] { hasEnded = true; });
  if (won.items.GetItemCount() == 0) return end();
  Play(AudioKind::PINATA_CHEER);
  MenuShop::Instance()->ShowReward(std::exchange(won, {}), {.done = end});
  countersWait.reset();
}
