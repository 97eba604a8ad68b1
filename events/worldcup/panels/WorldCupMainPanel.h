// The stadium. It opens with the table as the player saw it last; then the balls roll on and the teams change places,
// and go on doing so while he watches. By the time of the web, so that a set clock shows no more.
#pragma once

#include <optional>
#include <vector>

#include "events/worldcup/rules/WorldCupMatch.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class Image;
class LocalizedText;
class ScrollView;
class Slider;
class Text;
class WorldCupActivity;
class WorldCupItem;

class WorldCupMainPanel : public MenuPanel {
 public:
  Ref<ScrollView> TeamListView;
  Ref<Object> NationBar;               // is copied for each team
  Ref<WorldCupItem> SelfWorldCupItem;  // his team, always in sight
  Ref<Text> ownFootballs;
  std::vector<Ref<Image>> winners;  // the flags of the first three
  Ref<::CountDownBar> CountDownBar, doubleTime;
  Ref<Object> DisconectObj;
  Ref<Slider> timeSlider;  // for developers: the moment that is shown
  Ref<Text> timeBtn;
  FIELDS_ON(MenuPanel, TeamListView, NationBar, SelfWorldCupItem, ownFootballs, winners, CountDownBar, doubleTime,
            DisconectObj, timeSlider, timeBtn)
  METHODS_ON(WorldCupMainPanel, MenuPanel, OnBtnClick, OnPlayClick, OnShopClick, OnInfoClick)

  void Init(WorldCupActivity& event);
  void OnBtnClick();
  void OnPlayClick();
  void OnShopClick();
  void OnInfoClick();

 private:
  void MakeBars();
  void ShowTimeSlider();
  void ShowDoubleTime();
  void ShowWinners(bool moves);
  DateTime Moment() const;        // that is shown next
  int PlaceOf(int teamId) const;  // from 0
  WorldCupItem& BarOf(int teamId);
  Routine Follow();
  Routine RefreshState(bool isFirst);

  Ref<WorldCupActivity> activity;
  std::optional<WorldCupMatch> match;
  std::vector<WorldCupData> OldGameData;  // as it is shown
  std::vector<Ref<WorldCupItem>> bars;    // by team
  int joinedTeam = 0;
  bool isOpenTest = false;
};

// Two buttons beside the podium, and the box that answers them.
class WorldCupDescription : public Component {
 public:
  Ref<Object> desImage, pointy;
  Ref<LocalizedText> description;
  float pointyX = -400, pointyX1 = 400;
  FIELDS(WorldCupDescription, desImage, pointy, description, pointyX, pointyX1)
  METHODS(WorldCupDescription, OnDesBtn1Click, OnDesBtn2Click)

  void OnDesBtn1Click() { Show("WorldCup_Supporters", pointyX); }
  void OnDesBtn2Click() { Show("WorldCup_Footballs", pointyX1); }

 private:
  void Show(const char* term, float x);
};
