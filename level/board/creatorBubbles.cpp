// Makes the level's bubbles: their colours, kinds and pictures, and their way back to the pool.
#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Tween.h"
#include "foundation/data/Debuger.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Layers.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Creatures.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kColorPicks = 12;
constexpr int kPopsAColor = 11;  // made before play

// The colour last fed to the energy lamp; random when there is none.
ItemColor LampColor() {
  EnergySupple* lamp = EnergySupple::Instance();
  return lamp ? lamp->eliminatiedBallColor : ItemColor::random;
}

const std::vector<ItemColor>& ColorsInPlay() { return *LevelData::colorsDict; }

std::vector<ItemColor> AllowedColors() { return LevelData::GetRandomColor(*LevelData::randomcolor); }

// For a level that leaves no other choice.
ItemColor FallbackColor() {
  constexpr ItemColor order[] = {ItemColor::BLUE, ItemColor::GREEN, ItemColor::RED, ItemColor::YELLOW,
                                 ItemColor::VIOLET};
  size_t index = chance.Int(0, LevelData::colors);
  return index < std::size(order) ? order[index] : ItemColor::BLUE;
}

ItemColor AnyOf(const std::vector<ItemColor>& colors) { return colors.empty() ? FallbackColor() : chance.Pick(colors); }

ItemColor ResolveRandom() {
  std::vector<ItemColor> allowed = AllowedColors();
  return AnyOf(allowed.size() > 1 ? allowed : ColorsInPlay());
}

// With a single colour to choose from it is a plain bubble.
ItemKindRef ResolveTwoColors() {
  std::vector<ItemColor> colors = AllowedColors();
  if (colors.size() < 2) colors = ColorsInPlay();
  if (colors.size() < 2) return creatorBall::Instance()->GetItemKindByColor(AnyOf(colors));
  chance.Shuffle(colors);
  Debuger::Log(Str(ToName(colors[0]), " ", ToName(colors[1])));
  ItemKindRef pair = LevelEditorBase::THIS()->FindPair(colors[0], colors[1]);
  if (pair) Debuger::Log(Str(ToName(pair->color), " ", ToName(pair->othercolor)));
  return pair;
}

// Now and then a single elf comes in place of a bubble of two colours.
ItemKindRef ElfInPlaceOfTwoColors() {
  std::vector<ItemColor> colors = AllowedColors();
  if (colors.empty()) colors = ColorsInPlay();
  if (colors.empty() || !TimeNumArrayUtil::CheckChance(LevelDifficultyManager::Instance().RandomTwoChance(), chance))
    return nullptr;
  return LevelEditorBase::THIS()->FindItem(chance.Pick(colors), ItemTypes::Elf);
}

}  // namespace

ItemKindRef creatorBall::GetItemKindByColor(ItemColor color) { return LevelEditorBase::THIS()->FindItem(color); }

void creatorBall::ColorChance(ItemKind& kind, ItemColor value) {
  std::vector<std::string_view> names = Split(ToName(value), "_AND_");
  if (names.size() == 2) {
    kind.color = *FromName<ItemColor>(names[0]);
    kind.othercolor = *FromName<ItemColor>(names[1]);
  } else if (kind.othercolor == ItemColor{}) {
    kind.othercolor = kind.color;
  }
}

ItemColor creatorBall::RandomNewBallColor(const std::vector<ItemColor>& colors) {
  mainscript& level = *mainscript::Instance();
  auto old = static_cast<ItemColor>(level.shot.oldLaunchBallColor);
  bool hasOld = std::find(colors.begin(), colors.end(), old) != colors.end();
  if (LampColor() != ItemColor::random || colors.size() == 1 || !hasOld) return chance.Pick(colors);

  // The colour of the shot before comes less often, and not a third time in a row.
  double ratio = ConfigManager::Instance().GetValue_float(RemoteConfigType::SAME_COLOR_REDUCTION_RATIO);
  if (level.shot.olderLaunchBallColor == static_cast<int>(level.shot.currentLaunchBallColor)) ratio = 0;
  double count = static_cast<double>(colors.size()), again = ratio / count;
  double left = chance.Value();
  for (ItemColor color : colors) {
    left -= color == old ? again : (1 - again) / (count - 1);
    if (left < 0) return color;
  }
  return colors.front();
}

ItemColor creatorBall::NewLauncherColor(ItemColor wanted) {
  if (GameEvent::State() == GameState::WinProccess) {
    return AnyOf(ColorsInPlay());
  }
  if (wanted != ItemColor::random) return wanted;

  mainscript& level = *mainscript::Instance();
  level.GetColorsInGame();
  std::vector<ItemColor> colors = level.launcher->FilterExistColors();
  ItemColor lamp = LampColor();
  if (lamp == ItemColor::random) {
    EliminatiedBallColors.clear();
    if (colors.size() > 1) std::erase(colors, level.shot.currentLaunchBallColor);
  }
  ItemColor chosen{};
  for (int i = 0; i < kColorPicks; ++i) {
    if (colors.empty()) return FallbackColor();
    if (lamp != ItemColor::random) KeepOffEliminatedColors(lamp, colors);
    chosen = RandomNewBallColor(colors);
    if (lamp == ItemColor::random || chosen != lamp) break;
  }
  return chosen;
}

void creatorBall::KeepOffEliminatedColors(ItemColor lamp, std::vector<ItemColor>& colors) {
  mainscript::Instance()->shot.currentLaunchBallColor = {};
  auto& eliminated = EliminatiedBallColors;
  if (std::find(eliminated.begin(), eliminated.end(), lamp) == eliminated.end()) eliminated.push_back(lamp);
  size_t onBoard = mainscript::colorsDict->size();
  if (onBoard > 1 && onBoard == eliminated.size() + 1) eliminated.clear();
  for (ItemColor color : eliminated) {
    if (colors.size() > 1) std::erase(colors, color);
  }
}

// ----- making

Ball* creatorBall::createBall(Vec3 position, ItemColor color, bool newball, ItemKindRef kind,
                              AttachmentKindRef attachment, Object* existing, bool rebuildAttachments) {
  if (color == ItemColor::RANDOM_TWO) {
    if (ItemKindRef elf = ElfInPlaceOfTwoColors()) {
      return createBall(position, ItemColor::random, newball, elf, attachment);
    }
    kind = ResolveTwoColors();
  }
  if (color == ItemColor::random && !newball) color = ResolveRandom();
  if (newball) color = NewLauncherColor(color);

  if (!existing) {
    existing = GamePrefabPool::Instance()->SpawnBall();
    existing->SetTag("Ball");
    existing->SetParent(BallManager::instance()->NecessaryBallsParent());
    existing->SetPosition(position);
    existing->SetLocalScale(1);
  }
  if (!kind) {
    kind = GetItemKindByColor(color);
  } else if (kind->color == ItemColor::random) {
    bool elf = TimeNumArrayUtil::CheckChance(LevelDifficultyManager::Instance().ElfCreateChance(), chance);
    kind = LevelEditorBase::THIS()->FindItem(color, elf ? ItemTypes::Elf : kind->itemType);
  }
  return &Dress(*existing->Get<Ball>(), newball, kind, rebuildAttachments ? &attachment : nullptr);
}

Ball& creatorBall::Dress(Ball& ball, bool newball, const ItemKindRef& kind, const AttachmentKindRef* attachment) {
  ball.isDontShowDestroyEffect = ball.isMarkedTarget = ball.isRecycled = false;
  ball.SetItemKind(kind);
  if (kind && kind->itemType == ItemTypes::Extra) ball.SetPower(kind->powerUp);
  if (kind && kind->color == ItemColor::Unbreakable) {
    ball.object->SetParent(BallManager::instance()->UnnecessaryBallsParent());
  }
  if (attachment) {
    ball.SetAttachmentKind(*attachment);
    ball.InitAttachment(attachPrefab, 1);
  }
  ChangeSpecificBallImage(ball);
  ConfirmSpecialBall(ball);
  ball.SetupBall(newball, ball.ItemKind);
  if (ClipPlayer* clips = ball.Animation()) clips->SetEnabled(false);
  Vec3 place = ball.object->LocalPosition();
  ball.object->SetLocalPosition({place.x, place.y, -(ball.Row * 0.01 + ball.Col * 0.001)});
  return ball;
}

void creatorBall::PreLoadBallDestroyEffect() {
  GameSceneFactory* factory = GameSceneFactory::Instance();
  if (!factory) return;
  for (ItemColor color : ColorsInPlay()) factory->PreCreateBallDestroyEffect(color, kPopsAColor);
}

void creatorBall::ConfirmSpecialBall(Ball& ball) { BallManager::instance()->Register(ball); }

void creatorBall::ChangeSpecificBallImage(Ball& ball) {
  if (!useNewType || !ball.ItemKind || !ball.BallSpr()) return;
  if (ball.ItemKind->itemType != ItemTypes::Simple && ball.ItemKind->itemType != ItemTypes::Elf) return;
  GameSceneFactory* factory = GameSceneFactory::Instance();
  if (Asset<Sprite> other = factory ? factory->GetAnotherSprite(ball) : nullptr) ball.BallSpr()->sprite = other;
}

void creatorBall::ChangeBallColorWithoutAttach(Ball& ball, ItemColor color) {
  if (ball.ItemKind && ball.ItemKind->color == color) return;
  createBall(ball.object->Position(), color, false, nullptr, ball.attachmentKind(), ball.object, false);
}

// ----- back to the pool

void creatorBall::RecycleBall(Ball& ball) {
  if (ball.isRecycled) return;
  Object* object = ball.object;
  GamePrefabPool* pool = GamePrefabPool::Instance();
  if (ball.isDirectDestroy || pool->HasEnoughSpareBalls()) return Destroy(object);
  bool done = Guarded("recycle ball error!", [&] {
    ball.isRecycled = true;
    KillTweens(object);
    object->SetActive(false);
    object->SetParent(pool->GetBallPoolParent());
    object->SetLocalScale(1);
    object->SetLocalAngles({});
    object->SetTag("Respawn");
    object->layer = Layers::kBall;
    for (Object* child : object->Children()) Destroy(child);
    if (ClipPlayer* clips = ball.Animation()) clips->SetEnabled(false);
    if (SpriteRenderer* picture = ball.BallSpr()) {
      picture->SetEnabled(true);
      picture->color = {};
      picture->sortingOrder = 1;
    }
    for (BoxCollider* box : object->GetAll<BoxCollider>()) {
      box->SetEnabled(true);
      box->SetOffset({});
    }
    if (auto* circle = object->Get<CircleCollider>()) circle->SetEnabled(false);
    Destroy(object->Get<CubBallFly>());
    Destroy(&ball);  // hands the object to the pool
    object->Add<Ball>().SetEnabled(false);
  });
  if (done) return;
  ball.isRecycled = false;
  Destroy(object);
}

void creatorBall::RecycleAllBalls() {
  AllBallRecycle = true;
  BallManager* manager = BallManager::instance();
  Object* parent = manager ? manager->BallsParent() : nullptr;
  if (!parent) return;
  for (Ball* ball : parent->GetAllBelow<Ball>()) RecycleBall(*ball);
}

// ----- nothing in the game calls these

void creatorBall::createRow(int row) {
  Vec3 place = object->Position(), step = mainscript::Instance()->boxSize;
  for (int column = 0; column < columns; ++column) {
    double x = place.x + step.x * column + (row % 2 ? offsetStep : 0);
    createBall({x, place.y - step.y * row}, ItemColor::random, false);
  }
}

std::vector<Ref<Object>> creatorBall::ArrayChange(int s, const std::vector<Ref<Object>>& objects, const Ball& ball) {
  std::vector<Ref<Object>> changed;
  for (int i = 1; i < static_cast<int>(objects.size()) - s; ++i) {
    Vec3 place = objects[i]->Position();
    objects[i]->SetPosition({place.x, place.y, ball.object->Position().z});
    changed.push_back(objects[i]);
  }
  return changed;
}
