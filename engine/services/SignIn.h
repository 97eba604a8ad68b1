// Who the player is to the cloud. He stays signed in on this device until he signs out. Answers come on the main
// thread, never inside the call; Cloud::Pretend() steers them too.
//
// The local form keeps its accounts in the cloud's file, passwords as salted hashes only. A phone knows its owner's
// platform and social accounts without asking: here they are those of who runs the program.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Enum.h"

namespace SignIn {

ENUM(Provider, Social, Platform, Email)

struct Credential {
  Provider provider = Provider::Platform;
  std::string address, password;  // for Email
  bool isNew = false;             // makes that account
};

enum class Answer { Done, Failed, Cancelled, Offline, Wrong, Taken };

constexpr size_t kShortestPassword = 8;
bool IsAddress(std::string_view text);

void Begin(const Credential& credential, std::function<void(Answer)> answer);
std::string UserId();   // letters and digits; empty while nobody is signed in
std::string Address();  // empty but for Email
void End();
void DeleteAccount(std::function<void(bool)> answer);  // with its record in the cloud; signs out when that is done

}  // namespace SignIn
