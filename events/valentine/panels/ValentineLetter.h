// The letter that opens the event: paper, photo, rose and words appear one after the other, and it can't be closed
// before he has had a look at it.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class AlphaGroup;
class Image;

class ValentineLetter : public MenuPanel {
 public:
  Ref<Image> letterBody, photo, rose;
  Ref<AlphaGroup> content;
  FIELDS_ON(MenuPanel, letterBody, photo, rose, content)
  METHODS_ON(ValentineLetter, MenuPanel, OnClose)

  void OnEnable() override;
  void OnClose();

 private:
  Routine Appear();

  bool waitClose = false;
};
