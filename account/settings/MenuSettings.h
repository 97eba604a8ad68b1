// The settings: over the map when its menu button is tapped, and as the last page of the bottom bar.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class Image;
class SettingUI;

class MenuSettings : public MenuPanel {
 public:
  Ref<SettingUI> sound, music, notifications;
  Ref<Object> removeAds;
  Ref<Image> login;
  FIELDS_ON(MenuPanel, sound, music, notifications, removeAds, login)
  METHODS_ON(MenuSettings, MenuPanel, ChooseLanguage, SaveProgress, Help, Rate, RemoveAds, RestorePurchases,
             DeleteAccount, Quit)

  void ChooseLanguage();
  void SaveProgress();
  void Help();
  void Rate();
  void RemoveAds();
  void RestorePurchases();
  void DeleteAccount();
  void Quit();

  void Wake() override;
  void Frame() override;
};
