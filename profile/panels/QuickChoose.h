// The popups that offer to wear at once what was just won, and then lead to the profile.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class Button;
class ChangeCharacterFit;
class Image;
class LocalizedText;

class QuickChoose : public MenuPanel {
 public:
  Ref<Button> quitBtn, confirmBtn;
  Ref<LocalizedText> describeTitle;
  FIELDS_ON(MenuPanel, quitBtn, confirmBtn, describeTitle)

  void InitToTarget(int index);
  void OnQuitBtnClick();
  virtual void OnConfirmBtnClick() = 0;

 protected:
  virtual void ShowTarget() = 0;
  virtual const char* GuideMark() const = 0;  // the saved mark of the guide that leads to a forgotten one
  // Straight to that page of the profile; the first time, guides show the way.
  void LeadToProfile(int page, const char* guidedKey);

  int flag = 0;
};

class CharacterQuickChoose : public QuickChoose {
 public:
  Ref<ChangeCharacterFit> targetSlot;
  FIELDS_ON(QuickChoose, targetSlot)

  void OnConfirmBtnClick() override;

 private:
  void ShowTarget() override;
  const char* GuideMark() const override;
};

class HeadIconQuickChoose : public QuickChoose {
 public:
  static constexpr const char* kGuided = "HeadIconShowGuide";  // saved: 1 once a guide has led to the portraits

  Ref<Image> headIconImage;
  FIELDS_ON(QuickChoose, headIconImage)

  void OnConfirmBtnClick() override;

 private:
  void ShowTarget() override;
  const char* GuideMark() const override { return kGuided; }
};
