// Makes the object that shows one item while it is presented or flies. It comes as a child of the factory, on the
// shop's canvas; the caller moves and destroys it.
#pragma once

#include <vector>

#include "engine/core/Static.h"
#include "ui/kit/items/ItemMatch.h"

class ItemSlot;

class ItemFactory : public Component {
 public:
  using Kind = FactoryProductionTemplates;
  static ItemFactory& Instance();  // the first that woke; else the shop's

  Ref<Object> originSlot, infinityMark;
  std::vector<ItemMatch> finishProducts;
  std::vector<TemplateMatch> extraTemplates, pureTemplates;
  FIELDS(ItemFactory, originSlot, infinityMark, finishProducts, extraTemplates, pureTemplates)

  // Each is null for an item that should have a finished object and has none.
  virtual Object* GetCopyItemSlot(TotalItemType type, Kind kind = Kind::DEFAULT);  // with a shine behind it
  Object* GetFinishedCopyItemSlot(TotalItemType type);

  static bool IsUseFinishedCopyItemSlot(TotalItemType type);
  static Kind DetermineTemplate(TotalItemType type, Kind kind);
  Object* GetTemplateSlot(Kind kind) const { return TemplateIn(extraTemplates, kind); }
  Object* ExistInItemMatchs(TotalItemType type) const { return FindMatch(finishProducts, type); }
  bool CheckIfInfiniteItem(ItemSlot& itemSlot, TotalItemType type);  // and marks it so

  void Wake() override;

  // Nothing in the game calls these.
  Object* GetPureCopyItemSlot(TotalItemType type, Kind kind = Kind::DEFAULT);
  Object* GetPureTemplateSlot(Kind kind) const { return TemplateIn(pureTemplates, kind); }

 private:
  Object* TemplateIn(const std::vector<TemplateMatch>& templates, Kind kind) const;
  Object* Copy(Object* source);
  Object* CopyWithIcon(Object* source, TotalItemType type);

  static inline Static<Ref<ItemFactory>> instance;
};
