/*
 * Turns item types, IDs and frame types into sprite names and puts the sprites into interface
 * images or world renderers. The public methods differ in how they find the name; those that fill
 * an image all end in Show, which hides it if the sprite is missing. Nothing is kept here: the
 * worn portrait is asked of Wardrobe at each call.
 */
#include "profile/WardrobePictures.h"

#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/DelegateX.h"
#include "profile/Wardrobe.h"

namespace {

// They are among the built-in icons, since any reward may show them.
Asset<Sprite> Load(const std::string& spriteName) {
  std::string path = "Icons/" + spriteName;
  // Asking first turns a missing picture into null, which the callers treat as an ordinary case.
  return Assets::Exists<Sprite>(path) ? Assets::Load<Sprite>(path) : nullptr;
}

// One body serves both kinds of picture. On failure the old sprite stays in the disabled image,
// and the next success enables it again.
template <class Picture>
bool Show(Picture& image, const std::string& spriteName, const WardrobePictures::Action& failAction) {
  Asset<Sprite> sprite = Load(spriteName);
  image.SetEnabled(bool(sprite));
  if (sprite) image.sprite = sprite;
  if (!sprite) DelegateX::InvokeSafely(failAction);
  return bool(sprite);
}

std::string PortraitName(int id) { return Str("HI_", id - kHeadIconItems.min); }
std::string FrameName(int frameType) { return Str("HB_", frameType, "_0"); }

}  // namespace

void WardrobePictures::GetTargetIcon(Image& image, const std::string& spriteName, const Action& failAction) {
  // Only an interface image takes the sprite's own size, and only when one was found.
  if (Show(image, spriteName, failAction)) image.SetNativeSize();
}

void WardrobePictures::GetTargetIcon(SpriteRenderer& image, const std::string& spriteName, const Action& failAction) {
  Show(image, spriteName, failAction);
}

void WardrobePictures::GetTargetIcon(Image& image, TotalItemType type, const Action& failAction) {
  GetTargetIcon(image, PortraitName(static_cast<int>(type)), failAction);
}

std::string WardrobePictures::GetNowIconName() { return PortraitName(Wardrobe::data()[Wardrobe::useHeadIconId()].ID); }

void WardrobePictures::GetNowIconSprite(Image& image, int id) {
  // The last row's ID is the upper limit, so the table must stay in the order of its IDs.
  bool isKnown = id >= Wardrobe::HeadIconStartFlag && id <= Wardrobe::data().back().ID;
  GetTargetIcon(image, PortraitName(isKnown ? id : Wardrobe::HeadIconStartFlag));
}

// The rarity goes unused: kGoldFrame gives HB_1_0 whatever it is.
void WardrobePictures::GetBorderSprite(Image& image, int, int frameType, const Action& failAction) {
  GetTargetIcon(image, FrameName(frameType), failAction);
}

void WardrobePictures::GetBorderSprite(SpriteRenderer& image, int, int frameType) {
  GetTargetIcon(image, FrameName(frameType));
}

Asset<Sprite> WardrobePictures::GetFaceIconSprite(TotalItemType type) {
  if (Wardrobe::IsCharacterType(type)) return Load(Str("CI_", kCharacterItems.IndexOf(type)));
  return Wardrobe::IsHeadIconType(type) ? Load(PortraitName(static_cast<int>(type))) : nullptr;
}

// ----- nothing in the game calls these

void WardrobePictures::GetNowBorderSprite(Image& image, int frameType) {
  GetBorderSprite(image, Wardrobe::useHeadIconBorderId(), frameType);
}

void WardrobePictures::GetNowBorderSprite(SpriteRenderer& image, int frameType) {
  GetBorderSprite(image, Wardrobe::useHeadIconBorderId(), frameType);
}
