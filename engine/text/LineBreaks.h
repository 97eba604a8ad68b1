// Where a line may end, by the customs of each script.
#pragma once

#include <string_view>
#include <vector>

// For each character, whether a new line may begin with it. Spaces stay at the end of their line.
std::vector<bool> FindLineBreaks(std::u32string_view text);

// For each character, whether a line had better not begin with it: with a dash, behind a little word, such as "w" in
// Polish and "на" in Russian, or inside a Chinese word or a Thai phrase.
std::vector<bool> FindPoorBreaks(std::u32string_view text);
