// The entries of the catalogue: what a bubble can be, and what can sit on one.
#pragma once

#include <memory>

#include "engine/core/Fields.h"
#include "foundation/plain/ItemColor.h"
#include "level/plan/AttachmentTypes.h"
#include "level/plan/ItemTypes.h"
#include "level/plan/Powerups.h"

class Sprite;
class Template;

// How an entry's own object or picture goes with the bubble's picture.
ENUM(ApplyingPrefabTypes, Replace, Apply, Behind)

struct BaseKind {
  Asset<Sprite> editorUI;
  Asset<Sprite> sprite;
  Asset<Template> prefab;  // of kinds that an object draws in place of a picture
  ApplyingPrefabTypes applyingPrefab = ApplyingPrefabTypes::Replace;
  Asset<Template> onDestroyEffect;
  uint8_t editorBaseId = 0;  // in stored boards
  FIELDS(BaseKind, editorUI, sprite, prefab, applyingPrefab, onDestroyEffect, editorBaseId)
};

struct ItemKind : BaseKind {
  ItemColor color{};
  ItemColor othercolor{};  // the same as color for bubbles of one colour
  ItemTypes itemType = ItemTypes::Simple;
  Powerups powerUp = Powerups::NONE;
  int appearBallAfterDestroyNum = 0;  // what a breakable one becomes when it is hit
  int score = 10;
  FIELDS_ON(BaseKind, color, othercolor, itemType, powerUp, appearBallAfterDestroyNum, score)

  bool HasOneColor() const { return othercolor == ItemColor{} || othercolor == color; }
  // Its rules without its looks.
  ItemKind Clone() const {
    ItemKind clone = *this;
    static_cast<BaseKind&>(clone) = {};
    return clone;
  }
};

struct AttachmentKind : BaseKind {
  AttachmentTypes attachmentType = AttachmentTypes::None;
  ApplyingPrefabTypes applyingSprType = ApplyingPrefabTypes::Replace;
  FIELDS_ON(BaseKind, attachmentType, applyingSprType)
};

// Two bubbles are of one kind when they share the entry.
using ItemKindRef = std::shared_ptr<ItemKind>;
using AttachmentKindRef = std::shared_ptr<AttachmentKind>;
