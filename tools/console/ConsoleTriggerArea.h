// The short way into the console on a developer's device.
#pragma once

#include <vector>

#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"

// Runs its calls at every so manyth tap. On a player's device it removes itself.
class ConsoleTriggerArea : public Component {
 public:
  int maxClick = 5;
  std::vector<BoundCall> clickEvents;
  FIELDS(ConsoleTriggerArea, maxClick, clickEvents)

  void OnStart() override;

 private:
  void TryTriggerConsoleMethod();

  int selfCount = 0;
};

// Lets a template's call open the console.
class ConsoleOpener : public Component {
 public:
  METHODS(ConsoleOpener, OpenConsole)
  void OpenConsole();
};
