// Looks for what a player would see wrong with panels: a term that nobody wrote, letters that aren't the kit's, a text
// that doesn't fit its box at two thirds of its size in one of the languages, a button off one of the three screens,
// an X that Arabic leaves at the right. Missing pictures and other slips of a template are logged while it loads.
#pragma once

#include <string>
#include <vector>

// Inside a running TestBench. A line for each problem, with the template and the place in it.
std::string CheckPanels(const std::vector<std::string>& templates);
