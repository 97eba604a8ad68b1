// Where the star chest is seen: its tile on the win screen, and its panel.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class ModuleItemSlotPanel;
class Skeleton;

// Added to the win screen's tile, which shows what is inside to who taps it.
class StarChestBtnSlider : public Component {
 public:
  static StarChestBtnSlider* OnScreen();  // null when there is none

  void ShowBefore(int newStars);
  // Fills the bar with them. When it is full the chest opens, and the rest follows; an old player gets a guide instead.
  void ChangeStarText(int num, bool isOldPlayer);

 private:
  void TakeTaps();  // not before the stars have come: until then a tap hurries them on
  Routine Fill(int num, bool isOldPlayer);
  Routine FillBar(int from, int to);
  BaseFillBar& Bar() const;
  bool IsScreenOpen() const;
};

// Shows what is inside. A full chest has a button that opens it, and no other way out.
class MenuStarChest : public MenuPanel {
 public:
  Ref<Skeleton> chest;
  Ref<BaseFillBar> bar;
  Ref<ModuleItemSlotPanel> prize;
  Ref<Object> openButton, collectMore;  // the one or the other
  Ref<Object> closeButton;
  FIELDS_ON(MenuPanel, chest, bar, prize, openButton, collectMore, closeButton)
  METHODS_ON(MenuStarChest, MenuPanel, OpenChest)

  void Show();
  void OpenChest();
};
