#include "profile/names/PlayerNames.h"

#include <algorithm>

#include "account/OutsideName.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/time/Random.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/FilterSensitiveWords.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kPrices[] = {0, 500, 1000, 2000, 3000};

int Renames() { return CommonModel::Instance().Edit_Name_Count(); }

}  // namespace

bool PlayerNames::HasNamedHimself() { return Renames() > 0; }
int PlayerNames::PriceAfter(int renames) { return kPrices[std::clamp<int>(renames, 0, std::size(kPrices) - 1)]; }
int PlayerNames::Price() { return PriceAfter(Renames()); }
std::string PlayerNames::Proposal() { return Str("User", Random::Int(1, 999)); }

bool PlayerNames::Check(const std::string& name) {
  bool isBlank = OutsideName(name).empty();  // to others, and to the cloud
  if (!isBlank && !FilterSensitiveWords::IsContainSensitiveWords(name)) return true;
  AnnotationController::Instance()->CreateAnnotation(isBlank ? "The name field is required"
                                                             : "This name is unavailable");
  return false;
}

void PlayerNames::Rename(const std::string& name) {
  Preferences::Together together;
  CommonModel::Instance().SetEdit_Name_Count(Renames() + 1);
  CommonModel::Instance().SetPlayerName(name);
}

bool PlayerNames::BuyRename(const std::string& name, const std::string& source) {
  int price = Price();
  InitScript& wallet = *InitScript::Instance();
  if (InitScript::Gems() < price) {
    wallet.TryLogFirstNoCoinBuy();
    FirebaseRecordManager::RecordDataByEvent(Event::Not_Enough_Coin_Buy, {"Reason", "NotEnoughCoinForEditName"});
    wallet.QueueCoinShop(nullptr);
    return false;
  }
  wallet.TrySpendGems(price, [&] { Rename(name); });
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", price, "Source", source});
  FirebaseRecordManager::RecordDataByEvent(Event::Edit_Name_Count, {"Count", Renames()});
  return true;
}
