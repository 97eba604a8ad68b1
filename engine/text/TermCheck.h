// What can be wrong in the files of terms.
#pragma once

#include "engine/core/Json.h"

// Finds a term that two files give or that lacks a language, and texts that don't fit the English one.
void CheckTerms(ContentProblems& problems);
