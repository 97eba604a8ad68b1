/*
 * Checks that preferences keep their kind, survive on disk and change as a whole or not at all.
 * Setters change values in memory, Save writes them, and Forget drops the memory so that the next
 * read comes from the disk; most checks here rest on that pair. A Together scope holds back saving
 * until it ends and undoes its changes if an exception leaves it. The last test kills a saving
 * process to see what the file then holds.
 */
#include "engine/store/Preferences.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <filesystem>

#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/store/Files.h"

TEST(Preferences, KindsStayApart) {
  Preferences::SetInt("zero", 0);
  Preferences::SetFloat("one", 1.0f);
  Preferences::SetText("digit", "1");
  // The 31 bytes include a zero and a quote, so the text survives only if it is stored by length
  // and never pasted into a statement.
  Preferences::SetText("odd", std::string("a\0'; DROP TABLE preferences; --", 31));
  Preferences::SetText("empty", "");
  Preferences::SetFloat("none", NAN);
  // Before the save from memory, after it from the disk.
  for (bool fromDisk : {false, true}) {
    SCOPED_TRACE(fromDisk);
    EXPECT_TRUE(Preferences::Has("zero"));
    EXPECT_FALSE(Preferences::Has("absent"));
    EXPECT_EQ(Preferences::GetInt("zero", 5), 0);
    EXPECT_EQ(Preferences::GetInt("absent", 5), 5);
    EXPECT_EQ(Preferences::GetFloat("one"), 1.0f);
    // A value of another kind counts as absent: neither the float 1 nor the text "1" is converted
    // to an int.
    EXPECT_EQ(Preferences::GetInt("one", 5), 5);
    EXPECT_EQ(Preferences::GetInt("digit", 5), 5);
    EXPECT_EQ(Preferences::GetText("digit"), "1");
    EXPECT_EQ(Preferences::GetText("odd").size(), 31u);
    EXPECT_EQ(Preferences::GetText("empty", "x"), "");
    // NaN equals nothing, itself included, so a comparison would fail even if it was kept.
    EXPECT_TRUE(std::isnan(Preferences::GetFloat("none")));
    ASSERT_TRUE(Preferences::Save());
    Preferences::Forget();
  }
  Preferences::DeleteAll();
  Preferences::SetInt("new", 1);
  Preferences::Delete("new");
  Preferences::SetInt("kept", 2);
  Preferences::Save();
  // This change is never saved, so Forget drops it and the 2 from the file shows again.
  Preferences::SetInt("kept", 3);
  Preferences::Forget();
  EXPECT_FALSE(Preferences::Has("digit"));
  EXPECT_FALSE(Preferences::Has("new"));
  EXPECT_EQ(Preferences::GetInt("kept"), 2);
}

TEST(Preferences, PauseEndAndTogether) {
  Preferences::SetInt("paused", 1);
  // Pausing has to save by itself, as no call of Save follows.
  App::Pause(true);
  Preferences::Forget();
  EXPECT_TRUE(Preferences::Has("paused"));
  // Finish must save after its Quitting handlers have run, or this value would be lost.
  App::Quitting().Add([] { Preferences::SetInt("ended", 1); });
  App::Finish();
  Preferences::Forget();
  EXPECT_TRUE(Preferences::Has("ended"));
  {
    Preferences::Together together;
    Preferences::SetInt("paid", 1);
    // Inside the scope this doesn't reach the disk for good, which the Forget below proves.
    Preferences::Save();
    Preferences::Forget();  // killed in the middle of an action
  }
  EXPECT_FALSE(Preferences::Has("paid"));
  {
    Preferences::Together together;
    Preferences::SetInt("paid", 1);
    Preferences::Save();
    // Set after the Save, so only the end of the scope can have written it.
    Preferences::SetInt("got", 1);
  }
  Preferences::Forget();
  EXPECT_TRUE(Preferences::Has("paid") && Preferences::Has("got"));
}

TEST(Preferences, AnActionThatThrowsLeavesNothing) {
  Preferences::SetInt("coins", 100);
  Preferences::SetInt("coupon", 1);
  int inMemory = 100;
  auto buy = [&] {
    Preferences::Together together;
    Preferences::SetInt("coins", inMemory = 40);
    // Runs once the old values are back, so it reads 100 and brings the variable outside the
    // preferences in line with them.
    Preferences::IfTakenBack([&] { inMemory = Preferences::GetInt("coins"); });
    {
      // This scope ends normally, yet its changes belong to the outer one and are undone with it.
      Preferences::Together inner;
      Preferences::Delete("coupon");
      Preferences::SetInt("bought", 1);
    }
    Preferences::Save();
    throw std::runtime_error("no such item");
  };
  EXPECT_THROW(buy(), std::runtime_error);
  EXPECT_EQ(inMemory, 100);
  Preferences::Save();
  Preferences::Forget();
  EXPECT_EQ(Preferences::GetInt("coins"), 100);
  EXPECT_EQ(Preferences::Keys(), (std::vector<std::string>{"coins", "coupon"}));
  EXPECT_EQ(Preferences::Keys("cou"), std::vector<std::string>{"coupon"});
}

// Each save writes three values that belong together and is reported when it has returned. The kill comes while the
// process goes on saving.
TEST(Preferences, KillsLoseNoCompletedSave) {
  int last = 0;
  for (int reportsBeforeKill : {1, 13, 40, 71}) {
    // The child must not inherit anything held from before the fork, and the parent must read the
    // file afresh after the kill.
    Preferences::Forget();
    int reports[2];
    ASSERT_EQ(pipe(reports), 0);
    pid_t child = fork();
    if (child == 0) {
      for (int i = last + 1; i <= last + 100; ++i) {
        Preferences::SetInt("first", i);
        // The letter tells which save the text is from: 27 gives 'b', as does 1.
        Preferences::SetText("long", std::string(20000, static_cast<char>('a' + i % 26)));
        Preferences::SetInt("last", i);
        if (!Preferences::Save() || write(reports[1], &i, sizeof i) != sizeof i) _exit(1);
      }
      pause();
    }
    // While the parent held a writing end too, the last read would wait forever instead of
    // reporting the end.
    close(reports[1]);
    int completed = 0;
    for (int i = 0; i < reportsBeforeKill; ++i) ASSERT_EQ(read(reports[0], &completed, sizeof completed), 4);
    kill(child, SIGKILL);
    // Reports sent before the kill took effect are still in the pipe. At its end, completed keeps
    // the last number received.
    while (read(reports[0], &completed, sizeof completed) == sizeof completed) {
    }
    close(reports[0]);
    waitpid(child, nullptr, 0);

    last = Preferences::GetInt("last");
    // The kill may fall between a finished save and its report, so the file can be one ahead, but
    // never behind.
    EXPECT_TRUE(last == completed || last == completed + 1) << last << " after " << completed;
    EXPECT_EQ(Preferences::GetInt("first"), last);
    EXPECT_EQ(Preferences::GetText("long"), std::string(20000, static_cast<char>('a' + last % 26)));
  }
}
