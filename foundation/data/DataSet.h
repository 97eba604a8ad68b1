// Tables of texts, read from XML: each element in the root is a row of the table of its name, and its attributes and
// elements are the columns.
//
//   <Scores><Level id="1"><Stars>3</Stars></Level></Scores>
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct DataSet {
  using Row = std::map<std::string, std::string>;
  std::string name;
  std::map<std::string, std::vector<Row>> tables;

  // Nothing in the game calls these.
  // None when the text is no XML, or declares a document type. A schema in it is passed over.
  static std::optional<DataSet> FromXml(std::string_view text);
};
