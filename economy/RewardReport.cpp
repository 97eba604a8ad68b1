#include "economy/RewardReport.h"

#include "content/FirebaseRecordManager.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/GameInfoManager.h"

void ReportReward(const ItemPackage& items, const std::string& source, const std::string& itemSource) {
  if (items.coinNum() > 0) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Get,
                                             {"Num", items.coinNum(), "Source", source});
  }
  GameInfoManager::FirebaseRecordItempackage(items, itemSource.empty() ? source : itemSource);
}
