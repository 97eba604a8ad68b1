// The bench itself: what it must not let pass.
#include "engine/app/TestBench.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"

namespace {

using Lines = std::vector<std::string>;

class Bench : public testing::Test {
 protected:
  // The bench is a member and so already built when this body runs. The objects made here need its
  // world.
  Bench() {
    Object::Create("camera")->Add<Camera>();
    canvas = Object::Create("canvas");
    canvas->Add<Canvas>();
  }

  // The place is measured from the middle of the parent. The canvas is taken as 1080 by 1920, so a
  // box at 0, 0 lies at 540, 960 on the screen.
  static Object* Box(std::string name, Object* parent, Vec2 place, Vec2 size) {
    Object* box = Object::Create(std::move(name), parent);
    box->Add<UIRect>().SetSize(size);
    box->Get<UIRect>()->SetAnchoredPosition(place);
    return box;
  }
  // Covers the whole canvas, and with its image it also hides and blocks what was made before it.
  Object* Panel(std::string name) {
    Object* panel = Box(std::move(name), canvas, {}, {1080, 1920});
    panel->Add<Image>();
    return panel;
  }
  static Object* Label(std::string text, Object* parent, Vec2 place = {}) {
    Object* label = Box("Label", parent, place, {200, 80});
    label->Add<Text>().content = std::move(text);
    return label;
  }
  Object* Key(std::string name, Object* parent, Vec2 place = {}) {
    Object* key = Box(std::move(name), parent, place, {200, 100});
    key->Add<Image>();
    // Notes the path and the height it was made at, which tells apart buttons of the same path.
    key->Add<Button>().onClick.Add([this, key, place] { clicks.push_back(Str(key->Path(), " ", place.y)); });
    return key;
  }

  TestBench bench;
  Object* canvas;
  Lines clicks;
};

TEST_F(Bench, ATapOnACoveredButtonFailsAndNamesTheCover) {
  Key("Play", canvas);
  Object* veil = Panel("Veil");
  // Waits 0.2 seconds for the way to become free and then gives up with the reason.
  EXPECT_FALSE(bench.Tap("Play", 0.2));
  EXPECT_EQ(bench.TakeErrors(), "can't tap \"Play\": canvas/Play is covered by canvas/Veil\n");
  EXPECT_EQ(bench.Listing(), "");
  // The veil goes after a second, well within the time that Tap waits when no limit is given.
  Destroy(veil, 1);
  EXPECT_TRUE(bench.Tap("Play"));  // waits for it
  EXPECT_EQ(clicks, Lines{"canvas/Play 0"});
}

TEST_F(Bench, SaysWhatElseKeepsAFingerAway) {
  Key("Grey", canvas, {0, 200})->Get<Button>()->interactive = false;
  Key("Faded", canvas, {0, 400})->Add<AlphaGroup>().alpha = 0;
  Key("Away", canvas, {0, 4000});
  Label("Only words", canvas);
  // One frame lets the canvas settle, as the taps below have no waiting time of their own.
  bench.Step();
  for (auto [target, why] : {std::pair{"Grey", "can't be used"},
                             {"Faded", "is faded out"},
                             {"Away", "is off the screen"},
                             {"Only words", "takes no taps"},
                             {"Nobody", "nothing of that name or text is shown"}}) {
    EXPECT_FALSE(bench.Tap(target, 0));
    // Compares just the end of the message, since the part before it names the target and its
    // path.
    EXPECT_TRUE(bench.TakeErrors().ends_with(Str(why, "\n"))) << target;
  }
  EXPECT_EQ(clicks, Lines{});
}

TEST_F(Bench, TapsByNamePathOrTextWhatAPlayerWould) {
  Key("Close", Panel("Shop"));
  Object* ask = Panel("Ask(Clone)");
  // The button lies one level deeper than the path "Ask/Close" says, and the label carries markup.
  // The bench has to see past both, and past "(Clone)".
  Label("<b>Not now</b>", Key("Close", Box("Body", ask, {}, {900, 900})));
  for (double y : {600, 400}) Key("Row", ask, {0, y});
  for (const char* target : {"Close", "Ask/Close", "Not now"}) {
    EXPECT_TRUE(bench.Tap(target));
    // Takes the clicks and leaves the list empty, so that each round proves exactly one tap.
    EXPECT_EQ(std::exchange(clicks, {}), Lines{"canvas/Ask(Clone)/Body/Close 0"}) << target;
  }
  // The shop lies under the other panel, so its button doesn't count even when named by its path.
  EXPECT_FALSE(bench.CanTap("Shop/Close"));
  EXPECT_TRUE(bench.Tap("Row"));
  // Of two rows with the same name the one at 600 is pressed, the first made and the higher.
  EXPECT_EQ(clicks, Lines{"canvas/Ask(Clone)/Row 600"});
}

TEST_F(Bench, HitsAButtonThatIsStillOnItsWay) {
  // Covers 1800 units in a tenth of a second. A tap aimed at where the button was a few frames ago
  // would miss it.
  MoveLocalYTo(Key("Play", canvas, {0, -900}), 900, 0.1);
  EXPECT_TRUE(bench.Tap("Play"));
  EXPECT_EQ(clicks.size(), 1u);
}

TEST_F(Bench, ShowsOnlyTextsThatCanBeRead) {
  Label("Behind", canvas);
  Object* panel = Panel("Panel");
  Label("Level 12", panel);
  Label("Faded", panel)->Add<AlphaGroup>().alpha = 0;
  Object* list = Box("List", panel, {}, {400, 400});
  list->Add<Mask>();
  // The list reaches 200 up and down from its middle, so a label at 600 lies wholly outside the
  // mask.
  Label("Scrolled away", list, {0, 600});
  Key("Close", panel, {100, 300});
  EXPECT_TRUE(bench.See("Level 12"));
  // The button is listed by its place on the screen: 540 + 100 and 960 + 300.
  EXPECT_EQ(bench.Listing(), "button 640 1260 canvas/Panel/Close\ntext Level 12\n");
  EXPECT_TRUE(bench.Shows("12"));
  // See wants the whole text, so "Level 1" doesn't match "Level 12", whereas Shows is content with
  // a part. The error lists what was there instead.
  EXPECT_FALSE(bench.See("Level 1", 0.1));
  EXPECT_NE(bench.TakeErrors().find("text Level 12"), std::string::npos);
}

// Sets a trap for Kill: if that let objects end in the usual way, this would write the unsaved
// value to disk.
class SavesOnItsWayOut : public Component {
 public:
  FIELDS(SavesOnItsWayOut)
  void OnDestroy() override { Preferences::Save(); }
};

TEST_F(Bench, AKillKeepsOnlyWhatWasOnDisk) {
  canvas->Add<SavesOnItsWayOut>();
  Preferences::SetInt("saved", 1);
  Preferences::Save();
  Preferences::SetInt("forgotten", 1);
  bench.Kill("Null");
  EXPECT_TRUE(Preferences::Has("saved"));
  EXPECT_FALSE(Preferences::Has("forgotten"));
}

// The date is fixed, so a test gives the same result on whichever day it runs.
TEST_F(Bench, RunsOnAClockOfItsOwn) { EXPECT_EQ(Calendar::LocalNow().Date(), DateTime(2026, 3, 11)); }

// Throws while the component is being added. The bench has to turn that into an error rather than
// let it pass.
class ThrowsAtWake : public Component {
 public:
  FIELDS(ThrowsAtWake)
  void Wake() override { throw std::runtime_error("a fault of the test"); }
};

// Must fail: the test below runs it.
TEST_F(Bench, DISABLED_LeavesAnErrorUntaken) { canvas->Add<ThrowsAtWake>(); }

TEST_F(Bench, AnErrorThatIsNotTakenFailsItsTest) {
  // Runs this same program again for the one disabled test. The link is resolved here, because
  // inside the shell /proc/self would be another process. The shard variables are dropped, or the
  // child might leave its only test to another shard and succeed with nothing run.
  std::string command = Str("env -u GTEST_TOTAL_SHARDS -u GTEST_SHARD_INDEX '", std::filesystem::read_symlink("/proc/self/exe").string(),
                            "' --gtest_also_run_disabled_tests --gtest_filter='Bench.DISABLED_*' >/dev/null 2>&1");
  // GoogleTest ends with 1 when a test fails. A shell that can't find the program gives another
  // number, so this doesn't mistake that for the expected failure.
  EXPECT_EQ(WEXITSTATUS(std::system(command.c_str())), 1);
}

}  // namespace
