/*
 * Keeps the permission and the scheduled messages in one JSON file. Neither is held in memory
 * between calls: reads load the file anew, and each change loads it, alters the copy and writes it
 * back. What the player is supposed to answer or to have tapped comes from Pretend.
 */
#include "engine/services/Notifications.h"

#include <utility>

#include "engine/core/Json.h"
#include "engine/services/MainThread.h"
#include "engine/store/Files.h"

namespace {

using Notifications::Message;
using Notifications::Permission;

struct Kept {
  Permission permission = Permission::NotAsked;
  std::vector<Message> messages;
  FIELDS(Kept, permission, messages)
};

std::filesystem::path Path() { return Files::In(Files::Folder::Data, "notifications.json"); }

Kept Read() {
  Kept kept;
  std::optional<std::string> text = Files::Read(Path());
  // A text that can't be read gives a fresh Kept, not one half filled.
  return text && FromJson(*text, kept) ? kept : Kept();
}

void Change(const std::function<void(Kept&)>& change) {
  Kept kept = Read();
  std::string before = ToJson(kept, true);
  change(kept);
  // Comparing the texts saves a write when nothing changed, as when Cancel finds no such id.
  if (std::string after = ToJson(kept, true); after != before) Files::Write(Path(), after);
}

void Remove(Kept& kept, const std::string& id) {
  std::erase_if(kept.messages, [&](const Message& message) { return message.id == id; });
}

}  // namespace

Notifications::Answers& Notifications::Pretend() {
  static Answers answers;
  return answers;
}

Permission Notifications::Allowed() { return Read().permission; }

void Notifications::AskPermission(std::function<void(bool)> answer) {
  MainThread::Post([answer = std::move(answer)] {
    // A permission once granted stays, whatever Pretend says later; a denied one can still be
    // granted by asking again.
    bool isGranted = Allowed() == Permission::Granted || Pretend().grants;
    Change([&](Kept& kept) { kept.permission = isGranted ? Permission::Granted : Permission::Denied; });
    if (answer) answer(isGranted);
  });
}

void Notifications::Schedule(Message message) {
  Change([&](Kept& kept) {
    // The old message goes even when there is no permission to add the new one.
    Remove(kept, message.id);
    if (kept.permission == Permission::Granted) kept.messages.push_back(std::move(message));
  });
}

void Notifications::Cancel(const std::string& id) {
  Change([&](Kept& kept) { Remove(kept, id); });
}

void Notifications::CancelAll() {
  Change([](Kept& kept) { kept.messages.clear(); });
}

std::vector<Message> Notifications::Scheduled() { return Read().messages; }
std::string Notifications::TakeOpener() { return std::exchange(Pretend().opener, ""); }
