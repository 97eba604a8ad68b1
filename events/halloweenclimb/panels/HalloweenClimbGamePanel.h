// The tree with its lanterns, and the dragon that climbs it. It begins where the player saw him last, and shows what
// has happened since: steps up, or the way back to the last lantern.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class HalloweenClimbActivity;
class HalloweenClimbItemSlot;
class Image;
class LocalizedText;
class ScrollView;
class Text;
class UIRect;

class HalloweenClimbGamePanel : public MenuPanel {
 public:
  Ref<ScrollView> loopListView;
  Ref<UIRect> content;
  Ref<Object> area, dragonArea;  // a lantern's part of the tree, which is copied; the dragon
  Ref<Text> locateText;
  Ref<CountDownBar> timer;
  Ref<LocalizedText> titleTipText;
  std::vector<Ref<Image>> candles;  // the chances left
  Ref<Object> playBtn;
  Ref<Image> settingBtn;  // leads to the rules
  FIELDS_ON(MenuPanel, loopListView, content, area, dragonArea, locateText, timer, titleTipText, candles, playBtn,
            settingBtn)
  METHODS_ON(HalloweenClimbGamePanel, MenuPanel, OnPlayClick, OnInfoClick)

  void Init(HalloweenClimbActivity& event);
  void OnPlayClick();
  void OnInfoClick();

 private:
  Vec3 PlaceOf(int level) const;
  void Stand(int level);
  Routine Climb(int from, int to);

  Ref<HalloweenClimbActivity> activity;
  std::vector<Ref<HalloweenClimbItemSlot>> lanterns;
};
