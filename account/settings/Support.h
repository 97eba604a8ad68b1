// How a player reaches the game's makers. Their addresses stand in data/resources/Support.SupportAddresses.json.
#pragma once

#include <string>

#include "engine/core/Fields.h"

struct SupportAddresses {
  std::string mail;
  std::string helpDesk;  // a page; empty: there is none
  std::string storePage;
  FIELDS(SupportAddresses, mail, helpDesk, storePage)
};

namespace Support {

void KeepLog();   // from now on, for the mail; those of earlier days go
void OpenHelp();  // the help desk where there is one, else the mail
// A draft with the version, the device, his id and the end of the log. Without a mail program he is told the address.
bool WriteMail();  // whether it opened
void OpenStorePage();

}  // namespace Support
