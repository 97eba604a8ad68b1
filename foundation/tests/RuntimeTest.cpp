#include <gtest/gtest.h>

#include <thread>

#include "engine/app/Frame.h"
#include "engine/core/Static.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "foundation/runtime/BehaviourManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/Defer.h"
#include "foundation/runtime/MainThreadQueue.h"

namespace {

struct Service : PersistentComponentSingleTon<Service> {};
struct Named : NamedComponentSingleton<Named> {
  std::string calls;
  void OnAwake() override { calls += "awake "; }
  void Init() override { calls += "init "; }
};
std::string order;
struct Leveled : BehaviourExtend {
  void OnUpdate() override { order += std::to_string(callLevel); }
};

class Runtime : public testing::Test {
 protected:
  void SetUp() override { order.clear(); }
  void TearDown() override {
    World::Get().Clear();
    ResetNode::ResetAll();
    Time::SetScale(1);
  }
  static std::function<void()> Note(char mark) {
    return [mark] { order += mark; };
  }
  static void Frames(int count, double seconds) {
    for (int i = 0; i < count; ++i) RunFrame(seconds);
  }
};

}  // namespace

TEST_F(Runtime, ASecondPersistentServiceGoesAtOnce) {
  Service& first = Object::Create("first")->Add<Service>();
  Object* second = Object::Create("second");
  Ref<Object> held = second;
  second->Add<Service>();
  EXPECT_FALSE(held);
  EXPECT_EQ(Service::Instance(), &first);
}

TEST_F(Runtime, ANamedServiceIsMadeAgainAfterItsEnd) {
  EXPECT_EQ(Named::Instance()->calls, "awake init ");
  Ref<Named> first = Named::Instance();
  DestroyNow(first->object);
  EXPECT_EQ(Named::Instance()->calls, "awake init ");
}

TEST_F(Runtime, LowerCallLevelsComeFirst) {
  for (int level : {2, 0, 1}) {
    Object* object = Object::CreateAsleep("leveled", nullptr);
    object->Add<Leveled>().callLevel = level;
    object->Activate();
  }
  Frames(2, 0.1);
  EXPECT_EQ(order, "012012");
}

TEST_F(Runtime, DelayedCallsKeepTheirOrderAndTime) {
  CoroutineManager::StartDelayedCoroutine(0, Note('!'));
  EXPECT_EQ(order, "!");
  CoroutineManager::StartDelayedCoroutine(2, Note('a'));
  auto b = CoroutineManager::DelayedCoroutine(1, Note('b'));
  CoroutineManager::StartDelayedCoroutine(3, Note('c'));
  CoroutineManager::StartDelayedCoroutine(3, Note('d'));
  Frames(2, 0.5);  // a time that is exactly reached waits one more frame
  EXPECT_EQ(order, "!");
  CoroutineManager::DeleteCoroutine(b);
  Time::SetScale(0);
  Frames(10, 0.5);
  Time::SetScale(1);
  Frames(2, 0.5);
  EXPECT_EQ(order, "!");
  Frames(1, 0.5);
  EXPECT_EQ(order, "!a");
  Frames(2, 0.5);
  EXPECT_EQ(order, "!adc");
}

TEST_F(Runtime, WorkersHandOverInOrder) {
  MainThreadQueue::InitMainThreadQueue();
  constexpr int kWorkers = 4, kActions = 1000;
  std::vector<int> next(kWorkers);
  int thrown = 0;
  bool inOrder = true;
  std::vector<std::thread> workers;
  for (int worker = 0; worker < kWorkers; ++worker) {
    workers.emplace_back([&, worker] {
      for (int i = 0; i < kActions; ++i) {
        MainThreadQueue::ExecuteInUpdate([&, worker, i] {
          inOrder &= next[worker]++ == i;
          if (i % 100 == 0) throw std::runtime_error(std::to_string(++thrown));
        });
      }
    });
  }
  for (auto& worker : workers) worker.join();
  Frames(2, 0.1);
  EXPECT_TRUE(inOrder);
  EXPECT_EQ(next, std::vector<int>(kWorkers, kActions));
  EXPECT_EQ(thrown, 40);
}

TEST_F(Runtime, DeferredCallsCountTheirSpeed) {
  Defer::Frames(0, Note('0'));
  EXPECT_EQ(order, "0");
  Defer::Seconds(0.4, Note('f'), 2, false);
  Defer::Seconds(0.4, Note('s'), 2, true);
  Ref<Defer> own = Defer::SecondsWithEnd(0.1, Note('e'));
  Frames(2, 0.1);
  EXPECT_EQ(order, "0ef");
  EXPECT_FALSE(own);
  Frames(2, 0.1);
  EXPECT_EQ(order, "0efs");
}
