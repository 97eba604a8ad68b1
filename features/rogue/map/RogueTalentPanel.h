// The page of talents: a ladder with a step for each level, beside every fifth a special talent.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "features/rogue/skills/RogueDataModel.h"

class Button;
class ExtraExtendItemSlot;
class Image;
class LocalizedText;
class RecyclingList;
class Text;

// What a talent does, and its price.
class RogueTalentBuyTip : public Component {
 public:
  Ref<LocalizedText> titleText, describeText;
  Ref<Text> priceText;
  Ref<Button> buyButton;
  std::vector<Ref<Object>> disBuyObject;  // it can't be bought now
  Ref<Object> hasBuyObject, tail;
  FIELDS(RogueTalentBuyTip, titleText, describeText, priceText, buyButton, disBuyObject, hasBuyObject, tail)

  void PointAt(const Object& talent);
  void Init(const RogueDataModel::Row& talent, RogueDataModel::State state, std::function<void()> clickCallback);
};

class RogueTalentPanel : public Component {
 public:
  Ref<RogueTalentBuyTip> buyTip;
  Ref<RecyclingList> loopListView;
  Ref<Text> tokens;
  FIELDS(RogueTalentPanel, buyTip, loopListView, tokens)
  METHODS(RogueTalentPanel, HideTip)

  void OnEnable() override;
  void HideTip();

 private:
  Object* OnGetItemByIndex(RecyclingList& list, int index);
  void InitLeftSlot(ExtraExtendItemSlot& row, int level);
  void InitRightSlot(ExtraExtendItemSlot& row, int level);
  void BuyTipSetPositionTo(const Object& button, int level, bool isSpecial);
  void TryBuyTarget(int level, bool isSpecial);
  void ShowTokens();

  std::optional<RogueDataModel> model;
};
