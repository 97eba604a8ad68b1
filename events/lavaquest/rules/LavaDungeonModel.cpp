#include "events/lavaquest/rules/LavaDungeonModel.h"

#include <algorithm>
#include <array>

#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "profile/Wardrobe.h"
#include "ui/shell/panels/NextPopup.h"

namespace {

using enum LavaDungeonState;

constexpr double kRetryMinutes = 30;
// How many are left after each platform, from and to.
constexpr std::array<std::pair<int, int>, LavaDungeonModel::kPlatforms> kSurvivors{
    {{66, 84}, {46, 64}, {36, 44}, {26, 34}, {16, 24}, {11, 15}, {6, 10}}};

struct Saved {
  PlayerPrefLink<int> state{"LavaDungeon_SelfState"};
  PlayerPrefLink<int> levels{"LavaDungeon_Levels"}, people{"LavaDungeon_CurrentPeople"};
  PlayerPrefLink<int> oldLevels{"LavaDungeon_OldLevels"}, oldPeople{"LavaDungeon_OldPeople"};
  PlayerPrefLink<DateTime> raceEnd{"LavaDungeon_CycleEndTime"}, nextRace{"LavaDungeon_RestartTime"};
  PlayerPrefLink<DateTime> offered{"LavaDubgeon_CurrentPop"};  // the last day on which it was
  PlayerPrefLink<std::vector<int>> heads{"LavaDungeon_HeadList"};
  PlayerPrefLink<int> winners{"LavaDungeon_Reward"};
  PlayerPrefLink<bool> isRevenge{"LavaDungeon_ReChanllenge"}, hasRaced{"LavaDungeon_FirstPop"};
};

DateTime Midnight(DateTime now) { return now.Date().AddDays(1); }

std::vector<int> DrawHeads() {
  std::vector<int> heads(LavaDungeonModel::kHeads);
  for (int& head : heads) head = Random::Pick(Wardrobe::data()).ID;
  return heads;
}

// The field moves on, whether the player does or not.
void Advance(Saved& saved) {
  int levels = LavaDungeonModel::Levels();
  saved.oldLevels.SetValue(levels);
  saved.oldPeople.SetValue(LavaDungeonModel::People());
  auto [least, most] = kSurvivors[levels];
  saved.people.SetValue(Random::Int(least, most + 1));
  saved.levels.SetValue(levels + 1);
}

void Win(Saved& saved, DateTime now) {
  Advance(saved);
  if (saved.levels.GetValue() < LavaDungeonModel::kPlatforms) return;
  saved.state.SetValue(static_cast<int>(Clear));
  saved.nextRace.SetValue(Midnight(now));
  saved.winners.SetValue(LavaDungeonModel::People());
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::LaveQuest_Challenge_Success);
}

void Lose(Saved& saved, DateTime now) {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::LaveQuest_Challenge_Fail,
                                           {"progress", LavaDungeonModel::Levels()});
  Advance(saved);
  saved.state.SetValue(static_cast<int>(Time));
  saved.nextRace.SetValue(std::min(now.AddMinutes(kRetryMinutes), Midnight(now)));
}

}  // namespace

LavaDungeonState LavaDungeonModel::State() {
  int state = Saved().state.GetValue();
  return state > 0 && state <= static_cast<int>(Time) ? static_cast<LavaDungeonState>(state) : Wait;
}

int LavaDungeonModel::Levels() { return std::clamp(Saved().levels.GetValue(), 0, kPlatforms - (State() == Open)); }
int LavaDungeonModel::People() { return std::clamp(Saved().people.GetValue(kPeople), 1, kPeople); }
DateTime LavaDungeonModel::RaceEnd() { return Saved().raceEnd.GetValue(); }
DateTime LavaDungeonModel::NextRace() { return Saved().nextRace.GetValue(); }

void LavaDungeonModel::Renew() {
  Saved saved;
  LavaDungeonState state = State();
  DateTime now = DateTimeExpend::Now();
  if (state == Wait || now < (state == Open ? saved.raceEnd : saved.nextRace).GetValue()) return;
  Preferences::Together together;
  saved.isRevenge.SetValue(state == Time && saved.nextRace.GetValue() != saved.nextRace.GetValue().Date());
  saved.state.SetValue(static_cast<int>(Wait));
  saved.offered.RemoveKey();
  Forget();
}

void LavaDungeonModel::Start() {
  Preferences::Together together;
  Saved saved;
  saved.state.SetValue(static_cast<int>(Open));
  saved.levels.SetValue(0);
  saved.people.SetValue(kPeople);
  saved.raceEnd.SetValue(DateTimeExpend::Now().AddDays(1));
  saved.heads.SetValue(DrawHeads());
  saved.isRevenge.RemoveKey();
  saved.hasRaced.SetValue(true);
  Forget();
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::LaveQuest_Challenge_Start);
}

void LavaDungeonModel::OnLevelEnded(const PlayMode::Level& level, PlayMode::End end) {
  if (State() != Open || !level.IsStepOf(kEvent)) return;
  Preferences::Together together;
  Saved saved;
  DateTime now = DateTimeExpend::Now();
  end == PlayMode::End::Won ? Win(saved, now) : Lose(saved, now);
}

std::optional<LavaDungeonModel::Outcome> LavaDungeonModel::Unseen() {
  Saved saved;
  if (saved.oldPeople.GetValue() <= 0) return std::nullopt;
  return Outcome{std::clamp(saved.oldLevels.GetValue(), 0, kPlatforms - 1),
                 std::min(saved.oldPeople.GetValue(), kPeople)};
}

void LavaDungeonModel::Forget() {
  Preferences::Together together;
  Saved().oldLevels.RemoveKey();
  Saved().oldPeople.RemoveKey();
}

int LavaDungeonModel::Winners() { return std::clamp(Saved().winners.GetValue(), 0, kSurvivors.back().second); }

int LavaDungeonModel::PrizeOf(int winners) {
  constexpr std::array kPrizes{1670, 1430, 1250, 1120, 1000};  // for the fewest winners first
  return winners < 1 ? 0 : kPrizes[std::clamp<size_t>(winners - kSurvivors.back().first, 0, kPrizes.size() - 1)];
}

void LavaDungeonModel::GivePrize() {
  int coins = PrizeOf(Winners());
  if (coins == 0) return;
  constexpr double kQuickGet = 0.01;
  Rewards::Give({{TotalItemType::Coin, coins}}, [] { Saved().winners.RemoveKey(); },
                {.source = "LaveQuest", .quickGet = kQuickGet, .done = HoldNextPopup()});
}

bool LavaDungeonModel::WasOffered() { return Saved().offered.GetValue() == DateTimeExpend::Now().Date(); }
void LavaDungeonModel::NoteOffered() { Saved().offered.SetValue(DateTimeExpend::Now().Date()); }
bool LavaDungeonModel::IsFirst() { return !Saved().hasRaced.GetValue(); }
bool LavaDungeonModel::IsRevenge() { return Saved().isRevenge.GetValue(); }

std::vector<int> LavaDungeonModel::HeadIds() {
  std::vector<int> heads = Saved().heads.GetValue();
  heads.resize(kHeads, Wardrobe::HeadIconStartFlag);
  heads.front() = Wardrobe::data()[Wardrobe::useHeadIconId()].ID;
  return heads;
}
