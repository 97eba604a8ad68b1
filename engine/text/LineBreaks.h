// Where a line may end, by the customs of each script.
#pragma once

#include <string_view>
#include <vector>

// For each character, whether a new line may begin with it. Spaces stay at the end of their line.
std::vector<bool> FindLineBreaks(std::u32string_view text);

// Whether a line had better not begin there: with a dash, or behind a word of one letter, such as "w" in Polish.
bool IsPoorBreak(std::u32string_view text, size_t place);
