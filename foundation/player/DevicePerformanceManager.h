// What the game leaves out on weak devices: frames, particles, moving decoration. Devices of the class High keep all.
#pragma once

#include "foundation/player/SystemInfoManager.h"

class Object;
class ParticleSystem;

class DevicePerformanceManager {
 public:
  static int SetTargetFrameRate();  // frames a second for this device

  // ----- particles, hidden ones too
  static void SetSceneAllEffect();  // caps those of all scenes
  static void SetParticleSystem(Object* gameObject);
  static void SetParticleSystem(ParticleSystem* particle, DeviceType type);

  // ----- decoration
  static void SetChapterSkeleton(Object* map);    // its skeletons stand still, on low devices only
  static void ShowVidirAnim(Object* gameObject);  // always

  // ----- adverts, unless the remote settings spare low devices
  static bool IsLoadBanner();
  static bool IsLoadAppOpen() { return IsLoadBanner(); }

  // Nothing in the game calls these.
  static void PauseParticle(Object* gameObject);         // hides them
  static void SetLowDevice(Object* gameObject);          // hides it
  static void IsSetActiveVidirAnim(Object* gameObject);  // but on low devices
  // No more pixels than the design has.
  static void SetResolution();
};
