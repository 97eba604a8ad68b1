#include "level/road/results/StarsFlyControlerManager.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/GameEvent.h"
#include "level/road/results/WinQuestions.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/fit/ScreenPositionUtil.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr const char* kLevelKey = "StarsFlyCurrentLevel";
constexpr int kTooManyStars = 5;
// Seconds.
constexpr double kStarsApart = 0.05, kWaitPerStar = 0.1, kPunch = 0.4, kWay = 0.3, kWholeFlight = 2, kForgetAfter = 0.2;
// Design pixels from the bar's slot of the events.
constexpr double kLeft = -100, kSpacing = 170, kHeight = 880;

Object* MakeStar(int index) {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (!bar) return nullptr;
  Object* slot = bar->itemSlots.at(SortingBarSlotPanel::kEvents)->object;
  Object* star = Instantiate(Assets::Load<Template>("Prefabs/GameMenu/FlyingStar"), slot);
  star->SetLocalPosition({kLeft + index * kSpacing, kHeight, 0});
  star->SetActive(true);
  return star;
}

Object* TargetOf(int index) {
  if (Object* slot = WinQuestions::starSlot(index)) return slot;
  LevelsMap* map = LevelsMap::Instance();
  MapLevel* button = map ? map->GetTargetLevel(StarsFlyControlerManager::CurrentLevel()) : nullptr;
  return button ? button->object : nullptr;
}

// The map and the bar have a camera each.
Vec3 PlaceFor(Object& star, const Object& target) {
  Vec3 onScreen = ScreenPositionUtil::OnScreen(target);
  return Canvas::Above(&star)->DrawnBy()->FromScreen({onScreen.x, onScreen.y});
}

Routine Fly(Ref<Object> star, Ref<Object> target, double wait, std::function<void()> landed) {
  if (star && target) {
    SoundBase::Instance()->PlaySound(AudioKind::StarAppear);
    co_await PunchScale(star.Get(), {1, 1, 1}, kPunch, 1, 1);
    co_await Seconds(wait);
  }
  if (star && target) {
    ScaleTo(star.Get(), 0.3, kWay);
    TurnBy(star.Get(), -810, 2 * kWay).SetEase(Ease::Linear);
    co_await MoveTo(star.Get(), PlaceFor(*star, *target), kWay).SetEase(Ease::InCirc);
    SoundBase::Instance()->PlaySound(AudioKind::Hit);
  }
  if (target) {
    target->SetActive(true);
    Sequence().Append(ScaleTo(target.Get(), Vec3{0.95, 0.95, 0}, 0.1)).Append(ScaleTo(target.Get(), 1, 0.1));
  }
  Destroy(star);
  DelegateX::InvokeSafely(landed);
}

}  // namespace

StarsFlyControlerManager* StarsFlyControlerManager::Instance() {
  if (auto* there = PersistentComponentSingleTon::Instance()) return there;
  return &Object::Create("StarsFlyControlerManager")->Add<StarsFlyControlerManager>();
}

bool StarsFlyControlerManager::isShowStarChestMap() {
  return ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Show_StarChest_Map);
}

int StarsFlyControlerManager::CurrentLevel() { return Preferences::GetInt(kLevelKey); }

void StarsFlyControlerManager::SetCurrentLevel(int level) { Preferences::SetInt(kLevelKey, level); }

void StarsFlyControlerManager::StarsFly(const Action& callback, bool isOldPlayer) {
  GameEvent* game = GameEvent::Instance();
  previousStarNum = game ? std::max(game->lastStarNum, 0) : 0;
  if (*newStarNum > *previousStarNum) StarsFlyOfStarChestBtn(*newStarNum - *previousStarNum, isOldPlayer);
  DelegateX::InvokeSafely(callback);
}

bool StarsFlyControlerManager::IsFlyStar(Action callback) {
  if (CurrentLevel() == 0 || *newStarNum <= *previousStarNum) {
    DelegateX::InvokeSafely(callback);
    return false;
  }
  CoroutineManager::GetInstance()->StartRoutine(StarsFly(std::move(callback)));  // it ends with the map
  return true;
}

Routine StarsFlyControlerManager::StarsFly(Action callback) {
  int deltaNum = *newStarNum - *previousStarNum;
  co_await Until([] { return LevelsMap::Instance() && LevelsMap::Instance()->HasChapter(); });
  co_await EndOfFrame();
  StarsFlyOfStarChestBtn(deltaNum, false);
  co_await Seconds(kWholeFlight);
  DelegateX::InvokeSafely(callback);
}

void StarsFlyControlerManager::StarsFlyOfStarChestBtn(int deltaNum, bool isOldPlayer) {
  if (deltaNum >= kTooManyStars) {
    LogError("OutOfMaxDeltaNum");
    return FlyComplete();
  }
  if (!isShowStarChestMap()) {
    if (WinQuestions::changeStarText.IsAnswered()) SoundBase::Instance()->PlaySound(AudioKind::StarChess_BarFill);
    WinQuestions::changeStarText(deltaNum, isOldPlayer);
    if (*newStarNum > 2) Preferences::SetInt("MapLevelStar", CurrentLevel());
    return FlyComplete();
  }
  for (int index = 1; index <= deltaNum; ++index) {
    CoroutineManager::StartDelayedCoroutine(this, (index - 1) * kStarsApart, [=, this] {
      StarFly(index, index * kWaitPerStar, index == deltaNum ? Action([this] { FlyComplete(); }) : nullptr);
    });
  }
  CoroutineManager::StartDelayedCoroutine(kWholeFlight, [] { WinQuestions::chestGetStars(); });
}

void StarsFlyControlerManager::StarFly(int index, double waitSeconds, Action punchOverAction) {
  CoroutineManager::GetInstance()->StartRoutine(
      Fly(MakeStar(index), TargetOf(index), waitSeconds + kStarsApart, std::move(punchOverAction)));
}

void StarsFlyControlerManager::FlyComplete() {
  CallAfter("forget", kForgetAfter, [] {
    newStarNum = 0;
    previousStarNum = 0;
    for (ProcessType process : {ProcessType::StarFly, ProcessType::MoveCharacter})
      ProcessManager::Instance().SetProcessState(process, ProcessState::End);
  });
}
