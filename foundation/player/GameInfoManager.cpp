#include "foundation/player/GameInfoManager.h"

#include "content/FirebaseRecordManager.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"

void GameInfoManager::RemoveGameTempData(std::string_view dataName) {
  auto found = gameTempData_.find(dataName);
  if (found != gameTempData_.end()) gameTempData_.erase(found);
}

void GameInfoManager::RemoveAllOnceGameData() {
  for (const std::string& name : autoRemoveTempData_) gameTempData_.erase(name);
  autoRemoveTempData_.clear();
}

void GameInfoManager::AddEnterGameTime() {
  ++EnterGameTime;
  TodayEnterGameCount.SetValue(TodayEnterGameCount.GetValue() + 1);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::LEVEL_START});
}

void GameInfoManager::FirebaseRecordItempackage(const ItemPackage& package, std::string_view source) {
  if (package.GetItemCount() == 0) return;
  GameUtils::Log("GameInfoManager：获取道具打点");  // "reports what he got"
  using enum TotalItemType;
  for (TotalItemType type :
       {Life, InfiniteLife, ElfBoost, InfiniteElfboost, MoreMovesBoost, InfiniteMoreMoveBoost, EnergyBoost,
        InfiniteEnergyBoost, BombBallBoost, WildCardBall, StraightShockBalllBoost, LineEliminationBall, TurnbackTime}) {
    int amount = package.GetItemNum(type);
    if (amount <= 0) continue;
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Level_Tools_Get,
                                             {"ID", type, "Num", amount, "Source", source});
  }
}
