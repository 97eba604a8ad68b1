#include "events/indra/rules/ExtraIndraModel.h"

#include <algorithm>
#include <array>

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"

namespace {

constexpr const char *kCurrentLv = "IndraCurrentLv", *kFrags = "IndraSurplusFrags", *kComplete = "LastLvComplete";
constexpr std::array kNeeds{1, 3, 5, 5, 6, 8, 10, 12, 15, 15};

PlayerPrefLink<std::vector<int>> CompletePlotLv() {
  return PlayerPrefLink<std::vector<int>>("RecordIndraCompleteRewardLv");
}

}  // namespace

int ExtraIndraModel::GetCurrentLv() { return std::clamp(Preferences::GetInt(kCurrentLv), 0, chapterCount - 1); }
bool ExtraIndraModel::isLastLvComplete() { return Preferences::GetInt(kComplete) == 1; }
int ExtraIndraModel::lvNeedFrags(int lv) { return kNeeds.at(lv); }

ExtraIndraModel::Chapter ExtraIndraModel::StateOf(int lv) {
  if (std::ranges::count(CompletePlotLv().GetValue(), lv) > 0) return Chapter::Filled;
  if (lv < GetCurrentLv() || isLastLvComplete()) return Chapter::Read;
  return lv == GetCurrentLv() ? Chapter::Now : Chapter::Locked;
}

int ExtraIndraModel::GetSurplusFrags() { return Balance::Of(kFrags); }

void ExtraIndraModel::AddFrags(int count) {
  isLastLvComplete() ? InitScript::Instance()->AddGems(count * kCoinsPastTheEnd) : Balance::Change(kFrags, count);
}

bool ExtraIndraModel::CanFill() { return !isLastLvComplete() && GetSurplusFrags() >= lvNeedFrags(GetCurrentLv()); }

std::optional<int> ExtraIndraModel::Fill() {
  if (!CanFill()) return std::nullopt;
  Preferences::Together together;
  int lv = GetCurrentLv();
  std::vector<int> waiting = CompletePlotLv().GetValue();
  waiting.push_back(lv);
  CompletePlotLv().SetValue(waiting);
  Balance::Change(kFrags, -lvNeedFrags(lv));
  lv == chapterCount - 1 ? Preferences::SetInt(kComplete, 1) : Preferences::SetInt(kCurrentLv, lv + 1);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Indra_Skin_Plot,
                                           {"Indra_Skin_Plot", lv, "CompleteDay", DateTimeExpend::Now().Day()});
  return lv;
}

// ----- the prizes

bool ExtraIndraModel::CheckIfHasLvReward() { return !CompletePlotLv().GetValue().empty(); }

ItemPackage ExtraIndraModel::RewardPack(int lv) {
  using enum TotalItemType;
  constexpr int kMinutes = 15;
  switch (lv) {
    case 0:
      return {{Life, 1}, {BombBallBoost, 1}};
    case 1:
      return {{InfiniteMoreMoveBoost, kMinutes}};
    case 2:
      return {{EnergyBoost, 1}, {TurnbackTime, 1}};
    case 3:
      return {{InfiniteElfboost, kMinutes}};
    case 4:
      return {{HeadIcon_33, 1}};
    case 5:
      return {{BombBallBoost, 1}, {TurnbackTime, 1}};
    case 6:
      return {{InfiniteEnergyBoost, kMinutes}};
    case 7:
      return {{BombBallBoost, 1}, {StraightShockBalllBoost, 1}};
    case 8:
      return {{WildCardBall, 1}, {LineEliminationBall, 1}};
    default:
      return {{CharacterIcon_10, 1}};
  }
}

void ExtraIndraModel::RemoveCompletePlot(int lv) {
  std::vector<int> waiting = CompletePlotLv().GetValue();
  std::erase(waiting, lv);
  CompletePlotLv().SetValue(waiting);
}

ItemPackage ExtraIndraModel::ClaimAll(int moreFrags) {
  if (!isLastLvComplete()) Balance::Change(kFrags, moreFrags);
  while (Fill()) continue;
  ItemPackage prizes;
  for (int lv : CompletePlotLv().GetValue()) prizes = prizes + RewardPack(lv);
  CompletePlotLv().RemoveKey();
  return prizes;
}
