/*
 * Finds sprites and skeleton materials by id in a data asset from a bundle. Lookups first pass
 * CheckSpriteStoreAvailable, which loads the asset and keeps it for later calls. A failed attempt
 * keeps nothing, so the next lookup tries again.
 */
#include "ui/kit/items/SpriteStore.h"

#include "content/bundles/AssetBundleManager.h"

Asset<Sprite> ScriptableSpriteStore::GetSprite(std::string_view id) const {
  // A plain search in list order: of two entries with the same id, the first is found.
  for (const SpriteSerial& serial : serials) {
    if (serial.id == id) return serial.sprite;
  }
  return nullptr;
}

bool SpriteStore::CheckSpriteStoreAvailable() {
  if (scriptableSpriteStore) return true;
  Bundle* bundle = AssetBundleManager::Instance().CheckAssetBundleIsInMemory(assetbundleName);
  if (bundle) scriptableSpriteStore = bundle->Load<DataAsset<ScriptableSpriteStore>>(spriteStoreName);
  if (scriptableSpriteStore) return true;
  LogWarning(Str(Where(), ": bundle \"", assetbundleName, "\" ", bundle ? "lacks " + spriteStoreName : "isn't open"));
  return false;
}

Asset<Sprite> SpriteStore::GetSprite(std::string_view id) {
  return CheckSpriteStoreAvailable() ? scriptableSpriteStore->value.GetSprite(id) : nullptr;
}

// ----- nothing in the game calls these

ScriptableSpriteStore::MaterialSerial SpriteStore::GetMaterialSerial(std::string_view id) {
  if (!CheckSpriteStoreAvailable()) return {};
  for (const auto& serial : scriptableSpriteStore->value.materialSerials) {
    if (serial.id == id) return serial;
  }
  return {};
}
