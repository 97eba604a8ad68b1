// The match after a shot, and how a bubble leaves the board.
#include <algorithm>

#include "activities/tasks/TaskInfoManager.h"
#include "engine/core/Log.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/physics/Collider.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameComboManager.h"
#include "level/around/GameScoreSystem.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/ExtraBallDestroyEffect.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Layers.h"
#include "level/board/SwitchDestoryPrefab.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/PlayMode.h"
#include "level/specials/BallManager.h"
#include "level/specials/Irons.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

constexpr size_t kPropMatch = 2, kMarkedMatch = 1;
constexpr double kPopStep = 0.05;  // seconds between two pops
constexpr int kPowerScore = 150, kBottomScore = 50, kBonusScore = 1000;
constexpr float kEnergy = 2;  // percent of the lamp
constexpr double kEffectSeconds = 3, kColorChangeSeconds = 1;
constexpr int kSpareEffects = 30;
constexpr double kDelayedDestroy = 0.25;

// Shows a pooled effect for some seconds.
Object* ShowEffect(const Asset<Template>& effect, const Ball& ball, double seconds = kEffectSeconds) {
  Object* shown = GamePrefabPool::Instance()->SpawnObject("game", effect);
  if (!shown) return nullptr;
  shown->SetPosition(ball.object->Position());
  double size = BallExpend::GetDestoryEffectSize(ball);
  shown->SetLocalScale(size > 0 ? size : 1);
  GamePrefabPool::Instance()->DespawnLater(seconds, "game", effect, shown, kSpareEffects);
  return shown;
}

// Those of the board, its own included: a bubble in the launcher or in flight has none.
std::vector<Ref<Square>> CellsAround(const Ball& ball) {
  Square* own = ball.square();
  creatorBall* board = creatorBall::Instance();
  if (!own || board->GetSquareNullAble(own->row, own->col) != own) return {};
  return board->GetNearSquaresAround(*own, 1);
}

}  // namespace

// ----- the match

void Ball::checkNearestColor(ItemKindRef color, bool forceEliminate, bool closeDestroyEffect, Done done) {
  if (destroyed) {
    if (done) done();
    return;
  }
  mainscript& level = *mainscript::Instance();
  std::vector<Ref<Ball>> group{this};
  const ItemKindRef& shown = color ? color : ItemKind;
  BallInfoManager::Instance()->GetNearestColorList(group, shown ? shown->color : ItemColor::None, square(), false);

  size_t enough = powerUp == Powerups::PROP_COLOR ? kPropMatch : isMarkedTarget ? kMarkedMatch : BoardRules::kMatch;
  bool matches = forceEliminate || group.size() >= enough;
  bool isMiss = !matches && IsType(ItemTypes::Simple) && !level.shot.IspowerupAround;
  if (square()) GameComboManager::Instance()->TryCombo(square()->object->Position(), isMiss);
  for (auto& ball : group) {
    if (!matches) ball->ischange = 0;
    if (matches && closeDestroyEffect) ball->isDontShowDestroyEffect = true;
  }
  if (matches) level.destroyBallsArray(std::move(group), kPopStep, false, std::move(color), std::move(done));
}

void Ball::DestroyMatchColors(bool forceEliminate, bool closeDestroyEffect) {
  if (IsType(ItemTypes::Simple) || IsType(ItemTypes::Cub) || IsType(ItemTypes::Elf)) {
    checkNearestColor(ItemKind, forceEliminate, closeDestroyEffect);
  }
  mainscript::Instance()->SettleBoard();
}

// ----- the end of a bubble

void Ball::destroy(bool destroyAnyway, PowerList disablePower, ItemKindRef color, Done done) {
  if (destroyed || destroyStarted || !LevelRules::Now().Reaches(*this)) return;
  if (!isreachbottom) {
    OpenCloud();
    DestroyNearBallsBreakable();
  }
  if (destroyStarted) return;  // by what it has opened
  if (Withstands(destroyAnyway)) {
    if (done) done();
    return;
  }
  destroyStarted = true;
  mainscript& level = *mainscript::Instance();
  if (square()) level.AddAlterBallsSquare(square());
  if (!destroyAnyway && color && LoseColor(color->color)) {
    if (done) done();
    return;
  }
  if (IsAttach(AttachmentTypes::Web)) DestroySpyder();
  if (isTarget && LevelData::GetTarget() == TargetType::RescuePets) {
    SetFree();
    if (done) done();
    return;
  }
  LeaveBoard(destroyAnyway);
  if (isRecycled) {  // by a blast that somebody has made of it
    if (done) done();
    return level.SettleBoard();
  }
  if (isreachbottom) return creatorBall::Instance()->RecycleBall(*this);

  EnergySupple::Instance()->AddEnergy(kEnergy);
  bool runs = !disablePower || (!disablePower->empty() &&
                                std::find(disablePower->begin(), disablePower->end(), powerUp) == disablePower->end());
  if (!runs) {
    if (done) done();
    return creatorBall::Instance()->RecycleBall(*this);
  }
  ExecutePowerup([self = Ref<Ball>(this), done = std::move(done)] {
    if (done) done();
    if (!self) return mainscript::Instance()->SettleBoard();  // a bomb is back in the pool before its blast ends
    if (self->powerUp != Powerups::NONE && self->powerUp != Powerups::CHANGE_COLOR) self->DestroyMatchColors();
    if (!Guarded("error to destroy game object", [&] { creatorBall::Instance()->RecycleBall(*self); })) {
      Destroy(self->object);
    }
  });
}

// True when the bubble stays: something protects it, or it only loses a layer.
bool Ball::Withstands(bool destroyAnyway) {
  if (destroyAnyway) {
    if (!BallExpend::IsBallAbsoluteUnBreakAble(*this, true) || isfall) return false;
  } else {
    ItemKindRef next = IsType(ItemTypes::Breakable) && ItemKind->appearBallAfterDestroyNum >= 1
                           ? LevelEditorBase::THIS()->GetNextBallAfterDestroy(*ItemKind)
                           : nullptr;
    if (!next) return false;
    ShowEffect(ItemKind->onDestroyEffect, *this);
    creatorBall::Instance()->createBall(object->Position(), next->color, false, next, m_attachmentKind, object, false);
  }
  SetDestroyed(false);
  mainscript::Instance()->DestroyingBallListRemove(*this);
  return true;
}

// True when it has two colours and goes on as a bubble of the other one.
bool Ball::LoseColor(ItemColor hit) {
  ItemColor left = ItemKind ? BoardRules::ColorLeft(*ItemKind, hit) : ItemColor::None;
  if (left == ItemColor::None) return false;
  destroyStarted = false;
  if (auto* jaws = object->GetBelow<IronAnim>()) jaws->StopMouseCor();
  mainscript::Instance()->DestroyingBallListRemove(*this);
  BallManager::instance()->CheckTransparentSurround(*this, hit);
  Vec3 place = square() ? square()->object->Position() : object->Position();
  creatorBall::Instance()->createBall(place, left, false, nullptr, m_attachmentKind, object, false);
  ShowEffect(GameSceneFactory::Instance()->GetTwoColorChangeEff(hit), *this, kColorChangeSeconds);
  return true;
}

// A rescued creature flies to the goal.
void Ball::SetFree() {
  BallSpr()->SetEnabled(true);
  SetOnDestroyEffectPrefab();
  BallManager::instance()->CheckTransparentSurround(*this, ItemKind->color);
  mainscript::Instance()->DestroyingBallListRemove(*this);
  StartRoutine(FlyToTarget());
}

void Ball::LeaveBoard(bool destroyAnyway) {
  mainscript& level = *mainscript::Instance();
  ClientNotifier& bus = ClientNotifier::Instance();
  bus.NotifyAll(NotifyType::BallDestory, {Row, Col, object->Position()});
  SetDestroyed(true);
  level.turn.fallingBalls.Remove(this);
  if (square() && !GameEvent::IsBeingWon() && square()->Busy() == this) square()->SetBusy(nullptr);
  if (IfCanFly()) {
    if (IsType(ItemTypes::Clear)) {
      level.turn.flyBalls.Remove(this);
    } else {
      OnFlyBallEnd();
    }
  }
  if (IsType(ItemTypes::Elf)) level.RemoveFlyingSubObject(object);
  if (PlayMode::Played().showsScore) CheckPopUpScore(destroyAnyway);
  BallManager::instance()->BallDestroyed(*this);
  if (auto* box = object->Get<BoxCollider>()) box->SetEnabled(false);
  if (object->name.starts_with("ball")) object->layer = Layers::kDefault;
  level.DestroyingBallListRemove(*this);

  // A win has counted all that falls after it.
  if (!GameEvent::IsBeingWon())
    TaskInfoManager::Instance()->AddTaskTargetNum(isreachbottom ? TaskTarget::FallBall : TaskTarget::DestroyBall, 1);
  if (!isreachbottom) {
    DisableCollider();
    SetOnDestroyEffectPrefab();
    bus.NotifyAll(NotifyType::RecordData, {RecordType::GAME_BALL_ELIMINATE});
  }
  if (IsType(ItemTypes::Elf)) {
    DestroyElf();
    if (elfball) level.Elffly();
  }
  if (IsType(ItemTypes::Three_elimination) && !falling) DestroyThree_elimination();
  BallManager::instance()->ballDestoryCheck.Raise(*this);
}

// ----- what it opens around it

void Ball::DestroyNearBallsBreakable() {
  for (auto& cell : CellsAround(*this)) {
    Ref<Ball> near = cell->Busy();
    if (!near || near.Get() == this) continue;
    near->OpenCloud();
    near->BreakIce();
  }
}

void Ball::CheckNearBreakable() {
  for (auto& cell : CellsAround(*this)) {
    if (Ball* near = cell->Busy()) near->OpenBreakableBall();
  }
  if (powerUp == Powerups::PROP_COLOR) destroy();
}

void Ball::OpenBreakableBall() {
  OpenCloud();
  if (isUnbreakable || !IsType(ItemTypes::Breakable)) return;
  SoundBase::Instance()->PlaySound(AudioKind::SnowBallHit);
  GameScoreSystem::Instance()->FadePopupTexts();
  destroy();
}

// ----- what is seen of it

void Ball::SetOnDestroyEffectPrefab() {
  if (isDontShowDestroyEffect || !ItemKind) return;
  bool hasCrow = IsAttach(AttachmentTypes::Crow);
  if (hasCrow || IsAttach(AttachmentTypes::Iron) || IsAttach(AttachmentTypes::Shield)) {
    ShowEffect(m_attachmentKind->onDestroyEffect, *this);
    SetAttachmentKind(nullptr);
    if (hasCrow && ItemKind->powerUp == Powerups::NONE) return;
  }
  ShowKindEffect();
  if (auto* extra = object->GetBelow<ExtraBallDestroyEffect>(); extra && extra->destoryPrefab) {
    ShowEffect(extra->destoryPrefab, *this);
  }
}

void Ball::ShowKindEffect() {
  const Asset<Template>& effect = ItemKind->onDestroyEffect;
  if (!effect || ItemKind->powerUp == Powerups::PROP_STRAIGHT_SHOCK) return;
  bool plain = IsType(ItemTypes::Simple) || IsType(ItemTypes::Elf);
  if (IfArrowBall()) {
    Object* arrow = object->Find("Arrow");
    Object* shown = ShowEffect(effect, *this);
    if (shown) shown->SetAngle(arrow ? arrow->Angle() : 0);
  } else if ((ItemKind->powerUp != Powerups::NONE || !plain) && !GameEvent::IsBeingWon()) {
    Object* shown = ShowEffect(effect, *this);
    if (auto* forms = shown ? shown->Get<SwitchDestoryPrefab>() : nullptr) forms->TriggerSwitch(ballState);
  } else {
    GameSceneFactory& factory = *GameSceneFactory::Instance();
    Object* pop = factory.GetBallDestroyEffect(*ItemKind, object->Position());
    if (pop) factory.RecycleBallDestroyEffect(*ItemKind, pop);
  }
}

void Ball::CheckPopUpScore(bool destroyAnyway) {
  if (GameEvent::State() == GameState::WinMenu) return;  // the score stands on it
  if (isreachbottom) return mainscript::SetScore(mainscript::Score() + kBottomScore);
  if (GameEvent::IsBeingWon() && isfinshball)
    return PopupScore(PushBallNum * kBonusScore, object->Position(), false, true);
  if (!ItemKind || IsType(ItemTypes::Clear) || object->layer == Layers::kNewBall) return;
  int score = destroyAnyway ? kPowerScore : ItemKind->score * GameComboManager::Instance()->combo();
  PopupScore(score, square() ? square()->object->Position() : object->Position(), false, false);
}

void Ball::PopupScore(int value, Vec3 position, bool, bool win) {
  if (value == 0) return;
  GameScoreSystem::Instance()->PopupScore(value, position, GameSceneFactory::Instance()->GetPopUpScoreScore(*ItemKind),
                                          win);
}

// ----- colours

bool Ball::ColorComparision(const Ball& ball, ItemColor color) {
  return ball.ItemKind && (ball.ItemKind->color == color || ball.ItemKind->othercolor == color);
}

bool Ball::CheckBallByColor(const Ball* ball, ItemColor color) const {
  if (!ball || !ball->Stands() || !ColorComparision(*ball, color)) return false;
  switch (ball->ItemKind->itemType) {
    case ItemTypes::Simple:
    case ItemTypes::Cub:
    case ItemTypes::Elf:
    case ItemTypes::Three_elimination:
    case ItemTypes::Bat:
      return true;
    default:
      return !isUnbreakable;
  }
}

// ----- nothing in the game calls these

Routine Ball::WaitDestroy() {
  co_await Seconds(kDelayedDestroy);
  destroy();
}

std::vector<Ref<Object>> Ball::FindBallsByColor(ItemColor color) const {
  std::vector<Ref<Object>> found;
  for (Object* bubble : World::Get().FindByTag("Ball")) {
    if (CheckBallByColor(bubble->Get<Ball>(), color)) found.emplace_back(bubble);
  }
  return found;
}
