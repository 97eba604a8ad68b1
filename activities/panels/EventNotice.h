// "Activities/EventNotice": an event's thing rises behind the ribbon, in the light of the hour. It welcomes the player
// in the morning, calls him at sunset, and says farewell under the moon.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Asset.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/shell/panels/MenuPanel.h"

class Activity;
class CountDownBar;
class Image;
class LocalizedText;
class ModuleItemSlotPanel;
class PanelTheme;
class Sprite;
struct EventPopups;
struct PanelRequest;

class EventNotice : public MenuPanel {
 public:
  enum class Hour { Morning, Sunset, Night };
  struct Content {
    Hour hour = Hour::Morning;
    std::string title, message, button;  // terms
    ItemPackage items{};
    DateTime end{};  // of the clock; the minimum: there is none
  };

  std::vector<Asset<Sprite>> hours;
  Ref<PanelTheme> theme;
  Ref<Image> thing;
  Ref<LocalizedText> title, message, buttonLabel;
  Ref<ModuleItemSlotPanel> items;
  OptionalRef<Object> becomes;          // an arrow from what is left of its item to the coins for it
  Ref<CountDownBar> clock, smallClock;  // the small one beside items
  FIELDS_ON(MenuPanel, hours, theme, thing, title, message, buttonLabel, items, becomes, clock, smallClock)
  METHODS_ON(EventNotice, MenuPanel, Accept)

  bool isAccepted = false;  // by its button, not its X

  void Show(const EventPopups& look, const Content& content);
  void Accept();

  // The frame's own, which waits in the queue under that name. `closed` hears whether it was accepted.
  static PanelRequest Request(Activity& event, const std::string& process, std::function<void(EventNotice&)> show,
                              std::function<void(bool isAccepted)> closed = nullptr);
};
