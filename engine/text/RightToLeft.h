// Brings right-to-left writing into the order of the screen, since texts are drawn from left to right as they are
// given, and joins Arabic letters. Tags stay around what they mark.
#pragma once

#include <string>
#include <string_view>

#include "engine/text/TextLayout.h"

// Each written line becomes one line. Text without right-to-left letters comes back as it is.
std::string ToScreenOrder(std::string_view text);
// Breaks lines where a reader expects it, as long as the width allows.
std::string ToScreenOrder(std::string_view text, const TextStyle& style, const Rect& room);

// How many characters at the end read from left to right. After right-to-left letters, as a number after a name, they
// stand first in their line on the screen. For texts without tags.
int LeftToRightEnd(std::string_view text);
