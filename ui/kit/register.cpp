/*
 * Makes the kit's components known to the type registry, first through four helpers for groups of
 * them, then one by one for the rest. It also ties AnimSystem to the launch of the application.
 */
#include "engine/objects/TypeRegistry.h"
#include "foundation/runtime/ApplicationManager.h"
#include "program/Subsystems.h"
#include "ui/kit/AnchoreTrackText.h"
#include "ui/kit/AnimSystem.h"
#include "ui/kit/ClickSound.h"
#include "ui/kit/Lettering.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/PriceLabel.h"
#include "ui/kit/ShakeController.h"
#include "ui/kit/Shine.h"
#include "ui/kit/SkeletonPlayers.h"

// These are declared here instead of in a header, so a changed signature must be changed here as
// well, or the program won't link.
void RegisterKitAnimations(TypeRegistry& types);
void RegisterKitEffects(TypeRegistry& types);
void RegisterKitTexts(TypeRegistry& types);
void RegisterKitWidgets(TypeRegistry& types);

void RegisterKit(TypeRegistry& types) {
  RegisterKitAnimations(types);
  RegisterKitEffects(types);
  RegisterKitTexts(types);
  RegisterKitWidgets(types);
  types.Add<AnchoreTrackText>();
  types.Add<AnimEnableActive>();
  types.Add<AnimSystem>();
  types.Add<ClickSound>();
  types.Add<Lettering>();
  types.Add<PriceLabel>();
  types.Add<PanelTheme>();
  types.Add<Shine>();
  types.Add<ManualUpdateSkeletonAnimation>();
  types.Add<ManualUpdateSkeletonGraphic>();
  types.Add<ShakeController>();
  types.Add<SkeletonAnimationSerial>();
  types.Add<SkeletonGraphicPrefSet>();
  types.Add<SkeletonGraphicRenew>();
  types.Add<Slot>();
  types.Add<SpineAnimControler>();
  types.Add<SpineAnimationAttach>();
  types.Add<SpineAnimationSerial>();
  // The function is handed over, not called, so its work is left to the launching event.
  ApplicationManager::launching.Answer(AnimSystem::SetChangeSceneEvent);
}
