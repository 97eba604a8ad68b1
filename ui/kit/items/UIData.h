// More pictures of items, as a data record.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "ui/kit/items/SpriteManager.h"

struct UIData {
  using Thumbnails = std::vector<SpriteManager::ItemThumbnail>;
  Thumbnails spriteManagerExpend, extraSpriteExpend;
  FIELDS(UIData, spriteManagerExpend, extraSpriteExpend)

  // Nothing in the game calls these.

  // An item that a list lacks is logged and has none; an empty list has none without a word.
  Asset<Sprite> SearchForItemSprite(TotalItemType type) const { return Search(spriteManagerExpend, type); }
  Asset<Sprite> SearchForExtraItemSprite(TotalItemType type) const { return Search(extraSpriteExpend, type); }

 private:
  static Asset<Sprite> Search(const Thumbnails& list, TotalItemType type) {
    auto found = std::ranges::find(list, type, &SpriteManager::ItemThumbnail::type);
    if (found != list.end()) return found->thumbnail;
    if (!list.empty()) LogError("the interface's data has no picture of the item " + ToName(type));
    return nullptr;
  }
};
