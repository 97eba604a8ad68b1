// The walk's checks must be able to fail.
#include "program/tests/support/Diary.h"

#include <gtest/gtest.h>

#include "ui/shell/panels/MenuPanel.h"

namespace {

TEST(Diary, TellsOfTwoPopupsAtOnce) {
  TestBench bench("map");
  bench.Step(180);
  for (const char* name : {"First", "Second"}) Object::Create(name)->Add<MenuPanel>();
  Diary diary;
  EXPECT_TRUE(diary.Follow().Advance(0));
  EXPECT_TRUE(bench.TakeError("has come up by itself"));
}

}  // namespace
