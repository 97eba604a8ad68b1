// The list of chapters, and the button on the map that opens it.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Image;
class LocalizedText;
class ScrollView;
class Text;

class ChapterSelectBtn : public Component {
 public:
  METHODS(ChapterSelectBtn, OnClick)
  void OnClick();
  void Wake() override;
};

class ChapterSelectManager : public MenuPanel {
 public:
  Action closeCallback;  // runs once
  void OnDisable() override;
};

// One row of the list.
class ChapterRow : public Component {
 public:
  Ref<Image> picture;
  Ref<LocalizedText> title, chapterName, opensAt;
  Ref<Text> starCount;
  Ref<Object> stars, lock, here;
  FIELDS(ChapterRow, picture, title, chapterName, opensAt, starCount, stars, lock, here)

  void Show(int chapter, bool isShownOnMap);
};

// Fills the list, and leads to the chapter that is tapped.
class ChapterUIManager : public Component {
 public:
  Ref<ScrollView> list;
  Ref<Object> row;  // hidden; the rows are its copies
  FIELDS(ChapterUIManager, list, row)

  void ShowChapters();

 private:
  void Choose(int chapter);

  std::vector<Ref<ChapterRow>> rows;
};
