// The league's end: who has won it and where his own team stands, the ceremony for who has cheered for the champion,
// and what stands above his prize.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Image;
class LocalizedText;
class Text;
class WorldCupItem;
struct ActivityWindow;
struct WorldCupTeam;

class WorldCupEndPanel : public MenuPanel {
 public:
  std::vector<Ref<Image>> winners;
  Ref<LocalizedText> message;  // the champion's name
  Ref<WorldCupItem> SelfWorldCupItem;
  FIELDS_ON(MenuPanel, winners, message, SelfWorldCupItem)

  void Init(const ActivityWindow& days);
};

class WorldCupWinPanel : public MenuPanel {
 public:
  Ref<Image> Flag;
  FIELDS_ON(MenuPanel, Flag)

  void Init(const WorldCupTeam& champion);
};

class WorldCupRewardPanel : public Component {
 public:
  Ref<Object> trophy;
  std::vector<Ref<Image>> flags;  // left and right of it
  FIELDS(WorldCupRewardPanel, trophy, flags)

  void Init(const WorldCupTeam& team);
};
