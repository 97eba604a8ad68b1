// Where rewards fly.
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/Scenes.h"
#include "ui/shell/hub/MainMenu.h"

IFlyTrigger* RewardManager::trigger() {
  for (const Ref<Component>& entry : *triggers) {
    if (auto* found = dynamic_cast<IFlyTrigger*>(entry.Get())) return found;
  }
  return nullptr;
}

void RewardManager::SetTrigger(Component* value) {
  std::erase_if(*triggers, [](const Ref<Component>& entry) { return !entry; });
  if (value) {
    triggers->insert(triggers->begin(), value);
  } else if (!triggers->empty()) {
    triggers->erase(triggers->begin());
  }
}

void RewardManager::RemoveTrigger(Component* value) {
  std::erase_if(*triggers, [value](const Ref<Component>& entry) { return entry.Get() == value; });
}

void RewardManager::SelectLevelButtonShake() {
  if (Scenes::ActiveName() == "map" && trigger()) trigger()->FlyTrigger();
}

Vec3 RewardManager::GetMapNormalPosition() {
  if (Vec3 once = std::exchange(extraNormalPosition, {}); !(once == Vec3())) return once;
  if (trigger()) return MenuShop::FromMainCamera(trigger()->GetTargetPosition());
  UIPositionUnit* playButton = MainMenu::GetUnit("LevelButton");
  return playButton ? MenuShop::PlaceOf(*playButton->GetOriginUI()) : Vec3();
}

IGetRewardFlyItemAble* RewardManager::GetTargetInterface(TotalItemType type) const {
  IGetRewardFlyItemAble* ofRange = outsideIGetRewardFlyRangeDictionary.ReachItem(type);
  return ofRange ? ofRange : outsideIGetRewardFlyDictionary.ReachItem(type);
}

Vec3 RewardManager::GetGameAvailablePropTargetPositionIn(int gameSceneOrder, Object*& target) {
  target = propButton(gameSceneOrder);
  return target ? MenuShop::PlaceOf(*target) : Vec3();
}

Object* RewardManager::TopLifeBar() { return MenuShop::Instance()->SeenCounter("Lifes"); }

Object& RewardManager::LifeIconOf(Object& lifeBar) {
  for (const char* path : {"LifeBar/Icon", "Icon"}) {
    if (Object* icon = lifeBar.Find(path)) return *icon;
  }
  return lifeBar;
}

// ----- nothing in the game calls these

Vec3 RewardManager::TopLifeIconPosition() { return MenuShop::PlaceOf(LifeIconOf(*TopLifeBar())); }
