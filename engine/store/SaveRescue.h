// Reads what can be read of a save file that is damaged, or that the database won't open because it can't write there.
// It works on a copy in memory and touches no file.
#pragma once

#include <filesystem>
#include <optional>

#include "engine/store/SaveFile.h"

// None when not even its bytes can be had.
std::optional<SaveFile::Values> RescueSavedValues(const std::filesystem::path& path);
