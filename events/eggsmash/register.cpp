#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/eggsmash/EggSmashActivity.h"
#include "events/eggsmash/panels/EggSmashPanel.h"
#include "program/Subsystems.h"
#include "ui/kit/PriceLabel.h"

void RegisterEggsmash(TypeRegistry& types) {
  types.Add<EggNest>();
  types.Add<EggSmashActivity>();
  types.Add<EggSmashPanel>();
  Activities::Add({.name = EggSmashActivity::kName,
                   .saves = {"EggSmash_Waiting", "EggSmash_Hammers", "EggSmash_Watched", "EggSmash_Prizes"}});
  PriceLabel::Add("AllEggs", EggRound::kAllPrice);
}
