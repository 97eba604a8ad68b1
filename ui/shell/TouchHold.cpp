#include "ui/shell/TouchHold.h"

#include <set>

#include "engine/core/Static.h"
#include "engine/objects/Template.h"
#include "engine/ui/AlphaGroup.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr double kTapsGoFirst = 0.2;  // seconds

struct Numbers {
  int last = 0;
  std::set<int> holds, rests;
};
Static<Numbers> numbers;
Static<Ref<Object>> pane;  // over the screen, of its own: the queue's blocker is switched on and off by others

void Refresh() {
  MenuManager* hub = MenuManager::Instance();
  if (TouchHold::IsOn() && !*pane && hub && hub->uiCollider)
    pane = Ref(Instantiate(hub->uiCollider.Get(), hub->uiCollider->Parent()));
  SetActive(*pane, TouchHold::IsOn());
}

int Begin(std::set<int>& kind) {
  int number = ++numbers->last;
  kind.insert(number);
  Refresh();
  return number;
}

void End(std::set<int>& kind, int number) {
  kind.erase(number);
  Refresh();
}

}  // namespace

TouchHold::TouchHold() : number_(Begin(numbers->holds)) {}
TouchHold::~TouchHold() { End(numbers->holds, number_); }

TouchHold::Rest::Rest() : number_(Begin(numbers->rests)) {}
TouchHold::Rest::~Rest() { End(numbers->rests, number_); }

bool TouchHold::IsOn() {
  if (numbers->holds.empty()) return false;
  return numbers->rests.empty() || *numbers->holds.rbegin() > *numbers->rests.rbegin();
}

Routine BeginUnlessItLeaves(const Object& page, std::function<void()> begin) {
  co_await Seconds(kTapsGoFirst);
  if (AlphaGroup::AllowsUse(&page)) begin();  // one that leaves is numb
}
