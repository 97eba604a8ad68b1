// The one way to open a panel.
//
//   Panels::Open({.bundle = "mapui", .name = "SignInPanel",
//                 .opened = [day](Object& panel) { panel.Get<SignInPanel>()->ShowDay(day); }});
//
// The panel waits for its turn in the popup queue, comes out of its bundle and is shown. Its process ends when it has
// closed, that is: was hidden or destroyed, by whomever. It also ends, with a line in the log, when the template can't
// be loaded or the panel throws while it opens. A panel that was only hidden is shown again the next time. A scene's
// end drops all this without a call.
//
// So that nobody is buried in windows: of all that comes by itself and isn't lost by waiting, a return to the map
// brings at most two; the rest comes with the next returns. What can't wait, as a prize or the day's gift, always
// comes, and counts. PopupOrder.h tells what comes first.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/objects/Object.h"
#include "ui/shell/ProcessManager.h"

struct PanelRequest {
  enum class Turn {
    Now,     // in front of what runs, unless that is locked: for a player's tap
    Next,    // right behind what runs: for what follows from it
    Forced,  // in front of anything, however often it is asked for
  };

  std::string bundle;        // empty: the name is a path among the built-in resources
  std::string name;          // of the template, and of the panel's object
  Ref<Object> panel;         // in place of a template: one that its owner has made
  ProcessName process = "";  // empty: as the panel is called
  Turn turn = Turn::Now;
  std::optional<int> priority;  // in place of a turn, a step of PopupOrder.h: for what pops up by itself
  // It isn't lost by waiting. News and offers also wait for a visit that begins after half an hour, or after five
  // levels, in which no window came by itself. None comes on an island, or to who has tapped PLAY.
  bool mayWait = false;
  bool isUrgent = false;      // a prize, or soon too late: what may wait comes on any visit that has room
  bool leavesRoom = false;    // it isn't counted as one that has come: as many others may follow on the same visit
  bool yieldsToPlay = false;  // it isn't wanted by who has tapped PLAY
  Ref<Object> parent;         // none: the scene's layer of popups
  bool mayHide = false;       // it steps aside at times: hidden, it is closed only if its MenuPanel has closed it

  // These come later: capture Refs and test them.
  std::function<bool()> wanted;               // asked when its turn has come; false: it doesn't open after all
  std::function<void(Object& panel)> waking;  // each time, just before it wakes: which of its pages does so with it
  std::function<void(Object& panel)> opened;  // each time it is shown, after its OnEnable
  std::function<void()> failed;               // it couldn't be loaded, or threw
  std::function<void()> closed;               // last of all, once, also when it failed or wasn't wanted
  std::function<void()> postponed;            // alone, when it has to wait: who wants it asks again on the next visit
};

namespace Panels {

// What may wait could come now.
bool HasRoom(const PanelRequest& request = {});
// For what comes by itself past these operations and stops the player, as a reward that he claims: it counts like a
// panel that does.
void NoteCome();

// As a process of its own. False, and nothing is called, when that process was queued less than a second ago.
bool Open(PanelRequest request);
// At once, past the queue: for a page over a panel, or inside a process that runs already. That one ends with the panel
// if the request names it.
void Show(PanelRequest request);
// Closes all that are open, the last first: for who leaves for another place.
void CloseAll();
// The scene's panel of that template, open or hidden; null when there is none.
Object* Find(const std::string& bundle, const std::string& name);

}  // namespace Panels
