// Reads configuration tables: files of rows that the build encodes from data/tables. A field's number in a file is its
// place in the row's FIELDS, so new fields go to the end.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"

namespace GeneratorConfig {
inline constexpr std::string_view ConfigDir = "Config_Protobuff";
inline constexpr std::string_view ConfigType = ".bytes";
}  // namespace GeneratorConfig

class GeneratorUtility {
 public:
  // All rows of a table, in the file's order. A missing file is an empty table; of a cut-off one the rows before the
  // break are there, and a row that can't be read is left out. Each gives one log line.
  template <class Row>
  static std::vector<Row> Load(std::string_view fileName) {
    return Read<Row>(fileName, BytesOf(fileName, "stream for list is null!"));
  }
  // The same from a file's bytes.
  template <class Row>
  static std::vector<Row> Read(std::string_view fileName, std::string bytes) {
    GeneratorUtility file(fileName, std::move(bytes));
    std::vector<Row> rows;
    while (file.NextRow()) {
      Row row;
      if (file.ReadRow(&row, TypeOf<Row>())) rows.push_back(std::move(row));
    }
    return rows;
  }
  // A file that is one record. What it doesn't hold keeps its first value.
  template <class Record>
  static Record LoadSingle(std::string_view fileName) {
    GeneratorUtility file(fileName, BytesOf(fileName, "stream is null!"));
    file.row_ = file.bytes_;
    Record record;
    return file.ReadRow(&record, TypeOf<Record>()) ? record : Record();
  }

 private:
  GeneratorUtility(std::string_view fileName, std::string bytes);
  static std::string BytesOf(std::string_view fileName, std::string_view whenMissing);
  bool NextRow();
  bool ReadRow(void* row, const FieldType& type) const;
  void Report(std::string_view found) const;

  std::string file_, bytes_;
  std::string_view row_;  // the bytes of the present one
  int number_ = 0;
};

// What every row class derives from: struct BallTemplate : IGeneratorObject<BallTemplate>.
template <class Row>
struct IGeneratorObject {
  // "BallsConfig" for BallTemplate; a row whose file is called otherwise hides this with its own.
  static std::string FileName() {
    std::string_view name = TypeName<Row>();
    if (size_t inner = name.rfind(':'); inner != name.npos) name.remove_prefix(inner + 1);
    return std::string(name.substr(0, name.rfind("Template"))) + "sConfig";
  }
  // Reads the file anew.
  static std::vector<Row> Load() { return GeneratorUtility::Load<Row>(Row::FileName()); }
};
