// Runs the whole program without a window for a test: boots a scene, steps frames, moves a finger, restarts in place.
//
//   TestBench bench("map");
//   ASSERT_TRUE(bench.Tap("Settings"));
//   EXPECT_TRUE(bench.See("Music"));
//
// It begins as a new player on the first start, with random numbers, a clock and a device that are the same each time
// (`PinWorld`); a test sets others through Calendar, Device and Preferences. An error that is logged and not taken
// fails the test.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

class TestBench {
 public:
  static constexpr double kFrame = 1.0 / 60;
  static constexpr double kPatience = 10;  // seconds that a player waits for a button or a text

  // Wednesday 2026-03-11, 12:00, going on with the frames; and the device below.
  static void PinWorld();
  // In UTC, English, in the US, with 4096 MB and a way to the internet; no browser opens.
  static void PinDevice();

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
  // As if it had been killed between two frames and started again: only what was on disk is left.
  void Kill(const std::string& scene);

  // The length holds as given, with all its fixed steps.
  void Step(int frames = 1, double seconds = kFrame);
  // Asks before the first frame and after each. False when the condition doesn't hold within that many seconds.
  bool StepUntil(const std::function<bool()>& condition, double limit, double seconds = kFrame);

  // A finger on the screen, in pixels from its lower left corner. Each takes a frame.
  void Press(Vec2 place);
  void Move(Vec2 place);
  void Release();
  void Tap(Vec2 place);
  void Drag(Vec2 from, Vec2 to, double seconds = 0.3, int rest = 0);  // frames before the finger goes up
  void Scroll(Vec2 from, Vec2 to);                                    // so that the list doesn't glide on
  // Into the field that was tapped; "\n" ends the line, "\b" takes a character back.
  void Type(std::string_view text);
  void Back();  // the phone's key

  // A real finger on an object, by name, path or shown text (`Sight::Find`), as soon as one can reach it. When none can
  // in that time: false, and an error that names what covers it.
  bool Tap(std::string_view target, double patience = kPatience);
  // Waits until that text or term is shown; else false, and an error that lists what is.
  bool See(std::string_view text, double patience = kPatience);
  // The same questions for this moment, without an error.
  bool CanTap(std::string_view target) const;
  bool Shows(std::string_view text) const;
  std::vector<std::string> Texts() const;
  std::string Listing() const;  // of the buttons in reach and the shown texts, for a failure's message

  // What was logged as an error since the last call, a line each. Also for tests without a bench.
  static std::string TakeErrors();
  // Only those that contain that text, so that others still fail the test: EXPECT_TRUE(bench.TakeError("is damaged")).
  static bool TakeError(std::string_view part);

  // Writes what the cameras see as a PNG.
  bool SavePicture(const std::string& path);

 private:
  bool guest_ = false;
};
