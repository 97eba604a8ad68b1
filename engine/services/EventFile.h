// A file of events in the player's data folder, one JSON object a line, for the services that only report.
#pragma once

#include <string>
#include <string_view>

// Once the file has grown large it is set aside as "<name>.old", and a new one begun.
void AppendEvent(std::string_view file, const std::string& json);
