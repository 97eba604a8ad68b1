/*
 * Checks three aids for developers: a corner that wins a level when tapped, a camera part that
 * saves an effect's frames as pictures, and a signal that names UI objects when they are rebuilt.
 * Each test sets up its own bench, moves time on with Step and then looks at what came out.
 */
#include "tools/testing/DeveloperParts.h"

#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/store/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rebuilds.h"
#include "foundation/player/ConsoleManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "tools/testing/ParticleFraming.h"

namespace {

TEST(DeveloperParts, ThreeQuickTapsWinALevelOnADevelopersDeviceAlone) {
  // The order matters: the console flag set at the end of the first round is what the second round
  // runs with.
  for (bool isDeveloper : {false, true}) {
    LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"));
    if (!isDeveloper) {
      EXPECT_FALSE(level.CanTap("WinCorner"));
      ConsoleManager::SetHasOpenConsole();
      continue;
    }
    // The first two taps are each followed by 66 steps, too long a gap to count as quick. So the
    // level is still on before the fifth tap, and the last three, with no step between them, win
    // it.
    for (int seconds : {1, 1, 0, 0, 0}) {
      EXPECT_EQ(level.State(), GameState::Playing);
      ASSERT_TRUE(level.Tap("WinCorner"));
      level.Step(seconds * 66);
    }
    EXPECT_NE(level.State(), GameState::Playing);
  }
}

// Without the black or white of the ground that they were taken over.
TEST(DeveloperParts, FramesOfAnEffectKeepTheirOwnColours) {
  TestBench bench;
  Object::Create("Sparks")->Add<Camera>();
  auto& spark = Object::Create("spark")->Add<SpriteRenderer>();
  spark.sprite = Assets::Load<Sprite>("UI/White");
  spark.color = {1, 0.5f, 0, 0.5f};
  spark.object->SetLocalScale(100);
  auto& framing = Camera::Main()->object->Add<ParticleFraming>();
  std::string folder = framing.folder = Files::In(Files::Folder::Data, "frames");
  framing.frameCount = 2;
  framing.isPlaying = true;
  bench.Step(5);
  EXPECT_FALSE(Camera::Main()) << "it is gone when it has finished";
  SDL_Surface* frame = IMG_Load((folder + "/Sparks/0002.png").c_str());
  ASSERT_TRUE(frame);
  // The pitch is a row's length in bytes and a pixel takes four, so this points at the red byte of
  // the middle pixel.
  auto* middle = static_cast<const uint8_t*>(frame->pixels) + frame->h / 2 * frame->pitch + frame->w / 2 * 4;
  // The device is off by one on each ground, and a colour that is half seen doubles that.
  for (auto [part, value] : {std::pair{0, 255}, {1, 128}, {2, 0}, {3, 128}}) EXPECT_NEAR(middle[part], value, 4);
  SDL_FreeSurface(frame);
}

TEST(DeveloperParts, WhatIsBuiltAnewIsTold) {
  TestBench bench;
  auto& picture = Object::Create("Picture", Object::Create("Sheet")->Add<Canvas>().object)->Add<Image>();
  bench.Step(2);
  std::string told;
  rebuilds->Add([&](Object& changed) { told += changed.name + " "; });
  bench.Step(2);
  // The first build came before the listener was added, and steps without a change tell nothing.
  EXPECT_EQ(told, "");
  picture.color.a = 0.5f;
  bench.Step(2);
  EXPECT_EQ(told, "Picture ");
}

}  // namespace
