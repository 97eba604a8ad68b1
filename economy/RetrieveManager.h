// Remembers what was won but not yet paid into the wallet, so that no crash loses it. Every change is on disk at once.
#pragma once

#include <optional>
#include <vector>

#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/runtime/Singletons.h"

class RetrieveManager : public SingleTon<RetrieveManager> {
 public:
  static inline Static<bool> needActive{false};  // the next map must pay what is left over from the last run

  // Only packages with an id are written down. Confirming the id takes out what was written under it, whatever has
  // become of the package since; an id that this run doesn't know changes nothing. A package without an id takes only
  // of what was written without one.
  void RecordItems(const ItemPackage& items);
  void RecordItems(TotalItemType type, int num, int code = 0);
  void ComfirmItems(const ItemPackage& items);
  void ComfirmItems(TotalItemType type, int num, int code);
  void Clear();
  const ItemPackage& Pending() const { return retrieveItemList; }

  // ----- grants under the banner "Reminder", as processes of the popup queue (RetrieveManagerGrants.cpp)
  void RetrieveItems();  // all that is pending when its turn comes; until then the journal stays as it is
  // These are credited in the call, apart from the journal.
  void OutSideRetrieveItems(const ItemPackage& package, std::function<void()> action);
  void InsertOutSideRetrieveItems(const ItemPackage& package, std::function<void()> action);  // bought; shown at once

 private:
  void Write(const ItemPackage& pending);
  void KeepUndoable();
  ItemPackage ReadSaved();                          // a damaged text is kept beside it, under "RetrieveData_Damaged"
  std::optional<ItemPackage> TakeRecord(int code);  // the oldest under it

  PlayerPrefLink<ItemPackage> dataLink{"RetrieveData"};
  ItemPackage retrieveItemList = ReadSaved();
  std::vector<std::pair<int, ItemPackage>> recordedList;  // by id or code, of this run
};
