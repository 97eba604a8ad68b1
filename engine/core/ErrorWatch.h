// Keeps the errors that are logged while a check runs, a test or a script, so that none passes unseen.
#pragma once

#include <string>

namespace ErrorWatch {

void Start();
void Stop();
// While it is, also those errors are logged that a player's log leaves out.
bool IsOn();
// What was logged as an error since the last call, a line each.
std::string Take();

}  // namespace ErrorWatch
