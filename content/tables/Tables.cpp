/*
 * Holds the one list of configuration tables, in the order they were added, and passes their rules
 * on to the content check.
 */
#include "content/tables/Tables.h"

#include <algorithm>

#include "content/tables/TableCheck.h"
#include "engine/assets/ContentCheck.h"

namespace {
std::vector<Tables::Table> tables;
}

const std::vector<Tables::Table>& Tables::All() { return tables; }

void Tables::Add(Table table) {
  // A second table with the same file name is dropped, so the first stays.
  if (std::ranges::count(tables, table.fileName, &Table::fileName) == 0) tables.push_back(std::move(table));
}

void Tables::AddCheck(const std::string& name, void (*rules)(TableCheck&)) {
  ContentCheck::Add("tables: " + name, [rules](ContentProblems& problems) {
    TableCheck check(problems);
    rules(check);
  });
}
