// The turns of a level, from the shot to the next one.
#include <gtest/gtest.h>

#include "board/Ball.h"
#include "board/LevelData.h"
#include "gameplay/mainscript.h"
#include "gameplay/tests/support/LevelBench.h"

namespace {

constexpr std::string_view kSevenPops = R"(MODE 0
SIZE 11/200
LIMIT 0/20
COLOR LIMIT 3
STARS 1000/2000/3000
POWERUPS 1/1/1/1
RANDOMCOLOR 1/0/0/1/0
OrderColor rbr
UseEnergy 1
1 1 1 1 4 4 4 4 1 1 1
0 0 0 1 1 4 0 0 0 0 0
)";

TEST(Turn, Scratch) {
  LevelBench level(kSevenPops);
  EXPECT_TRUE(level.Started());
  printf("state %s moves %g balls %d\n%s", ToName(level.State()).c_str(), level.Moves(), level.BallCount(), level.Board().c_str());
  level.SavePicture("/tmp/lt.png");
  printf("%s", level.TakeErrors().c_str());
}

}  // namespace
