#include "foundation/player/FPSController.h"

#include "engine/time/Time.h"
#include "foundation/runtime/ApplicationManager.h"

namespace {

constexpr double kWindow = 1, kLongestLow = 10;  // seconds
Static<bool> isJoined{false};

}  // namespace

void FPSController::Init() {
  if (std::exchange(*isJoined, true)) return;
  ApplicationManager::s_OnApplicationUpdate->Add([] { Instance().Update(); });
}

void FPSController::Update() {
  if (!isOpenFpsChesk) return;
  ++frameCount_;
  passedTime_ += Time::Delta();
  if (passedTime_ < kWindow) return;
  realtimeFPS = frameCount_ / passedTime_;
  SaveFPS(passedTime_);
  frameCount_ = 0;
  passedTime_ = 0;
}

FPSController::FPSType FPSController::TypeOf(double fps) {
  return fps >= 45 ? FPSType::High : fps >= 25 ? FPSType::Normal : fps >= 15 ? FPSType::Low : FPSType::Ultralow;
}

void FPSController::SaveFPS(double time) {
  FPSType before = std::exchange(fpsType, GetCurFPSType());
  if (fpsType < FPSType::Low) {
    recordFPSTimes = 0;
  } else if (before >= FPSType::Low) {
    recordFPSTimes += time;
    if (recordFPSTimes > kLongestLow) recordFPSTimes = 0;
  }
}
