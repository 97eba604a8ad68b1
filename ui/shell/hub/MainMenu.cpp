#include "ui/shell/hub/MainMenu.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/draw/Screen.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/MapMounts.h"

namespace {

constexpr double kOutside = 3;  // world units that a column slides
constexpr double kForcedMoveTime = 0.1;
constexpr int kFitEveryFrames = 20;

// Design pixels. The columns hang between the counters and the buttons in the corners.
constexpr double kSideMargin = 26, kTopMargin = 260, kBottomMargin = 444;
constexpr double kEntranceStep = 192, kEntranceGap = 24;
constexpr double kCompactScale = 1 / 1.12;
constexpr double kSmallestScale = 0.72;  // that a finger still hits

// At which so many fill that room.
double ScaleFor(int entrances, double room) {
  return entrances > 0 ? room / (entrances * kEntranceStep - kEntranceGap) : 1;
}

bool IsShown(const Object* entrance) { return entrance->Active() && !entrance->Get<MapEntrance>()->IsWaiting(); }

Object* PointedAt() {
  Guide* guide = Guide::Instance();
  return guide && guide->IsOn() ? guide->target.Get() : nullptr;
}

}  // namespace

void MainMenu::Wake() {
  ComponentSingleton::Wake();
  RegisterUnits();
}

void MainMenu::OnStart() {
  MapMounts::MountAll(*object);
  SetActive(chapterSelectBtnGO,
            chapterSelectBtnGO && AssetBundleManager::Instance().CheckAssetPackAvailable("chapterselect"));
  FitColumns();
}

void MainMenu::Frame() {
  // What a guide has shown leaves when the player is back, who then sees where it goes.
  Object* target = PointedAt();
  bool isNew = target != pointedAt.Get() && (target || !isOut);
  if (isNew) pointedAt = target;
  if (isNew || Time::FrameNumber() % kFitEveryFrames == 0) FitColumns();
}

void MainMenu::FitColumns() {
  if (isMoving) return;
  Vec2 layer = object->GetOrAdd<UIRect>().Size();
  double room = layer.y - kTopMargin - kBottomMargin;
  auto below = std::ranges::count_if(bottomPanel->Find("RightBottom")->Children(), &Object::Active);
  double rooms[] = {room, room - kEntranceStep * static_cast<double>(below)};
  int held[2], shown[2];
  for (int side : {0, 1}) {
    Object& column = side == 0 ? *leftPanel : *rightPanel;
    ArrangeEntrances(column, pointedAt.Get());
    held[side] = static_cast<int>(std::ranges::count_if(column.Children(), &Object::Active));
    shown[side] = static_cast<int>(std::ranges::count_if(column.Children(), IsShown));
  }
  bool isShort = Screen::Height() < 2 * Screen::Width();
  double scale = isShort && (held[0] >= maxEntranceNum || held[1] > maxEntranceNum) ? kCompactScale : 1;
  for (int side : {0, 1}) scale = std::min(scale, ScaleFor(shown[side], rooms[side]));
  scale = std::max(scale, kSmallestScale);
  for (int side : {0, 1}) {
    Object& column = side == 0 ? *leftPanel : *rightPanel;
    column.SetLocalScale(scale);
    column.Get<UIRect>()->SetSize(Vec2{layer.x - 2 * kSideMargin, rooms[side]} / scale);
    column.Get<UIRect>()->SetAnchoredY((layer.y - rooms[side]) / 2 - kTopMargin);
  }
}

// In the layer's own space, so that it also holds while the map's page is on its way.
void MainMenu::Slide(double outwards, double seconds, double rest) {
  isOut = outwards > 0;
  isMoving = true;
  mustReturn = false;
  CancelCall("rest");
  KillTweens(leftPanel.Get());
  KillTweens(rightPanel.Get());
  double x = object->ToLocal(object->Position() + Vec3{outwards, 0, 0}).x;
  MoveLocalXTo(leftPanel.Get(), -x, seconds);
  MoveLocalXTo(rightPanel.Get(), x, seconds).OnDone(this, [this, rest] {
    rest > 0 ? CallAfter("rest", rest, [this] { EndSlide(); }) : EndSlide();
  });
}

void MainMenu::EndSlide() {
  isMoving = false;
  if (mustReturn) MoveInUI();
}

void MainMenu::MoveOutUI(bool isForce) {
  if (isForce || (!isOut && !isMoving)) Slide(kOutside, moveTime, outsideTimeWait);
}

// Who closes a page soon after it has opened asks for them while they are still on their way out.
void MainMenu::MoveInUI() {
  mustReturn = isOut && isMoving;
  if (isOut && !isMoving) Slide(0, moveTime, 0);
}

void MainMenu::ForceMoveInUI() { Slide(0, kForcedMoveTime, 0); }

// ----- nothing in the game calls these

Routine MainMenu::ShowRemindImg() {
  co_await NextFrame();
  SetActive(dailyRewardRemindImg, !LoginJson::Instance().isPrizeClaimed());
}
