// What a bubble is, its colliders and neighbours.
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/physics/Collider.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Layers.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kCircleScale = 0.7;  // of the aiming circle

// Bubbles at the ends of a row reach to the wall, so that no shot slips through there.
constexpr double kEndBoxWidth = 0.2, kEndBoxOffset = 0.033;
constexpr int kFirstRowWithWideEnds = 2;

constexpr size_t kMostNeighbours = 7;

template <class T>
T* Cached(Ref<T>& cache, const Object& object) {
  if (!cache) cache = object.Get<T>();
  return cache.Get();
}

}  // namespace

ClipPlayer* Ball::Animation() { return Cached(animation1, *object); }
SpriteRenderer* Ball::BallSpr() { return Cached(ballSpr, *object); }

// ----- kind and power

void Ball::SetItemKind(ItemKindRef kind) {
  if (!kind) return;
  if (!BallSpr()) return destroy();
  powerUp = kind->powerUp;
  itemKindChangeEvent.Raise(kind);
  ItemKind = std::move(kind);
  bool drawnByObject = static_cast<bool>(ItemKind->prefab);
  if (!drawnByObject || ItemKind->itemType == ItemTypes::Elf || ItemKind->itemType == ItemTypes::Extra) {
    BallSpr()->sprite = ItemKind->sprite;
  }
  if (drawnByObject) AddPrefab();
  if (creatorBall* builder = creatorBall::Instance()) builder->ChangeSpecificBallImage(*this);
  SetDestroyed(false);
}

void Ball::SetDestroyed(bool value) {
  if (value) {
    if (auto* box = object->Get<BoxCollider>()) box->SetEnabled(false);
  } else if (!prefabList.empty() && ItemKind) {
    if (ItemKind->applyingPrefab != ApplyingPrefabTypes::Replace) {
      BallSpr()->SetEnabled(true);
    } else if (ItemKind->prefab) {
      BallSpr()->SetEnabled(true);  // still tells whether the bubble is in view
      BallSpr()->sprite = nullptr;
    }
  }
  destroyed = value;
}

void Ball::SetPowerUp(Powerups value) {
  powerUp = value;
  LevelEditorBase* catalogue = LevelEditorBase::THIS();
  for (int i = 0; i < catalogue->ItemCount(); ++i) {
    ItemKindRef kind = catalogue->Item(i);
    if (kind && kind->itemType == ItemTypes::Extra && kind->powerUp == value) return SetItemKind(kind);
  }
}

bool Ball::isPropBall() const { return IsPropPower(powerUp); }

bool Ball::IsType(ItemTypes type) const { return ItemKind && ItemKind->itemType == type; }
Powerups Ball::KindPower() const { return ItemKind ? ItemKind->powerUp : Powerups::NONE; }
bool Ball::IsCueBall() const { return IsType(ItemTypes::Cub); }
bool Ball::IfHaveBat() const { return IsAttach(AttachmentTypes::Bat); }
bool Ball::IsAttach(AttachmentTypes type) const { return m_attachmentKind && m_attachmentKind->attachmentType == type; }
bool Ball::IsSquirrel() const { return powerUp == Powerups::SQUIRREL_NEST; }

bool Ball::IfArrowBall() const {
  Powerups power = KindPower();
  return power >= Powerups::ARROW_RIGHT && power <= Powerups::ARROW_TOPLEFT;
}

bool Ball::IfCanFly() const {
  BallManager* manager = BallManager::instance();
  return IfHaveBat() || IsCueBall() || (manager && manager->IsCrowBall(*this)) || IsSquirrel();
}

bool Ball::IfFixedBall() const {
  return (selfSquare && selfSquare->row == 0) || isBossStart || (IsAttach(AttachmentTypes::Web) && !nearBalls.empty());
}

// ----- set-up

void Ball::SetupBall(bool newball, const ItemKindRef& kind) {
  SetEnabled(newball);
  if (!newball) {
    if (kind && kind->itemType == ItemTypes::Cub) isTarget = true;
    return;
  }
  object->layer = Layers::kNewBall;
  object->SetParent(mainscript::Instance()->bottom.Get());
  if (auto* circle = object->Get<CircleCollider>()) circle->SetEnabled(false);
}

void Ball::SetSquare(Square* cell) { selfSquare = cell; }

void Ball::SetupCollider() {
  auto* box = object->Get<BoxCollider>();
  Square* cell = square();
  if (!box || !cell) return;
  bool shifted = cell->offset > 0 && cell->row >= kFirstRowWithWideEnds;
  if (shifted && cell->col >= creatorBall::columns - 2) {
    box->SetOffset({kEndBoxOffset, 0});
    box->SetSize({kEndBoxWidth, box->size.y});
  } else if (shifted && cell->col == 0) {
    box->SetOffset({-kEndBoxOffset, 0});
    box->SetSize({kEndBoxWidth, box->size.y});
  } else {
    box->SetOffset({});
    box->SetSize(mainscript::Instance()->boxSize);
  }
}

void Ball::DisableCollider() {
  for (BoxCollider* box : object->GetAll<BoxCollider>()) box->SetEnabled(false);
  if (auto* circle = object->Get<CircleCollider>()) circle->SetEnabled(false);
}

void Ball::ConnectNearBalls() {
  nearBalls.clear();
  if (Square* own = square()) {
    for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(*own, 1)) {
      Ball* there = cell->Busy();
      if (!there || there->IsType(ItemTypes::Clear)) cell->boxCollider->SetEnabled(true);
      if (there && cell.Get() != own && there->Stands() && nearBalls.size() <= kMostNeighbours) {
        nearBalls.push_back(there);
      }
    }
  }
  countNearBalls = static_cast<int>(nearBalls.size());
}

void Ball::NewBall() {
  Square::waitForAnim = false;
  mainscript* level = mainscript::Instance();
  if (!level) return;
  if (auto finished = std::exchange(level->waitForAnimFinishAction, nullptr)) finished();
  if (BubbleLauncher* launcher = level->launcher.Get()) launcher->CheckActiveShootCircle();
}

// ----- the aiming circle, one for the whole scene

void Ball::ShowShootCircleGo() {
  BallManager* manager = BallManager::instance();
  if (!manager) return;
  Ref<Object>& marker = manager->shootCircleGo;
  GameSceneFactory* factory = GameSceneFactory::Instance();
  if (!marker && factory && factory->shootCirceGoPrefab) marker = Instantiate(factory->shootCirceGoPrefab, object);
  if (!marker) return;
  if (marker->Parent() != object) marker->SetParent(object);
  marker->SetLocalScale(kCircleScale);
  marker->SetLocalPosition({});
  marker->SetActive(true);
  shootCircleGo = marker;
}

void Ball::HideShootCircleGo() {
  // Another bubble may have taken it meanwhile.
  if (shootCircleGo && shootCircleGo->Parent() == object) shootCircleGo->SetActive(false);
  shootCircleGo = nullptr;
}

// ----- notices

void Ball::OnVisible() { isLook = true; }

void Ball::OnInvisible() {
  isLook = false;
  isCantLook = true;
}

void Ball::OnDestroy() {
  if (!isRecycled || isDirectDestroy) return;
  KillTweens(object);
  if (GamePrefabPool* pool = GamePrefabPool::Instance()) pool->DespawnBall(object);
}
