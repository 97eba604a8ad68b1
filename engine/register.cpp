#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"

namespace {

void RegisterAssets() {
  Assets::AddLoader<Template>({".json"}, Template::Read);
  Assets::AddLoader<Sprite>({".svg"}, [](const AssetFile& file) { return Sprite::FromSvg(file.bytes); });
  Assets::AddLoader<TextAsset>({".txt"}, [](const AssetFile& file) {
    auto asset = std::make_shared<TextAsset>();
    asset->text = file.bytes;
    return asset;
  });
}

}  // namespace

void RegisterEngine(TypeRegistry& types) {
  RegisterAssets();
  types.Add<Camera>();
}
