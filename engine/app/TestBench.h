// Runs the whole program without a window for a test: boots a scene, steps frames, moves a finger, restarts in place.
//
//   TestBench bench("menu");
//   bench.Tap("PlayButton");
//   ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
//   EXPECT_EQ(bench.TakeErrors(), "");
//
// It begins as a new player on the first start, with random numbers that are the same each time. The calendar clock,
// the device and the saved values are set through their own parts of the engine: Calendar, Device, Preferences.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Math.h"

class Object;

class TestBench {
 public:
  static constexpr double kFrame = 1.0 / 60;

  // With the scene's objects awake; their starts come with the first step. Types must be registered before.
  explicit TestBench(const std::string& scene = "Null");
  // Takes part in a program that runs already, and leaves it running.
  struct Running {};
  explicit TestBench(Running);
  ~TestBench();
  TestBench(const TestBench&) = delete;
  TestBench& operator=(const TestBench&) = delete;

  // As if the program had been ended and started again: only what was saved is left.
  void Restart(const std::string& scene);

  // The length holds as given, with all its fixed steps.
  void Step(int frames = 1, double seconds = kFrame);
  // Asks before the first frame and after each. False when the condition doesn't hold within that many seconds.
  bool StepUntil(const std::function<bool()>& condition, double limit, double seconds = kFrame);

  // A finger on the screen, in pixels from its lower left corner. Each takes a frame.
  void Press(Vec2 place);
  void Move(Vec2 place);
  void Release();
  void Tap(Vec2 place);
  // On the middle of an object. False when there is no active one of that name or path.
  bool Tap(std::string_view object);

  // What was logged as an error since the last call, a line each. A test may demand that it is empty.
  std::string TakeErrors();

  // Writes what the cameras see as a PNG.
  bool SavePicture(const std::string& path);

 private:
  bool guest_ = false;
  int listener_;
};
