// What a player meets for the first time, pointed out as its level begins.
#pragma once

#include <string>
#include <vector>

class Guide;

// Nothing on levels without a lesson, on those that are tried in another form, and on those that were won before.
void ShowLesson(Guide& guide, int level, const std::vector<std::string>& testLevels);
