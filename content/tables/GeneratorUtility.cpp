/*
 * Decodes protobuf bytes straight into C++ records, guided by the field lists that the records
 * declare instead of generated message classes. NextRow cuts the next row out of the file's bytes
 * and ReadRow decodes the row cut last, so a successful NextRow has to come first; a single-record
 * file sets the row to the whole file instead. Nested records lead from ReadValue back into
 * ReadMessage, and a failure at any depth gives up the whole row. Since each row carries its
 * length, a row that can't be decoded doesn't stop the ones behind it.
 */
#include "content/tables/GeneratorUtility.h"

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/wire_format_lite.h>

#include <bit>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"

namespace {

using Wire = google::protobuf::internal::WireFormatLite;
using Stream = google::protobuf::io::CodedInputStream;

Wire::WireType WireTypeOf(const FieldType& type) {
  switch (type.kind) {
    case FieldKind::Int:
    case FieldKind::Enum:
      return Wire::WIRETYPE_VARINT;
    case FieldKind::Float:
      return Wire::WIRETYPE_FIXED64;
    default:
      return Wire::WIRETYPE_LENGTH_DELIMITED;
  }
}

// Declared ahead because ReadValue and ReadMessage reach each other for nested records.
bool ReadMessage(Stream& in, void* record, const FieldType& type);

// Reads a length and what it covers, all of it.
template <class Call>
bool ReadInside(Stream& in, const Call& call) {
  int length;
  if (!in.ReadVarintSizeAsInt(&length)) return false;
  // Under the limit ReadTag returns 0 at the end of the inner part, so an inner record can't run
  // on into the bytes of the outer one.
  auto around = in.PushLimit(length);
  bool good = call() && in.BytesUntilLimit() == 0;
  in.PopLimit(around);
  return good;
}

bool ReadValue(Stream& in, void* value, const FieldType& type) {
  uint64_t number;
  switch (type.kind) {
    case FieldKind::Int:
    case FieldKind::Enum:
      if (!in.ReadVarint64(&number)) return false;
      // A negative number arrives as a 64-bit two's complement varint, so the cast turns 2^64-1
      // back into -1.
      type.setInt(value, static_cast<int64_t>(number));
      return true;
    case FieldKind::Float:
      if (!in.ReadLittleEndian64(&number)) return false;
      type.setNumber(value, std::bit_cast<double>(number));
      return true;
    case FieldKind::Text: {
      int length;
      std::string text;
      return in.ReadVarintSizeAsInt(&length) && in.ReadString(&text, length) && type.setText(value, text);
    }
    case FieldKind::Record:
      return ReadInside(in, [&] { return ReadMessage(in, value, type); });
    default:
      return false;
  }
}

bool ReadField(Stream& in, uint32_t tag, const FieldList::Entry& field) {
  const FieldType& type = *field.type;
  Wire::WireType wire = Wire::GetTagWireType(tag);
  bool isList = type.kind == FieldKind::List;
  if (isList || type.kind == FieldKind::Optional) {
    const FieldType& element = type.element();
    // Tested before the packed form, because texts and records are length-delimited as well and
    // must be read as one element each.
    if (wire == WireTypeOf(element)) return ReadValue(in, type.add(field.value), element);
    // The numbers 1, 2, 3 may come as one block of length 3 instead of three tagged values; both
    // forms append to the list.
    if (isList && wire == Wire::WIRETYPE_LENGTH_DELIMITED) {  // numbers packed together
      return ReadInside(in, [&] {
        while (in.BytesUntilLimit() > 0) {
          if (!ReadValue(in, type.add(field.value), element)) return false;
        }
        return true;
      });
    }
  } else if (wire == WireTypeOf(type)) {
    return ReadValue(in, field.value, type);
  }
  // A column whose wire type no longer fits its member is passed over, and the member keeps its
  // first value.
  return Wire::SkipField(&in, tag);
}

// Fields that the record doesn't have are passed over.
bool ReadMessage(Stream& in, void* record, const FieldType& type) {
  FieldList fields;
  type.visit(record, fields);
  while (uint32_t tag = in.ReadTag()) {
    // Field number 1 is place 0. Number 0 would wrap to a huge place and so never reaches the
    // fields.
    size_t place = Wire::GetTagFieldNumber(tag) - 1;
    if (place < fields.fields.size() ? !ReadField(in, tag, fields.fields[place]) : !Wire::SkipField(&in, tag))
      return false;
  }
  // ReadTag returns 0 for a broken tag as well as at the end; this tells the two apart.
  return in.ConsumedEntireMessage();
}

Stream StreamOf(std::string_view bytes) {
  return Stream(reinterpret_cast<const uint8_t*>(bytes.data()), static_cast<int>(bytes.size()));
}

// The value is 10: field number 1 above the three bits that hold wire type 2. A table is thus one
// message that repeats its field 1.
constexpr uint32_t kRowTag = 1 << 3 | Wire::WIRETYPE_LENGTH_DELIMITED;

std::string FileOf(std::string_view fileName) {
  return Str(GeneratorConfig::ConfigDir, "/", fileName, GeneratorConfig::ConfigType);
}

}  // namespace

GeneratorUtility::GeneratorUtility(std::string_view fileName, std::string bytes)
    : file_(FileOf(fileName)), bytes_(std::move(bytes)) {}

std::string GeneratorUtility::BytesOf(std::string_view fileName, std::string_view whenMissing) {
  auto bytes = Files::Read(Files::In(Files::Folder::Content, FileOf(fileName)));
  if (!bytes) LogError(Str(FileOf(fileName), ": ", whenMissing));
  return std::move(bytes).value_or("");
}

void GeneratorUtility::Report(std::string_view found) const { LogError(Str(file_, ": ", found)); }

bool GeneratorUtility::NextRow() {
  std::string_view rest = bytes_;
  // The next row begins where the last one ended. Before the first row row_ doesn't point into
  // bytes_ yet, hence the test of number_.
  if (number_ > 0) rest.remove_prefix(row_.data() + row_.size() - bytes_.data());
  if (rest.empty()) return false;
  Stream in = StreamOf(rest);
  int length;
  if (in.ReadTag() == kRowTag && in.ReadVarintSizeAsInt(&length)) {
    // Drops the tag and the length: for a row of 200 bytes that is 1 + 2 bytes, as 200 needs two
    // varint bytes.
    rest.remove_prefix(in.CurrentPosition());
    if (rest.size() >= static_cast<size_t>(length)) {
      row_ = rest.substr(0, length);
      ++number_;
      return true;
    }
  }
  Report(Str("broken off after ", number_, " rows, which are used without the rest"));
  return false;
}

bool GeneratorUtility::ReadRow(void* row, const FieldType& type) const {
  Stream in = StreamOf(row_);
  if (ReadMessage(in, row, type)) return true;
  Report(Str("row ", number_, " can't be read and is left out"));
  return false;
}
