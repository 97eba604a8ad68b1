#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"

namespace {

std::shared_ptr<TextAsset> ReadText(const AssetFile& file) {
  auto asset = std::make_shared<TextAsset>();
  asset->text = file.bytes;
  return asset;
}

void CheckText(TextAsset& asset) {
  if (asset.origin.ends_with(".json")) ParseJson(asset.text);
}

void RegisterAssets() {
  Assets::AddLoader<Template>({".json"}, Template::Read);
  Assets::AddLoader<Sprite>({".svg"}, [](const AssetFile& file) { return Sprite::FromSvg(file.bytes); });
  Assets::AddLoader<TextAsset>({".txt", ".data.json"}, ReadText, CheckText);
}

}  // namespace

void RegisterEngine(TypeRegistry& types) {
  RegisterAssets();
  types.Add<Camera>();
}
