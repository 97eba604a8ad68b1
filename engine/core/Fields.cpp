/*
 * Copies and walks values whose type is known only through a FieldType. Both walks switch on the
 * kind and call themselves for the values inside records, lists, optionals and maps.
 */
#include "engine/core/Fields.h"

#include <cstring>

// Reads the next name from the text that a FIELDS list leaves. A name is cut at 95 characters, and
// the next call overwrites it.
const char* field_types::NameReader::Next() {
  at += std::strspn(at, ", \n");
  size_t length = std::strcspn(at, ", ");
  size_t kept = std::min(length, sizeof name - 1);
  std::memcpy(name, at, kept);
  name[kept] = 0;
  at += length;
  return name;
}

void CopyField(void* to, void* from, const FieldType& type) {
  switch (type.kind) {
    case FieldKind::Bool:
    case FieldKind::Int:
    case FieldKind::Enum:
      type.setInt(to, type.getInt(from));
      break;
    case FieldKind::Float:
      type.setNumber(to, type.getNumber(from));
      break;
    case FieldKind::Text:
      type.setText(to, type.getText(from));
      break;
    case FieldKind::Coded:
      type.copy(to, from);
      break;
    case FieldKind::Numbers:
      std::memcpy(to, from, type.numbers * sizeof(double));
      break;
    case FieldKind::Reference:
      AsReference(to) = AsReference(from);
      break;
    case FieldKind::Asset:
      AsAsset(to) = AsAsset(from);
      break;
    // Both records are visited in the same order, so their members pair up by index.
    case FieldKind::Record: {
      FieldList source, target;
      type.visit(from, source);
      type.visit(to, target);
      CopyFields(target, source);
      break;
    }
    case FieldKind::List:
    case FieldKind::Optional:
      // Clearing comes first, so `to` and `from` must be different objects, or the source would be
      // emptied. Each new element is filled before the next add, which may move a vector's
      // elements.
      type.clear(to);
      for (size_t i = 0, n = type.count(from); i < n; ++i) CopyField(type.add(to), type.at(from, i), type.element());
      break;
    case FieldKind::Map:
      type.clear(to);
      type.each(from,
                [&](const std::string& key, void* value) { CopyField(type.atKey(to, key), value, type.element()); });
      break;
  }
}

void CopyFields(const FieldList& to, const FieldList& from) {
  // Nothing compares names or types here; both lists must come from one class.
  for (size_t i = 0; i < from.fields.size(); ++i)
    CopyField(to.fields[i].value, from.fields[i].value, *from.fields[i].type);
}

void EachValue(void* value, const FieldType& type, const std::function<void(void*, const FieldType&)>& call) {
  // The outer value comes before its parts, so the walk below sees what the call changed in it.
  call(value, type);
  switch (type.kind) {
    case FieldKind::Record: {
      FieldList members;
      type.visit(value, members);
      for (auto& member : members.fields) EachValue(member.value, *member.type, call);
      break;
    }
    case FieldKind::List:
    case FieldKind::Optional:
      for (size_t i = 0, n = type.count(value); i < n; ++i) EachValue(type.at(value, i), type.element(), call);
      break;
    case FieldKind::Map:
      type.each(value, [&](const std::string&, void* entry) { EachValue(entry, type.element(), call); });
      break;
    default:
      break;
  }
}
