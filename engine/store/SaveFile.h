// The file behind Preferences. It is checked whenever it is opened. A damaged one is set aside under a name of its own,
// and a sound one with all that could be read takes its place. Where nothing can be written it is still read, and each
// write tries anew.
#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>

#include "engine/store/Sql.h"

class SaveFile {
 public:
  using Values = std::map<std::string, Sql::Value, std::less<>>;
  using Keys = std::set<std::string, std::less<>>;

  explicit SaveFile(std::filesystem::path path) : path_(std::move(path)) {}

  Values Load();
  // Whole or not at all. Of several failures in a row the first is logged.
  bool Write(const Values& all, const Keys& changed);

 private:
  Values Connect();
  void Disconnect();
  void Replace(const Values& values, const std::string& damage);
  void Reconnect(const Values& values);

  std::filesystem::path path_;
  Sql::Database database_{nullptr, sqlite3_close};
  bool isUnread_ = false;  // it is there but closed to us: what is in memory must never take its place
  bool failed_ = false;
};
