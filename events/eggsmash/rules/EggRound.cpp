#include "events/eggsmash/rules/EggRound.h"

#include <algorithm>
#include <numeric>

#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "engine/time/Random.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

using enum TotalItemType;

struct Saved {
  PlayerPrefLink<int> waiting{"EggSmash_Waiting"}, hammers{"EggSmash_Hammers"}, watched{"EggSmash_Watched"};
  PlayerPrefLink<std::vector<int>> prizes{"EggSmash_Prizes"};  // by egg; -1 once it is smashed
};

const std::vector<SubItemData> kPrizes{{RandomBoost, 1}, {RandomProp, 1}, {Coin, 200}, {InfiniteLife, 60}, {Life, 5}};
constexpr int kSmashed = -1;

void BeginRound() {
  std::vector<int> prizes(EggRound::kEggs);
  std::iota(prizes.begin(), prizes.end(), 0);
  Random::Shuffle(prizes);
  Saved saved;
  saved.prizes.SetValue(prizes);
  saved.hammers.SetValue(1);
  saved.watched.RemoveKey();
}

std::vector<int> Prizes() {
  std::vector<int> prizes = Saved().prizes.GetValue();
  prizes.resize(EggRound::kEggs, kSmashed);
  for (int& prize : prizes) {
    if (prize < 0 || prize >= std::ssize(kPrizes)) prize = kSmashed;
  }
  return prizes;
}

EggRound::SmashedEgg Open(int egg) {
  std::vector<int> prizes = Prizes();
  int prize = std::exchange(prizes.at(egg), kSmashed);
  auto mark = [&] { Saved().prizes.SetValue(prizes); };
  return {egg, Rewards::Credit({kPrizes.at(prize)}, mark, "EggSmash").items};
}

}  // namespace

void EggRound::Win() {
  Preferences::Together together;
  Saved saved;
  saved.waiting.SetValue(saved.waiting.GetValue() + 1);
  if (saved.waiting.GetValue() == 1) BeginRound();
}

bool EggRound::IsOpen() { return Saved().waiting.GetValue() > 0; }
int EggRound::Hammers() { return std::clamp(Saved().hammers.GetValue(), 0, Left()); }
bool EggRound::HasWatched() { return Saved().watched.GetValue() == 1; }
bool EggRound::IsSmashed(int egg) { return Prizes().at(egg) == kSmashed; }
int EggRound::Left() { return kEggs - static_cast<int>(std::ranges::count(Prizes(), kSmashed)); }

void EggRound::AddHammer() {
  if (!IsOpen()) return;
  Preferences::Together together;
  Saved().hammers.SetValue(Hammers() + 1);
  Saved().watched.SetValue(1);
}

std::optional<EggRound::SmashedEgg> EggRound::Smash(int egg) {
  if (IsSmashed(egg) || Hammers() == 0) return std::nullopt;
  Preferences::Together together;
  Saved().hammers.SetValue(Hammers() - 1);
  return Open(egg);
}

std::vector<EggRound::SmashedEgg> EggRound::SmashAll() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Spend,
                                           {"Num", kAllPrice, "Source", "EasterBuyAll"});
  Preferences::Together together;
  std::vector<SmashedEgg> eggs;
  for (int egg = 0; egg < kEggs; ++egg) {
    if (!IsSmashed(egg)) eggs.push_back(Open(egg));
  }
  return eggs;
}

void EggRound::Close() {
  Preferences::Together together;
  Saved saved;
  int waiting = std::max(0, saved.waiting.GetValue() - 1);
  saved.waiting.SetValue(waiting);
  if (waiting > 0) BeginRound();
}
