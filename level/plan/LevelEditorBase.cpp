#include "level/plan/LevelEditorBase.h"

#include <algorithm>

#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "level/board/creatorBall.h"

namespace {

template <class Kind>
std::vector<std::shared_ptr<Kind>> Shared(const std::vector<Kind>& entries) {
  std::vector<std::shared_ptr<Kind>> shared;
  for (const Kind& entry : entries) shared.push_back(std::make_shared<Kind>(entry));
  if (!shared.empty()) shared.front() = nullptr;  // place 0 stands for nothing
  return shared;
}

template <class Kind>
std::shared_ptr<Kind> At(const std::vector<std::shared_ptr<Kind>>& entries, int index) {
  return index >= 0 && index < static_cast<int>(entries.size()) ? entries[index] : nullptr;
}

template <class Kind>
int PlaceOf(const std::vector<std::shared_ptr<Kind>>& entries, const std::shared_ptr<Kind>& kind) {
  auto found = std::find(entries.begin(), entries.end(), kind);
  return found == entries.end() ? 0 : static_cast<int>(found - entries.begin());
}

template <class Test>
ItemKindRef First(const std::vector<ItemKindRef>& entries, const Test& test) {
  auto found = std::find_if(entries.begin(), entries.end(), [&](auto& kind) { return kind && test(*kind); });
  return found == entries.end() ? nullptr : *found;
}

}  // namespace

LevelEditorBase* LevelEditorBase::THIS() {
  if (LevelEditorBase* live = Instance()) return live;
  if (auto* placed = World::Get().FindFirst<LevelEditorBase>()) return placed;
  Instantiate(Assets::Load<Template>("LevelEditorBase"));  // its Wake registers it
  return Instance();
}

void LevelEditorBase::Wake() {
  if (!Register()) return;
  for (ItemKind& item : items) creatorBall::ColorChance(item, item.color);
  itemRefs = Shared(items);
  attachmentRefs = Shared(attachments);
}

ItemKindRef LevelEditorBase::Item(int index) const { return At(itemRefs, index); }
AttachmentKindRef LevelEditorBase::Attachment(int index) const { return At(attachmentRefs, index); }
int LevelEditorBase::IndexOf(const ItemKindRef& kind) const { return PlaceOf(itemRefs, kind); }

ItemKindRef LevelEditorBase::FindItem(ItemColor color, ItemTypes type) const {
  return First(itemRefs, [&](const ItemKind& kind) { return kind.color == color && kind.itemType == type; });
}

ItemKindRef LevelEditorBase::FindPair(ItemColor one, ItemColor other) const {
  return First(itemRefs, [&](const ItemKind& kind) {
    return (kind.color == one && kind.othercolor == other) || (kind.color == other && kind.othercolor == one);
  });
}

// ----- nothing in the game calls these

std::vector<std::string> LevelEditorBase::GetItemsName() const {
  std::vector<std::string> names;
  for (const ItemKind& item : items) names.push_back(item.sprite ? item.sprite->name : "");
  return names;
}
