#include "events/christmas/town/SmallTown.h"

#include <algorithm>

#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

namespace {

constexpr const char* kPrizeTaken = "SmallTown_CompleteGet";

std::string KeyOf(int place) { return Str("Christmas_SmallTown_DecorateState_", place); }

}  // namespace

bool DataModel_Decorate::canDecorate() const { return InitScript::GetItemTypeNum(consumeType) >= consumeNum; }
bool DataModel_Decorate::OnStartDecorate() const { return InitScript::ConsumeItemType(consumeType, consumeNum); }

int SmallTown::StepsOf(int place) { return std::clamp(Preferences::GetInt(KeyOf(place)), 0, kSteps); }

int SmallTown::AllSteps() {
  int steps = 0;
  for (int place = 1; place <= kPlaces; ++place) steps += StepsOf(place);
  return steps;
}

bool SmallTown::Decorate(int place, const DataModel_Decorate& price) {
  int steps = StepsOf(place);
  if (steps == kSteps) return false;
  Preferences::Together together;
  if (!price.OnStartDecorate()) return false;
  Preferences::SetInt(KeyOf(place), steps + 1);
  return true;
}

bool SmallTown::IsPrizeTaken() { return Preferences::GetInt(kPrizeTaken) == 1; }
void SmallTown::NotePrizeTaken() { Preferences::SetInt(kPrizeTaken, 1); }
