// What giving up a level of the weekly trial costs: the player walks back over the gems of the block, which go out
// behind him. The panels that ask before a level is left show it.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"

class Image;
class Sprite;
class WeekEndGems;

class WeekEndDungeonTipsPanel : public Component {
 public:
  Ref<WeekEndGems> gems;
  Ref<Object> characterObject;        // stands over one of them
  std::vector<Asset<Sprite>> chests;  // by the theme
  Ref<Image> chest;
  FIELDS(WeekEndDungeonTipsPanel, gems, characterObject, chests, chest)

  void OnEnable() override;

 private:
  Routine PlayFallback(int nowFlag);
};
