#include "level/board/difficulty/PlayerBehaviorModel.h"

#include "engine/core/Log.h"
#include "engine/store/Preferences.h"
#include "level/plan/LevelModel.h"

namespace {

std::string KeyOf(int level) { return Str("PlayerBehavior_", level); }
void Note(std::string_view line) { LogInfo(Str(PlayerBehaviorModel::LogKey, line)); }

}  // namespace

void PlayerBehaviorModel::SetAction(PlayerBehaviorType type, std::function<void()> action, bool isJustOnce) {
  RecordPlayerBehaviorEvents[type].push_back({isJustOnce, false, std::move(action)});
}

void PlayerBehaviorModel::PlayAction(PlayerBehaviorType type) {
  auto& actions = RecordPlayerBehaviorEvents[type];
  if (actions.empty()) return;
  // An action may add others or clear them all.
  for (size_t i = 0; i < actions.size(); ++i) {
    actions[i].IsHavePlay = true;
    if (auto action = actions[i].Action) action();
  }
  std::erase_if(actions, [](auto& one) { return one.IsJustUseOnce && one.IsHavePlay; });
  Note(Str("执行", ToName(type), "事件"));  // "runs the deed's actions"
}

void PlayerBehaviorModel::ClearAction() {
  for (auto& [type, actions] : RecordPlayerBehaviorEvents) actions.clear();
  playerBehavoirs.clear();
}

const PlayerBehaviorModel::Counts& PlayerBehaviorModel::GetPlayerBehaviorByLevel(int level) {
  auto found = playerBehavoirs.find(level);
  if (found != playerBehavoirs.end()) return found->second;
  return playerBehavoirs[level] = GetPlayerBehaviorLocalData(level);
}

void PlayerBehaviorModel::SavePlayerBehaviorByLevel(int level, const Counts& increments) {
  GetPlayerBehaviorByLevel(level);  // so that it is there
  Counts& counts = playerBehavoirs[level];
  for (auto [type, count] : increments) counts[type] += count;
  SavePlayerBehaviorLocalData(level, counts);
}

PlayerBehaviorModel::Counts PlayerBehaviorModel::GetPlayerBehaviorLocalData(int level) {
  return ToDictionary(Preferences::GetText(KeyOf(level)));
}

void PlayerBehaviorModel::SavePlayerBehaviorLocalData(int level, const Counts& counts) {
  if (counts.empty()) {
    Preferences::Delete(KeyOf(level));
  } else {
    Preferences::SetText(KeyOf(level), ToString(counts));
    Note(Str("保存数据到本地：", ToString(counts)));  // "saved"
  }
  Preferences::Save();
}

void PlayerBehaviorModel::ClearLocalDataByLevel(int level) {
  SavePlayerBehaviorLocalData(level, {});
  Note("清理当前关卡本地保存的行为数据");  // "forgot the open level's deeds"
}

void PlayerBehaviorModel::ClearAllLocalData() {
  for (int level = 0; level <= LevelModel::Instance().LEVEL_NUM(); ++level) Preferences::Delete(KeyOf(level));
  Preferences::Save();
  Note("清理本地保存所有的关卡行为数据");  // "forgot all deeds"
}

std::string PlayerBehaviorModel::ToString(const Counts& counts) {
  std::string text;
  for (auto [type, count] : counts) text += Str("|", static_cast<int>(type), "/", count);
  return text;
}

PlayerBehaviorModel::Counts PlayerBehaviorModel::ToDictionary(std::string_view text) {
  Counts counts;
  for (std::string_view piece : Split(text, "|")) {
    auto parts = Split(piece, "/");
    if (parts.size() != 2) continue;
    auto type = ToNumber<int>(parts[0]), count = ToNumber<int>(parts[1]);
    if (type && count) counts[static_cast<PlayerBehaviorType>(*type)] = *count;
  }
  return counts;
}
