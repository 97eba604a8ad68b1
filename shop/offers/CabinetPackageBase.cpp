#include "shop/offers/CabinetPackageBase.h"

#include "content/remote/JsonUtil.h"
#include "engine/core/Log.h"
#include "foundation/sound/SoundBase.h"

ItemPackage CabinetPackageBase::GetShopData(const std::string& packageName, int rank) {
  if (packageName.empty()) {
    LogError("package name has not set up!");
    return {};
  }
  auto list = JsonUtil::LoadRemoteAbleJson<ItemDataChestList>(packageName);
  if (!list || list->itemDataChests.empty()) {
    LogError("item data list from json is null!!!");
    return {};
  }
  if (rank < 0 || rank >= static_cast<int>(list->itemDataChests.size())) {
    LogError("package rank is not exist!!!");
    rank = 0;
  }
  return ItemPackage::Promised(list->itemDataChests[rank]);
}

void CabinetPackageBase::OnOpen() {
  SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  object->SetActive(true);
  AfterOpenPackageAction();
}

void CabinetPackageBase::OnClose() {
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
  object->SetActive(false);
  BeforeClosePackageAction();
}

// ----- nothing in the game calls these

ItemPackage CabinetPackageBase::OnBuyComplete(int rank) {
  AfterBuyComplete();
  return GetShopData(rank);
}
