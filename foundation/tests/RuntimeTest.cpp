#include <gtest/gtest.h>

#include <thread>

#include "engine/app/Frame.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "foundation/runtime/BehaviourManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/Defer.h"
#include "foundation/runtime/MainThreadQueue.h"
#include "foundation/runtime/Observable.h"
#include "foundation/runtime/ScriptableEvent.h"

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

struct TaskEar : Component {
  METHODS(TaskEar, OnTask, OnAny)
  void OnTask(const TaskArgs& args) { order += Str("task ", args.taskID, " by ", args.amount, ", "); }
  void OnAny() { order += "any, "; }
};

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

TEST_F(Runtime, DelayedCallsRunInTheOrderOfTheirTimes) {
  CoroutineManager::StartDelayedCoroutine(2, Note('a'));
  CoroutineManager::StartDelayedCoroutine(1, Note('b'));
  CoroutineManager::StartDelayedCoroutine(3, Note('c'));
  for (const char* ran : {"", "", "b", "b", "ba", "ba", "bac"}) {
    Frames(1, 0.5);
    EXPECT_EQ(order, ran);
  }
}

TEST_F(Runtime, DelayedCallsGoWithTheirOwner) {
  Object *stays = Object::Create("stays"), *goes = Object::Create("goes");
  for (auto [owner, letter] : {std::pair{stays, 's'}, {goes, '!'}}) {
    CoroutineManager::StartDelayedCoroutine(owner, 0.2, Note(letter));
    CoroutineManager::StartFrameDelayedCoroutine(owner, Note(letter));
    CoroutineManager::StartWaitUntil(
        owner, [held = Ref<Object>(owner)] { return held->Active(); }, Note(letter));
    Defer::Seconds(owner, 0.2, Note(letter));
    Defer::Frames(owner, 1, Note(letter));
  }
  DestroyNow(goes);
  Frames(3, 0.5);
  EXPECT_EQ(order, "sssss");
}

TEST_F(Runtime, ACancelledCallLeavesTheOthersOnTime) {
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

TEST_F(Runtime, AConditionIsAskedFromTheNextFrameOn) {
  int asked = 0;
  CoroutineManager::StartWaitUntil([&] { return ++asked == 2; }, Note('!'));
  EXPECT_EQ(asked, 0);
  Frames(1, 0.1);
  EXPECT_EQ(order, "");
  Frames(2, 0.1);
  EXPECT_EQ(order, "!");
  EXPECT_EQ(asked, 2);
}

TEST_F(Runtime, AnEventHandsItsRecordToWhatATemplateBinds) {
  TypeRegistry::Get().Add<TaskEar>();
  Assets::Put("Tasks/Finished.TaskArgsEvent.json", "{}");
  Assets::Put("Ear.json", R"({"TaskEar": {}, "TaskArgsEventListener":
      {"eventObj": "Tasks/Finished", "unityEvent": [{"target": ".", "call": "OnTask"}, {"call": "OnAny"}]}})");
  auto finished = Assets::Load<DataAsset<TaskArgsEvent>>("Tasks/Finished");
  finished->value.AddListener([](const TaskArgs&) { order += "code "; });
  Object* ear = Instantiate(Assets::Load<Template>("Ear"));
  ear->SetActive(false);
  ear->SetActive(true);
  finished->value.Invoke({7, TaskTarget::PassLevel, 3});
  EXPECT_EQ(order, "task 7 by 3, any, code ");
  ear->SetActive(false);
  finished->value.Invoke({});
  EXPECT_EQ(order, "task 7 by 3, any, code code ");
}

TEST_F(Runtime, ObserversHearOnceForEachTimeTheyWereAdded) {
  struct Ear : IObserver<int> {
    void OnEvent(Observable<int>& sender, const int& evt) override {
      order += std::to_string(evt);
      sender.RemoveObserver(*this);
    }
  } ear;
  Observable<int> numbers;
  numbers.AddObserver(ear);
  numbers.AddObserver(ear);
  numbers.NotifyAll(1);
  numbers.NotifyAll(2);
  EXPECT_EQ(order, "11");
}

TEST_F(Runtime, WorkersHandOverInOrder) {
  MainThreadQueue::InitMainThreadQueue();
  constexpr int kWorkers = 4, kActions = 1000;
  std::vector<int> next(kWorkers);
  int thrown = 0;
  bool inOrder = true, onMainThread = true;
  std::thread::id mainThread = std::this_thread::get_id();
  int errors = 0;
  int listener = AddLogListener([&](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });
  std::vector<std::thread> workers;
  for (int worker = 0; worker < kWorkers; ++worker) {
    workers.emplace_back([&, worker] {
      for (int i = 0; i < kActions; ++i) {
        MainThreadQueue::ExecuteInUpdate([&, worker, i] {
          inOrder &= next[worker]++ == i;
          onMainThread &= std::this_thread::get_id() == mainThread;
          if (i % 100 == 0) throw std::runtime_error(std::to_string(++thrown));
        });
      }
    });
  }
  for (auto& worker : workers) worker.join();
  Frames(2, 0.1);
  RemoveLogListener(listener);
  EXPECT_TRUE(inOrder && onMainThread);
  EXPECT_EQ(next, std::vector<int>(kWorkers, kActions));
  EXPECT_EQ(thrown, 40);
  EXPECT_EQ(errors, 40);
  EXPECT_TRUE(TestBench::TakeError("a callback threw"));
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
