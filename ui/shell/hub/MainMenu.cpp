#include "ui/shell/hub/MainMenu.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/draw/Screen.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/hub/MapMounts.h"

namespace {

constexpr double kOutside = 3;  // world units that a column slides
constexpr double kForcedMoveTime = 0.1;
constexpr int kFitEveryFrames = 20;

// How a column's rectangle lies in the screen, in design pixels.
struct ColumnLook {
  double scale;
  Vec2 offsetMin, offsetMax;
};
constexpr ColumnLook kNormal{1, {58, 94}, {-58, -260}};
constexpr ColumnLook kCompact{1 / 1.12, {0, 0}, {0, -163}};

// Entrances stay mounted while their events are off.
int ShownEntrances(const Object& column) {
  return static_cast<int>(std::ranges::count_if(column.Children(), &Object::Active));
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
  needChange = Screen::Height() < 2 * Screen::Width();
}

void MainMenu::Frame() {
  if (needChange && Time::FrameNumber() % kFitEveryFrames == 0) FitColumns();
}

void MainMenu::FitColumns() {
  bool isNormal = ShownEntrances(*leftPanel) < maxEntranceNum && ShownEntrances(*rightPanel) <= maxEntranceNum;
  if (isMoving || std::exchange(isNormalEntrance, isNormal) == isNormal) return;
  const ColumnLook& look = isNormal ? kNormal : kCompact;
  for (Object* column : {leftPanel.Get(), rightPanel.Get()}) {
    Vec3 place = column->Position();  // it may be out
    column->SetLocalScale(look.scale);
    column->Get<UIRect>()->SetOffsetMin(look.offsetMin);
    column->Get<UIRect>()->SetOffsetMax(look.offsetMax);
    column->SetPosition({place.x, column->Position().y, place.z});
  }
}

// In the layer's own space, so that it also holds while the map's page is on its way.
void MainMenu::Slide(double outwards, double seconds, double rest) {
  isOut = outwards > 0;
  isMoving = true;
  CancelCall("rest");
  KillTweens(leftPanel.Get());
  KillTweens(rightPanel.Get());
  double x = object->ToLocal(object->Position() + Vec3{outwards, 0, 0}).x;
  MoveLocalXTo(leftPanel.Get(), -x, seconds);
  MoveLocalXTo(rightPanel.Get(), x, seconds).OnDone(this, [this, rest] {
    isMoving = rest > 0;
    if (isMoving) CallAfter("rest", rest, [this] { isMoving = false; });
  });
}

void MainMenu::MoveOutUI(bool isForce) {
  if (isForce || (!isOut && !isMoving)) Slide(kOutside, moveTime, outsideTimeWait);
}

void MainMenu::MoveInUI() {
  if (isOut && !isMoving) Slide(0, moveTime, 0);
}

void MainMenu::ForceMoveInUI() { Slide(0, kForcedMoveTime, 0); }

Routine MainMenu::ShowRemindImg() {
  co_await NextFrame();
  SetActive(dailyRewardRemindImg, !LoginJson::Instance().isPrizeClaimed());
}
