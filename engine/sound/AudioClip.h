// A sound from the content (.ogg or .wav). Its samples are made when it is first heard.
#pragma once

#include <memory>
#include <string>

#include "engine/assets/Assets.h"

class AudioClip : public AssetData {
 public:
  ~AudioClip() override;
  double Length() const { return length_; }  // in seconds

  // Throws when the bytes are neither.
  static std::shared_ptr<AudioClip> Read(const AssetFile& file);

 private:
  friend class Mixer;
  std::string bytes_;
  double length_ = 0;
  void* samples_ = nullptr;
};
