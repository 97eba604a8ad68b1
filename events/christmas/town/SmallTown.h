// What the hammers have built: five places of three steps each, in the order that the player chooses. No object, no
// panel.
#pragma once

#include "engine/core/Fields.h"
#include "foundation/plain/ItemPackage.h"

// What a step costs.
class DataModel_Decorate {
 public:
  TotalItemType consumeType = TotalItemType::DecorateHammer;
  int consumeNum = 1;
  FIELDS(DataModel_Decorate, consumeType, consumeNum)

  bool canDecorate() const;
  bool OnStartDecorate() const;  // false, and nothing spent, with fewer
};

namespace SmallTown {

inline constexpr int kPlaces = 5, kSteps = 3;

// ----- the places, from 1
int StepsOf(int place);
int AllSteps();
inline bool IsFinished() { return AllSteps() == kPlaces * kSteps; }
bool Decorate(int place, const DataModel_Decorate& price);  // one step, in the save of its hammer

// ----- the prize for the whole town, once
bool IsPrizeTaken();
inline bool IsPrizeDue() { return IsFinished() && !IsPrizeTaken(); }
void NotePrizeTaken();  // for the prize's save

}  // namespace SmallTown
