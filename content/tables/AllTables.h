// Every configuration table, by its manager or, where it has none, by its row. The build writes the files' format from
// this list, and the content check reads them all.
#pragma once

#include <string>

#include "content/tables/ChapterTemplateManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"

template <class... Tables>
struct TableList {
  template <class Call>
  static void Each(const Call& call) {
    (call.template operator()<Tables>(), ...);
  }
};

using namespace Orbis::Config;
using AllTables = TableList<ChapterTemplateManager, CharacterTemplateManager, MaxLevelTimeLimitTemplateManager>;

template <class Table>
struct RowOfTable {
  using Type = Table;
};
template <class Table>
  requires requires { typename Table::Row; }
struct RowOfTable<Table> {
  using Type = typename Table::Row;
};
