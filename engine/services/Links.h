// The ways out of the game into the browser and the mail program, and the link that led into it. What was asked for is
// noted in links.jsonl in the player's data folder. Only a program with a window hands it on to the system.
#pragma once

#include <string>
#include <vector>

namespace Links {

// Both are false when nothing opened.
bool Open(const std::string& url);  // "https://" only
struct Mail {
  std::string to, subject, body;
};
bool WriteMail(const Mail& draft);         // the player reads it there, and sends it or not
const std::vector<std::string>& Opened();  // since the start; a mail as its "mailto:" link

std::string TakeIncoming();  // each is told once; empty when there is none

struct Answers {
  bool staysInside = false;  // nothing reaches the system, also with a window
  bool opens = true;         // the answer in its place
  std::string incoming;
};
Answers& Pretend();

}  // namespace Links
