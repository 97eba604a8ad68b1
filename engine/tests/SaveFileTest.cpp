// What becomes of a player's progress when its file is damaged or the disk refuses.
#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <functional>

#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/tests/support/FullDisk.h"

namespace {

constexpr int kValues = 600;  // several pages of the file
constexpr int kPage = 4096;

// The ending goes behind the whole name, as in "preferences.db.damaged" or "preferences.db-shm".
std::string FilePath(const std::string& ending = "") {
  return Files::In(Files::Folder::Data, "preferences.db" + ending);
}

// Each value follows from its key, so a reader can tell a wrong value from a lost one.
std::string ValueOf(int number) { return Str("the value of number ", number); }

void SaveMany() {
  Preferences::DeleteAll();
  for (int i = 0; i < kValues; ++i) Preferences::SetText(Str("key", i), ValueOf(i));
  Preferences::Save();
  // Lets go of the file, so that a test may change it and the next read sees the change.
  Preferences::Forget();
}

// None of them may be wrong.
int CountRead() {
  std::vector<std::string> keys = Preferences::Keys();
  // "key17" gives 17. A key without a number gives -1, whose text no stored value has, so the
  // check fails.
  for (const std::string& key : keys)
    EXPECT_EQ(Preferences::GetText(key), ValueOf(ToNumber<int>(key.substr(3)).value_or(-1)));
  return static_cast<int>(keys.size());
}

void RunOnFile(const char* sql) {
  sqlite3* database = nullptr;
  sqlite3_open(FilePath().c_str(), &database);
  EXPECT_EQ(sqlite3_exec(database, sql, nullptr, nullptr, nullptr), SQLITE_OK);
  sqlite3_close(database);
}

void ChangeBytes(const std::function<void(std::string&)>& change) {
  std::string bytes = Files::Read(FilePath()).value();
  change(bytes);
  Files::Write(FilePath(), bytes);
}

// As another program, which ends without closing anything.
int InAnotherProcess(const std::function<int()>& call) {
  // Without this, parent and child would share what was open at the fork.
  Preferences::Forget();
  pid_t child = fork();
  // An exit status holds 8 bits, so the call may return only 0 to 255. _exit skips the clean-up of
  // the test program, which belongs to the parent.
  if (child == 0) _exit(call());
  int status = 0;
  waitpid(child, &status, 0);
  return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

}  // namespace

TEST(SaveFile, ADamagedOneIsSetAsideAndWhatCanBeReadCarriedOver) {
  struct Case {
    const char* damage;
    std::function<void()> make;
    int leastRead;
  };
  // A lost page may cost a quarter of the 600 values at most, hence 450. Bytes 18 and 47 lie in
  // the header of an SQLite file; changing them or the columns harms no value, so all must be
  // carried over.
  const Case cases[] = {
      {"cut inside a page", [] { ChangeBytes([](auto& bytes) { bytes.resize(bytes.size() - 1001); }); }, 450},
      {"cut in the last value", [] { ChangeBytes([](auto& bytes) { bytes.resize(bytes.size() - 3); }); }, kValues - 1},
      {"a page short", [] { ChangeBytes([](auto& bytes) { bytes.resize(bytes.size() - kPage); }); }, 450},
      {"a page of noise", [] { ChangeBytes([](auto& bytes) { bytes.replace(3 * kPage, kPage, kPage, 'x'); }); }, 450},
      {"unknown format", [] { ChangeBytes([](auto& bytes) { bytes[47] = 9; }); }, kValues},
      {"unknown way to write", [] { ChangeBytes([](auto& bytes) { bytes[18] = 9; }); }, kValues},
      {"renamed column", [] { RunOnFile("ALTER TABLE preferences RENAME COLUMN value TO worth"); }, kValues},
      {"added column", [] { RunOnFile("ALTER TABLE preferences ADD COLUMN more"); }, kValues},
      {"no database", [] { Files::Write(FilePath(), std::string(5000, 'x')); }, 0},
  };
  int damages = 0;
  for (const Case& one : cases) {
    SCOPED_TRACE(one.damage);
    SaveMany();
    one.make();
    // Taken before the first read, because that read moves the damaged file away and starts a new
    // one.
    auto damaged = Files::Read(FilePath());
    int read = CountRead();
    EXPECT_GE(read, one.leastRead);
    EXPECT_TRUE(TestBench::TakeError("are damaged"));
    // Earlier copies are never overwritten: the first is ".damaged", the next ".damaged.2", and so
    // on.
    EXPECT_TRUE(Files::Read(FilePath(++damages == 1 ? ".damaged" : Str(".damaged.", damages))) == damaged);

    Preferences::Forget();
    // The number lies beyond the 600 in use, so it adds exactly one value to those rescued.
    Preferences::SetText("key1000", ValueOf(1000));
    EXPECT_TRUE(Preferences::Save());
    Preferences::Forget();
    EXPECT_EQ(CountRead(), read + 1);
    // The new file must be sound: reading it again reports nothing.
    EXPECT_EQ(TestBench::TakeErrors(), "");
  }
}

TEST(SaveFile, OnAFullDiskProgressShowsAndIsSavedOnceThereIsRoom) {
  SaveMany();
  {
    FullDisk full;
    EXPECT_EQ(CountRead(), kValues);
    // The change stays in memory while the disk refuses it, and the Save after this block writes
    // it.
    Preferences::Delete("key0");
    EXPECT_FALSE(Preferences::Save());
    EXPECT_TRUE(Preferences::SavingFails());
  }
  EXPECT_TRUE(TestBench::TakeError("can't be saved"));
  EXPECT_TRUE(Preferences::Save());
  EXPECT_FALSE(Preferences::SavingFails());
  Preferences::Forget();
  EXPECT_EQ(CountRead(), kValues - 1);
  // A failed write must not be mistaken for a damaged file.
  EXPECT_FALSE(Files::Exists(FilePath(".damaged")));
}

TEST(SaveFile, AFolderServesOneProgramAtATime) {
  // The claim ends with the process that made it, so the parent can make its own next. While the
  // parent holds it, another child gets 0.
  EXPECT_EQ(InAnotherProcess(Files::ClaimDataFolder), 1);
  EXPECT_TRUE(Files::ClaimDataFolder());
  EXPECT_EQ(InAnotherProcess(Files::ClaimDataFolder), 0);
}

TEST(SaveFile, InAReadOnlyFolderTheLastSaveBeforeAKillShows) {
  namespace fs = std::filesystem;
  constexpr int kNobody = 65534;
  SaveMany();
  // The child ends without closing the database, so its save may still stand only in the
  // write-ahead log beside it.
  InAnotherProcess([] {
    Preferences::SetInt("level", 7);
    return Preferences::Save();
  });
  // This is SQLite's index to that log. The reader below can't create it anew in a folder closed
  // to writing, yet must still find the level.
  Files::Delete(FilePath("-shm"));
  fs::path folder = Files::PathOf(Files::Folder::Data);
  fs::permissions(folder, fs::perms(0555));
  int level = InAnotherProcess([] {
    // Permissions don't bind root, so the child first becomes an ordinary user. If it can't, the 0
    // fails the test.
    if (getuid() == 0 && setuid(kNobody) != 0) return 0;
    Preferences::SetInt("coins", 1);
    // A save that succeeds also gives 0, so 7 proves both that it failed and that the earlier
    // level is readable.
    return Preferences::Save() ? 0 : Preferences::GetInt("level");
  });
  // Comes before the check, so the folder is writable again whatever the outcome.
  fs::permissions(folder, fs::perms(0755));
  EXPECT_EQ(level, 7);
}
