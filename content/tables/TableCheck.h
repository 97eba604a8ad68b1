// Tells what is wrong in configuration tables: names that nothing has, numbers that lead nowhere, gaps where the game
// counts through. The rules of a table stand beside it and are given to Tables::AddCheck.
#pragma once

#include <string>

#include "content/tables/Tables.h"
#include "engine/core/Json.h"
#include "engine/core/Str.h"

class TableCheck {
 public:
  explicit TableCheck(ContentProblems& problems) : problems_(problems) {}

  template <class Row, class Found>
  void Expect(bool good, int key, const char* column, const Found& value, const std::string& expected) {
    if (!good) Report(Row::FileName(), Str("row ", key, ", ", column), Str(value), expected);
  }
  template <class Named, class Row>
  void ExpectNamed(int key, const char* column, const std::string& name) {
    Expect<Row>(FromName<Named>(name).has_value(), key, column, name, Str("a ", TypeName<Named>()));
  }
  // For tables that the game counts through: their first column has no gaps.
  template <class... Managers>
  void ExpectNumbered(int first) {
    (ExpectNumbered(Tables::Describe<Managers>(), first), ...);
  }

  // What holds for every table: it reads without an error, has rows, and names only items that exist.
  void ExpectSound(const Tables::Table& table);

 private:
  void ExpectNumbered(const Tables::Table& table, int first);
  void Report(const std::string& fileName, std::string place, std::string found, std::string expected);

  ContentProblems& problems_;
};
