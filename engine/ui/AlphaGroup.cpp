#include "engine/ui/AlphaGroup.h"

#include "engine/objects/Object.h"

namespace {
bool All(const Object* object, bool AlphaGroup::*allowed) {
  for (; object; object = object->Parent()) {
    AlphaGroup* group = object->Get<AlphaGroup>();
    if (!group || !group->Enabled()) continue;
    if (!(group->*allowed)) return false;
    if (group->standsAlone) return true;
  }
  return true;
}
}  // namespace

bool AlphaGroup::AllowsUse(const Object* object) { return All(object, &AlphaGroup::interactive); }
bool AlphaGroup::AllowsTouches(const Object* object) { return All(object, &AlphaGroup::receivesTouches); }
