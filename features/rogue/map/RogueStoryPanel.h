// Pages of a story, one after another. A tap on the picture goes round again; the last page's button closes it.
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
  Ref<Text> tagText;  // "1/3"; none for a single page
  Ref<Object> nextButton, doneButton;
  FIELDS_ON(MenuPanel, storyImage, storyText, tagText, nextButton, doneButton)
  METHODS_ON(RogueStoryPanel, MenuPanel, OnNextPageClick)

  void Init(const std::vector<int>& targets);
  void OnNextPageClick();

 private:
  void LoadtargetPage(int page);

  std::vector<int> selfPages;
  size_t nowFlag = 0;
};
