// Messages that the device shows at a set time, while the game is closed. The local form shows none: it keeps them in
// notifications.json in the player's data folder, as the device would over the program's end.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

namespace Notifications {

ENUM(Permission, NotAsked, Granted, Denied)
Permission Allowed();
void AskPermission(std::function<void(bool isGranted)> answer = nullptr);

struct Message {
  std::string id;
  std::string channel;  // the player can silence each by itself
  std::string title, text;
  DateTime at;  // in local time
  bool repeatsDaily = false;
  FIELDS(Message, id, channel, title, text, at, repeatsDaily)
};

void Schedule(Message message);  // in place of one of the same id; nothing without permission
void Cancel(const std::string& id);
void CancelAll();
std::vector<Message> Scheduled();  // also those whose time has come

std::string TakeOpener();  // the id of the one that the player tapped to get here, once; else empty

struct Answers {
  bool grants = true;
  std::string opener;
};
Answers& Pretend();

}  // namespace Notifications
