#include "engine/objects/TypeRegistry.h"
#include "level/around/Background.h"
#include "level/around/BoostAnimController.h"
#include "level/around/Counter.h"
#include "level/around/CounterBloom.h"
#include "level/around/Counter_Item.h"
#include "level/around/DisappearAfterVictory.h"
#include "level/around/EnergyControl.h"
#include "level/around/EnergySupple.h"
#include "level/around/ExtraMoreMoveControl.h"
#include "level/around/GameComboManager.h"
#include "level/around/GameScoreSystem.h"
#include "level/around/MenuTargetManager.h"
#include "level/around/Perfect.h"
#include "level/around/PrePlayBanner.h"
#include "level/around/ProgressBarScript.h"
#include "level/around/TargetCheckLayout.h"
#include "level/around/TargetProgressCount.h"
#include "level/around/TopEinherjar.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/PopupScoreInfo.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/RegisterResults.h"
#include "level/road/results/YouWinIcon.h"
#include "level/road/start/RegisterRoad.h"
#include "level/turn/BonusFly.h"
#include "program/Subsystems.h"

void RegisterBoard(TypeRegistry& types);
void RegisterTurn(TypeRegistry& types);
void RegisterSpecials(TypeRegistry& types);
void RegisterBoosts(TypeRegistry& types);
void RegisterProps(TypeRegistry& types);

void RegisterLevel(TypeRegistry& types) {
  RegisterBoard(types);
  RegisterTurn(types);
  RegisterSpecials(types);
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
}
