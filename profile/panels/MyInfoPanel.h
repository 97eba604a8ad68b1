// The profile: who the player is, what he carries, and his figures. The hub opens it (MenuManager::ShowInfoPanel).
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class BoostItemProp;
class Button;
class Image;
class InfoChangeNamePanel;
class LocalizedText;
class SkillProp;
class Text;
class Toggle;

// The card at its top.
class MyPropPanel : public Component {
 public:
  Ref<Text> userName, id, star;
  Ref<LocalizedText> lv;
  Ref<Object> vipWeek, vipMonth;
  OptionalRef<Object> vipYear;
  FIELDS(MyPropPanel, userName, id, star, lv, vipWeek, vipMonth, vipYear)

  void Refresh();
  void ShowVipIcon();

  void OnEnable() override;
};

class MyInfoPanel : public MenuPanel {
 public:
  Ref<Button> btnHeadPanel;
  Ref<MenuPanel> headPanel;
  Ref<InfoChangeNamePanel> namePanel;
  Ref<MyPropPanel> summary;
  Ref<Toggle> charaTog;
  Ref<Image> skinBtn;  // what the guide to the figures points at
  Ref<Object> BtnHeadTip, CharaTip;
  std::vector<Ref<BoostItemProp>> boostItemProps;
  std::vector<Ref<SkillProp>> skillProps;
  FIELDS_ON(MenuPanel, btnHeadPanel, headPanel, namePanel, summary, charaTog, skinBtn, BtnHeadTip, CharaTip,
            boostItemProps, skillProps)
  METHODS_ON(MyInfoPanel, MenuPanel, OpenHeadPanel, OpenNamePanel, OnCharaTogOn, OnClose, RefreshBoostPropNum,
             RefreshSkillPropNum)

  static void AnswerTheHub();

  bool isShowGuide = false;  // the guides to the portraits and the figures may run, each once

  void OpenHeadPanel();
  void OpenNamePanel();
  void OnCharaTogOn(bool isOn);
  void ShowNewIconTip();
  void ShowNewCharaTip();
  void ShowSkinGuide();
  void RefreshBoostPropNum();
  void RefreshSkillPropNum();
  void OnClose() { Close(); }

  void OnEnable() override;
  void OnStart() override;

 private:
  Image* HeadButtonImage() const;
  void OnClosed();
};
