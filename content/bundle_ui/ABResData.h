// Data assets that tell which bundles hold what, or that carry templates and pictures themselves.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/sound/AudioClip.h"

struct ABResData {
  virtual ~ABResData() = default;
  virtual std::vector<std::string> GetResourcesFullList() const { return {}; }
};

// A numbered series: "card_1", "card_2"...
struct BindABResData : ABResData {
  std::string assetBundleName;
  int arrayCount = 0, offset = 0;
  FIELDS(BindABResData, assetBundleName, arrayCount, offset)

  std::vector<std::string> GetResourcesFullList() const override;
};

struct SeparateResourceLink {
  std::string assetBundleName, resourceName;
  Asset<Template> resourcePrefab;
  FIELDS(SeparateResourceLink, assetBundleName, resourceName, resourcePrefab)
};

struct SeparateABResData : ABResData {
  std::vector<SeparateResourceLink> links;
  FIELDS(SeparateABResData, links)

  std::vector<std::string> GetResourcesFullList() const override;  // the bundles, each once
  std::string GetAssetBundleName(std::string_view resName) const;  // empty when there is none

  // Nothing in the game calls these.
  Asset<Template> GetGameObject(std::string_view resName) const;
  bool IsContain(std::string_view resName) const { return Find(resName); }

 private:
  const SeparateResourceLink* Find(std::string_view resName) const;
};

struct BindDependScriptableObject {
  std::string assetBundleName;
  std::vector<Asset<Template>> DependObject;
  std::vector<Asset<Sprite>> DependSprite;
  std::vector<Asset<AudioClip>> DependAudioClip;
  FIELDS(BindDependScriptableObject, assetBundleName, DependObject, DependSprite, DependAudioClip)

  // Nothing in the game calls these.

  // None, with a log line, when there is none of that name.
  Asset<Template> GetDependGameObject(std::string_view name) const;
  Asset<Sprite> GetDependSprite(std::string_view name) const;
};
// The same for a set of cards.
struct BindABCardSetData : BindDependScriptableObject {};
