// The dice board in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/tests/support/EventDays.h"
#include "engine/text/Text.h"
#include "events/diceboard/EasterActivity.h"
#include "events/diceboard/panels/AnimDice.h"
#include "events/diceboard/panels/EasterCarrotGameScene.h"
#include "events/diceboard/rules/EasterModel.h"
#include "foundation/player/ClientNotifier.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"

namespace {

constexpr int kLevel = 36;
constexpr const char *kButton = "EasterBtn", *kSteps = "FlyingChess2021Model_EasterTime";
const DateTime kFirstDay(2031, 4, 6), kLastDay(2031, 4, 26);

class DiceBoard : public MapTest {
 protected:
  // Runs this event alone and marks both guides as shown, so that neither opens over the buttons
  // that the tests tap.
  DiceBoard() {
    Activities::RunOnly({EasterModel::kEvent});
    SetEventDays(EasterModel::kEvent, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", kLevel);
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt("EASTER_GUIDE_STEP1", 1);
    Preferences::SetInt("EASTER_GUIDE_STEP2", 1);
  }

  // Takes the welcome, which brings three dice, and restarts the map so that a test begins with a
  // run already joined.
  void Join(DateTime now = kFirstDay.AddHours(12)) {
    Enter(now);
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(ComesToRest());
    bench.Restart("map");
    ASSERT_TRUE(ComesToRest());
  }
  // A failed ASSERT leaves only this helper, so a test that must stop with it wraps the call in
  // ASSERT_NO_FATAL_FAILURE.
  void Play(const char* button) {
    ASSERT_TRUE(bench.Tap(button));
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(Wanderer().ReachFirstTurn());
  }
  void Win() { ASSERT_TRUE(Wanderer().WinAtOnce()); }
  static std::string Badge() { return Ref(Ref(EasterActivity::instance())->GetMapButton())->text->content; }
};

TEST_F(DiceBoard, AFirstTryBringsTwoDiceToTheThreeOfTheWelcomeAndTheBoardComesBack) {
  Join();
  EXPECT_EQ(Badge(), "3");
  // With a die in hand the button would roll instead of leading to a level, and the two dice at
  // the end must come from the win alone.
  EasterModel::SetDice(0);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(Play("Body/Play"));
  Win();
  EXPECT_TRUE(bench.See("x2"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.CanTap("Body/More"); }, 0));
  EXPECT_EQ(EasterModel::DiceNum(), 2);
  EXPECT_TRUE(bench.See("FlyingChess_Roll"));
}

// Four at a first try. Those that bubbles hide are a part of them, and never more.
TEST_F(DiceBoard, OnADoubleDayTheLevelPaysWhatTheMapShows) {
  Join();
  Enter(kFirstDay.AddDays(7).AddHours(12));
  ASSERT_TRUE(ComesToRest());
  ASSERT_NO_FATAL_FAILURE(Play("Play"));
  auto counters = ClientNotifier::Instance().FindAll<EasterCarrotGameScene>();
  ASSERT_EQ(counters.size(), 1u);
  Ref<EasterCarrotGameScene> counter(*counters.begin());
  auto carrots = [&] { return std::stoi(counter->CarrotNumText->content); };
  std::vector<int> map = *LevelData::map;
  // Reports 150 cells in turn as burst, without popping the real bubbles. The number is split by
  // the 11 columns, so cell 37 is row 3, column 4. Cells that hide nothing are ignored by the
  // counter.
  for (int cell = 0; cell < 150; ++cell) {
    ClientNotifier::Instance().NotifyAll(NotifyType::BallDestory, {cell / 11, cell % 11, Vec3(0, cell * 0.01)});
  }
  bench.Step(120);
  EXPECT_GT(carrots(), 0);
  EXPECT_LE(carrots(), 40);
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  // The counter may vanish after the win, so the reference is tested before its text is read.
  EXPECT_TRUE(bench.StepUntil([&] { return counter && carrots() == 40; }, 10));
  ASSERT_TRUE(bench.StepUntil([] { return GameEvent::State() == GameState::WinMenu; }, 30));
  EXPECT_TRUE(bench.See("x4"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("FlyingChess_Double"); }, 0));
  // Three of the welcome and four of the win.
  EXPECT_EQ(EasterModel::DiceNum(), 7);
}

TEST_F(DiceBoard, DiceThatAreLeftBecomeCoinsOnceAndTheNextYearBeginsAnew) {
  Join();
  EasterModel::SetDice(4);
  // Four laps and four fields, so that a stage carried over would show in the next run.
  Preferences::SetInt(kSteps, 100);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  int coins = InitScript::Gems();
  Enter(kLastDay.AddDays(1).AddHours(12));
  ASSERT_TRUE(bench.See("FlyingChess_Over"));
  // Cut off right after the message, so the coins must already be saved and must not come a second
  // time after the restart.
  bench.Kill("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + 20);

  SetEventDays(EasterModel::kEvent, kFirstDay.AddDays(366), kLastDay.AddDays(366));
  Join(kFirstDay.AddDays(370));
  EXPECT_EQ(EasterModel::DiceNum(), 3);
  EXPECT_EQ(EasterModel::Stage().number, 1);
}

TEST_F(DiceBoard, APageThatHasWaitedPastTheEndStillOpens) {
  Join();
  EasterModel::SetDice(0);
  Ref<EasterActivity> event = EasterActivity::instance();
  // Only the clock moves on, while the event object is the one from before. With no dice left Show
  // also hides the play button, and the page must open all the same.
  Calendar::SetNow(kLastDay.AddDays(1));
  event->Open();
  bench.Step(40);
  Object* page = event->FindPanel(event->opens);
  EXPECT_TRUE(page && page->Active());
}

TEST_F(DiceBoard, ARollIsKeptWhereverItIsCutOff) {
  Join();
  Preferences::SetInt(kSteps, 20);
  Preferences::SetInt("EASTER_RECORDMOVECOUNT", 3);  // the next roll ends on the egg of 23
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Body/Play"));
  bench.Step(150);
  // The roll is saved before the die flies, so the coins read in the middle of the show must equal
  // those after the restart.
  int coins = InitScript::Gems();
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(EasterModel::EasterPos(), 23);
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_EQ(EasterModel::DiceNum(), 2);

  // And one that is played to its end, over the start: its chest opens by itself.
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.See("0 / 1"));
  // From field 23 any throw crosses the start, and one lap completes the first stage.
  ASSERT_TRUE(bench.Tap("Body/Play"));
  EXPECT_TRUE(bench.See("0 / 1", 30));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Body/Play"); }, 30));
  EXPECT_EQ(EasterModel::Stage().number, 2);
}

TEST_F(DiceBoard, TheDieRestsWithWhatCountsOnTop) {
  AnimDice& die = Object::Create("Die")->Add<AnimDice>();
  die.Rectangle().SetSize({300, 300});
  for (int thrown = 1; thrown <= AnimDice::kFaces; ++thrown) {
    die.result = thrown;
    die.RebuildMesh();
    std::map<double, int> faces;  // by their height on the screen
    const UIMesh& mesh = die.Mesh();
    for (size_t corner = mesh.size() / 2; corner < mesh.size(); corner += 6) {  // behind the rims
      double height = 0;
      Vec2 cell;
      for (size_t i = corner; i < corner + 6; ++i) {
        height += mesh[i].place.y;
        cell = cell + mesh[i].uv * (1 / 6.0);
      }
      // Six corners make a face, and their mean in the picture is its middle. A middle at 5/6
      // across and 1/4 up gives column 2 of the lower row, so 2 + 3 + 1 = 6.
      faces[height] = static_cast<int>(cell.x * 3) + (cell.y < 0.5 ? 3 : 0) + 1;
    }
    // Three sides of the cube are drawn at once, and the highest of them is the one on top.
    EXPECT_EQ(faces.size(), 3u);
    EXPECT_EQ(faces.rbegin()->second, thrown);
  }
}

}  // namespace
