/*
 * Looks for faults in the tables that reading alone doesn't refuse, and gathers them as problems
 * instead of stopping at the first. ExpectSound reads a table while listening to the log, then
 * walks through its values for products and item names that don't exist. ExpectNumbered looks at
 * the order of the keys alone and can be called without the other.
 */
#include "content/tables/TableCheck.h"

#include "content/tables/PurchaseItemTemplateManager.h"
#include "engine/core/Log.h"
#include "foundation/plain/TotalItemType.h"

namespace {

// In the records inside a row, a text called so is the name of an item.
struct ItemNames : FieldVisitor {
  std::vector<std::pair<std::string, std::string>> columnsAndNames;
  void Field(const char* name, void* value, const FieldType& type) override {
    // As a string_view the name is compared by its text; comparing the bare pointers would not do
    // that.
    std::string_view called = name;
    if (type.kind == FieldKind::Text && (called == "Name" || called == "RewardType"))
      columnsAndNames.emplace_back(name, type.getText(value));
  }
};

// Of any column, since a number that is no product's is encoded, too.
bool IsUnknownProduct(void* value, const FieldType& type) {
  // Types are told apart by address, which relies on TypeOf giving the same object each time for a
  // type.
  if (&type != &TypeOf<ShopItemType>()) return false;
  int product = static_cast<int>(type.getInt(value));
  // Number 0 passes as no product.
  return product != 0 && !Orbis::Config::PurchaseItemTemplateManager::Instance().GetItemTemplate(product);
}

}  // namespace

void TableCheck::Report(const std::string& fileName, std::string place, std::string found, std::string expected) {
  problems_.push_back({Str("data/tables/", fileName, ".txt"), std::move(place), std::move(found), std::move(expected)});
}

void TableCheck::ExpectSound(const Tables::Table& table) {
  // Must be in place before rows() is called, and goes right after it, so that errors logged later
  // aren't blamed on this table.
  int listener = AddLogListener([&](LogLevel level, const std::string& line) {
    if (level == LogLevel::Error) Report(table.fileName, "", line, "a table that reads without an error");
  });
  std::vector<const void*> rows = table.rows();
  RemoveLogListener(listener);
  if (rows.empty()) Report(table.fileName, "", "no rows", "some");
  ItemNames items;
  for (const void* row : rows) {
    EachValue(const_cast<void*>(row), table.rowType(), [&](void* value, const FieldType& type) {
      // The row is a record itself and is left out, or a Name column of its own, as in
      // PropTemplate, would be taken for an item.
      if (type.kind == FieldKind::Record && &type != &table.rowType()) type.visit(value, items);
      if (IsUnknownProduct(value, type))
        Report(table.fileName, "", Str("the product ", type.getInt(value)), "one with a row in PurchaseItemsConfig");
    });
  }
  for (auto& [column, name] : items.columnsAndNames) {
    if (!FromName<TotalItemType>(name)) Report(table.fileName, column, name, "a TotalItemType");
  }
}

void TableCheck::ExpectNumbered(const Tables::Table& table, int first) {
  int64_t next = first;
  for (const void* row : table.rows()) {
    FieldList columns;
    table.rowType().visit(const_cast<void*>(row), columns);
    // The key is the first name in the row's FIELDS, so that has to be a whole number.
    int64_t key = columns.fields[0].type->getInt(columns.fields[0].value);
    if (key != next)
      Report(table.fileName, Str("row ", key, ", number"), Str(key),
             Str(next, ", since they count from ", first, " without gaps"));
    // Goes on from the key that was found, so one gap gives one problem: of 1, 2, 5, 6 only 5 is
    // reported, with 3 expected.
    next = key + 1;
  }
}
