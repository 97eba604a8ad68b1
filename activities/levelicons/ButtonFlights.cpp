#include "activities/levelicons/ButtonFlights.h"

#include "activities/frame/Activity.h"
#include "activities/frame/ActivityMapUI.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/time/Tween.h"
#include "level/plan/PlayMode.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemFlights.h"

namespace {
constexpr double kPunchSeconds = 0.2, kPunchBy = 0.3;
}  // namespace

void ButtonFlights::JumpIn(Activity& event, TotalItemType item, int count, std::function<void()> arrived) {
  ActivityMapUI* button = event.GetMapButton();
  if (!button) return arrived();
  bool isLeft = event.GetMapButtonPrefab()->panelPosition == PanelPosition::LEFT_UP;
  ItemFlights::PlayMapIconItemJumpIn(button->object, item, count, WhileThere(&event, std::move(arrived)), isLeft);
}

Vec3 ButtonFlights::Target(const Activity& event) {
  ActivityMapUI* button = event.GetMapButton();
  return button && !PlayMode::IsInDungeon() ? MenuShop::PlaceOf(*button->object) : Vec3();
}

void ButtonFlights::Punch(const Activity& event) {
  ActivityMapUI* button = event.GetMapButton();
  if (!button) return;
  EffectManager::Instance().PunchAnimPlayInTarget(button->object);
  CompleteTweens(button->object);
  PunchScale(button->object, {kPunchBy, kPunchBy, kPunchBy}, kPunchSeconds, 1);
}
