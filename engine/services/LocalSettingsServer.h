// What stands for the server of the remote settings: the files of data/resources/RemoteValues, one a feature, or in
// their place remote-settings.json in the player's data folder. Each is one object of keys with texts, numbers or
// bools.
//
// Two keys that differ only by "Start" and "End" are a window. Its dates may leave out the year ("12-18", "01-04
// 10:00:00"): it is then the window that began last, also when the year turns while the game runs.
#pragma once

#include <map>
#include <string>

#include "engine/core/Json.h"

namespace LocalSettingsServer {

std::map<std::string, std::string> Ask();  // throws when a file is no object
// The text of one of these settings, a window's date with its year.
std::string WithYear(const std::map<std::string, std::string>& settings, const std::string& key);
void CheckShipped(ContentProblems& problems);

}  // namespace LocalSettingsServer
