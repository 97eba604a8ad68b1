// The components through which an object's text shows a term; added where they are missing.
#pragma once

#include "engine/objects/Object.h"
#include "engine/text/LocalizedText.h"

class ILocalUtil {
 public:
  static LocalizedText& GetLocalize(Object& object) { return object.GetOrAdd<LocalizedText>(); }

  // Nothing in the game calls these.
  static TextParameters& GetLocalizationParamsManager(Object& object) { return object.GetOrAdd<TextParameters>(); }
};
