/*
 * Writes to and reads from a cloud tree on the local machine and checks what a later read hands
 * back. One fixture serves these tests: its Read turns the callback into a plain return by
 * stepping the bench, and leaves the node it got in a member. The tests cover neighbouring
 * branches, records tied to a sign-in, and counting from several processes at once.
 */
#include "engine/services/Cloud.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/services/SignIn.h"
#include "engine/store/Files.h"

namespace {

using Cloud::Answer;
using Cloud::Node;

class LocalCloudFile : public testing::Test {
 protected:
  Answer Read(const Cloud::Reference& place) {
    std::optional<Answer> answered;
    place.Read([&](Answer answer, const Node& node) { answered = answer, read = node; });
    // The answer has to come from a later step, so the optional is still empty right after the
    // call.
    EXPECT_FALSE(answered) << "never inside the call";
    bench.StepUntil([&] { return answered.has_value(); }, 2);
    return *answered;
  }

  TestBench bench;
  Node read;
};

TEST_F(LocalCloudFile, KeepsATreeWhoseBranchesDontTouchEachOther) {
  Cloud::Reference root = Cloud::Root("race");
  // "1" is the beginning of both other keys, so a store that matched keys by their first letters
  // would mix the branches or remove too much.
  for (const char* key : {"1", "10", "1-b"}) root.Child(key).Child("x").Update({{"n", 1}, {"t", "1"}}, nullptr);
  // Names n alone: t has to survive, because an update merges.
  root.Child(1).Child("x").Update({{"n", 2}}, nullptr);
  ASSERT_EQ(Read(root.Child(1)), Answer::Done);
  EXPECT_EQ(read.children.size(), 1u);
  EXPECT_EQ(read["x"]["n"].value, Cloud::Value(2));
  EXPECT_EQ(read["x"]["t"].value, Cloud::Value("1"));
  root.Child(1).Remove(nullptr);
  // The slash spoils the second key, and the first must then not be written either.
  root.Child(10).Update({{"fine", 1}, {"not/fine", 1}}, nullptr);
  Read(root);
  EXPECT_EQ(read.children.size(), 2u);
  EXPECT_FALSE(read["10"]["fine"].Exists()) << "all or none";
}

TEST_F(LocalCloudFile, ARecordIsReachedOnlyByWhoHasSignedInForIt) {
  Cloud::Reference players = Cloud::Root("player").Child("Players");
  auto signIn = [&](SignIn::Provider provider) {
    SignIn::End();
    SignIn::Begin({.provider = provider}, [](SignIn::Answer) {});
    bench.Step(30);
    return SignIn::UserId();
  };
  // Declarators are evaluated from left to right, so `own` belongs to the session that is still
  // open below.
  std::string other = signIn(SignIn::Provider::Social), own = signIn(SignIn::Provider::Platform);
  EXPECT_EQ(Read(players.Child(own)), Answer::Done);
  for (auto& place : {players.Child(other), players, Cloud::Root("player"), players.Child(own + "/../" + other),
                      Cloud::Root("player/Players").Child(other)}) {
    EXPECT_EQ(Read(place), Answer::Failed);
  }
  // The session file now names the other player, without a sign-in for that id.
  Files::Write(Files::In(Files::Folder::Data, "session.json"), Str(R"({"id": ")", other, R"("})"));
  bench.Restart("Null");
  EXPECT_EQ(Read(players.Child(other)), Answer::Failed) << "naming an id isn't enough";
}

TEST_F(LocalCloudFile, TransactionsOfSeveralProgramsAllCount) {
  constexpr int kPrograms = 4, kEach = 50;
  Cloud::Reference counter = Cloud::Root("race").Child("count");
  for (int program = 0; program < kPrograms; ++program) {
    // The parent goes on forking; each child falls through, counts its 50 and leaves by _exit, so
    // it doesn't run the rest of the tests.
    if (fork() != 0) continue;
    for (int i = 0; i < kEach; ++i) {
      counter.Transaction([](const Node& now) { return Node{now.Int().value_or(0) + 1, {}}; }, nullptr);
    }
    _exit(0);
  }
  while (wait(nullptr) > 0) {
  }
  Read(counter);
  // 4 * 50 = 200; two programs reading the same old value would leave less.
  EXPECT_EQ(read.Int(), kPrograms * kEach);
}

}  // namespace
