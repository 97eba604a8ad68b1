/*
 * Makes copies of objects, from a template's original or from a living one, and leaves them asleep
 * or wakes them.
 */
#include "engine/objects/Template.h"

#include "engine/objects/Copier.h"

Template::Template(Object* original) : original_(original) {}

Template::~Template() { DestroyNow(original_.Get()); }

Object* InstantiateAsleep(Object* source, Object* parent, Place place) {
  if (!source || source->IsGone()) ThrowNone(TypeName<Object>());
  Copier copier;
  bool inWorld = place == Place::KeepWorld;
  Object* copy = copier.Copy(*source, inWorld ? source->Parent() : parent);
  copier.PointInward();
  copy->name += "(Clone)";
  // The copy began beside its source, so moving it now keeps the source's place in the world.
  if (inWorld) copy->SetParent(parent, Place::KeepWorld);
  return copy;
}

Object* Instantiate(Object* source, Object* parent, Place place) {
  // Held by reference, since waking may destroy the copy; the answer is null then.
  Ref<Object> copy = InstantiateAsleep(source, parent, place);
  copy->Activate();
  return copy.Get();
}

Object* Instantiate(const Asset<Template>& source, Object* parent, Place place) {
  return Instantiate(&source->Original(), parent, place);
}
