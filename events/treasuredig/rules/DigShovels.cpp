#include "events/treasuredig/rules/DigShovels.h"

#include "content/FirebaseRecordManager.h"
#include "foundation/plain/Balance.h"

int DigShovels::Owned(const DigRules& dig) { return Balance::Of(dig.keys.shovels); }

void DigShovels::Receive(const DigRules& dig, int count) {
  Preferences::Together together;
  int before = Balance::Of(dig.keys.received);
  Balance::Change(dig.keys.received, count);
  Balance::Change(dig.keys.shovels, count);
  for (int i = 1; dig.reportsCounts && i <= count; ++i) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::TreasureDig_Shovel_Get_Total,
                                             {"Num", Balance::Sum(before, i)});
  }
}

bool DigShovels::Spend(const DigRules& dig) {
  if (Owned(dig) < 1) return false;
  Balance::Change(dig.keys.shovels, -1);
  return true;
}
