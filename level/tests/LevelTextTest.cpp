#include <gtest/gtest.h>

#include "engine/core/Str.h"
#include "level/plan/LevelText.h"

namespace {

constexpr int kItems = 71, kAttachments = 13;

constexpr const char* kHead =
    "MODE 0\r\nSIZE 11/200\r\nLIMIT 0/20\r\nCOLOR LIMIT 3\r\nSTARS 1000/2000/3000\r\nPOWERUPS 1/0/1/1\r\n"
    "RANDOMCOLOR 1/0/0/1/0\r\n";

LevelTextResult Read(const std::string& text, const LevelText& before = {}) {
  return ReadLevelText(text, kItems, kAttachments, before);
}

}  // namespace

TEST(LevelText, ReadsHeadersAndRows) {
  LevelTextResult result = Read(Str(kHead,
                                    "OrderColorrbx\r\n"
                                    "1 1/6 0 0 0 0 0 0 0 0 4/5/9\r\n"
                                    "2 2 2 2 2 2 2 2 2 2 3\r\n"
                                    "UseEnergy 0\r\n"  // may follow rows
                                    "0 5"));
  ASSERT_EQ(result.error, "");
  const LevelText& level = result.level;
  EXPECT_EQ(level.target, TargetType::AllEliminate);
  EXPECT_EQ(level.difficult, LevelDifficult::NORMAL);
  EXPECT_EQ(level.limitAmount, 20);
  EXPECT_EQ(level.powerups, (std::array{1, 0, 1, 1}));
  EXPECT_EQ(level.randomcolor, (std::array{1, 0, 0, 1, 0}));
  EXPECT_EQ(level.orderColors, (std::vector{ItemColor::RED, ItemColor::BLUE, ItemColor::None}));
  EXPECT_FALSE(level.IsUseEnergy);
  EXPECT_EQ(level.attachMap[1], 6);
  EXPECT_EQ(level.map[10], 4);
  EXPECT_EQ(level.attachMap[10], 5);
  EXPECT_EQ(level.map[11 + 9], 2);
  EXPECT_EQ(level.map[11 + 10], 0) << "odd rows have ten cells";
  EXPECT_EQ(level.map[22 + 1], 5);
}

TEST(LevelText, WhatATextLeavesOutComesFromTheLevelBefore) {
  LevelText before;
  before.stars = {7, 8, 9};
  before.difficult = LevelDifficult::HARD;
  before.IsUseEnergy = false;
  before.map[0] = 1;
  LevelText level = Read("MODE 2\nSIZE 11/200\nLIMIT 0/-5\n", before).level;
  EXPECT_EQ(level.stars, before.stars);
  EXPECT_EQ(level.difficult, LevelDifficult::NORMAL);
  EXPECT_TRUE(level.IsUseEnergy);
  EXPECT_EQ(level.map[0], 0);
  EXPECT_EQ(level.limitAmount, 0);
}

TEST(LevelText, NamesTheLineThatIsWrong) {
  struct Case {
    std::string text, error;
  };
  std::string rows;
  for (int i = 0; i < 201; ++i) rows += "1\n";
  const Case cases[] = {
      {"", "line 1: found \"the end\", expected a line with MODE"},
      {"SIZE 11/200\nMODE 0\n", "line 1: found \"SIZE 11/200\", expected a line with MODE"},
      {"MODE 5\n", "line 1: found \"5\", expected a kind of target from 0 to 4"},
      {"MODE 0\nSIZE 10/200\n", "line 2: found \"10/200\", expected 11/200"},
      {Str(kHead, "RANDOMCOLOR 1/1/1/1/1\n"), "line 8: found \"RANDOMCOLOR\", expected an item of the catalogue"},
      {Str(kHead, "1 x 1\n"), "line 8: found \"x\", expected an item of the catalogue"},
      {Str(kHead, "\n71\n"), "line 9: found \"71\", expected an item of the catalogue"},
      {Str(kHead, "1/13\n"), "line 8: found \"13\", expected an attachment of the catalogue"},
      {Str(kHead, "1 1 1 1 1 1 1 1 1 1 1 1\n"), "line 8: found \"1 1 1 1 1 1 1 1 1 1 1 1\", expected 11 cells"},
      {Str(kHead, rows), "line 208: found \"1\", expected no more than 200 rows"},
      {"MODE 0\nSIZE 11/200\nLIMIT 0/1\nRANDOMCOLOR 1/1/1/1/1/1\n",
       "line 4: found \"1/1/1/1/1/1\", expected at most five numbers"},
      {"MODE 0\nSIZE 11/200\nLIMIT 0/1\nPOWERUPS 1/1\n", "line 4: found \"1/1\", expected four numbers"},
  };
  for (const Case& one : cases) EXPECT_EQ(Read(one.text).error, one.error);
}
