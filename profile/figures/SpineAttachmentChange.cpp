#include "profile/figures/SpineAttachmentChange.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Input.h"

void SpineAttachmentChange::OnStart() {
  for (const std::string& id : defaultPartsActive) {
    for (const auto& part : parts) {
      if (part && part->value.partId == id) Apply(part->value);
    }
  }
}

void SpineAttachmentChange::Frame() {
  if (Input::KeyPressed("5")) ActiveFrequenceChange();
}

void SpineAttachmentChange::Apply(const SpineChangablePart& part) {
  if (auto* skeleton = object->Get<Skeleton>())
    skeleton->SetPicture(GetSlotName(part), part.changeTargetSprite, part.partOffset);
}

void SpineAttachmentChange::ActiveFrequenceChange() {
  if (parts.empty()) return;
  flag = (flag + 1) % parts.size();
  if (parts[flag]) Apply(parts[flag]->value);
}
