// The bars at the top and at the foot of a page. Their templates are in Prefabs/UI, under the names of the classes.
#pragma once

#include <functional>
#include <string>

#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"

class Button;
class Image;
class LocalizedText;

class UICommonUpPrefab : public Component {
 public:
  Ref<Button> BackBtn, ExplainBtn;
  FIELDS(UICommonUpPrefab, BackBtn, ExplainBtn)

  // A button without an action is hidden.
  void SetBtnEvent(std::function<void()> BackAction, std::function<void()> ExplainAction);
};

// The same with a title.
class UIUpPrefab : public UICommonUpPrefab {
 public:
  Ref<LocalizedText> Localize;
  FIELDS_ON(UICommonUpPrefab, Localize)

  // Nothing in the game calls these.
  void SetTextKey(const std::string& textKey);
};

// For pages that wire the parts themselves.
class UpTitlePrefab : public Component {
 public:
  Ref<Button> ExplainBtn, BackBtn;
  Ref<LocalizedText> TitleLocalize;
  FIELDS(UpTitlePrefab, ExplainBtn, BackBtn, TitleLocalize)
};

// A page's main button.
class UIBottomPrefab : public Component {
 public:
  Ref<::Button> Button;
  Ref<LocalizedText> Text;
  FIELDS(UIBottomPrefab, Button, Text)

  virtual void SetBtnEvent(std::function<void()> action);
  virtual void SetText(const std::string& textContent);  // a term as well

  // Nothing in the game calls these.
  virtual void SetTextKey(const std::string& textI2Key);
};

// The same with the picture of an item.
class UIBottomPrefab_Texture : public UIBottomPrefab {
 public:
  Ref<Image> BtnImage;
  TotalItemType ItemType = TotalItemType::None;
  FIELDS_ON(UIBottomPrefab, BtnImage, ItemType)
};
