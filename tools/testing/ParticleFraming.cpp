/*
 * Saves a run of frames as pictures with an alpha channel. Once isPlaying is set, a routine draws
 * the scene twice at the end of each frame, over black and over white, and works out the alpha
 * from the difference. The frame length is fixed at the start and given back when the object is
 * destroyed, which the routine itself does at its end.
 */
#include "tools/testing/ParticleFraming.h"

#include <cstdio>
#include <filesystem>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CameraPicture.h"

namespace {

constexpr Color kBlack{0, 0, 0, 1}, kWhite{1, 1, 1, 1};

// What is see-through lets more of the ground through over white than over black. The rest of the colour over black is
// the thing's own, weakened by its alpha.
PixelPicture TakeTransparent(const Camera& camera) {
  PixelPicture picture = TakePicture(camera, kBlack), onWhite = TakePicture(camera, kWhite);
  for (size_t i = 0; i < picture.rgba.size(); i += 4) {
    uint8_t* pixel = &picture.rgba[i];
    // Red alone gives the alpha: 100 over black and 155 over white make 255 + 100 - 155 = 200. The
    // colour is then 100 * 255 / 200 = 127.
    int alpha = std::clamp(255 + pixel[0] - onWhite.rgba[i], 0, 255);
    for (int part = 0; part < 3; ++part) pixel[part] = alpha == 0 ? 0 : std::min(255, pixel[part] * 255 / alpha);
    pixel[3] = static_cast<uint8_t>(alpha);
  }
  return picture;
}

}  // namespace

void ParticleFraming::OnStart() {
  exportCamera = object->Get<Camera>();
  if (!exportCamera) {
    exportCamera = Camera::Main();
    if (exportCamera && cameraPosition != Vec3()) exportCamera->object->SetPosition(cameraPosition);
  }
  // 25 frames a second give 0.04 seconds; a rate of 0 or less counts as 1.
  App::SetFrameLength(1.0 / std::max(1, frameRate));
  StartRoutine(CaptureFrames());
}

void ParticleFraming::OnDestroy() { App::SetFrameLength(0); }

Routine ParticleFraming::CaptureFrames() {
  std::filesystem::path place = std::filesystem::path(folder) / object->name;
  std::error_code failure;
  // A failure here doesn't throw. It shows when the first picture can't be saved, which ends the
  // loop.
  std::filesystem::create_directories(place, failure);
  co_await Until([this] { return isPlaying; });
  for (int frame = 1; frame <= frameCount && exportCamera; ++frame) {
    co_await EndOfFrame();
    char number[16];
    // Leading zeros keep the files in frame order when sorted by name.
    std::snprintf(number, sizeof number, "%04d.png", frame);
    if (!TakeTransparent(*exportCamera).SavePng((place / number).string())) break;
  }
  LogInfo("Finish");
  Destroy(object);
}
