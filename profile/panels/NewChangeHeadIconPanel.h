// The profile's dialog with the portraits and the name. Its one button costs coins while another name is typed.
#pragma once

#include <string>

#include "ui/shell/panels/MenuPanel.h"

class Button;
class ChangeHeadIconPanel;
class InputField;
class MyPropPanel;

class NewChangeHeadIconPanel : public MenuPanel {
 public:
  Ref<InputField> nameIpt;
  Ref<Button> confirmBtnHead, confirmBtnCost;  // the second has the children "Text" and "Icon"
  Ref<ChangeHeadIconPanel> changeHeadIconSc;
  OptionalRef<::MyPropPanel> MyPropPanel;
  FIELDS_ON(MenuPanel, nameIpt, confirmBtnHead, confirmBtnCost, changeHeadIconSc, MyPropPanel)
  METHODS_ON(NewChangeHeadIconPanel, MenuPanel, OnValueChange, OnNameInputEnd, ClickOk, OnConfirmCostClick,
             OnConfirmHeadClick, OnEditNameClick)

  void InitConfirmBtnText(int count);
  void OnValueChange(const std::string& name);
  void OnNameInputEnd(const std::string& name) { OnValueChange(name); }
  void ClickOk() { Close(); }
  void OnConfirmCostClick();
  void OnConfirmHeadClick();  // renames without a price
  void OnEditNameClick() { Close(); }

  void OnEnable() override;

 private:
  bool MayRename() const;
  void Renamed();
};
