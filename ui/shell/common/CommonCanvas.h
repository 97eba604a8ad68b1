// The canvas that outlives the scenes, above their popups. The shop's shared panels stand on it.
#pragma once

#include <string>

#include "foundation/runtime/Singletons.h"

class CommonCanvasManager : public OnlyComponentSingleton<CommonCanvasManager> {
 public:
  ENUM_IN_CLASS(CommonCanvasObject, BoostShop, LifeShop, OneTimePackage, AdBonus)

  Ref<Object> safePanel;
  FIELDS(CommonCanvasManager, safePanel)

  static CommonCanvasManager* Instance();  // the canvas is made at its first use
  // As the parent's first child; without one under safePanel. Null, with a log line, when there is no such template.
  Object* InstantiateObject(CommonCanvasObject type, Object* parent = nullptr);
};

// Holds the offer of more moves for an advert, for a player who has failed a level twice.
class CommonCanvas : public PersistentComponentSingleTon<CommonCanvas> {
 public:
  static CommonCanvas* Instance();
  static std::string ExtraMovesKey();  // of the count of such adverts that were watched today

  Object* MenuAdBonus();  // made at its first use
  bool IfExtraMovesBeforeAdsReady();
  void ShowAdBonus();

  // Nothing in the game calls these.
  void HideAdBonus() { SetActive(menuAdBonus, false); }

 private:
  Ref<Object> menuAdBonus;
};
