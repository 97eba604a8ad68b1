/*
 * Makes the engine's asset loaders and component types known by name and file ending.
 * RegisterEngine is the one way in: loaders and the content check go to shared registries,
 * component types into the registry it is given. A new component or asset kind needs a line in one
 * of the helpers.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/assets/TemplateCheck.h"
#include "engine/core/JsonFields.h"
#include "engine/draw/Camera.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/physics/TriggerZone.h"
#include "engine/services/LocalSettingsServer.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/sound/AudioSource.h"
#include "engine/time/Animator.h"
#include "engine/time/ClipPlayer.h"

void RegisterText(TypeRegistry& types);
void RegisterUI(TypeRegistry& types);

namespace {

std::shared_ptr<TextAsset> ReadText(const AssetFile& file) {
  auto asset = std::make_shared<TextAsset>();
  asset->text = file.bytes;
  return asset;
}

void CheckText(TextAsset& asset) {
  // Holds for .data.json files; plain .txt files pass unparsed.
  if (asset.origin.ends_with(".json")) ParseJson(asset.text);
}

void RegisterAssets() {
  // The endings overlap: a name in .data.json, .Clip.json or .SkeletonData.json ends in .json too.
  Assets::AddLoader<Template>({".json"}, Template::Read, CheckTemplate, Template::Parts);
  Assets::AddLoader<Sprite>(
      {".svg"}, [](const AssetFile& file) { return Sprite::FromSvg(file.bytes); }, Sprite::Check);
  Assets::AddLoader<TextAsset>({".txt", ".data.json"}, ReadText, CheckText);
}

void RegisterMotion(TypeRegistry& types) {
  Assets::AddLoader<Clip>({".Clip.json"}, Clip::Read);
  Assets::AddLoader<AudioClip>({".ogg", ".wav"}, AudioClip::Read);
  Assets::AddLoader<SkeletonData>({".SkeletonData.json"}, SkeletonData::Read, [](SkeletonData& data) {
    data.Skin("");
    // Goes by the data's own list, so a skin added there is checked without a change here.
    for (const std::string& skin : data.skins) data.Skin(skin);
  });
  types.Add<Animator>();
  types.Add<AudioSource>();
  types.Add<BoneFollower>();
  // Collider itself can't be added, as its LocalBox is pure virtual.
  types.Add<BoxCollider>();
  types.Add<CircleCollider>();
  types.Add<ClipPlayer>();
  types.Add<Skeleton>();
  types.Add<TriggerZone>();
}

void RegisterDrawing(TypeRegistry& types) {
  types.Add<Camera>();
  types.Add<LineRenderer>();
  types.Add<MeshRenderer>();
  types.Add<ParticleSystem>();
  types.Add<SpriteRenderer>();
}

}  // namespace

void RegisterEngine(TypeRegistry& types) {
  RegisterAssets();
  RegisterMotion(types);
  RegisterDrawing(types);
  RegisterText(types);
  RegisterUI(types);
  // Hands over the function; it isn't called here.
  ContentCheck::Add("remote values", LocalSettingsServer::CheckShipped);
}
