#include "level/road/start/CoinPrice.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "foundation/player/CommonModel.h"

void CoinPrice::OpenShopFor(const std::string& reason, std::function<void()> closed) {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Not_Enough_Coin_Buy,
                                           {"Reason", reason, "LevelNum", CommonModel::Instance().OpenLevel()});
  InitScript::Instance()->TryLogFirstNoCoinBuy();
  InitScript::Instance()->QueueCoinShop(std::move(closed));
}
