// The running season as fields of the cloud's record. They take no key out of the record's other saved values: a season
// that has ended meanwhile must still be settled on the next device.
#include "account/CloudRecord.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

using Season = GoldenPassSeason;
using CloudRecord::Apply;

void AddField(const char* code, Cloud::Value (*write)(const Season&), Apply (*decode)(Season, const Cloud::Node&)) {
  auto written = [write]() -> std::optional<Cloud::Value> {
    GoldenPassSystem* pass = GoldenPassSystem::Running();
    return pass ? std::optional(write(*pass->nowSeason)) : std::nullopt;
  };
  auto restored = [decode](const Cloud::Node& field, const Cloud::Node& record) -> Apply {
    Season season;
    season.id = SeasonLadder::GetSeasonId();
    if (record["GP"].Int() != season.id) return [] {};
    return decode(season, field);
  };
  CloudRecord::Add(code, written, restored, {});
}

Cloud::Value SeasonId(const Season& season) { return season.id; }
Apply RestoreSeasonId(Season season, const Cloud::Node&) {
  return [id = season.id] { SeasonLedger::SetLastSeason(id); };
}

Cloud::Value State(const Season& season) { return season.GetState(); }
Apply RestoreState(Season season, const Cloud::Node& field) {
  int state = field.Int().value_or(-1);
  return state < 0 ? Apply() : [=]() mutable { season.SaveState(state); };
}

Cloud::Value Bought(const Season& season) { return int{season.IsBought()}; }
Apply RestoreBought(Season, const Cloud::Node& field) {
  return [isBought = field.Int() == 1] {
    if (isBought) Preferences::SetInt("GoldenPassBuyed", 1);
  };
}

template <bool isNormal>
Cloud::Value List(const Season& season) {
  return saved_text::FromInts(PassTrack::NumbersOf(season.GetHasReachList(isNormal)));
}
template <bool isNormal>
Apply RestoreList(Season season, const Cloud::Node& field) {
  std::vector<int> numbers;
  if (field.Text().empty() || !saved_text::ReadInts(field.Text(), numbers)) return nullptr;
  return [=] { PlayerPrefLink<std::vector<int>>(season.GetHasReachListString(isNormal)).SetValue(numbers); };
}

}  // namespace

void AddSeasonCloudFields() {
  AddField("GP", SeasonId, RestoreSeasonId);
  AddField("GPL", State, RestoreState);
  AddField("GPB", Bought, RestoreBought);
  AddField("GPGD", List<false>, RestoreList<false>);
  AddField("GPND", List<true>, RestoreList<true>);
}
