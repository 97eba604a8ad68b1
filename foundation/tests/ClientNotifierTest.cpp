/*
 * Checks whom the notifier reaches, in which order and with which message. Each Ear binds itself
 * when enabled, unbinds when disabled and adds its mark to one shared text, which therefore shows
 * who was called and when. Hear empties that text before it notifies, and the fixture clears the
 * world so that no Ear is left for the next test.
 */
#include "foundation/player/ClientNotifier.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/World.h"

namespace {

std::string heard;

struct Ear : Component {
  std::string mark;
  std::function<void()> then;

  void Observe(Observers& on) {
    on(NotifyType::HammerGet, this, &Ear::OnHammer);
    on(NotifyType::HammerUsed, this, &Ear::OnHammer);
    on(NotifyType::ClearAB, this, &Ear::OnMessage);
  }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }
  void OnDisable() override { ClientNotifier::Instance().Unbind(this); }

  void OnHammer() {
    heard += mark;
    if (then) then();
  }
  void OnMessage(GameEventMessage& e) {
    // Writes how many arguments it finds before adding one, so the next listener's number shows
    // whether they share the message.
    heard += mark + std::to_string(e.args.size());
    e.addArgs("more");
  }
};

Ear& MakeEar(const std::string& mark, std::function<void()> then = {}) {
  Ear& ear = Object::Create(mark)->Add<Ear>();
  ear.mark = mark;
  ear.then = std::move(then);
  return ear;
}

std::string Hear(NotifyType type) {
  heard.clear();
  ClientNotifier::Instance().NotifyAll(type);
  return heard;
}

class Notifier : public testing::Test {
  void TearDown() override { World::Get().Clear(); }
};

}  // namespace

TEST_F(Notifier, ObserversRunInTheOrderOfBindingAndAThrowerStopsNobody) {
  Ear& a = MakeEar("a", [] { throw std::runtime_error("broken"); });
  MakeEar("b");
  // A second Bind of the same observer must not make it heard twice.
  ClientNotifier::Instance().Bind(&a);
  EXPECT_EQ(Hear(NotifyType::HammerGet), "ab");
  EXPECT_EQ(Hear(NotifyType::HammerUsed), "ab");
  EXPECT_EQ(Hear(NotifyType::ChangeSound), "");
  EXPECT_TRUE(TestBench::TakeError("a listener threw"));
}

TEST_F(Notifier, ChangesDuringANotificationCountFromTheNext) {
  Ear& a = MakeEar("a");
  Ear& b = MakeEar("b");
  a.then = [&] {
    a.then = nullptr;
    a.SetEnabled(false);
    b.SetEnabled(false);
    MakeEar("c");
  };
  // Though b was switched off and c made during the call, the round keeps to its old list; the
  // next one reaches only c.
  EXPECT_EQ(Hear(NotifyType::HammerGet), "ab");
  EXPECT_EQ(Hear(NotifyType::HammerGet), "c");
}

TEST_F(Notifier, ADestroyedObserverIsNotReached) {
  Ear& a = MakeEar("a");
  Ear& b = MakeEar("b");
  a.then = [&] { DestroyNow(b.object); };
  // Destruction, unlike switching off, counts at once: b is skipped in the same round.
  EXPECT_EQ(Hear(NotifyType::HammerGet), "a");
  EXPECT_EQ(ClientNotifier::Instance().FindAll<Ear>().size(), 1u);
}

TEST_F(Notifier, AGivenMessageIsSharedAnEmptyOneIsNot) {
  MakeEar("a");
  MakeEar("b");
  EXPECT_EQ(Hear(NotifyType::ClearAB), "a0b0");
  heard.clear();
  ClientNotifier::Instance().NotifyAll(NotifyType::ClearAB, {"whackamole"});
  // The second listener finds the argument that the first one added.
  EXPECT_EQ(heard, "a1b2");
}

TEST(GameEventMessage, ArgumentsKeepTheirTypes) {
  GameEventMessage e{NotifyType::ClearAB, 3, "text"};
  // Place 0 holds the type, so the arguments count from 1.
  EXPECT_EQ(e.Get<NotifyType>(0), NotifyType::ClearAB);
  EXPECT_EQ(e.Get<int>(1, 1), 3);
  EXPECT_EQ(e.Get<std::string>(2), "text");
  // Place 3 is past the end and gives the default, while a wrong type throws.
  EXPECT_EQ(e.Get<int>(3, 7), 7);
  EXPECT_THROW(e.Get<float>(1), std::invalid_argument);
}
