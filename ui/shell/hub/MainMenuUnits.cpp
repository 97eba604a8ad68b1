// The main menu's units: parts that panels lift above themselves. They go with their map, so in a level there is none.
#include <algorithm>

#include "economy/TopCoin.h"
#include "economy/TopLife.h"
#include "foundation/data/GameUtils.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

// True when it was done with at least one, and all of them agreed.
bool WithEach(const MainMenu::Keys& keys, bool combine, const std::function<bool(UIPositionUnit&)>& action) {
  std::vector<UIPositionUnit*> units = MainMenu::GetUnits(keys, combine);
  std::erase(units, nullptr);
  bool all = !units.empty();
  for (UIPositionUnit* unit : units) all &= action(*unit);
  return all;
}

}  // namespace

void MainMenu::RegisterUnits() {
  UIUnit->clear();
  for (Object* child : top->Children()) AddUIUnit(*child);
  for (const char* name : {"LevelButton", "SetInfoGuideBtn", "RightBottom"}) AddUIUnit(*Ref(bottomPanel->Find(name)));
}

bool MainMenu::AddUIUnit(Object& target) {
  if (GetUnit(target.name)) return false;
  UIUnit->insert_or_assign(target.name, UIPositionUnit(target));
  return true;
}

UIPositionUnit* MainMenu::GetUnit(const std::string& key) {
  auto found = UIUnit->find(key);
  return found != UIUnit->end() && found->second.Exists() ? &found->second : nullptr;
}

std::vector<UIPositionUnit*> MainMenu::GetUnits(const Keys& keys, bool combine) {
  std::vector<UIPositionUnit*> units;
  for (const std::string& key : keys) units.push_back(GetUnit(key));
  if (combine && std::ranges::count(units, nullptr) > 0) units.clear();
  return units;
}

bool MainMenu::SetMulUIUnitRestore(const Keys& keys, bool combine) {
  return WithEach(keys, combine, &UIPositionUnit::RestorePosition);
}

bool MainMenu::TopUIRestore() {
  SetMulUIUnitRestore(kCounters, false);
  return true;
}

bool MainMenu::SetUIUnitAnchoredPosition(const std::string& key, Object& target) {
  return SetMultiUIUnitToTarget({key}, target, true);
}

bool MainMenu::SetMultiUIUnitToTarget(const Keys& keys, Object& target, bool combine) {
  return WithEach(keys, combine, [&](auto& unit) { return unit.ChangeToTargetLayerAnchoredPosition(target); });
}

bool MainMenu::LiftOnto(const Keys& keys, Component* found, bool combine) {
  if (!found) GameUtils::Log("FailSearchPanel");
  return found && SetMultiUIUnitToTarget(keys, *found->object, combine);
}

void MainMenu::SetAddGemButton(bool flag) { TopCoin::canActive = flag; }
void MainMenu::SetAddLifeButton(bool flag) { TopLife::canActive = flag; }

void MainMenu::GiveCountersBack() {
  TopUIRestore();
  SetAddGemButton(true);
  SetAddLifeButton(true);
}

void MainMenu::OnRestoreUIBuyButtonsClick(bool flag) {
  SetAddGemButton(flag);
  SetAddLifeButton(flag);
}

// ----- nothing in the game calls these

bool MainMenu::SetMulUIAboveAll(const Keys& keys, bool combine) {
  SetMulUIUnitRestore(keys, combine);
  return false;
}

bool MainMenu::SetUIUnitPosition(const std::string& key, Object& target, Vec2 position) {
  return WithEach({key}, true, [&](auto& unit) { return unit.ChangeToTargetLayerPosition(target, position); });
}

bool MainMenu::SetUIUnitShow(const std::string& key, bool flag) {
  return WithEach({key}, true, [&](auto& unit) { return unit.SetShow(flag); });
}
