/*
 * Enters the component types of the level's flow into the registry that it is given.
 * RegisterLevelFlow is the one entry point: it adds the types of this folder itself and passes the
 * same registry on to the functions for the road into a level, the boosts, the props and the
 * results. It also names the saved keys to be kept for a guest.
 */
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/SavedKeys.h"
#include "levelflow/AnimationManager.h"
#include "levelflow/Background.h"
#include "levelflow/BonusFly.h"
#include "levelflow/BoostAnimController.h"
#include "levelflow/Counter.h"
#include "levelflow/CounterBloom.h"
#include "levelflow/Counter_Item.h"
#include "levelflow/DisappearAfterVictory.h"
#include "levelflow/EnergyControl.h"
#include "levelflow/EnergySupple.h"
#include "levelflow/ExtraMoreMoveControl.h"
#include "levelflow/GameComboManager.h"
#include "levelflow/GameSceneFactory.h"
#include "levelflow/GameScoreSystem.h"
#include "levelflow/MenuTargetManager.h"
#include "levelflow/Perfect.h"
#include "levelflow/PopupScoreInfo.h"
#include "levelflow/PrePlayBanner.h"
#include "levelflow/ProgressBarScript.h"
#include "levelflow/TargetCheckLayout.h"
#include "levelflow/TargetProgressCount.h"
#include "levelflow/TopEinherjar.h"
#include "levelflow/YouWinIcon.h"
#include "levelflow/results/RegisterResults.h"
#include "levelflow/start/RegisterRoad.h"
#include "program/Subsystems.h"

// These two are declared here and not through a header, so a change to their signature has to be
// made here as well.
void RegisterBoosts(TypeRegistry& types);
void RegisterProps(TypeRegistry& types);

void RegisterLevelFlow(TypeRegistry& types) {
  RegisterRoad(types);
  RegisterBoosts(types);
  RegisterProps(types);
  types.Add<AnimationManager>();
  types.Add<Background>();
  types.Add<BonusFly>();
  types.Add<BoostAnimController>();
  types.Add<Counter>();
  types.Add<CounterBloom>();
  types.Add<Counter_Item>();
  types.Add<DisappearAfterVictory>();
  types.Add<EnergyControl>();
  types.Add<EnergySupple>();
  types.Add<ExtraMoreMoveControl>();
  types.Add<GameComboManager>();
  types.Add<GameSceneFactory>();
  types.Add<GameScoreSystem>();
  types.Add<MenuTargetManager>();
  types.Add<Perfect>();
  types.Add<PopupScoreInfo>();
  types.Add<PrePlayBanner>();
  types.Add<ProgressBarScript>();
  types.Add<TargetCheckLayout>();
  types.Add<TargetProgressCount>();
  types.Add<TopEinherjar>();
  types.Add<YouWinIcon>();
  RegisterResults(types);
  // The keys are plain strings that the compiler cannot check: one that is renamed where it is
  // saved must be renamed here too.
  SavedKeys::KeepForGuest({"tutorialAddProp*", "FreePropAdsCount", "TodayContinousUse", "SelectConnectFirstFailed",
                           "LevelThirty_FailRecord", "First_Failed_Hide_VideoBtn", "CurrentPrize_AllClearenceGift"});
}
