#include "content/tables/ChapterTemplateManager.h"
#include "engine/assets/ContentCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "level/board/AboveScreenBottom.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/BallsFallManager.h"
#include "level/board/BombWaves.h"
#include "level/board/ChangeColorBallAnimControl.h"
#include "level/board/ColorManager.h"
#include "level/board/DecMoveBallDestroyBlackLimit.h"
#include "level/board/ExtraBallDestroyEffect.h"
#include "level/board/FallToRecycle.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/Square.h"
#include "level/board/SwitchDestoryPrefab.h"
#include "level/board/VisibleBallAttach.h"
#include "level/board/creatorBall.h"
#include "level/board/difficulty/LevelDifficultySettingManager.h"
#include "level/board/difficulty/NewLevelDifficultySettingManager.h"
#include "level/plan/LevelCheck.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelModel.h"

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
}
