/*
 * Clones object trees in two passes. Filling copies places, flags, components and fields, notes
 * which copy stands for which source, and collects the addresses of reference fields. The second
 * pass redirects the references whose target was copied too; it writes through those addresses, so
 * the copies' fields must not have moved by then.
 */
#include "engine/objects/Copier.h"

#include "engine/objects/Object.h"

void Copier::Note(const Referable& source, const Referable& copy) {
  moved_[source.Bits().slot] = {source.Bits().generation, copy.Bits()};
}

Object* Copier::Copy(Object& source, Object* parent) {
  Object* copy = Object::CreateAsleep(source.name, parent);
  making_ = copy;
  Fill(*copy, source);
  return copy;
}

void Copier::Fill(Object& copy, Object& source) {
  copy.layer = source.layer;
  copy.SetTag(source.Tag());
  copy.SetActive(source.Active());
  copy.SetLocalPosition(source.LocalPosition());
  copy.SetLocalAngles(source.LocalAngles());
  copy.SetLocalScale(source.LocalScale());
  Note(source, copy);
  for (Component* from : source.Components()) {
    Component& to = copy.Add(from->Type());
    to.SetEnabled(from->Enabled());
    Note(*from, to);
    FieldList old, fresh;
    from->VisitFields(old);
    to.VisitFields(fresh);
    CopyFields(fresh, old);
    for (auto& field : fresh.fields) {
      EachValue(field.value, *field.type, [&](void* value, const FieldType& type) {
        if (type.kind == FieldKind::Reference) references_.push_back(&AsReference(value));
      });
    }
  }
  for (Object* child : source.Children()) {
    // A copy placed below its own source turns up among these children and must not be copied into
    // itself.
    if (child != making_) Fill(*Object::Create(child->name, &copy), *child);
  }
}

void Copier::PointInward() {
  for (RefBits* reference : references_) {
    auto found = moved_.find(reference->slot);
    // The generation must match as well as the slot. References to anything outside the copies
    // keep their target.
    if (found != moved_.end() && found->second.generation == reference->generation) *reference = found->second.copy;
  }
  references_.clear();
}
