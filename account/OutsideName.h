#pragma once

#include <string>

// A name that comes from the cloud, fit to be shown: short, on one line, without tags and without insults.
std::string OutsideName(std::string_view text);
