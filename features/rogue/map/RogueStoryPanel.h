// Pages of a story, one after another and round again, until it is closed.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Image;
class LocalizedText;
class Text;

class RogueStoryPanel : public MenuPanel {
 public:
  Ref<Image> storyImage;
  Ref<LocalizedText> storyText;
  Ref<Text> tagText;       // "1/3"
  Ref<Object> nextButton;  // none for a single page
  FIELDS_ON(MenuPanel, storyImage, storyText, tagText, nextButton)
  METHODS_ON(RogueStoryPanel, MenuPanel, OnNextPageClick)

  void Init(const std::vector<int>& targets);
  void OnNextPageClick();

 private:
  void LoadtargetPage(int page);

  std::vector<int> selfPages;
  size_t nowFlag = 0;
};
