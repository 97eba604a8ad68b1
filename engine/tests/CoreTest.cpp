// The rules that everything else leans on: field lists, references, listeners, the life of objects, routines.
#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/app/Frame.h"
#include "engine/app/TestBench.h"
#include "engine/core/Json.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"

namespace {

// Counting goes on from the last given value: Apple is 0, Plum is 14. Also shares 13 with Pear,
// and Last is 32.
ENUM(Fruit, None = -1, Apple, Pear = 13, /* a comment */ Plum, Also = Pear, Last = 0x20)

struct Inner {
  int a = 1;
  FIELDS(Inner, a)
};
struct Middle : Inner {
  float b = 0.1f;
  FIELDS_ON(Inner, b)
};
// Has one field of each kind the records test covers, on top of two levels of bases. The fields of
// the bases are written first, so the JSON begins with a and b.
struct Everything : Middle {
  bool flag = true;
  int64_t big = 1'000'000'000'000;
  std::string text = "a \"b\" ü";
  Fruit fruit = Fruit::Pear;
  Vec2 place{1, 2.5};
  Color color{1, 0, 0, 0.2f};
  std::vector<Inner> list{{1}, {2}};
  std::map<int, std::string> byNumber{{3, "three"}};
  std::optional<Inner> absent;
  FIELDS_ON(Middle, flag, big, text, fruit, place, color, list, byNumber, absent)
};

// Shared by the tracers of a test and emptied in SetUp; the order of its words is what the tests
// compare.
std::string trace;

// Writes the engine's calls into the trace, marked with its mark.
struct Tracer : Component {
  std::string mark;
  bool hideInWake = false, throwInFrame = false;
  // Counted by Frame as well as by the routines below. Tests that want the routines alone disable
  // the component, which stops Frame but not its routines.
  int frames = 0;
  FIELDS(Tracer, mark)

  void Note(const char* what) { trace += mark + what + " "; }
  void Wake() override {
    Note("wake");
    if (hideInWake) object->SetActive(false);
  }
  void OnEnable() override { Note("on"); }
  void OnStart() override { Note("start"); }
  void Frame() override {
    ++frames;
    if (throwInFrame) throw std::runtime_error("a fault of the test");
  }
  void OnDisable() override { Note("off"); }
  void OnDestroy() override { Note("gone"); }

  // Counts before it waits, so the first count falls inside StartRoutine, and the routine ends one
  // resumption after its last count.
  Routine Count(int times) {
    for (int i = 0; i < times; ++i) {
      ++frames;
      co_await NextFrame();
    }
  }
  Routine Quick() {
    ++frames;
    co_return;
  }
  // Quick ends without waiting, so the whole loop runs inside one call; resuming must not pile up
  // stack with each round.
  Routine Many(int times) {
    for (int i = 0; i < times; ++i) co_await Quick();
  }
  // Counts on the way back up, once for each level and once for level 0, so Deep(2) adds 3.
  Routine Deep(int levels) {
    if (levels) co_await Deep(levels - 1);
    ++frames;
  }
  // Destroys its own object while its body is running. The local lives in the routine's frame,
  // which has to last until the next wait; after that wait nothing resumes it.
  Routine DestroyItself() {
    std::string local = mark;
    DestroyNow(object);
    trace += local == mark ? "kept" : "lost";
    co_await NextFrame();
    trace += "NEVER";
  }
  Routine Throwing() {
    co_await NextFrame();
    throw std::runtime_error("a fault of the test");
  }
  // A fault ends the awaited routine, and the one awaiting it is resumed as if it had finished.
  Routine AwaitThrowing() {
    co_await Throwing();
    trace += "goes on";
  }
  // The condition uses an empty reference, which throws inside the engine's check and not in the
  // routine's own body.
  Routine AskNone() {
    co_await Until([] { return Ref<Object>()->Active(); });
    trace += "NEVER";
  }
  Routine AwaitAskNone() {
    co_await AskNone();
    trace += "goes on";
  }
  // Each level holds a local whose destructor writes its depth, so the trace shows when the frames
  // are taken down and in which order. The innermost level hides the object.
  Routine HideItself(int depth) {
    struct Local {
      int depth;
      ~Local() { trace += Str("~", depth); }
    } local{depth};
    if (depth) co_await HideItself(depth - 1);
    object->SetActive(false);
    trace += "after";
    co_await NextFrame();
    trace += "NEVER";
  }
  Routine StartOthers(int count) {
    co_await NextFrame();
    for (int i = 0; i < count; ++i) StartRoutine(Count(3));
  }
  // The awaited routine belongs to another component, so it can end through that one's destruction
  // while this one lives on.
  Routine AwaitOther(Ref<Tracer> other) {
    co_await other->Count(5);
    trace += "goes on";
  }
  // The second wait for an end of frame begins at an end of frame, and must last until the
  // following one.
  Routine EndsOfFrame() {
    co_await NextFrame();
    trace += "a";
    co_await EndOfFrame();
    trace += "b";
    co_await EndOfFrame();
    trace += "c";
  }
  Routine WaitSeconds(double seconds) {
    co_await Seconds(seconds);
    trace += "done";
  }
  Routine WaitFor(RoutineHandle handle) {
    co_await handle;
    trace += "over";
  }
};

class Core : public testing::Test {
 protected:
  void SetUp() override { trace.clear(); }
  // Removes the objects a test left, so the next one doesn't run their frames or find them by
  // name.
  void TearDown() override { World::Get().Clear(); }
  // Add wakes and enables the component before the mark is set, so those two notes come out
  // without one. Tests that compare the trace clear it after this call.
  Tracer& Make(std::string mark, Object* parent = nullptr) {
    Tracer& tracer = Object::Create("object " + mark, parent)->Add<Tracer>();
    tracer.mark = std::move(mark);
    return tracer;
  }
};

}  // namespace

TEST_F(Core, RecordsGoThroughJsonAndBack) {
  Everything first;
  std::string json = ToJson(first);
  // An enumeration is written as its number, here 13. The colour's alpha of 0.2 is 51 of 255, so
  // it ends in 33, and an empty optional becomes null.
  EXPECT_EQ(json, R"({"a":1,"b":0.1,"flag":true,"big":1000000000000,"text":"a \"b\" ü","fruit":13,"place":[1.0,2.5],)"
                  R"("color":"#ff000033","list":[{"a":1},{"a":2}],"byNumber":{"3":"three"},"absent":null})");
  Everything second;
  // Made different first, so that equal text at the end proves the fields were overwritten and the
  // list grew back to two.
  second.text = "other";
  second.list.clear();
  ASSERT_TRUE(FromJson(json, second));
  EXPECT_EQ(ToJson(second), json);
}

TEST_F(Core, WrongJsonIsReportedWithItsPlace) {
  Everything record;
  ContentProblems problems;
  ASSERT_TRUE(
      FromJson(R"({"fruit": "Plum", "flag": 3, "lst": [], "list": [{"a": 4}, {"a": "x"}]})", record, &problems));
  // Names are accepted when reading, although writing gives numbers.
  EXPECT_EQ(record.fruit, Fruit::Plum);
  std::string all;
  for (auto& problem : problems) all += problem.Text() + "\n";
  // Problems inside well-formed text don't fail the call: the bad field is skipped and reported.
  // Those of known fields come first, in field order, and unknown keys follow.
  EXPECT_EQ(all,
            "flag: found 3, expected bool\nlist[1].a: found \"x\", expected int\n"
            "found the key \"lst\", expected a field that exists\n");
  // Text that breaks off fails as a whole, and the 7 already seen doesn't reach the record.
  EXPECT_FALSE(FromJson("{\"a\": 7", record, &problems));
  EXPECT_EQ(record.a, 1);
  // The first is 2^32 + 5 and would wrap to 5 in 32 bits, the second is far out of range, the
  // third isn't whole. Each must leave the old value of 1.
  for (const char* tooMuch : {"4294967301", "1e300", "2.5"}) {
    problems.clear();
    FromJson(Str("{\"a\": ", tooMuch, "}"), record, &problems);
    EXPECT_EQ(problems.size(), 1u) << tooMuch;
    EXPECT_EQ(record.a, 1) << tooMuch;
  }
}

TEST_F(Core, EnumerationsKnowTheirNames) {
  EXPECT_EQ(ToName(Fruit::Last), "Last");
  EXPECT_EQ(FromName<Fruit>("Plum"), Fruit::Plum);
  EXPECT_EQ(FromName<Fruit>("Also"), Fruit::Pear);
  // A value without a name is written as its number.
  EXPECT_EQ(ToName(static_cast<Fruit>(5)), "5");
}

TEST_F(Core, RaisingRunsThoseThatWerePresent) {
  Signal<int> signal;
  int heard = 0;
  // Clears the list while it is being raised and adds a newcomer. Neither touches the round under
  // way: the newcomer isn't called, and those after this one still are.
  signal.Add([&](int n) {
    heard += n;
    signal.Clear();
    signal.Add([&](int) { heard += 100; });
  });
  signal.Add([&](int n) { heard += 10 * n; });
  signal.Add([](int) { throw std::runtime_error("a fault of the test"); });
  signal.Add([&](int n) { heard += 1000 * n; });
  Object* owner = Object::Create("owner");
  Ref<Object> held = owner;
  signal.Add(owner, [&](int) { heard += 100'000; });
  DestroyNow(owner);
  EXPECT_FALSE(held);
  EXPECT_THROW(held->SetActive(true), std::runtime_error);
  signal.Raise(1);
  // 1 from the first, 10 from the second and 1000 from the fourth; the third throws without
  // stopping the round. The newcomer's 100 and the destroyed owner's 100'000 are missing.
  EXPECT_EQ(heard, 1011);
  EXPECT_EQ(signal.Count(), 1u);
  EXPECT_TRUE(TestBench::TakeError("a listener threw"));
}

TEST_F(Core, AnObjectLivesInItsOrder) {
  Object* parent = Object::CreateAsleep("parent", nullptr);
  Object* child = Object::CreateAsleep("child", parent);
  parent->Add<Tracer>().mark = "p.";
  child->Add<Tracer>().mark = "c.";
  // Under a sleeping parent this wakes nothing yet; the parent's own activation then wakes both,
  // the whole tree before anything is enabled.
  child->Activate();
  EXPECT_EQ(trace, "");
  parent->Activate();
  EXPECT_EQ(trace, "p.wake c.wake p.on c.on ");
  trace.clear();
  RunFrame(0.1);
  // The start comes in the first frame, ahead of that frame's own call, which is why frames is
  // already 1.
  EXPECT_EQ(trace, "p.start c.start ");
  EXPECT_EQ(child->Get<Tracer>()->frames, 1);
  trace.clear();
  parent->SetActive(false);
  parent->SetActive(true);
  EXPECT_EQ(trace, "p.off c.off p.on c.on ");
  trace.clear();
  Ref<Tracer> held = child->Get<Tracer>();
  Destroy(parent);
  // A second request changes nothing: both objects live until the frame, then each hears its end
  // once.
  Destroy(parent);
  EXPECT_TRUE(held);
  RunFrame(0.1);
  EXPECT_EQ(trace, "p.off c.off p.gone c.gone ");
  EXPECT_FALSE(held);
}

TEST_F(Core, WhatNeverWokeHearsNothing) {
  Object* hidden = Object::Create("hidden");
  // Hidden before the component is added, so it never wakes and there is no end to tell it about.
  hidden->SetActive(false);
  hidden->Add<Tracer>().mark = "h.";
  DestroyNow(hidden);
  EXPECT_EQ(trace, "");
}

TEST_F(Core, AFaultEndsOnlyItsOwnCall) {
  Make("a").throwInFrame = true;
  Tracer& other = Make("b");
  RunFrame(0.1);
  RunFrame(0.1);
  EXPECT_EQ(other.frames, 2);
  EXPECT_TRUE(TestBench::TakeError("Tracer.Frame threw"));
}

TEST_F(Core, FaultsAreLoggedWithTheirObjectsPath) {
  TestBench bench;
  Tracer& a = Make("a", Object::Create("top"));
  auto fail = [] { throw std::runtime_error("no"); };
  Signal<> signal;
  signal.Add(&a, fail);
  signal.Raise();
  // With a delay of 0 the call still waits for the next step, as does the end of a tween that
  // takes no time.
  a.CallAfter("Tip", 0, fail);
  MoveTo(a.object, {1, 1}, 0).OnDone(fail);
  a.StartRoutine(a.AwaitAskNone());
  bench.Step();
  // The signal's fault comes first because it was raised at once; the others follow in the order
  // the step reaches them. Each line starts with the path from the topmost object.
  EXPECT_EQ(bench.TakeErrors(),
            "top/object a: a listener threw: no\n"
            "top/object a: (anonymous namespace)::Tracer.Tip threw: no\n"
            "top/object a: a routine's condition threw: none was used as a Object\n"
            "top/object a: a tween's end threw: no\n");
  EXPECT_TRUE(trace.ends_with("goes on")) << trace;
}

TEST_F(Core, WhatIsDestroyedJoinsNothingAnyMore) {
  Object* living = Object::Create("living");
  Object* dead = Object::Create("dead");
  DestroyNow(dead);
  // As a child, a destroyed object ignores these calls; as a parent it throws, because the caller
  // would otherwise believe something hangs there.
  dead->SetParent(living);
  dead->SetAsLastSibling();
  dead->KeepAcrossScenes();
  EXPECT_EQ(living->ChildCount(), 0);
  EXPECT_THROW(living->SetParent(dead), std::runtime_error);
  EXPECT_THROW(Object::Create("child", dead), std::runtime_error);
  RunFrame(0.1);
}

TEST_F(Core, PlacesFollowTheirParents) {
  Object* parent = Object::Create("parent");
  Object* child = Object::Create("child", parent);
  parent->SetLocalPosition({10, 0});
  parent->SetLocalAngles({0, 0, 90});
  parent->SetLocalScale(2);
  child->SetLocalPosition({1, 0});
  // (1, 0) doubled is (2, 0), turned by 90 degrees (0, 2), and moved by the parent (10, 2).
  EXPECT_EQ(child->Position(), Vec3(10, 2));
  parent->SetLocalPosition({50'000, 0});
  // Without Place::KeepLocal the place in the world is kept, so the parent's turn and size pass
  // into the child's own values.
  child->SetParent(nullptr);
  EXPECT_EQ(child->Position(), Vec3(50'000, 2));
  EXPECT_EQ(child->LocalScale(), Vec3(2, 2, 1));
  EXPECT_NEAR(child->Angle(), 90, 1e-9);

  // Mirrored, turned and squeezed as it is, it looks the same wherever it hangs.
  Object* mirrored = Object::Create("mirrored");
  mirrored->SetLocalScale({-1, 1, 1});
  mirrored->SetLocalAngles({0, 0, 30});
  child->SetParent(mirrored, Place::KeepLocal);
  child->SetLocalScale({3, -2, 1});
  Vec2 corner = child->ToWorld({1, 1});
  for (Object* place : {parent, static_cast<Object*>(nullptr), mirrored}) {
    child->SetParent(place);
    EXPECT_EQ(child->ToWorld({1, 1}), corner);
  }
  // One that hasn't grown yet keeps its turn.
  child->SetLocalScale(0);
  child->SetLocalAngles({0, 0, 40});
  child->SetParent(nullptr);
  child->SetLocalScale(1);
  // 30 of the parent and 40 of its own. At size zero a matrix holds no direction, so the angle
  // can't be read back from one.
  EXPECT_EQ(child->LocalAngles(), Vec3(0, 0, 70));
}

TEST_F(Core, SearchesByTagSkipTheInactive) {
  Object* a = Object::Create("a");
  Object* b = Object::Create("b");
  b->SetTag("Ball");
  a->SetTag("Ball");
  // b was tagged first, yet a leads: the order isn't that of tagging.
  EXPECT_EQ(World::Get().FindByTag("Ball"), (std::vector<Object*>{a, b}));
  a->SetActive(false);
  EXPECT_EQ(World::Get().FindByTag("Ball"), (std::vector<Object*>{b}));
  // A search by name does find the inactive one.
  EXPECT_EQ(World::Get().Find("a"), a);
}

TEST_F(Core, RoutinesRunToTheirFirstWaitInsideTheCall) {
  Tracer& a = Make("a");
  RoutineHandle handle = a.StartRoutine(a.Count(2));
  EXPECT_EQ(a.frames, 1);
  a.StartRoutine(a.WaitFor(handle));
  // Disabling stops Frame but leaves the routines running; hiding the object would end them.
  a.SetEnabled(false);
  RunFrame(0.1);
  EXPECT_EQ(a.frames, 2);
  RunFrame(0.1);
  EXPECT_EQ(a.frames, 2);
  EXPECT_TRUE(handle.IsOver());
  RunFrame(0.1);
  EXPECT_NE(trace.find("over"), std::string::npos);
}

TEST_F(Core, RoutinesGoDeepAndFar) {
  Tracer& a = Make("a");
  a.StartRoutine(a.Many(100'000));
  EXPECT_EQ(a.frames, 100'000);
  a.StartRoutine(a.Deep(50'000));
  // 100'000 from before, and 50'001 for the levels 50'000 down to 0.
  EXPECT_EQ(a.frames, 150'001);
}

TEST_F(Core, RoutinesEndWithTheirObjects) {
  Tracer& a = Make("a");
  a.StartRoutine(a.Count(100));
  // Hiding ends the routine for good; showing the object again doesn't bring it back.
  a.object->SetActive(false);
  a.object->SetActive(true);
  RunFrame(0.1);
  EXPECT_EQ(a.frames, 2);  // one from the routine, one from the frame

  trace.clear();
  Tracer& b = Make("b");
  trace.clear();
  b.StartRoutine(b.DestroyItself());
  EXPECT_EQ(trace, "boff bgone kept");
  RunFrame(0.1);
  EXPECT_EQ(trace, "boff bgone kept");

  Tracer& c = Make("c");
  Tracer& d = Make("d");
  trace.clear();
  c.StartRoutine(c.AwaitOther(&d));
  c.StartRoutine(c.AwaitThrowing());
  // Ends the count that c awaits. c itself lives, so its routine goes on in the next frame.
  DestroyNow(d.object);
  trace.clear();
  RunFrame(0.1);
  EXPECT_EQ(trace, "cstart goes ongoes on");
  EXPECT_TRUE(TestBench::TakeError("object c: a routine threw"));
}

TEST_F(Core, ARoutineThatHidesItsObjectGoesOnToItsNextWait) {
  Tracer& a = Make("a");
  trace.clear();
  a.StartRoutine(a.HideItself(1));
  RunFrame(0.1);
  // The routine reaches its next wait before it is taken down, so "after" is still written; then
  // the frames go from the inside out.
  EXPECT_EQ(trace, "aoff after~0~1");
  // On a hidden object the routine doesn't even run to its first wait: the handle is over and
  // nothing was counted.
  EXPECT_TRUE(a.StartRoutine(a.Count(2)).IsOver());
  EXPECT_EQ(a.frames, 0);
}

TEST_F(Core, RoutinesStartedByOthersWaitForTheNextFrame) {
  Tracer& a = Make("a");
  a.SetEnabled(false);
  a.StartRoutine(a.StartOthers(1000));
  RunFrame(0.1);
  // Each new routine has counted once, inside its start. If the same frame resumed them as well,
  // this would be 2000 already.
  EXPECT_EQ(a.frames, 1000);
  RunFrame(0.1);
  EXPECT_EQ(a.frames, 2000);
}

TEST_F(Core, WaitsKeepTheirTime) {
  Tracer& a = Make("a");
  RunFrame(0.1);
  trace.clear();
  a.StartRoutine(a.EndsOfFrame());
  RunFrame(0.1);
  EXPECT_EQ(trace, "ab");
  RunFrame(0.1);
  EXPECT_EQ(trace, "abc");
  trace.clear();
  a.StartRoutine(a.WaitSeconds(0.3));
  RunFrame(0.1);
  // Waits run on scaled time, so these five frames add nothing: 0.1 before and 0.1 after make 0.2
  // of the 0.3 needed.
  Time::SetScale(0);
  for (int i = 0; i < 5; ++i) RunFrame(0.1);
  Time::SetScale(1);
  RunFrame(0.1);
  EXPECT_EQ(trace, "");
  RunFrame(0.1);
  EXPECT_EQ(trace, "done");
}

TEST_F(Core, NamedCallsReplaceOneAnother) {
  Tracer& a = Make("a");
  int called = 0;
  a.CallAfter("tip", 0.2, [&] { called += 1; });
  a.CallAfter("tip", 0.2, [&] { called += 10; });
  a.CallAfter("other", 0.1, [&] { called += 100; });
  a.CancelCall("other");
  a.CallAfter("hint", 0.18, [&] { called += 1000; });
  a.CallAfter("no hint", 0.15, [&] { a.CancelCall("hint"); });  // both are due in one frame
  // Named calls outlast the hiding of their object, unlike routines.
  a.object->SetActive(false);
  RunFrame(0.1);
  EXPECT_EQ(called, 0);
  RunFrame(0.1);
  // Only the second tip is left. "no hint" is due at 0.15 and "hint" at 0.18, both within the
  // second frame, so calls must run in order of time and one cancelled on the way must be skipped.
  EXPECT_EQ(called, 10);
}

TEST_F(Core, StateGoesBackToItsFirstValue) {
  static Static<int> level{3};
  level = 9;
  level += 1;
  EXPECT_EQ(level, 10);
  // Puts the registered values back to what they were constructed with, here 3.
  ResetNode::ResetAll();
  EXPECT_EQ(level, 3);
}
