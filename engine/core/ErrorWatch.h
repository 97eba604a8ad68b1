// Keeps the errors that are logged while a check runs, a test or a script, so that none passes unseen.
#pragma once

#include <string>
#include <string_view>

namespace ErrorWatch {

void Start();
void Stop();
// While it is, also those errors are logged that a player's log leaves out.
bool IsOn();
// What was logged as an error since the last call, a line each.
std::string Take();
// Only those that contain that text; false when there is none.
bool Take(std::string_view part);

}  // namespace ErrorWatch
