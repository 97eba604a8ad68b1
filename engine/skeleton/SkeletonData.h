// What a figure is made of: bones, the pictures that hang on them, skins, and named animations. Read from
// "Name.SkeletonData.json". Lengths are those of the pictures, with y up.
//
//   {"skins": ["Wizard", "Witch"],
//    "bones": [{"name": "body", "y": -120}, {"name": "head", "parent": "body", "y": 90}],
//    "slots": [{"name": "eyes", "bone": "head", "pictures": {"open": "Board/*_eyesOpen", "shut":
//    "Board/*_eyesClosed"}}], "animations": {"Standby": {"seconds": 2, "repeats": true, "bones": {"head": {"angle":
//    "0:-2 1:2"}},
//                               "slots": {"eyes": {"picture": "0:open 1.4:shut 1.5:open"}}}}}
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/draw/Sprite.h"
#include "engine/time/KeyFrames.h"

// Its place counts from its parent, which stands before it in the list.
struct SkeletonBone {
  std::string name, parent;
  double x = 0, y = 0, angle = 0, scaleX = 1, scaleY = 1;
  FIELDS(SkeletonBone, name, parent, x, y, angle, scaleX, scaleY)

  int above = -1;  // the parent's index
};

// Shows one of its pictures, or none ("-"). Later slots are drawn over earlier ones.
struct SkeletonSlot {
  std::string name, bone;
  std::map<std::string, std::string> pictures;             // "*" in a path stands for the skin
  std::string picture;                                     // in the setup pose; empty: the first by name
  double x = 0, y = 0, angle = 0, scaleX = 1, scaleY = 1;  // of the pictures' middle, from the bone
  Color color;
  FIELDS(SkeletonSlot, name, bone, pictures, picture, x, y, angle, scaleX, scaleY, color)

  int boneIndex = 0;
};

// Alphas and colours multiply the slot's own.
struct SlotFrames {
  WordFrames picture;
  KeyFrames alpha;
  ColorFrames color;
  FIELDS(SlotFrames, picture, alpha, color)
};
struct SkeletonEvent {
  double time = 0;
  std::string name;
  FIELDS(SkeletonEvent, time, name)
};

struct SkeletonAnimation {
  double seconds = 0.5;
  bool repeats = false;  // its key frames go round
  std::string hold;      // added to its last pose while that is held, so that the figure doesn't freeze
  double mix = -1;       // seconds in which what played before passes into it; below 0: as the skeleton says
  std::map<std::string, MotionFrames> bones;
  std::map<std::string, SlotFrames> slots;
  std::vector<SkeletonEvent> events;
  FIELDS(SkeletonAnimation, seconds, repeats, hold, mix, bones, slots, events)

  const SkeletonAnimation* held = nullptr;
  std::vector<std::pair<int, const MotionFrames*>> moved;  // by the bone's index
  std::vector<std::pair<int, const SlotFrames*>> shown;
};

class SkeletonData : public AssetData {
 public:
  std::vector<std::string> skins;
  std::vector<SkeletonBone> bones;
  std::vector<SkeletonSlot> slots;
  std::map<std::string, SkeletonAnimation> animations;
  std::map<std::string, std::string> aliases;  // further names of animations
  double mix = 0.12;                           // seconds in which one animation passes into the next
  FIELDS(SkeletonData, skins, bones, slots, animations, aliases, mix)

  int BoneIndex(std::string_view name) const;  // -1 when there is none
  int SlotIndex(std::string_view name) const;
  const SkeletonAnimation* Animation(std::string_view name) const;  // null when there is none

  // A slot's pictures by name.
  using Pictures = std::map<std::string, Asset<Sprite>, std::less<>>;
  // Of all slots, loaded when the skin is first asked for. Empty: the first skin.
  const std::vector<Pictures>& Skin(const std::string& name);

  static std::shared_ptr<SkeletonData> Read(const AssetFile& file);

 private:
  void Resolve(ContentProblems& problems);
  std::map<std::string, std::vector<Pictures>> loaded_;
};
