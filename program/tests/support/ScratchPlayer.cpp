/*
 * Moves the saved data to an empty folder and resets the game's state, then forgets and deletes it
 * all at the end.
 */
#include "program/tests/support/ScratchPlayer.h"

#include <unistd.h>

#include "engine/app/TestBench.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/Cloud.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "level/plan/Chance.h"

ScratchPlayer::ScratchPlayer() {
  static int count = 0;
  // The second player of process 412 gets bubbles-test-412-2, so runs side by side don't collide.
  folder_ = std::filesystem::temp_directory_path() / Str("bubbles-test-", getpid(), "-", ++count);
  std::filesystem::remove_all(folder_);  // a killed run of that number has left its own
  Files::UseDataFolder(folder_);
  Cloud::UseFile(Files::In(Files::Folder::Data, "cloud.db"));
  ResetNode::ResetAll();
  SeedGame(1);
  TestBench::PinWorld();
  WebRequest::Pretend().offline = true;
}

ScratchPlayer::~ScratchPlayer() {
  Preferences::Forget();
  // Without it a failed removal would throw, and from a destructor that ends the program.
  std::error_code ignored;
  std::filesystem::remove_all(folder_, ignored);
}
