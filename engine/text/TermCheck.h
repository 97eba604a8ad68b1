// What can be wrong in the files of terms.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/text/Language.h"

// Reports a key that stands twice in the file, of which JSON would silently keep the last.
std::shared_ptr<DataAsset<Terms>> ReadTerms(const AssetFile& file);
// Finds a term that two files give, and texts that don't fit the English one. Logs how many terms lack a language.
void CheckTerms(ContentProblems& problems);
