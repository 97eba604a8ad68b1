// The hub's page: a row for each event that runs, and on a second tab one for each dungeon.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/objects/Component.h"
#include "engine/time/DateTime.h"
#include "engine/ui/Image.h"
#include "foundation/player/Note.h"

class BaseFillBar;
class CountDownBar;
class LocalizedText;
class SelectTab;

// A row. One of the hub's bundle called "ActivityTab_<name>" stands in place of the common one.
class ActivityTab : public Component {
 public:
  Ref<Image> icon;
  Ref<LocalizedText> title, note, lockNote;
  Ref<BaseFillBar> bar;
  Ref<CountDownBar> countdown;
  Ref<Object> enter, claim, go, badge;
  Ref<Image> stall;
  std::vector<Asset<Sprite>> stalls;  // in turn, so that neighbours differ
  FIELDS(ActivityTab, icon, title, note, lockNote, bar, countdown, enter, claim, go, badge, stall, stalls)
  METHODS(ActivityTab, EnterActivity)

  void Wake() override;
  void SetUIData(Ref<Component> message);
  void EnterActivity();
  void StandAt(size_t place) { stall->sprite = stalls.at(place % stalls.size()); }

 private:
  void ShowEnd(DateTime end);

  Ref<Component> entry;
  double titleHeight = 0;  // in the row
};

class ActivitiesPanel : public Component {
 public:
  static inline const Note<bool> beginsAtDungeons{"EnterActivitiesPanelTrigger"};
  static inline const Note<bool> keepsPlace{"ActivitiesPanelKeepsPlace"};  // he comes back to where he was in the list

  Ref<Object> content;
  Ref<Object> tabs;  // shown only while there are dungeons
  Ref<SelectTab> eventsTab, dungeonsTab;
  Ref<Object> offers;       // the heading over the rows that sell something
  Ref<Object> empty, more;  // the mascot, in place of rows and below a few
  FIELDS(ActivitiesPanel, content, tabs, eventsTab, dungeonsTab, offers, empty, more)

  void Wake() override;
  void OnEnable() override;

 private:
  void Begin(bool atDungeons);
  void ShowTab(bool ofDungeons);  // leaves the list where it is, and so the tabs under the finger
  Routine ScrollToEnd();
  Routine ComeBack();  // by itself
  ActivityTab& RowOf(const std::string& name);

  std::map<std::string, Ref<ActivityTab>> rows;
  bool showsDungeons = false;
};
