// The configuration tables that exist. The build takes the files' format from here, and the content check reads them
// all. A subsystem adds its own when it registers, and reads none before the game has started:
//
//   Tables::Add<CardTemplateManager, CardSetTemplateManager>();
//   Tables::AddCheck("cards", CheckCards);
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"

class TableCheck;

namespace Tables {

struct Table {
  std::string fileName;
  bool isSingle;  // one record instead of rows
  const FieldType& (*rowType)();
  std::shared_ptr<void> (*blankRow)();
  std::vector<const void*> (*rows)();  // through its manager
};

const std::vector<Table>& All();
void Add(Table table);
void AddCheck(const std::string& name, void (*rules)(TableCheck& check));

template <class Manager>
Table Describe() {
  using Row = typename Manager::Row;
  constexpr bool isSingle = requires { Row::IsSingle; };
  auto rows = [] {
    std::vector<const void*> all;
    if constexpr (isSingle) {
      all.push_back(&Manager::Instance().ConfigTemplate);
    } else {
      for (const Row& row : Manager::Instance().Items()) all.push_back(&row);
    }
    return all;
  };
  return {Row::FileName(), isSingle, TypeOf<Row>, [] { return std::shared_ptr<void>(new Row); }, rows};
}

template <class... Managers>
void Add() {
  (Add(Describe<Managers>()), ...);
}

}  // namespace Tables
