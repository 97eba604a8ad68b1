// The list of all events. Each names itself in its register.cpp, and nothing else knows it:
//
//   types.Add<GrowthFundActivity>();
//   Activities::Add({.name = "WhackAMole", .saves = {"MOLE_*", "TaskInfo_4500"}, .lasting = {"MOLE_FREE_GIFT"}});
//
// Its template is data/resources/Activities/<name>.json, with its component and a launch condition on the root. Every
// map makes the events that run anew from their templates, in the order of this list.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Activities {

enum class Kind {
  Timed,      // a BaseActivity: its launch condition says when it runs
  Old,        // a TimeLimitedActivity: it is always made, and ends itself when out of time
  Permanent,  // a PermanentActivity: kept when it says that it is wanted
};

struct Entry {
  std::string name;
  Kind kind = Kind::Timed;

  // Its saved keys, beside the counts of its items (EventItems); a "*" stands for any text. None is lost when a guest
  // signs out.
  std::vector<std::string> saves{};    // of one run: deleted when the next begins, and once its end is settled
  std::vector<std::string> lasting{};  // for ever, also where `saves` would fit: a gift that comes once

  std::function<bool()> goesOn{};  // of a CollectingEvent: he hasn't finished yet. None: it has no end

  bool EndsWithRun(std::string_view key) const;
  std::string TemplateName() const { return "Activities/" + name; }
};

void Add(Entry entry);  // in place of one with that name
void Remove(const std::string& name);
const std::vector<Entry>& All();
const Entry* Find(const std::string& name);  // null when there is none

// The names of that kind which a map makes. That is all of them, but in tests: each begins with none, and says which it
// is about. It holds over restarts in place.
std::vector<std::string> NamesOf(Kind kind);
void RunOnly(std::vector<std::string> names);
void RunAll();

// The last map has started that timed event. It holds in the level that follows, where no event has an object.
bool IsRunning(const std::string& name);
bool IsJudged(const std::string& name);  // not before the program's first map, nor while its pictures are missing
// For the manager.
void SetRunning(const std::string& name, bool isRunning);
void LeaveUnjudged(const std::string& name);

}  // namespace Activities
