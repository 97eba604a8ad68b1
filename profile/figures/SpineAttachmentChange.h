// Dresses the skeleton beside it with other pictures. A part stays worn until another takes its slot.
#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"

// A file "Name.SpineChangablePart.json".
struct SpineChangablePart {
  std::string partId;
  Asset<Sprite> changeTargetSprite;
  std::string targetPartName;  // the slot
  Vec2 partOffset;             // in the pictures' units
  FIELDS(SpineChangablePart, partId, changeTargetSprite, targetPartName, partOffset)
};

class SpineAttachmentChange : public Component {
 public:
  std::vector<Asset<DataAsset<SpineChangablePart>>> parts;
  std::vector<std::string> defaultPartsActive;  // ids of those worn from the start
  FIELDS(SpineAttachmentChange, parts, defaultPartsActive)
  METHODS(SpineAttachmentChange, ActiveFrequenceChange)

  void Apply(const SpineChangablePart& part);  // nothing happens for a slot that the skeleton lacks
  static const std::string& GetSlotName(const SpineChangablePart& part) { return part.targetPartName; }
  void ActiveFrequenceChange();  // the next of the parts; also by the key 5, to try them on

  void OnStart() override;
  void Frame() override;

 private:
  size_t flag = 0;
};
