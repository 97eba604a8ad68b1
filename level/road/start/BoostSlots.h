// The slots that show a booster's stock: before a level, where it can be chosen, and on the player's own panel.
#pragma once

#include "engine/objects/Object.h"

class ParticleSystem;
class Text;

// Shows the stock or the unlimited time, and leads to the booster shop when there is neither.
class BoostItemProp : public Component {
 public:
  int iBoostIndex = 0;
  Ref<Object> boostItem;  // its picture
  Ref<Text> propNumText;  // on a badge
  Ref<Object> addGO;      // in place of that
  Ref<Object> unlimited;
  Ref<Text> unlimitedEndTimeText;  // below that
  FIELDS(BoostItemProp, iBoostIndex, boostItem, propNumText, addGO, unlimited, unlimitedEndTimeText)
  METHODS(BoostItemProp, OnClick)

  void OnClick();
  virtual void Refresh();

  void OnEnable() override { Refresh(); }
  void Frame() override;

 protected:
  virtual void OnStockedClick() {}
  bool IsUnlimited() const;
  bool IsGuided() const;  // the level gives it
  bool IsAtHand() const;
};

class SelectBoostItem : public BoostItemProp {
 public:
  Ref<Object> select, m_selectBottom;  // the tick; the light behind
  Ref<Object> RecommendedObj;
  Ref<ParticleSystem> m_particleSystem;
  FIELDS_ON(BoostItemProp, select, m_selectBottom, RecommendedObj, m_particleSystem)

  // By the player, from the panel's showing to the next. Unlimited time needs no choice, and leaves none as it ends.
  bool bSelected = false;
  void Select() { bSelected = true; }
  void Refresh() override;
  void ShowRecommended(bool isShown) { RecommendedObj->SetActive(isShown); }
  bool IsRecommendedBoost() const { return RecommendedObj->Active(); }

  void OnEnable() override;

 private:
  void OnStockedClick() override;
};
