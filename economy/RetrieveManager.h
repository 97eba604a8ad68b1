// Remembers what was won but not yet paid into the wallet, so that no crash loses it. Every change is on disk at once.
#pragma once

#include <vector>

#include "economy/ItemPackage.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/runtime/Singletons.h"

class RetrieveManager : public SingleTon<RetrieveManager> {
 public:
  static inline Static<bool> needActive{false};  // the next map must pay what is left over from the last run

  // Only packages with an id are written down; confirming one whose id this run doesn't know changes nothing.
  void RecordItems(const ItemPackage& items);
  void RecordItems(TotalItemType type, int num, int code = 0);
  void ComfirmItems(const ItemPackage& items);
  void ComfirmItems(TotalItemType type, int num, int code);
  void Clear();
  const ItemPackage& Pending() const { return retrieveItemList; }

 private:
  void Write();
  ItemPackage ReadSaved();  // a damaged text is kept beside it, under "RetrieveData_Damaged"
  bool TakeCode(int code);

  PlayerPrefLink<ItemPackage> dataLink{"RetrieveData"};
  ItemPackage retrieveItemList = ReadSaved();
  std::vector<int> recordedList;  // ids and codes of this run
};
