// A leaderboard that keeps the player's entry and the last list of his group as JSON, under keys that begin with its
// type.
#pragma once

#include <optional>

#include "features/ranks/core/RankEntry.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/data/SerializeTools.h"

template <class Data, RankType type>
class BaseRank {
 public:
  using Group = std::vector<Data>;
  static constexpr ::RankType RankType = type;

  static std::string PlayerLocalKey() { return ToName(type) + "_LocalDataKey"; }
  static std::string AllPlayerLocalKey() { return ToName(type) + "_AllPlayerLocalDataKey"; }
  PlayerPrefLink<DateTime> SyncGroupDateTime{ToName(type) + "_SyncGroupDateTime"};  // when the group was last read

  std::optional<Data> GetPlayerLocalData() const {
    if (Preferences::GetText(PlayerLocalKey()).empty()) return std::nullopt;
    return PlayerPrefLink<Data>(PlayerLocalKey()).GetValue();
  }
  Group GetAllPlayerLocalData() const {
    return PlayerPrefLink<Serialization<Data>>(AllPlayerLocalKey()).GetValue().target;
  }
  void SavePlayerLocalData(const Data& entry) { Save(PlayerLocalKey(), ToJson(entry)); }
  void SaveAllPlayerLocalDatas(const Group& list) { Save(AllPlayerLocalKey(), SerializeTools::ListToJson(list)); }

  // Nothing in the game calls these.
  void ClearPlayerLocalData() { Delete(PlayerLocalKey()); }
  void ClearAllPlayerLocalDatas() { Delete(AllPlayerLocalKey()); }

 private:
  static void Save(const std::string& key, const std::string& text) {
    Preferences::SetText(key, text);
    Preferences::Save();
  }
  static void Delete(const std::string& key) {
    Preferences::Delete(key);
    Preferences::Save();
  }
};
