// A prop's button in the level's bar: it arms one from the stock, or opens the shop when there is none.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "level/plan/PropType.h"

class Text;

class Prop : public Component {
 public:
  PropType propType = PropType::BombBallBoost;
  Ref<Object> openGO;                           // shown where the level allows the prop
  Ref<Object> addGO, normalShow, infinityShow;  // the badges: none left, so many, without end
  Ref<Text> propText;
  Ref<Object> effects;  // the highlight of a hint
  FIELDS(Prop, propType, openGO, addGO, normalShow, infinityShow, propText, effects)
  METHODS(Prop, OnClickProp)

  bool isInfinity = false;                     // for the rest of the level
  std::function<void()> onClickEvent;          // before anything else
  std::function<void(PropType)> afterPropSet;  // after every arming

  void GetPropData();  // shows what the level allows and the stock holds
  void OnClickProp();
  // Into the launcher, with the move that shooting it takes. A free one leaves the stock alone.
  void SpendProp(PropType type, bool isFree);
  void BuyProp(PropType type, int count, int price);  // and arms one, if the launcher can take it
  void SetInfinity();
  void ShowSelectProp() { effects->SetActive(true); }
  void HideSelectPropEffect() { effects->SetActive(false); }
  void PunchByMenuShopProp();  // a granted one has landed here

  void OnStart() override { GetPropData(); }

  // Nothing in the game calls these.
  bool effectIsShow() const { return effects->Active(); }

 private:
  void SetProp();
  void Arm();
};
