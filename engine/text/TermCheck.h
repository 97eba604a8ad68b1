// What can be wrong in the files of terms.
#pragma once

#include "engine/core/Json.h"

// Finds a term that two files give, and texts that don't fit the English one. Logs how many terms lack a language.
void CheckTerms(ContentProblems& problems);
