#include "engine/core/Fields.h"

#include <cstring>

const char* field_types::NameReader::Next() {
  at += std::strspn(at, ", \n");
  size_t length = std::strcspn(at, ", ");
  size_t kept = std::min(length, sizeof name - 1);
  std::memcpy(name, at, kept);
  name[kept] = 0;
  at += length;
  return name;
}

namespace {

struct Collected {
  void* value;
  const FieldType* type;
};

struct Collector : FieldVisitor {
  std::vector<Collected> fields;
  void Field(const char*, void* value, const FieldType& type) override { fields.push_back({value, &type}); }
};

}  // namespace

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
    case FieldKind::Coded:
      type.setText(to, type.getText(from));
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
    case FieldKind::Record: {
      Collector source, target;
      type.visit(from, source);
      type.visit(to, target);
      for (size_t i = 0; i < source.fields.size(); ++i)
        CopyField(target.fields[i].value, source.fields[i].value, *source.fields[i].type);
      break;
    }
    case FieldKind::List:
    case FieldKind::Optional:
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
