#include "level/road/results/WinCoins.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "economy/RetrieveManager.h"
#include "economy/Rewards.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelQuestions.h"
#include "level/plan/PlayMode.h"

namespace {

constexpr int kCoinsPerStar = 10;

Static<int> recorded{0};  // the journal's other coins belong to others

}  // namespace

int WinCoins::For(int hadStars, int wonStars) {
  int newStars = wonStars - std::max(hadStars, 0);
  if (newStars <= 0 || !PlayMode::Played().paysCoins) return 0;
  int bonus = PlayMode::IsInDungeon() ? 0 : LevelModel::Instance().AwardCoinCountByLevelDiffculty();
  return bonus + kCoinsPerStar * newStars;
}

int WinCoins::Multiple() {
  return std::max(ConfigManager::Instance().GetValue_int(RemoteConfigType::MULTIPLE_OF_GOLD_PRIZE), 1);
}

void WinCoins::Record(int hadStars, int wonStars) {
  recorded = 0;
  RaiseTo(For(hadStars, wonStars) * (LevelQuestions::isSubscribed() ? Multiple() : 1));
}

void WinCoins::RaiseTo(int coins) {
  if (coins <= *recorded) return;
  RetrieveManager::Instance().RecordItems(TotalItemType::Coin, coins - *recorded);
  recorded = coins;
}

void WinCoins::Pay(int coins, const std::string& source) {
  auto confirm = [] { RetrieveManager::Instance().ComfirmItems(TotalItemType::Coin, *recorded, -1); };
  Rewards::Credit({{TotalItemType::Coin, coins}}, confirm, source);
  recorded = 0;
}
