// A short message: a picture, a sentence and an OK.
#pragma once

#include <string>

#include "level/plan/PropType.h"
#include "ui/shell/panels/MenuPanel.h"

class Image;
class LocalizedText;

class Notice : public MenuPanel {
 public:
  Ref<LocalizedText> title, message;
  Ref<Image> picture;
  FIELDS_ON(MenuPanel, title, message, picture)

  // Over whatever is open. Texts are terms.
  static void Show(const std::string& title, const std::string& message, const std::string& picture,
                   Action closed = nullptr);
  static void ShowNoConnection();
  static void ShowPurchased(PropType type);
};
