/*
 * Cuts down particles, skeletons, frame rate and resolution to suit the device. Two thresholds are
 * in use: IsWeak covers every type but High, while IsLowPerformanceMachine guards the stronger
 * cuts, such as still skeletons and no banner. The changes are made to live objects and nothing
 * here undoes them, so objects created later need a call of their own.
 */
#include "foundation/player/DevicePerformanceManager.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeleton.h"

namespace {

constexpr int kFrameRate = 60, kWeakFrameRate = 45;

bool IsWeak() { return SystemInfoManager::DeviceType() != DeviceType::High; }

}  // namespace

// Only returns the rate; the caller has to apply it.
int DevicePerformanceManager::SetTargetFrameRate() { return IsWeak() ? kWeakFrameRate : kFrameRate; }

void DevicePerformanceManager::SetSceneAllEffect() {
  if (!IsWeak()) return;
  // Includes inactive objects, so that effects switched on later are limited as well.
  for (ParticleSystem* particle : World::Get().FindAll<ParticleSystem>(Inactive::Include)) {
    SetParticleSystem(particle, SystemInfoManager::DeviceType());
  }
}

void DevicePerformanceManager::SetParticleSystem(Object* gameObject) {
  if (!IsWeak()) return;
  for (ParticleSystem* particle : gameObject->GetAllBelow<ParticleSystem>(Inactive::Include)) {
    SetParticleSystem(particle, SystemInfoManager::DeviceType());
  }
}

void DevicePerformanceManager::SetParticleSystem(ParticleSystem* particle, DeviceType type) {
  // None counts as weak in IsWeak, yet its particle systems stay as they are.
  if (!particle || type == DeviceType::None) return;
  int most = type == DeviceType::High ? 20 : type == DeviceType::Normal ? 10 : 2;
  // Only ever lowers the limit: on a Normal device 50 becomes 10 and 5 stays 5. Repeated calls
  // therefore change nothing more.
  particle->maxCount = std::min(particle->maxCount, most);
}

void DevicePerformanceManager::SetChapterSkeleton(Object* map) {
  if (!SystemInfoManager::IsLowPerformanceMachine()) return;
  for (Skeleton* skeleton : map->GetAllBelow<Skeleton>(Inactive::Include)) skeleton->movesItself = false;
}

void DevicePerformanceManager::ShowVidirAnim(Object* gameObject) { gameObject->SetActive(true); }

bool DevicePerformanceManager::IsLoadBanner() {
  // The banner is left out only when the remote switch is on and the machine is a low one.
  return !ConfigManager::Instance().GetValue<bool>(RemoteConfigType::If_LowMachine_NoLoad_Banner) ||
         !SystemInfoManager::IsLowPerformanceMachine();
}

// ----- nothing in the game calls these

void DevicePerformanceManager::PauseParticle(Object* gameObject) {
  if (!IsWeak()) return;
  for (ParticleSystem* particle : gameObject->GetAllBelow<ParticleSystem>(Inactive::Include)) {
    particle->object->SetActive(false);
  }
}

void DevicePerformanceManager::SetLowDevice(Object* gameObject) {
  if (IsWeak()) gameObject->SetActive(false);
}

void DevicePerformanceManager::IsSetActiveVidirAnim(Object* gameObject) {
  // Never hides anything: on a low machine the object keeps the state it had.
  if (!SystemInfoManager::IsLowPerformanceMachine()) gameObject->SetActive(true);
}

// Shrinks a screen that is larger than the design size in either direction, keeping its
// proportions.
void DevicePerformanceManager::SetResolution() {
  constexpr int kWidth = static_cast<int>(kDesignWidth), kHeight = static_cast<int>(kDesignHeight);
  int width = Screen::Width(), height = Screen::Height();
  if (height <= kHeight && width <= kWidth) return;
  // Compares the proportions by cross-multiplying, which avoids rounding. If the design were 1000
  // by 2000, a screen of 1200 by 3000 would be relatively taller and become 800 by 2000, while
  // 1500 by 2400 would be relatively wider and become 1000 by 1600. Either way both sides end
  // within the design size.
  if (height * kWidth >= width * kHeight) {
    Screen::SetSize(width * kHeight / height, kHeight);
  } else {
    Screen::SetSize(kWidth, height * kWidth / width);
  }
}
