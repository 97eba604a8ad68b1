// What the events hub asks of an entry. A component that has these subscribes on every map:
//
//   ActivitiesUIPanelSystem::SubscribeActivityMessage(this);
#pragma once

#include <optional>
#include <string>

#include "engine/core/Asset.h"
#include "engine/time/DateTime.h"

class Sprite;

// What an entry's row shows.
struct ActivityTabLook {
  enum class Button { Enter, Claim, Go };
  struct Progress {
    int done = 0, all = 0;
  };

  std::string icon;         // a sprite: "treasuredig:Button"
  std::string title, note;  // terms; a row without a note shows its title alone
  Button button = Button::Enter;
  std::string enterTerm{};             // on the plain button, in place of "OPEN"
  std::optional<Progress> progress{};  // a bar in place of the note
  int unlockLevel = 0;                 // below it the row is grey, and says so
  Asset<Sprite> picture{};             // in place of the icon
};

class IActivityMessage {
 public:
  static constexpr int kRemindPriority = 200;  // from here on the row and the bottom bar have a red dot

  virtual ~IActivityMessage() = default;

  virtual std::string GetActivityName() = 0;
  virtual bool IsActivityActive() = 0;     // it has a row only then
  virtual DateTime ActivityEndTime() = 0;  // the minimum: no countdown
  virtual void EnterActivity() = 0;
  virtual int GetSortingPriority() = 0;  // the highest first
  virtual ActivityTabLook GetTabLook() = 0;
};
