#include "engine/services/Cloud.h"

#include <algorithm>
#include <cctype>
#include <chrono>
#include <memory>
#include <thread>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/Device.h"
#include "engine/services/LocalCloud.h"
#include "engine/services/MainThread.h"
#include "engine/store/Files.h"

namespace {

using Cloud::Answer;
using Cloud::Node;
using LocalCloud::Ask;

constexpr int kPatience = 5000;  // looks, a millisecond apart, after which a call gives up waiting for others' calls
constexpr size_t kLongestKey = 128;
constexpr std::string_view kPlayers = "/player/Players/";

// Only values have rows, under their whole path; "0" is the character after "/".
constexpr const char* kTables = R"(
  pragma journal_mode = wal; pragma synchronous = normal;
  create table if not exists nodes(path text primary key, value) without rowid;
  create table if not exists accounts(id text primary key, provider text, name text, salt text, hash text,
                                      unique(provider, name));
  create table if not exists sessions(digest text primary key, id text);)";
constexpr const char* kReadBelow =
    "select path, value from nodes where path = ?1 or (path > ?1 || '/' and path < ?1 || '0')";
constexpr const char* kDeleteBelow = "delete from nodes where path = ?1 or (path > ?1 || '/' and path < ?1 || '0')";

std::filesystem::path chosenFile;

// SQLite's own wait looks only every tenth of a second. Among busy programs one then finds the file taken every time.
int WaitForOthers(void*, int looks) {
  std::this_thread::sleep_for(std::chrono::milliseconds(1));
  return looks < kPatience;
}

struct Connection {
  Connection() {
    // SQLite doesn't always wait for others who make the file at the same time.
    int code, looks = 0;
    do {
      code = sqlite3_exec(database.get(), kTables, nullptr, nullptr, nullptr);
    } while (code == SQLITE_BUSY && WaitForOthers(nullptr, looks++));
    if (code != SQLITE_OK) throw Sql::Error(code, sqlite3_errmsg(database.get()));
    sqlite3_busy_handler(database.get(), WaitForOthers, nullptr);
  }
  Sql::Database database = Sql::Open(chosenFile.empty() ? Files::In(Files::Folder::Shared, "cloud.db") : chosenFile);
};
StaticObject<Connection> connection;

bool IsKey(std::string_view key) {
  auto isAllowed = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_' || c == '-'); };
  return !key.empty() && key.size() <= kLongestKey && std::ranges::all_of(key, isAllowed);
}

bool MayReach(const std::string& path) {
  std::string place = path + "/";
  if (kPlayers.starts_with(place)) return false;  // that would be everybody's record
  if (!place.starts_with(kPlayers)) return true;
  std::string user = LocalCloud::VerifiedUser();
  return !user.empty() && place.starts_with(Str(kPlayers, user, "/"));
}

Node Load(const std::string& path) {
  Node top;
  for (auto& row : Ask(kReadBelow, {path})) {
    Node* node = &top;
    std::string below = std::get<std::string>(row[0]).substr(path.size());
    for (std::string_view key : Split(below, "/")) {
      if (!key.empty()) node = &node->children[std::string(key)];
    }
    if (auto* number = std::get_if<int>(&row[1])) node->value = *number;
    if (auto* text = std::get_if<std::string>(&row[1])) node->value = *text;
  }
  return top;
}

// False for a key that isn't one.
bool Insert(const std::string& path, const Node& node) {
  if (node.value && node.children.empty()) {
    Ask("insert into nodes values(?, ?)",
        {path, std::visit([](auto& value) { return Sql::Value(value); }, *node.value)});
  }
  return std::ranges::all_of(
      node.children, [&](auto& child) { return IsKey(child.first) && Insert(path + "/" + child.first, child.second); });
}

bool Replace(const std::string& path, const Node& node) {
  Ask(kDeleteBelow, {path});
  for (size_t end = path.rfind('/'); end > 0 && node.Exists(); end = path.rfind('/', end - 1)) {
    Ask("delete from nodes where path = ?", {path.substr(0, end)});  // a value gives way to children
  }
  return Insert(path, node);
}

Answer NextAnswer() {
  if (!Device::IsReachable()) return Answer::Offline;
  std::deque<Answer>& next = Cloud::Pretend().next;
  if (next.empty()) return Answer::Done;
  Answer answer = next.front();
  next.pop_front();
  return answer;
}

bool WorkAlone(const std::function<bool()>& work) {
  bool isDone = false;
  Guarded("the cloud", [&] {
    Ask("begin immediate");
    if (!work()) return;
    Ask("commit");
    isDone = true;
  });
  if (!isDone && connection.Exists()) sqlite3_exec(connection->database.get(), "rollback", nullptr, nullptr, nullptr);
  return isDone;
}

}  // namespace

// ----- the file

LocalCloud::Rows LocalCloud::Ask(const char* sql, std::initializer_list<Sql::Value> values) {
  Sql::Statement statement = Sql::Prepare(connection->database.get(), sql);
  int place = 0;
  for (const Sql::Value& value : values) Sql::BindValue(statement.get(), ++place, value);
  Rows rows;
  while (Sql::Step(statement.get())) {
    rows.emplace_back();
    for (int column = 0; column < sqlite3_column_count(statement.get()); ++column) {
      rows.back().push_back(Sql::ColumnValue(statement.get(), column));
    }
  }
  return rows;
}

void LocalCloud::Serve(const std::function<bool()>& work, std::function<void(Answer)> reply) {
  Answer answer = NextAnswer();
  if (answer == Answer::Done && !WorkAlone(work)) answer = Answer::Failed;
  MainThread::PostLater(Cloud::Pretend().delay, [answer, reply = std::move(reply)] { reply(answer); });
}

void Cloud::UseFile(std::filesystem::path file) {
  connection.Reset();
  chosenFile = std::move(file);
}

Cloud::Answers& Cloud::Pretend() {
  static Answers answers;
  return answers;
}

bool Cloud::Choose(std::string_view word) {
  if (word == "offline" || word == "online") {
    Device::Pretend().reachable = word == "online";
  } else if (word == "fail" || word == "cancel") {
    Pretend().next.push_back(word == "fail" ? Answer::Failed : Answer::Cancelled);
  } else {
    return false;
  }
  return true;
}

// ----- the tree

const Node& Node::operator[](std::string_view key) const {
  static const Node nothing;
  auto found = children.find(key);
  return found == children.end() ? nothing : found->second;
}

std::optional<int> Node::Int() const {
  if (!value) return std::nullopt;
  auto* number = std::get_if<int>(&*value);
  return number ? *number : ToNumber<int>(std::get<std::string>(*value));
}

std::string Node::Text() const {
  return value ? std::visit([](auto& held) { return Str(held); }, *value) : std::string();
}

Cloud::Reference Cloud::Root(std::string_view database) { return Reference().Child(database); }

Cloud::Reference Cloud::Reference::Child(std::string_view key) const {
  Reference child;
  child.path_ = Str(path_, "/", key);
  child.isValid_ = isValid_ && IsKey(key);
  return child;
}

void Cloud::Reference::Transaction(std::function<std::optional<Node>(const Node&)> change, Reply reply) const {
  auto node = std::make_shared<Node>();
  auto work = [&] {
    if (!isValid_ || path_.empty() || !MayReach(path_)) return false;
    *node = Load(path_);
    std::optional<Node> changed = change(*node);
    if (changed) *node = std::move(*changed);
    return !changed || Replace(path_, *node);
  };
  LocalCloud::Serve(work, [node, reply = std::move(reply)](Answer answer) {
    if (reply) reply(answer, answer == Answer::Done ? *node : Node());
  });
}

void Cloud::Reference::Read(Reply reply) const {
  Transaction([](const Node&) { return std::nullopt; }, std::move(reply));
}

void Cloud::Reference::Update(std::map<std::string, Value> children, Reply reply) const {
  auto change = [children = std::move(children)](Node node) {
    node.value.reset();
    for (auto& [key, value] : children) node.children[key] = {value, {}};
    return node;
  };
  Transaction(change, std::move(reply));
}

void Cloud::Reference::Remove(Reply reply) const {
  Transaction([](const Node&) { return Node(); }, std::move(reply));
}
