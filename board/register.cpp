#include "board/AboveScreenBottom.h"
#include "board/Ball.h"
#include "board/BallInfoManager.h"
#include "board/BallsFallManager.h"
#include "board/BombWaves.h"
#include "board/ChangeColorBallAnimControl.h"
#include "board/ColorManager.h"
#include "board/DecMoveBallDestroyBlackLimit.h"
#include "board/ExtraBallDestroyEffect.h"
#include "board/FallToRecycle.h"
#include "board/GamePrefabPool.h"
#include "board/LevelCheck.h"
#include "board/LevelDifficultyManager.h"
#include "board/LevelDifficultySettingManager.h"
#include "board/LevelEditorBase.h"
#include "board/LevelModel.h"
#include "board/NewLevelDifficultySettingManager.h"
#include "board/Square.h"
#include "board/SwitchDestoryPrefab.h"
#include "board/VisibleBallAttach.h"
#include "board/creatorBall.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/assets/ContentCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/player/SavedKeys.h"
#include "program/Subsystems.h"

void RegisterBoard(TypeRegistry& types) {
  types.Add<Pot>();
  types.Add<FallToRecycle>();
  types.Add<BallsFallManager>();
  types.Add<AboveScreenBottom>();
  types.Add<Ball>();
  types.Add<BallColorWithout>();
  types.Add<BallInfoManager>();
  types.Add<BombWaves>();
  types.Add<CameraBloom>();
  types.Add<ChangeColorBallAnimControl>();
  types.Add<ColorManager>();
  types.Add<creatorBall>();
  types.Add<DecMoveBallDestroyBlackLimit>();
  types.Add<ExtraBallDestroyEffect>();
  types.Add<GamePrefabPool>();
  types.Add<LevelDifficultySettingManager>();
  types.Add<LevelEditorBase>();
  types.Add<NewLevelDifficultySettingManager>();
  types.Add<Square>();
  types.Add<SwitchDestoryPrefab>();
  types.Add<VisibleBallAttach>();
  ContentCheck::Add("levels", CheckLevels);
  CommonModel::levelCount.Answer([] { return LevelModel::Instance().LEVEL_NUM(); });
  CommonModel::chapterCount.Answer([] { return LevelModel::Instance().CHAPTER_NUM(); });
  CommonModel::chapterMaxLevel.Answer(
      [](int chapter) { return Orbis::Config::ChapterTemplateManager::Instance().GetLevelNum(chapter); });
  LoginJson::afterCheck.Answer([] { LevelDifficultyManager::Instance().Init(); });
  LoginJson::resetForNewDay.Add([] { LevelDifficultyManager::Instance().NewDayDataChange(); });
  SavedKeys::KeepForGuest({"LevelModel_*", "ChallengeLevel*"});
}
