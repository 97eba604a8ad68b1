#include "activities/frame/Activities.h"

#include <algorithm>
#include <map>
#include <optional>

#include "economy/EventItems.h"
#include "engine/core/Static.h"
#include "foundation/player/SavedKeys.h"

namespace Activities {
namespace {

Static<std::map<std::string, bool>> running;  // as the last map found them
std::optional<std::vector<std::string>> chosen;

std::vector<Entry>& Entries() {
  static std::vector<Entry> entries;
  return entries;
}

}  // namespace

bool Entry::EndsWithRun(std::string_view key) const {
  bool isOwn = SavedKeys::IsAmong(key, saves) || SavedKeys::IsAmong(key, EventItems::KeysOf(name));
  return isOwn && !SavedKeys::IsAmong(key, lasting);
}

void Add(Entry entry) {
  Remove(entry.name);
  entry.saves.push_back(entry.name + "CheckShopLink");  // the frame's: TimedActivity::ShowPrices
  Entries().push_back(std::move(entry));
}

void Remove(const std::string& name) {
  std::erase_if(Entries(), [&](const Entry& entry) { return entry.name == name; });
}

const std::vector<Entry>& All() { return Entries(); }

const Entry* Find(const std::string& name) {
  auto found = std::ranges::find(Entries(), name, &Entry::name);
  return found == Entries().end() ? nullptr : &*found;
}

std::vector<std::string> NamesOf(Kind kind) {
  std::vector<std::string> names;
  for (const Entry& entry : Entries()) {
    if (entry.kind == kind && (!chosen || std::ranges::count(*chosen, entry.name) > 0)) names.push_back(entry.name);
  }
  return names;
}

void RunOnly(std::vector<std::string> names) { chosen = std::move(names); }
void RunAll() { chosen.reset(); }

bool IsRunning(const std::string& name) { return IsJudged(name) && running->at(name); }
bool IsJudged(const std::string& name) { return running->contains(name); }
void SetRunning(const std::string& name, bool isRunning) { running->insert_or_assign(name, isRunning); }
void LeaveUnjudged(const std::string& name) { running->erase(name); }

}  // namespace Activities
