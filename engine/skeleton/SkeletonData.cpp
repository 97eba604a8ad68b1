/*
 * Turns the names in a skeleton's content into indexes and pointers, so that posing needs no
 * search by name. Read fills the fields, has Resolve link them, and reports the problems found
 * without refusing the skeleton. The links point into the object's own maps, so a copy of the data
 * would still point into the first. Sprites come later: Skin loads them, one skin at a time, and
 * keeps them.
 */
#include "engine/skeleton/SkeletonData.h"

#include <algorithm>

#include "engine/assets/ContentCheck.h"
#include "engine/core/Str.h"

namespace {

// When a name stands twice, the first one is found.
template <class Named>
int IndexOf(const std::vector<Named>& all, std::string_view name) {
  auto found = std::find_if(all.begin(), all.end(), [&](const Named& one) { return one.name == name; });
  return found == all.end() ? -1 : static_cast<int>(found - all.begin());
}

}  // namespace

int SkeletonData::BoneIndex(std::string_view name) const { return IndexOf(bones, name); }
int SkeletonData::SlotIndex(std::string_view name) const { return IndexOf(slots, name); }

// An alias goes before an animation of the same name. Only one step is taken: an alias of an alias
// finds nothing, unless an animation has that name too.
const SkeletonAnimation* SkeletonData::Animation(std::string_view name) const {
  auto alias = aliases.find(std::string(name));
  auto found = animations.find(alias == aliases.end() ? std::string(name) : alias->second);
  return found == animations.end() ? nullptr : &found->second;
}

std::shared_ptr<SkeletonData> SkeletonData::Read(const AssetFile& file) {
  auto data = std::make_shared<SkeletonData>();
  asset_records::Read(file, data.get(), TypeOf<SkeletonData>());
  ContentProblems problems;
  data->Resolve(problems);
  // Resolve leaves the file's name empty, so it has to be filled in before the report.
  for (auto& problem : problems) problem.file = file.origin;
  ContentCheck::Report(problems);
  return data;
}

// Finds what the names mean. What means nothing is reported and left out.
void SkeletonData::Resolve(ContentProblems& problems) {
  for (size_t i = 0; i < bones.size(); ++i) {
    if (bones[i].parent.empty()) continue;
    bones[i].above = BoneIndex(bones[i].parent);
    // SkeletonPose::Place multiplies by the parent's place, which must be computed by then. If
    // bone 2 names bone 4 as its parent, that is reported and bone 2 hangs on nothing.
    if (bones[i].above < static_cast<int>(i)) continue;
    problems.push_back({"", Str("bones[", i, "].parent"), bones[i].parent, "a bone that stands before it"});
    bones[i].above = -1;
  }
  for (size_t i = 0; i < slots.size(); ++i) {
    SkeletonSlot& slot = slots[i];
    slot.boneIndex = BoneIndex(slot.bone);
    if (slot.boneIndex < 0) {
      problems.push_back({"", Str("slots[", i, "].bone"), slot.bone, "a bone"});
      slot.boneIndex = 0;
    }
    if (slot.picture.empty() && !slot.pictures.empty()) slot.picture = slot.pictures.begin()->first;
  }
  // Slots without a known bone fell back to index 0, which must exist even in a skeleton without
  // bones.
  if (bones.empty()) bones.emplace_back();
  for (auto& [alias, name] : aliases) {
    if (!Animation(alias)) problems.push_back({"", Str("aliases.", alias), name, "an animation"});
  }
  for (auto& [name, animation] : animations) {
    animation.held = Animation(animation.hold);
    if (!animation.hold.empty() && !animation.held) {
      problems.push_back({"", Str("animations.", name, ".hold"), animation.hold, "an animation"});
    }
    for (auto& [bone, frames] : animation.bones) {
      if (animation.repeats) frames.GoRound(animation.seconds);
      int index = BoneIndex(bone);
      // Map entries don't move, so the pointer stays good. The list is only added to: resolving
      // twice would enter each bone twice.
      if (index >= 0) animation.moved.push_back({index, &frames});
      if (index < 0) problems.push_back({"", Str("animations.", name, ".bones"), bone, "a bone"});
    }
    for (auto& [slot, frames] : animation.slots) {
      if (animation.repeats) frames.alpha.GoRound(animation.seconds);
      int index = SlotIndex(slot);
      if (index >= 0) animation.shown.push_back({index, &frames});
      if (index < 0) problems.push_back({"", Str("animations.", name, ".slots"), slot, "a slot"});
    }
  }
}

const std::vector<SkeletonData::Pictures>& SkeletonData::Skin(const std::string& name) {
  std::string skin = name.empty() && !skins.empty() ? skins.front() : name;
  // A map's entries stay in place, so references given out earlier survive the loading of further
  // skins.
  auto [found, isNew] = loaded_.try_emplace(skin);
  if (!isNew) return found->second;
  for (const SkeletonSlot& slot : slots) {
    Pictures& pictures = found->second.emplace_back();
    for (const auto& [picture, path] : slot.pictures) {
      std::string full = path;
      if (size_t star = full.find('*'); star != std::string::npos) full.replace(star, 1, skin);
      pictures[picture] = Assets::Load<Sprite>(full);
    }
  }
  return found->second;
}
