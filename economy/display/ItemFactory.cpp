#include "economy/display/ItemFactory.h"

#include "economy/display/MenuShop.h"
#include "engine/objects/SetLayer.h"
#include "engine/ui/Image.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

ItemFactory& ItemFactory::Instance() {
  return *instance ? **instance : *MenuShop::Instance()->object->GetBelow<ItemFactory>();
}

void ItemFactory::Wake() {
  if (!*instance) instance = Ref(this);
}

bool ItemFactory::IsUseFinishedCopyItemSlot(TotalItemType type) { return ItemPackage::IsUseFinishedCopyItemSlot(type); }

ItemFactory::Kind ItemFactory::DetermineTemplate(TotalItemType type, Kind kind) {
  if (kHeadIconItems.Holds(type)) return Kind::HEADICON_GOLDEN;
  return type == TotalItemType::InfiniteLife && kind == Kind::DEFAULT ? Kind::DEFAULT_LIFE : kind;
}

Object* ItemFactory::TemplateIn(const std::vector<TemplateMatch>& templates, Kind kind) const {
  for (const TemplateMatch& match : templates) {
    if (kind != Kind::DEFAULT && match.type == kind) return match.matchObject.Get();
  }
  return originSlot.Get();
}

Object* ItemFactory::Copy(Object* source) {
  if (!source) return nullptr;
  Object* copy = Instantiate(source, object);
  copy->SetActive(true);
  return copy;
}

Object* ItemFactory::CopyWithIcon(Object* source, TotalItemType type) {
  Object* copy = Copy(source);
  ItemSlot& slot = *copy->Get<ItemSlot>();
  SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(type, slot.ImageSetter());
  CheckIfInfiniteItem(slot, type);
  return copy;
}

bool ItemFactory::CheckIfInfiniteItem(ItemSlot& itemSlot, TotalItemType type) {
  if (!ItemPackage::IsTotalItemTypeInfinity(type)) return false;
  Instantiate(infinityMark.Get(), itemSlot.iconImage->object)->SetActive(true);
  return true;
}

Object* ItemFactory::GetFinishedCopyItemSlot(TotalItemType type) { return Copy(ExistInItemMatchs(type)); }

Object* ItemFactory::GetCopyItemSlot(TotalItemType type, Kind kind) {
  if (IsUseFinishedCopyItemSlot(type)) return GetFinishedCopyItemSlot(type);
  Object* slot = CopyWithIcon(GetTemplateSlot(DetermineTemplate(type, kind)), type);
  if (Asset<Template> effect = EffectManager::Instance().GetSpriteFromTotalItemType(type)) {
    Object* shine = Instantiate(effect, slot);
    SetLayerWithChildren(*shine, slot->layer);
    shine->SetAsFirstSibling();
    slot->Get<ItemSlot>()->effects.emplace_back(shine);
  }
  return slot;
}

// ----- nothing in the game calls these

Object* ItemFactory::GetPureCopyItemSlot(TotalItemType type, Kind kind) {
  if (IsUseFinishedCopyItemSlot(type)) return GetFinishedCopyItemSlot(type);
  return CopyWithIcon(GetPureTemplateSlot(DetermineTemplate(type, kind)), type);
}
