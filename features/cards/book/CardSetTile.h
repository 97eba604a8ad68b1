// A set in the book: locked, on its way, ready to be claimed, or done.
#pragma once

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"

struct CardSet;
class CardSetProgress;
class Image;
class Sprite;
class Text;

class CardSetTile : public Component {
 public:
  Ref<Image> cover, back;
  Ref<Text> setName;
  Ref<CardSetProgress> progress;
  Ref<Object> claimBtn, completeText, lockImage;
  Asset<Sprite> waitDownload;  // its back while the set's bundle is missing
  Color darkColor, fullColor;  // of a locked one; of a complete one's name
  FIELDS(CardSetTile, cover, back, setName, progress, claimBtn, completeText, lockImage, waitDownload, darkColor,
         fullColor)

  void Show(const CardSet& set);
};
