#include "ui/shell/ProcessManager.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "ui/shell/MenuManager.h"

namespace {

// A queue whose processes note their names when they run.
class QueueTest : public testing::Test {
 protected:
  static ProcessManager& Queue() { return ProcessManager::Instance(); }
  std::function<void()> Note(const std::string& name) {
    return [this, name] { ran_ += name; };
  }
  void Register(const std::string& name, int priority) { Queue().Register(name, Note(name), priority, true); }
  static void End(const std::string& name) { Queue().SetProcessState(name, ProcessState::End); }
  void GoTo(const std::string& scene) {
    Assets::Put("Scenes/" + scene + ".json", "{}");
    Scenes::Load(scene);
    bench_.Step();
  }
  std::string Order() const {
    std::string names;
    for (ProcessData* at = Queue().GetCurProcess(); at; at = Queue().GetCurProcess()) {
      names += at->Type;
      Queue().UnRegister(at);
    }
    return names;
  }

  TestBench bench_;
  std::string ran_;
};

}  // namespace

TEST_F(QueueTest, OnTheMapPopupsOpenOneByOneOnceItIsReady) {
  GoTo("map");
  Register("A", 5);
  Register("B", 9);
  Register("C", 5);
  bench_.Step(5);
  EXPECT_EQ(ran_, "");
  Queue().LaunchProcess();
  EXPECT_EQ(ran_, "B");
  bench_.Step(5);
  for (const char* expected : {"BA", "BAC"}) {
    std::string before = ran_;
    End(ran_.substr(ran_.size() - 1));
    EXPECT_EQ(ran_, before);
    bench_.Step();
    EXPECT_EQ(ran_, expected);
  }
}

TEST_F(QueueTest, ProcessesThatThrowOrOpenNothingLetTheNextOneIn) {
  int finished = 0;
  auto finish = [&] { ++finished; };
  Queue().InsertRegister(
      "broken", [] { throw std::runtime_error("no template"); }, finish);
  Queue().InsertRegister(
      "nothing", []() -> Object* { return nullptr; }, finish);
  Queue().InsertRegister("empty", nullptr, finish);
  // Another process gets in front of this one before it fails.
  Queue().Register(
      "late",
      [&] {
        Queue().InsertRegisterFront("front", [&] {
          Note("F")();
          End("front");
        });
        throw std::runtime_error("too late");
      },
      0);
  Queue().Register("last", Note("L"), -1);
  bench_.Step(10);
  EXPECT_EQ(finished, 3);
  EXPECT_EQ(ran_, "FL");
  EXPECT_NE(bench_.TakeErrors(), "");
}

TEST_F(QueueTest, AFailingProcessEndsItselfAndNotItsNamesake) {
  Queue().InsertRegister("A", [&] {
    Queue().ForceInsertRegister("A", Note("second"));
    End("A");
    throw std::runtime_error("after its end");
  });
  bench_.Step(3);
  EXPECT_EQ(ran_, "second");
  EXPECT_TRUE(Queue().IsHaveProcess());
  EXPECT_TRUE(TestBench::TakeError("the process A"));
}

TEST_F(QueueTest, ASecondClickIsRefusedForASecond) {
  Register("A", 1);
  bench_.Step(1, 0.5);
  Register("A", 1);
  EXPECT_EQ(Order(), "A");
  Register("A", 1);
  bench_.Step(1, 1.2);
  Register("A", 1);
  EXPECT_EQ(Order(), "AA");
}

TEST_F(QueueTest, InsertsStandNextToTheHeadOrBehindLockedOnes) {
  Queue().Register("head", Note("h"), 10, true, true);
  Queue().Register("1", nullptr, 9, false, true);
  Queue().Register("2", nullptr, 8);
  Queue().InsertRegister("plain", Note("p"), nullptr, false, true);
  Queue().ForceInsertRegister("behind", nullptr);
  Queue().ForceInsertRegister("front", Note("f"), nullptr, false, true);
  EXPECT_EQ(ran_, "hf");
  EXPECT_EQ(Order(), "frontheadbehind1plain2");
}

TEST_F(QueueTest, ALockedProcessBlocksAllTouches) {
  Object* pane = Object::Create("pane");
  pane->SetActive(false);
  Object::Create("hub")->Add<MenuManager>().uiCollider = Ref(pane);
  Queue().Register("open", Note("o"), 2, true);
  EXPECT_FALSE(pane->Active());
  Queue().Register("locked", Note("l"), 1, false, true);
  End("open");
  bench_.Step(2);
  EXPECT_EQ(ran_, "ol");
  EXPECT_TRUE(pane->Active());
  End("locked");
  EXPECT_FALSE(pane->Active());
}

TEST_F(QueueTest, ASceneTakesItsProcessesWithIt) {
  Queue().InsertRegister("A", Note("A"), Note("finish"));
  Queue().InsertRegister("B", Note("B"));
  GoTo("game");
  EXPECT_FALSE(Queue().IsHaveProcess());
  EXPECT_EQ(ran_, "A");
  Queue().InsertDefaultCallback(Note("C"));
  EXPECT_EQ(ran_, "AC");
}

TEST(ProcessBlockPanel, TapsOnTheMapWaitUntilThePopupIsOver) {
  TestBench bench("map");
  bench.Step(5);
  ProcessManager& queue = ProcessManager::Instance();
  queue.InsertRegister("popup", [] {});
  bench.Step(3);
  EXPECT_FALSE(bench.Tap("Play", 0));
  EXPECT_TRUE(bench.TakeError("LevelLocate/ProcessBlock"));
  queue.SetProcessState("popup", ProcessState::End);
  bench.Step(3);
  EXPECT_TRUE(bench.Tap("Play"));
  bench.Step(3);
  EXPECT_TRUE(bench.See("Play_Boosters"));
}
