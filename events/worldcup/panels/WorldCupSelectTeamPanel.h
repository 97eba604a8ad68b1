// 32 flags, of which the player cheers for one. His choice holds for the whole league.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Image;
class LocalizedText;
class WorldCupActivity;
struct WorldCupTeam;

class WorldCupSelectSlot : public Component {
 public:
  Ref<Image> flag;
  Ref<LocalizedText> countyName;
  Ref<Object> Selected;
  FIELDS(WorldCupSelectSlot, flag, countyName, Selected)

  void Init(const WorldCupTeam& team);
};

class WorldCupSelectTeamPanel : public MenuPanel {
 public:
  Ref<Object> FlagListView, FlagArea;  // the second is copied into the first
  Ref<Object> selectBtn;
  FIELDS_ON(MenuPanel, FlagListView, FlagArea, selectBtn)
  METHODS_ON(WorldCupSelectTeamPanel, MenuPanel, OnSelectClick)

  void Init(WorldCupActivity& event);
  void OnSelectClick();

 private:
  void FlagChoosed(WorldCupSelectSlot& slot, int teamId);

  Ref<WorldCupActivity> activity;
  Ref<WorldCupSelectSlot> selectedSlot;
  int selectId = 0;
};
