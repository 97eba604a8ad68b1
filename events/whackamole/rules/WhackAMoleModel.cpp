#include "events/whackamole/rules/WhackAMoleModel.h"

#include "content/FirebaseRecordManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/ClientNotifier.h"

namespace {

constexpr double kAtOnce = 0.01;  // seconds before the free hammer flies

PlayerPrefLink<DateTime> FreeHammerEnd() { return PlayerPrefLink<DateTime>("FreeMoleHammerEndTime"); }

}  // namespace

int WhackAMoleModel::HammerNum() { return Balance::Of(kPieces) / ExchangeHammerRatio; }

double WhackAMoleModel::NextHammer() {
  return static_cast<double>(Balance::Of(kPieces) % ExchangeHammerRatio) / ExchangeHammerRatio;
}

void WhackAMoleModel::AddHammerPiece(int piece) {
  Balance::Change(kPieces, piece);
  ClientNotifier::Instance().NotifyAll(NotifyType::Update_WhackAMole_HammerGet);
}

bool WhackAMoleModel::PayGame() {
  if (!CanPlay()) return false;
  AddHammer(-consumeHammerNum);
  return true;
}

Grant WhackAMoleModel::PayHit(int coins) { return Rewards::Credit(ItemPackage(coins)); }

void WhackAMoleModel::ReportGame(int coins) {
  constexpr int kStep = 100;
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Get,
                                           {"Num", coins / kStep * kStep, "Source", "Whack"});
}

DateTime WhackAMoleModel::FreeHammerTime() { return FreeHammerEnd().GetValue(); }
bool WhackAMoleModel::IsFreeHammerReady() { return DateTimeExpend::Now() >= FreeHammerTime(); }

void WhackAMoleModel::GiveFreeHammer() {
  auto mark = [] { FreeHammerEnd().SetValue(DateTimeExpend::Now().AddHours(1)); };
  Rewards::Give({{TotalItemType::MoleHammer, 1}}, mark, {.quickGet = kAtOnce});
}
