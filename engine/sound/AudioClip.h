// A sound from the content (.ogg or .wav). Its samples are made when it is first heard.
#pragma once

#include <memory>
#include <string>

#include "engine/assets/Assets.h"

class AudioClip : public AssetData {
 public:
  double Length() const { return length_; }  // in seconds

  // Throws when the bytes are neither.
  static std::shared_ptr<AudioClip> Read(const AssetFile& file);

 private:
  friend class SoundDevice;
  std::string bytes_;
  double length_ = 0;
  std::shared_ptr<void> samples_;  // the device's
};
