/*
 * Drives the level editor through its own screen: the tests tap, type and drag by the names of
 * controls, then compare the draft in memory and the text files in the level folder with what is
 * expected. Most of them share a fixture that starts in the editor's scene. Some go on into a test
 * play of the edited level and back, or restart the program to see what is kept. The last test
 * needs no scene and feeds text straight to a LevelDraft.
 */
#include "tools/editor/LevelEditor.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <span>

#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/Sight.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/ui/InputField.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelModel.h"
#include "level/tests/support/LevelBench.h"
#include "tools/editor/LeveLEditorSpriteData.h"
#include "tools/editor/LevelFolder.h"

namespace {

constexpr const char* kEmptyRow = "0 0 0 0 0 0 0 0 0 0 0\r\n";

class Editor : public testing::Test {
 protected:
  // The editor gets three steps to settle before a test touches it.
  Editor() { bench.Step(3); }

  // Looked up anew on each call, because a restart or a return from a test play loads the scene
  // again. Don't hold the reference across either.
  LevelEditor& Open() { return *World::Get().FindFirst<LevelEditor>(); }
  // A failed ASSERT leaves this helper alone, not the test that called it, so later lines of the
  // test still run.
  void Tap(std::initializer_list<const char*> targets) {
    for (const char* target : targets) ASSERT_TRUE(bench.Tap(target));
    bench.Step();
  }
  // Types one backspace for each byte the field holds, then the text and a line end. With "40" in
  // the field, entering "7" sends two backspaces, "7" and "\n".
  void Enter(const char* field, const std::string& text) {
    Tap({field});
    bench.Type(std::string(Sight::Find(field).object->Get<InputField>()->content.size(), '\b') + text + "\n");
    bench.Step(2);
  }
  void SlideToEnd(const char* slider, Vec2 way = {700, 0}) {
    Vec2 middle = Sight::Find(slider).place;
    bench.Drag(middle, middle + way);
  }
  // Needs both the scene and the message, so that a test goes on only when the editor has opened
  // its level again.
  bool IsBack() {
    return bench.StepUntil([] { return Scenes::ActiveName() == "levelEditor"; }, 30) && bench.See("Opened level");
  }
  // A file that can't be read gives "none", which is no level's text, so a comparison fails with a
  // clear value.
  static std::string Saved(int level) { return Files::Read(LevelFolder::PathOf(level)).value_or("none"); }
  static std::vector<std::string> AllSaved() { return Files::List(LevelFolder::fileDir()); }

  TestBench bench{"levelEditor"};
};

TEST_F(Editor, EveryShippedLevelIsWrittenBackByteForByte) {
  // Without a lower bound an empty list of levels would pass the loop below unnoticed.
  ASSERT_GE(LevelModel::Instance().LEVEL_NUM(), 200);
  for (int level = 1; level <= LevelModel::Instance().LEVEL_NUM(); ++level) {
    ASSERT_TRUE(Open().LoadDataFromLocal(level)) << level;
    EXPECT_EQ(Open().draft.ToText(), LevelData::GetLevelstring(level)) << level;
  }
}

TEST_F(Editor, EveryKindHasAPlaceInThePalettes) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  for (int item = 1; item < catalogue.ItemCount(); ++item) {
    EXPECT_TRUE(LeveLEditorSpriteData::GetSprite(BallSpriteType::BasicSprite, item)) << item;
    // The names of cells give the row first, while LevelDraft::Cell takes the column first: "Cell
    // 9,3" is Cell(3, 9). Kind 0 is left out because it stands for an empty cell.
    Tap({Str("Item ", item).c_str(), "Cell 9,3"});
    EXPECT_EQ(Open().draft.levelSquares[LevelDraft::Cell(3, 9)], item);
  }
  for (int attachment = 1; attachment < catalogue.AttachmentCount(); ++attachment) {
    Tap({Str("Attachment ", attachment).c_str(), "Cell 9,3"});
    EXPECT_EQ(Open().draft.levelAttachSquares[LevelDraft::Cell(3, 9)], attachment);
  }
}

TEST_F(Editor, ANewLevelIsPaintedSavedAndReadAgain) {
  Enter("Level Input", "200");
  Tap({"AddLevel", "Item 11"});
  // The drag paints columns 1 to 4 of row 0 with item 11. The xButton then empties column 2, which
  // leaves "0 11 0 11 11" in the saved row.
  bench.Drag(Sight::Find("Cell 0,1").place, Sight::Find("Cell 0,4").place);
  Tap({"Item 2", "Attachment 6", "Cell 1,9", "xButton", "Cell 0,2"});
  Tap({"Mode Dropdown"});
  Tap({"Rescue pets", "Difficult Dropdown", "List/Heroic", "Powerup 1", "EnergySuppleButton"});
  // From here on some entries are out of range or no value at all. The expected text shows what
  // becomes of them: a colour limit of 9 ends as 6, "x" leaves the third star at 30000, and "rgx"
  // leaves the order at "rgb".
  Enter("LimitInputField", "");
  Enter("ColorLimitInput", "9");
  Enter("Star1Input", "");
  Enter("Star1Input", "25000");
  Enter("Star3Input", "x");
  Enter("OrderColor InputField", "rgb");
  Enter("OrderColor InputField", "rgx");
  // A tap turns any weight above 0 to 0 and a 0 to 1, so 2/0/0/0/0 becomes 0/0/0/0/1.
  Open().draft.RandomColor = {2, 0, 0, 0, 0};
  Tap({"RandomColor 0", "RandomColor 4", "SaveButton"});
  int level = Open().levelNumber;
  EXPECT_EQ(level, LevelModel::Instance().LEVEL_NUM() + 1);
  // The second star reads 25010, ten above the first, since the stars have to rise. Rows after the
  // last one with a bubble are not written.
  std::string text =
      "MODE 2\r\nSIZE 11/200\r\nDIFFICULT 2\r\nLIMIT 0/40\r\nCOLOR LIMIT 6\r\nSTARS 25000/25010/30000\r\n"
      "POWERUPS 1/0/1/1\r\nRANDOMCOLOR 0/0/0/0/1\r\nOrderColor rgb\r\nUseEnergy 0\r\n"
      "0 11 0 11 11 0 0 0 0 0 0\r\n0 0 0 0 0 0 0 0 0 2/6 0\r\n";
  EXPECT_EQ(Saved(level), text);
  // Going to the neighbour and back reads the saved file again. The same text must come out, and
  // the neighbour must not get a file by being visited.
  Tap({"Left", "Right", "SaveButton"});
  EXPECT_EQ(Saved(level), text);
  EXPECT_EQ(AllSaved().size(), 1u);
}

TEST_F(Editor, TheBarReachesTheLastRowAndPaintsNothingOnItsWay) {
  Tap({"Item 4"});
  std::string before = Open().draft.ToText();
  // The drag also runs 200 to the left with an item chosen, so cells under the pointer would be
  // painted if the bar let go of it.
  SlideToEnd("RightEditor Scrollbar Vertical/Handle", {-200, -1500});
  bench.Step(2);
  EXPECT_EQ(Open().draft.ToText(), before);
  // Rows count from 0, so row 199 is the last of the 200, and no line end follows it.
  Tap({"Cell 199,9", "SaveButton"});
  EXPECT_TRUE(Saved(1).ends_with("\r\n0 0 0 0 0 0 0 0 0 4 0"));
}

TEST_F(Editor, AMissingOrMalformedLevelChangesNoFileAndSaysWhy) {
  const std::string malformed = "MODE 0\nSIZE 11/200\n5 5 5\n1 x 1\n";
  LevelFolder::Write(8, malformed);
  Enter("Level Input", "7");
  Enter("Level Input", "9999");
  EXPECT_TRUE(bench.See("Level 9999 can't be opened: it has no text."));
  // Right leads from 7 to 8, which shows that the failed 9999 did not change the number. After 8
  // fails as well, the save still goes to level 7.
  Tap({"Right"});
  EXPECT_TRUE(bench.See("Level 8 can't be opened: line 4: expected whole numbers, found \"1 x 1\"."));
  Tap({"SaveButton"});
  EXPECT_EQ(AllSaved(), (std::vector<std::string>{"7.txt", "8.txt"}));
  EXPECT_EQ(Saved(7), LevelData::GetLevelstring(7));
  EXPECT_EQ(Saved(8), malformed);

  // The same must hold right after a start: a save may not write over the broken text.
  LevelFolder::Write(1, malformed);
  bench.Restart("levelEditor");
  Tap({"SaveButton"});
  EXPECT_EQ(Saved(1), malformed);
}

TEST_F(Editor, ATestPlayHasTheEditedBoardAndLeadsBack) {
  Enter("Level Input", "40");
  // A cleared board has nothing to shoot at, so the test play is refused with a reason.
  Tap({"clearButton", "Test Level Button"});
  EXPECT_TRUE(bench.See("expected a row with a bubble."));
  Tap({"Item 1", "Cell 0,5", "Cell 0,6", "Mode Dropdown", "List/Clear all", "Test Level Button"});
  // Running takes hold of the game that the editor has started instead of starting another.
  LevelBench level{TestBench::Running{}};
  ASSERT_TRUE(level.ReadLessons());
  EXPECT_EQ(level.BallCount(), 2);
  Tap({"BackToEditor"});
  ASSERT_TRUE(IsBack());
  EXPECT_EQ(Open().levelNumber, 40);

  Tap({"Test Level Button"});
  ASSERT_TRUE(level.ReadLessons());
  level.SetShotColor(ItemColor::RED);
  ASSERT_TRUE(level.Shoot(1, 5));
  ASSERT_TRUE(bench.Tap("Claim", 90));
  ASSERT_TRUE(IsBack());
  bench.Step(60);
  EXPECT_EQ(Open().levelNumber, 40);
  // A won test play must not open the next level for the player.
  EXPECT_EQ(CommonModel::Instance().OpenLevel(), 1);
  // The game's own level 40 and the one in the editor's folder stay apart.
  EXPECT_NE(LevelData::GetLevelstring(40), Saved(40));
  Tap({"ResourceButton", "Leave"});
  EXPECT_EQ(InitScript::Gems(), 999999);
  EXPECT_EQ(PropsJson::GetData().UniversalNum, 10);
  bench.Step(10);
  EXPECT_EQ(Scenes::ActiveName(), "map");
}

TEST_F(Editor, ALostTestPlayIsTriedAgainOrLeadsBack) {
  Enter("Level Input", "40");
  Enter("LimitInputField", "1");
  Tap({"Test Level Button"});
  LevelBench level{TestBench::Running{}};
  // One lost shot ends a level with a limit of 1. The first round takes Retry, so the wait at the
  // top of the second sees a new game with one move; the second round closes the menu and leads
  // back.
  for (const char* way : {"MenuPlay/Retry", "MenuPlay/Panel/Close"}) {
    ASSERT_TRUE(bench.StepUntil([&] { return Scenes::ActiveName() == "game" && level.Moves() == 1; }, 10));
    ASSERT_TRUE(level.ReadLessons());
    level.DismissLesson();
    bench.Drag({540, 900}, {560, 1000});
    ASSERT_TRUE(bench.Tap("Close", 30)) << bench.Listing();
    ASSERT_TRUE(bench.Tap(way)) << bench.Listing();
  }
  ASSERT_TRUE(IsBack());
  EXPECT_EQ(Open().levelNumber, 40);
  EXPECT_EQ(CommonModel::Instance().OpenLevel(), 1);
}

TEST_F(Editor, AFailedWriteIsToldAndStartsNoTestPlay) {
  // A file inside a folder named like the level's file keeps that path taken, so writing the level
  // there fails. 50000 is the number the generator writes to.
  for (int level : {1, 50000}) Files::Write(LevelFolder::PathOf(level) + "/in the way", "");
  Tap({"Item 4", "Cell 9,3"});
  std::string painted = Open().draft.ToText();
  Tap({"Test Level Button"});
  // Long enough for a test play to show itself, had one been started in spite of the failure.
  bench.Step(60);
  EXPECT_TRUE(bench.TakeError("File written fail"));
  ASSERT_TRUE(bench.See(Str("Could not write ", LevelFolder::PathOf(1))));
  EXPECT_EQ(Open().draft.ToText(), painted);
  Tap({"CreateLevelButton", "StartButton"});
  EXPECT_TRUE(bench.TakeError("File written fail"));
  EXPECT_TRUE(bench.See(Str("Could not write ", LevelFolder::PathOf(50000))));
}

TEST_F(Editor, TheFolderIsTypedOrBrowsedForAndKept) {
  std::string first = LevelFolder::fileDir();
  // The note is there to make the folder "mine", which can then be browsed to.
  Files::Write(first + "mine/note", "");
  Enter("PathField", first + "../nowhere");
  EXPECT_TRUE(bench.See("The old one stays."));
  Tap({"Browse", "mine", "Cancel"});
  EXPECT_EQ(LevelFolder::fileDir(), first);
  Tap({"Browse"});
  Tap({"mine", "Confirm"});
  // The save after the kill lands in "mine", so the choice was kept at once and not just at an
  // orderly end.
  bench.Kill("levelEditor");
  Tap({"SaveButton"});
  EXPECT_EQ(Files::List(first), (std::vector<std::string>{"mine/1.txt", "mine/note"}));
  // A backslash is taken as a separator and ".." is resolved, so the folder comes back in exactly
  // its first form.
  Enter("PathField", first + "mine\\..");
  EXPECT_EQ(LevelFolder::fileDir(), first);
}

TEST_F(Editor, TheGeneratorMakesTheSameLevelOfTheSameSettings) {
  Tap({"CreateLevelButton", "ItemWeight 1/Plus", "ItemWeight 3/Slider", "ItemWeight 4/Slider"});
  SlideToEnd("SymmetryValueSlider", {400, 0});
  Enter("RandomSeedInput", "7");
  std::string seven = Saved(50000);
  LevelDraft made;
  // An empty string means that the text was read without an error.
  ASSERT_EQ(made.ProcessGameDataFromString(seven), "");
  EXPECT_GT(std::ranges::count(made.levelSquares, 3), 80);
  EXPECT_EQ(std::ranges::count(made.levelSquares, 2), 0);
  for (int row = 0; row < LevelDraft::maxRows; ++row) {
    // Just the cells that count in this row are compared, as the width depends on the row. With
    // full symmetry each row reads the same from both ends.
    auto cells = std::span(made.levelSquares).subspan(LevelDraft::Cell(0, row), BoardRules::Width(row));
    EXPECT_TRUE(std::equal(cells.begin(), cells.end(), cells.rbegin())) << row;
  }
  // One seed up must give another level, and one down the first again, byte for byte.
  Tap({"RightSeedButton"});
  EXPECT_NE(Saved(50000), seven);
  Tap({"LeftSeedButton"});
  EXPECT_EQ(Saved(50000), seven);
  EXPECT_TRUE(Preferences::GetText("CreateData").starts_with("7|50|10|"));

  bench.Restart("levelEditor");
  Tap({"CreateLevelButton"});
  // Symmetry alone is set again by hand; the seed and the weights must come back from what was
  // kept.
  SlideToEnd("SymmetryValueSlider", {400, 0});
  Tap({"StartButton"});
  EXPECT_EQ(Saved(50000), seven);
  // With the block slider at its end no bubble is left, and the text still gets one empty row.
  SlideToEnd("BlockProbSlider");
  Tap({"StartButton"});
  EXPECT_EQ(Saved(50000),
            Str("MODE 0\r\nSIZE 11/200\r\nLIMIT 0/30\r\nCOLOR LIMIT 3\r\nSTARS 1500/10000/30000\r\n",
                "POWERUPS 1/1/1/1\r\nRANDOMCOLOR 1/1/1/1/1\r\nOrderColor r\r\nUseEnergy 1\r\n", kEmptyRow));
}

TEST_F(Editor, AGeneratedLevelIsPlayedAndAKillInItLeavesThePlayerSound) {
  Tap({"CreateLevelButton", "ItemWeight 1/Slider", "ItemWeight 2/Slider"});
  SlideToEnd("BlockProbSlider", {-250, 0});
  Tap({"StartButton", "EditorButton"});
  std::string made = Saved(50000);
  Enter("Level Input", "50000");
  Tap({"Test Level Button"});
  LevelBench level{TestBench::Running{}};
  ASSERT_TRUE(level.ReadLessons());
  Tap({"BackToEditor"});
  ASSERT_TRUE(bench.See("Opened level 50000."));
  // Opening and leaving the generator without a start must not write the level anew.
  Tap({"CreateLevelButton", "EditorButton"});
  EXPECT_EQ(Saved(50000), made);

  Tap({"Test Level Button"});
  ASSERT_TRUE(level.ReadLessons());
  // The program dies in the middle of a test play. The map must then come up with the player's own
  // first level ready to tap.
  bench.Kill("map");
  EXPECT_TRUE(bench.Tap("Level1"));
}

TEST(LevelDraft, ATextFromElsewhereComesBackInTheWritersForm) {
  LevelDraft draft;
  // WebProperty lists cells counted across rows of eleven, and each gets attachment 5: 3 is row 0,
  // column 3, and 15 = 11 + 4 is row 1, column 4. The blank line is no row, short rows are filled
  // with 0, and "0/6" vanishes since an attachment needs a bubble.
  ASSERT_EQ(draft.ProcessGameDataFromString("SIZE 9/70\nSTARS 1/b/3\nMODE 3\nDIFFICULT 0\nWebProperty 3/15\n"
                                            "1 2 3 35\n\nLIMIT 0/9\n0 0 0 0 4\n0/6\n"),
            "");
  EXPECT_EQ(draft.ToText(),
            "MODE 3\r\nSIZE 11/200\r\nLIMIT 0/9\r\nCOLOR LIMIT 3\r\nSTARS 1/b/3\r\nPOWERUPS 0/0/0/0\r\n"
            "RANDOMCOLOR 0/0/0/0/0\r\nUseEnergy 1\r\n1 2 3 35/5 0 0 0 0 0 0 0\r\n0 0 0 0 4/5 0 0 0 0 0 0\r\n");
  std::string before = draft.ToText();
  // Each text fails at its second line, after "5 5" was read well, and the draft must stay as it
  // was. The board has 11 * 200 = 2200 cells, so 2199 is the last and 2200 is one too far.
  for (const char* line :
       {"MODE 6", "LIMIT 0", "POWERUPS 1/1/1", "RANDOMCOLOR 1/1/1/1/1/1", "WebProperty 2200", "1 /"}) {
    EXPECT_TRUE(draft.ProcessGameDataFromString(Str("5 5\n", line)).starts_with("line 2: ")) << line;
    EXPECT_EQ(draft.ToText(), before);
  }
}

}  // namespace
