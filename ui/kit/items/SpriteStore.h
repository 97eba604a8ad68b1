// Pictures and looks of skeletons by id, from a data asset in a bundle.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/draw/Material.h"
#include "engine/objects/Component.h"

class SkeletonData;
class Sprite;

struct ScriptableSpriteStore {
  struct SpriteSerial {
    std::string id;
    Asset<Sprite> sprite;
    FIELDS(SpriteSerial, id, sprite)
  };
  struct MaterialSerial {
    std::string id;
    Asset<SkeletonData> skeleton;
    Material material;
    FIELDS(MaterialSerial, id, skeleton, material)
  };
  std::vector<SpriteSerial> serials;
  std::vector<MaterialSerial> materialSerials;
  FIELDS(ScriptableSpriteStore, serials, materialSerials)

  Asset<Sprite> GetSprite(std::string_view id) const;  // none when there is none
};

class SpriteStore : public Component {
 public:
  std::string spriteStoreName, assetbundleName;
  FIELDS(SpriteStore, spriteStoreName, assetbundleName)

  bool CheckSpriteStoreAvailable();  // not while its bundle is closed

  // Nothing in the game calls these.
  ScriptableSpriteStore::MaterialSerial GetMaterialSerial(std::string_view id);  // empty when there is none
  Asset<Sprite> GetSprite(std::string_view id);

 private:
  Asset<DataAsset<ScriptableSpriteStore>> scriptableSpriteStore;
};
