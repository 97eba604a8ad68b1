#include "activities/frame/Activities.h"
#include "ads/RewardedVideo.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/pinata/map/RoadHogPinataManager.h"
#include "events/pinata/smash/PinataProgressManagr.h"
#include "events/pinata/smash/RoadHogPinataDropItem.h"
#include "events/pinata/smash/RoadHogPinataNoStickPanel.h"
#include "events/pinata/timed/PinataActivity.h"
#include "events/pinata/timed/PinataMessage.h"
#include "program/Subsystems.h"
#include "ui/shell/hub/HubFeatures.h"

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<PinataActivity>();
  types.Add<PinataMainManager>();
  types.Add<PinataMessage>();
  types.Add<PinataProgressManagr>();
  types.Add<RoadHogPinataDropItem>();
  types.Add<RoadHogPinataManager>();
  types.Add<RoadHogPinataNoStickPanel>();
}

// Sticks count at all times; the event's own record only says what its levels pay.
void AddSticks() {
  EventItem stick{.item = TotalItemType::Stick, .key = PinataModel::kSticks, .isLasting = true};
  EventItems::Add(stick);
  stick.event = PinataActivity::kName;
  stick.multiple = [](const PlayMode::Level&) { return PinataActivity::CanGetDouble() ? 2 : 1; };
  EventItems::Add(stick);
}

Image* PartOfPage(HubFeatures::PinataPart part) {
  RoadHogPinataManager* pinatas = RoadHogPinataManager::Instance();
  PinataMainManager* game = pinatas ? pinatas->PinataGameManager() : nullptr;
  if (!game) return nullptr;
  switch (part) {
    case HubFeatures::PinataPart::StrikeButton:
      return game->m_strikeBtn->object->Get<Image>();
    case HubFeatures::PinataPart::Pointer:
      return game->m_pinataProgressManagr->m_hand->Get<Image>();
    case HubFeatures::PinataPart::HealthPanel:
      return game->hpPanel.Get();
  }
  return nullptr;
}

}  // namespace

void RegisterPinata(TypeRegistry& types) {
  AddTypes(types);
  AddSticks();
  Activities::Add({.name = RoadHogPinataManager::kName,
                   .kind = Activities::Kind::Permanent,
                   .lasting = {"PinataLevelComplete_*", "RoadPinataHp", "GuideAndPinata", "ShowPinataHpGuide",
                               PinataModel::kSticks}});
  Activities::Add({.name = PinataActivity::kName});
  HubFeatures::pinataPart.Answer(PartOfPage);
  RewardedVideo::Payout(RewardType::GetExtraStick).Answer([](RewardedVideo*) {
    RoadHogPinataNoStickPanel::hasWatched.Set(true);
    PinataModel::GetStick(1);
  });
}
