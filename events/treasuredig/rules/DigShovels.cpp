#include "events/treasuredig/rules/DigShovels.h"

#include "content/FirebaseRecordManager.h"
#include "economy/Balance.h"
#include "events/treasuredig/rules/TreasureDigActivityPref.h"

using enum TreasureDigActivityPref;

int DigShovels::Owned() { return Balance::Of(ToName(TREASUREDIG_ABLECOUNT)); }

void DigShovels::Receive(int count) {
  Preferences::Together together;
  int before = Balance::Of(ToName(TREASUREDIG_SHOVENUM));
  Balance::Change(ToName(TREASUREDIG_SHOVENUM), count);
  Balance::Change(ToName(TREASUREDIG_ABLECOUNT), count);
  for (int i = 1; i <= count; ++i) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::TreasureDig_Shovel_Get_Total,
                                             {"Num", Balance::Sum(before, i)});
  }
}

bool DigShovels::Spend() {
  if (Owned() < 1) return false;
  Balance::Change(ToName(TREASUREDIG_ABLECOUNT), -1);
  return true;
}
