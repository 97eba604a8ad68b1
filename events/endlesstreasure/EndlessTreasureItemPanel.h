// One box on the chain of the endless treasure.
#pragma once

#include <optional>

#include "activities/shops/OfferLock.h"
#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

class Image;
class LocalizedText;
class MenuRelocationText;
class Sprite;
struct TreasureOffer;

class EndlessTreasureItemPanel : public Component {
 public:
  Ref<Image> shine;                  // over a box that isn't locked
  Ref<ModuleItemSlotPanel> items;    // or one closed box
  Ref<ModuleItemSlotPanel> preview;  // of what that holds
  Ref<Object> claimBtn, hook;        // the hook: it is taken
  Asset<Sprite> giftButton, pricedButton;
  Ref<LocalizedText> freeText;
  Ref<MenuRelocationText> price;
  Ref<OfferLock> lock;
  FIELDS(EndlessTreasureItemPanel, shine, items, preview, claimBtn, hook, giftButton, pricedButton, freeText, price,
         lock)
  METHODS(EndlessTreasureItemPanel, OnClaimPackage, OnShowPackageClick)

  int Index() const { return index; }
  void InitItemPanel(int offer, int next, const TreasureOffer& shown);
  Routine ShowClaimed();
  Routine Unlock();

  void OnClaimPackage();
  void OnShowPackageClick();

 private:
  void ShowReady(bool isReady);

  int index = 0;
  std::optional<ItemPackage> hidden;  // while the box is closed
};
