// The catalogue: levels name bubbles and attachments by their places in these lists.
#pragma once

#include "foundation/runtime/Singletons.h"
#include "level/plan/Kinds.h"

class LevelEditorBase : public OnlyComponentSingleton<LevelEditorBase> {
 public:
  // The one in the scene, else a copy of the built-in template "LevelEditorBase".
  static LevelEditorBase* THIS();

  // Null for place 0 and for places that don't exist.
  ItemKindRef Item(int index) const;
  AttachmentKindRef Attachment(int index) const;
  int ItemCount() const { return static_cast<int>(items.size()); }
  int AttachmentCount() const { return static_cast<int>(attachments.size()); }
  int IndexOf(const ItemKindRef& kind) const;  // 0 when it isn't listed
  // The first entry of that colour and type; null when there is none.
  ItemKindRef FindItem(ItemColor color, ItemTypes type = ItemTypes::Simple) const;
  ItemKindRef FindPair(ItemColor one, ItemColor other) const;  // of these two colours, whichever is named first
  ItemKindRef GetNextBallAfterDestroy(const ItemKind& kind) const { return Item(kind.appearBallAfterDestroyNum); }

  std::vector<ItemKind> items;
  std::vector<AttachmentKind> attachments;
  FIELDS(LevelEditorBase, items, attachments)

  void Wake() override;

  // Nothing in the game calls these.
  std::vector<std::string> GetItemsName() const;

 private:
  std::vector<ItemKindRef> itemRefs;
  std::vector<AttachmentKindRef> attachmentRefs;
};
