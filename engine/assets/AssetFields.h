// Content files that name assets in their fields. Include it in source files only: it brings the whole JSON library.
#pragma once

#include "engine/core/JsonFields.h"

// Fills asset fields with what their texts name; null leaves none.
void ReadAssetFields(JsonContext& context);
