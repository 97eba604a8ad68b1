// A setting's text read as the type that is asked for. None when it is empty or no such thing.
#pragma once

#include <optional>
#include <string>

template <class T>
std::optional<T> ReadSetting(const std::string& text);
