// Databases that all players share. Each is a tree of numbers and texts. Answers come on the main thread, never inside
// the call. "Players/<id>" of the database "player" is open only to who is signed in with that id (SignIn.h).
//
// The local form is one SQLite file for all programs on this machine.
#pragma once

#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <variant>

namespace Cloud {

using Value = std::variant<int, std::string>;

// A place in the tree with all below it: a value, or children, or nothing.
struct Node {
  std::optional<Value> value;
  std::map<std::string, Node, std::less<>> children;

  bool Exists() const { return value || !children.empty(); }
  const Node& operator[](std::string_view key) const;  // an empty one where there is none
  std::optional<int> Int() const;                      // also of a text that is a whole number
  std::string Text() const;                            // empty for nothing
};

enum class Answer { Done, Failed, Cancelled, Offline };
using Reply = std::function<void(Answer, const Node&)>;  // when it is done: what stands at that place now

class Reference {
 public:
  // Letters, digits, "_" and "-". With any other key every call fails, so that no text can lead elsewhere.
  Reference Child(std::string_view key) const;
  Reference Child(int key) const { return Child(std::to_string(key)); }

  void Read(Reply reply) const;
  void Update(std::map<std::string, Value> children, Reply reply) const;  // all or none; the others stay
  void Remove(Reply reply) const;
  // Nobody writes between the reading and the writing. `change` answers what is to stand here, or none to leave it. It
  // may run more than once and on any thread: it must touch nothing else.
  void Transaction(std::function<std::optional<Node>(const Node&)> change, Reply reply) const;

 private:
  friend Reference Root(std::string_view database);
  std::string path_;
  bool isValid_ = true;
};
Reference Root(std::string_view database);

// ----- the local form
struct Answers {
  std::deque<Answer> next;  // one a call, signing in included; then they are done, if the device has a network
  double delay = 0.2;       // seconds
};
Answers& Pretend();
// For the next call: "fail" or "cancel". For the whole device: "offline" and "online". False for any other word.
bool Choose(std::string_view word);
void UseFile(std::filesystem::path file);  // in place of cloud.db beside the default data folder's saved game

}  // namespace Cloud
