#include "features/castle/board/CastleBattleTower.h"

#include <algorithm>

#include "engine/time/Tween.h"
#include "engine/ui/UIRect.h"

namespace {

constexpr double kMoveSeconds = 0.3;

void MoveUp(Object& layer, double height, double seconds) {
  MoveLocalYTo(&layer, layer.LocalPosition().y + height, seconds);
}

}  // namespace

Object& CastleBattleTower::MakeFloor(Vec3 position) {
  Object& floor = *Instantiate(floorPrefab, floorParent.Get());
  floor.SetLocalPosition(position);
  floor.SetActive(true);
  return floor;
}

double CastleBattleTower::FloorHeight() const { return UIRect::Of(towerLayer.back().Get())->Height(); }

void CastleBattleTower::AddFloor(const std::function<void(Object& floor)>& made) {
  Object& floor = MakeFloor(towerLayer.back()->LocalPosition());
  double height = UIRect::Of(&floor)->Height();
  for (const Ref<Object>& layer : towerLayer) layer->SetLocalPosition(layer->LocalPosition() + Vec3{0, height, 0});
  towerLayer.push_back(&floor);
  made(floor);
}

void CastleBattleTower::CrashEnermyFloor(Object& floor) {
  auto place = std::ranges::find(towerLayer, &floor, &Ref<Object>::Get);
  if (place == towerLayer.end()) return;
  double height = UIRect::Of(&floor)->Height();
  for (auto above = towerLayer.begin(); above != place; ++above) MoveUp(**above, -height, kMoveSeconds);
  towerLayer.erase(place);
  Destroy(&floor);
}

void CastleBattleTower_Player::AddFloor(const std::function<void(Object& floor)>&) {
  Object& floor = MakeFloor(towerLayer.back()->LocalPosition());
  floor.SetAsFirstSibling();
  towerLayer.front()->SetAsFirstSibling();
  towerLayer.push_back(&floor);
  double height = UIRect::Of(&floor)->Height();
  MoveUp(*towerLayer.front(), height, kMoveSeconds);
  MoveUp(floor, height, kMoveSeconds);
}
