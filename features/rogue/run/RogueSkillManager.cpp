#include "features/rogue/run/RogueSkillManager.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Awaited.h"
#include "engine/time/Tween.h"
#include "features/rogue/run/RogueSystem.h"
#include "features/rogue/skills/RogueSkillReachPanel.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/GameComboManager.h"
#include "level/around/props/PropTipPanel.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kTokens = 10;             // of a yellow bubble; twice as many for its master
constexpr double kMoreFireworks = 0.7;  // seconds after the first

RogueRun& Run() { return RogueSystem::Instance()->run; }

}  // namespace

void RogueSkillManager::OnStart() {
  BallManager& bubbles = *BallManager::instance();
  bubbles.ballDestoryCheck.Add(this, [this](Ball& ball) { OnDestroyed(ball); });
  bubbles.ballBeginsToFall.Add(this, [this](Ball& ball) { AppleTaken(ball); });
  bubbles.shotLanded.Add(this, [this](Ball& ball) { Trigger(ball, true); });
  if (GameComboManager* combos = GameComboManager::Instance()) {
    combos->comboTrigger.Add(this, [](int count) {
      Run().skills.TriggerComboCheck(count);
      Run().talents.TriggerComboCheck(count, Run().player);
      RogueSystem::Instance()->playerChanged.Raise();
    });
  }
}

// ----- the choice

void RogueSkillManager::AppleTaken(Ball& ball) {
  if (ball.powerUp != Powerups::APPLE || GameEvent::IsBeingWon()) return;
  ball.powerUp = Powerups::NONE;  // one that falls is destroyed later, too
  Run().skills.AppleTaken();
}

Routine RogueSkillManager::CheckRogueSkiilGet() {
  if (choices.IsOver()) choices = StartRoutine(OfferChoices());
  co_await choices;
}

Routine RogueSkillManager::OfferChoices() {
  int& chances = Run().skills.chooseSkillChance;
  while (chances > 0) {
    auto offer = Run().skills.CheckRogueSkillReach();
    if (offer.empty()) {
      chances = 0;
      break;
    }
    Awaited closed;
    Panels::Open({.bundle = RogueSystem::kBundle,
                  .name = "Rogue_SkillChoosePanel",
                  .turn = PanelRequest::Turn::Forced,
                  .opened =
                      [self = Ref(this), offer](Object& panel) {
                        auto& choice = *panel.Get<RogueSkillReachPanel>();
                        choice.chooseCallBack = [self](const RogueSkillData& skill) {
                          self->ReachRogueSkill(skill.type);
                        };
                        choice.Init(offer);
                      },
                  .failed = [] { Run().skills.chooseSkillChance = 0; },
                  .closed = closed.Call()});
    co_await Until(closed);
    co_await waitAnim;
  }
}

void RogueSkillManager::ReachRogueSkill(RogueSkillType type) {
  SoundBase::Instance()->PlaySound(AudioKind::RogueSkillTaken);
  Run().skills.ReachRogueSkill(type);
  if (type == RogueSkillType::COMBO_MASTER) Run().skills.TriggerComboCheck(GameComboManager::Instance()->combo());
  if (type == RogueSkillType::FULL_SCREEN_DESTORY)
    waitAnim = StartRoutine(DestroyAll(BallManager::instance()->GetInLookBalls()));
  RogueSystem::Instance()->SkillHasReach();
}

// With what hung on them. Between two shots that is a turn of its own, which may bring new rows.
Routine RogueSkillManager::DestroyAll(std::vector<Ref<Ball>> balls) {
  co_await mainscript::Instance()->destroyBallsArray(std::move(balls), 0, false);
  RogueSystem::Instance()->LetFall();
  if (GameEvent::State() != GameState::Playing) co_return;
  GameEvent::Instance()->SetGameStatus(GameState::LaunchBallFly);
  mainscript::Instance()->BeginNewTurnAct(true);
}

bool RogueSkillManager::TryTriggerFailProof() {
  int rows = static_cast<int>(Run().skills.GetSkillEffect(RogueSkillType::FAIL_PROOF));
  if (rows < 1) return false;
  auto lowest = creatorBall::Instance()->GetLastLineSquares(rows, true);
  waitAnim = StartRoutine(DestroyAll(mainscript::Instance()->GetBallsFromSquare(lowest)));
  return true;
}

// ----- at work

void RogueSkillManager::OnDestroyed(Ball& ball) {
  if (GameEvent::IsBeingWon()) return;
  AppleTaken(ball);
  if (int heal = Run().talents.HasDestroyBall()) RogueSystem::Instance()->PlayerHeal(heal);
  // The shot itself has had its own chance.
  bool isShot = ball.square() && ball.square() == mainscript::Instance()->aim.finalmesh();
  if (!ball.isreachbottom && !isShot) Trigger(ball, false);
}

void RogueSkillManager::Trigger(Ball& ball, bool isShot) {
  if (!ball.ItemKind || !ball.IsType(ItemTypes::Simple)) return;
  ItemColor color = ball.ItemKind->color;
  RogueSkills& skills = Run().skills;
  if (!skills.IsTriggered(color, isShot)) return;
  const RogueSkills::Effect& effect = *RogueSkills::EffectOf(color);
  ShowAtWork(isShot ? effect.shoot : effect.destroy, ball.object->Position());
  int strength = skills.IsSkillReached(effect.master) ? 2 : 1;
  BallManager& bubbles = *BallManager::instance();
  switch (color) {
    case ItemColor::RED:
      return bubbles.BallExplode(ball, strength);
    case ItemColor::BLUE:
      return bubbles.BallExtraElf(ball, strength);
    case ItemColor::VIOLET:
      return bubbles.BallExtraArrowDestory(ball, strength);
    case ItemColor::GREEN:
      if (strength > 1 && ball.square())
        StartRoutine(FireAround(creatorBall::Instance()->GetSquaresCircle(*ball.square(), 1)));
      return bubbles.ActiveFireworkBallMissle(ball);
    default:
      Run().tokens += kTokens * strength;
  }
}

Routine RogueSkillManager::FireAround(std::vector<Ref<Square>> cells) {
  std::erase_if(cells, [](const Ref<Square>& cell) { return !cell->Busy(); });
  co_await Seconds(kMoreFireworks);
  float rate = Run().skills.GetSkillEffect(RogueSkillType::GREEN_MASTER);
  for (auto& cell : cells) {
    bool isSeen = !cell->Busy() || cell->Busy()->isLook;
    if (isSeen && TimeNumArrayUtil::CheckChance(rate, chance)) BallManager::instance()->ActiveFireworkBallMissle(*cell);
  }
}

void RogueSkillManager::ShowAtWork(RogueSkillType type, Vec3 place) {
  constexpr double kRise = 0.12, kSeconds = 0.7, kFade = 0.3;
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  auto prefab = bundles.LoadAsset<Template>(RogueSystem::kBundle, "RogueSkillAtWork");
  if (!prefab) return;
  Object* shown = Instantiate(prefab);
  shown->SetPosition(place);
  auto* icon = shown->GetBelow<SpriteRenderer>();
  icon->sprite = bundles.LoadAsset<Sprite>(RogueSystem::kBundle, Str("RogueSkill_Icon_", ToName(type)));
  MoveTo(shown, place + Vec3{0, kRise, 0}, kSeconds);
  FadeTo(icon, 0, kFade).SetDelay(kSeconds - kFade);
  Destroy(shown, kSeconds);
}

// ----- props for combos

void RogueSkillManager::PropGet() {
  auto& queue = Run().skills.queueProps;
  mainscript& level = *mainscript::Instance();
  if (queue.empty() || level.launcher->propSquare->Busy()) return;
  if (PropTipPanel* tip = PropTipPanel::Instance()) tip->MoveTipPanel(true, true);
  level.SetPower(queue.front());
  queue.erase(queue.begin());
}
