// Plain ways to list a reward, and a drawer at the edge of the screen.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "foundation/plain/ItemPackage.h"

class Image;
class ItemSlot;
class LocalizedText;
class Sprite;
class Text;

// The everyday items of a package, always in the same order, then those of events.
class RewardShowPanel : public Component {
 public:
  OptionalRef<LocalizedText> Title;
  Ref<ItemSlot> origin;
  FIELDS(RewardShowPanel, Title, origin)

  std::vector<Ref<ItemSlot>> slots;

  // Nothing in the game calls these.
  int InitByPackData(const ItemPackage& data);  // how many slots it made
  void SetTitleText(const std::string& termName);

  // Nothing in the game reads these.
  ItemPackage storage;  // what it shows
};

// A picture, as large as fits into its parent, and a text.
class RewardShowSlot : public Component {
 public:
  Ref<Text> showText;
  Ref<Image> showImage;
  FIELDS(RewardShowSlot, showText, showImage)

  void Init(const std::string& textString, const Asset<Sprite>& sprite);
};

// A drawer with two tabs, whose buttons are called "TaskUI" and "DailyUI".
class RewardUI : public Component {
 public:
  Ref<Object> Task, Daily;
  Ref<Object> background;  // takes the taps beside it
  FIELDS(RewardUI, Task, Daily, background)
  METHODS(RewardUI, Click, BroundClick, OpenTask, OpenDaily)

  bool isopen = false;

  void Click(Ref<Object> obj);
  void BroundClick();
  void OpenTask() { ShowTab(true); }
  void OpenDaily() { ShowTab(false); }

 private:
  void ShowTab(bool task);
  void Slide(bool open);

  bool isclick = false;  // it slides
};
