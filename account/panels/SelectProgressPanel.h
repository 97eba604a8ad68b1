// The device and the account have different progress: the player says which one goes on.
#pragma once

#include "account/CloudRecord.h"
#include "ui/shell/panels/MenuPanel.h"

class Toggle;

class SelectProgressPanel : public MenuPanel {
 public:
  Ref<Toggle> deviceCard, accountCard;
  FIELDS_ON(MenuPanel, deviceCard, accountCard)

  void Show(const CloudRecord::Summary& device, const CloudRecord::Summary& account, bool isDeviceMarked,
            std::function<void(bool isAccounts)> chosen);
  void Confirm();
  METHODS_ON(SelectProgressPanel, MenuPanel, Confirm)

 private:
  std::function<void(bool)> chosen;
};
