// An event's table: "Activities/<name>.data.json", or the remote text of that name.
//
//   auto prizes = LoadEventTable<ItemDataChestList>("MolePrizes", [](auto& list) { return !list.itemDataChests.empty();
//   });
#pragma once

#include <functional>
#include <string>

#include "content/remote/ConfigManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"

// A remote one that isn't playable gives way to the shipped one. Empty, with a line in the log, when there is neither.
template <class T>
T LoadEventTable(const std::string& name, const std::function<bool(const T&)>& isPlayable = nullptr) {
  std::string path = "Activities/" + name, remote = ConfigManager::Instance().GetValue<std::string>(name);
  T table = JsonUtil::LoadRemoteAbleJson<T>(
                path, [&] { return !remote.empty(); }, [&] { return remote; })
                .value_or(T());
  if (!isPlayable || isPlayable(table)) return table;
  LogError(Str("the event can't be played with this \"", name, "\"; the shipped record is used"));
  return JsonUtil::LoadRemoteAbleJson<T>(path).value_or(T());
}
