#include "ui/kit/fx/ScatterUpAnimation.h"

#include <cmath>

#include "engine/draw/Drawable.h"
#include "engine/objects/Template.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"

namespace {

constexpr double kGravity = 9.8;  // taken off each frame, whatever its length

Drawable* LookOf(const Ref<Object>& piece) { return piece->GetBelow<Drawable>(Inactive::Include); }

}  // namespace

void ScatterUpAnimation::Wake() {
  startPos = startTrans->LocalPosition();
  for (const Ref<Object>& piece : scatterObjectList) Recycle(piece);
}

void ScatterUpAnimation::ShowScatterAnimation(int count) {
  scatterNum = count;
  scatterCount = 0;
  for (const ScatterObject& piece : std::exchange(scatteringList, {})) Recycle(piece.obj);
  for (int i = 0; i < count; ++i) {
    if (scatterObjectPool.empty()) Recycle(Instantiate(scatterObject.Get(), scatterObject->Parent()));
    scatteringList.push_back({scatterObjectPool.front(), {}});
    scatterObjectPool.pop_front();
  }
}

void ScatterUpAnimation::Frame() {
  if (std::exchange(testShow, false)) ShowScatterAnimation(scatterNum);
  std::erase_if(scatteringList, [&](const ScatterObject& piece) {
    if (piece.obj && !HasLeft(piece)) return false;
    Recycle(piece.obj);
    return true;
  });
  for (ScatterObject& piece : scatteringList) Fly(piece);
}

bool ScatterUpAnimation::HasLeft(const ScatterObject& piece) const {
  auto beyond = [](double way, double low, double high) { return (low < 0 || high > 0) && (way < low || way > high); };
  Vec3 way = piece.obj->LocalPosition() - startPos;
  return beyond(way.x, endDeltaLeftX, endDeltaRightX) || beyond(way.y, endDeltaDownY, endDeltaUpY);
}

void ScatterUpAnimation::Launch(ScatterObject& piece) {
  int rank = ++scatterCount / 2;
  double across = Random::Float(1, horScale) * (directionControl ? horMin : horMax) / scatterNum * rank;
  directionControl = !directionControl;
  double up = Random::Float(verMin, verMax) - std::abs(across) * verScale * verScale;
  piece.currentSpeed = Vec2{across, up} * speedScale;
  piece.obj->SetActive(true);
}

void ScatterUpAnimation::Fly(ScatterObject& piece) {
  bool endsUpright = endDeltaUpY > 0 || endDeltaDownY < 0;
  if (endsUpright && !piece.fading && piece.obj->LocalPosition().y - startPos.y < startFadeY) {
    piece.fading = true;
    if (Drawable* look = LookOf(piece.obj)) FadeTo(look, 0, fadeTime);
  }
  if (!piece.obj->Active()) Launch(piece);
  piece.obj->SetPosition(piece.obj->Position() + piece.currentSpeed * Time::Delta());
  piece.currentSpeed.y -= kGravity * gravityScale * speedScale;
}

void ScatterUpAnimation::Recycle(const Ref<Object>& piece) {
  if (!piece) return;
  piece->SetActive(false);
  piece->SetLocalPosition(startTrans->LocalPosition());
  if (Drawable* look = LookOf(piece)) {
    KillTweens(look->object);
    look->color.a = 1;
  }
  scatterObjectPool.push_back(piece);
}
