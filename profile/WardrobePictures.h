// Puts portraits and their frames into images. A portrait is 160 design pixels wide and a frame 200, and an image takes
// that size: scale its parent. The template "Profile/Portrait" is the two together.
//
//   WardrobePictures::GetNowIconSprite(*image, 1401 + entry.headIndex);
#pragma once

#include <functional>
#include <string>

#include "engine/core/Asset.h"
#include "foundation/plain/TotalItemType.h"

class Image;
class Sprite;
class SpriteRenderer;

class WardrobePictures {
 public:
  using Action = std::function<void()>;
  enum FrameType { kPlainFrame, kGoldFrame, kBlueFrame };

  // Without such a picture the image stays hidden, and the action is called.
  static void GetTargetIcon(Image& image, const std::string& spriteName, const Action& failAction = nullptr);
  static void GetTargetIcon(SpriteRenderer& image, const std::string& spriteName, const Action& failAction = nullptr);
  static void GetTargetIcon(Image& image, TotalItemType type, const Action& failAction = nullptr);

  // The one that the player wears.
  static std::string GetNowIconName();
  static void GetNowIconSprite(Image& image) { GetTargetIcon(image, GetNowIconName()); }
  static void GetNowIconSprite(SpriteRenderer& image) { GetTargetIcon(image, GetNowIconName()); }
  // Anybody's, by its ID. One that the table doesn't have shows as the first.
  static void GetNowIconSprite(Image& image, int id);

  // All rarities share their frames.
  static void GetBorderSprite(Image& image, int rareLevel, int frameType, const Action& failAction = nullptr);
  static void GetBorderSprite(SpriteRenderer& image, int rareLevel, int frameType);

  static Asset<Sprite> GetFaceIconSprite(TotalItemType type);  // of a portrait or a figure; else none

  // Nothing in the game calls these.
  static void GetNowBorderSprite(Image& image, int frameType);
  static void GetNowBorderSprite(SpriteRenderer& image, int frameType);
};
