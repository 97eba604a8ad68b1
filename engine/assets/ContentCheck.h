// Loads everything that ships with the game and tells what is wrong with it: file, place, what was found, what was
// expected. Kinds of content that are no assets (tables, levels) add a check of their own in register.cpp.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Json.h"

namespace ContentCheck {

void Add(std::string name, std::function<void(ContentProblems&)> check);
ContentProblems Run();

// For readers of content: logs the problem, or hands it to the check that is running.
void Report(const ContentProblem& problem);
void Report(const ContentProblems& problems);

}  // namespace ContentCheck
