// A slot outside the levels that shows how many of a prop the player has, and sells some when he has none.
#pragma once

#include "engine/objects/Object.h"
#include "level/plan/PropType.h"

class Text;

class SkillProp : public Component {
 public:
  PropType propType = PropType::BombBallBoost;  // Null: the undos, which aren't sold here
  Ref<Object> addBtn, num;
  Ref<Text> numText;
  FIELDS(SkillProp, propType, addBtn, num, numText)
  METHODS(SkillProp, OnClickProp)

  static int GetNum(PropType type);
  void Refresh();
  void OnClickProp();
  void BuyProp(PropType type, int count, int price);

  void OnEnable() override { Refresh(); }

 private:
  bool IsForSale() const { return propType != PropType::Null && GetNum(propType) < 1; }
};
