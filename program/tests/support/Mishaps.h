// What happens to a phone while somebody plays: its clock is set, its window changes, the game is sent to the
// background or killed, and store, adverts and cloud answer as they like.
#pragma once

#include <functional>
#include <string>

class RandomSource;
class TestBench;

namespace Mishaps {

struct Mishap {
  std::string name;  // for the log
  std::function<void(TestBench&)> happen;
};

Mishap Draw(RandomSource& chance);

}  // namespace Mishaps
