/*
 * Holds four independent helpers that act when their object starts or wakes. The instant win is
 * placed into a level by a delayed call and then counts taps. The pocket filler runs the console's
 * own commands with a log in place of the panel. The other two remove their object outside test
 * mode, or log what causes a canvas to rebuild.
 */
#include "tools/testing/DeveloperParts.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rebuilds.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/board/GameSceneFactory.h"
#include "level/plan/GameEvent.h"
#include "map/LevelsMap.h"
#include "tools/console/Commands.h"

// ----- the instant win

void MightyVidir::Place() {
  if (!LevelsMap::isTestMode && !ConsoleManager::HasOpenConsole()) return;
  CoroutineManager::StartFrameDelayedCoroutine([] {  // when the level's bars are awake, too
    // The level is looked up inside the delayed call, so if there is none by then, nothing is
    // attached.
    if (GameSceneFactory* level = GameSceneFactory::Instance())
      level->ExtraUIAttach(Assets::Load<Template>("Console/WinCorner"), GameSceneAttachPosition::UP_TARGET);
  });
}

void MightyVidir::OnStart() {
  object->GetOrAdd<Button>().onClick.Add(this, [this] { OnClick(); });
}

void MightyVidir::OnClick() {
  constexpr double kPause = 1;  // seconds, after which the taps count anew
  CallAfter("count", kPause, [this] { countDown = 3; });
  // From 3 the third tap reaches 0 and wins; a fourth gives -1 and does nothing.
  if (--countDown == 0) GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
}

// ----- the others

void MenuSetting::OnStart() {
  constexpr int kCoins = 9999999, kLives = 99, kOfEach = 999;
  ConsoleCall call{.print = [](const std::string& line) { LogInfo(line); }};
  Commands::LevelChange(call, LevelsMap::LEVEL_NUM());
  Commands::SetCoin(call, kCoins);
  Commands::SetLife(call, kLives);
  Commands::SetAllProp(call, kOfEach);
  Commands::SetAllBoost(call, kOfEach);
}

void LevelMapTestModeItem::OnStart() {
  if (!LevelsMap::isTestMode) Destroy(object);
}

void RebuildCanvasDetect::Wake() {
  rebuilds->Add(this, [](Object& changed) {
    // The changed object may have no canvas above it; the line then has an empty name.
    const Canvas* canvas = Canvas::Above(&changed);
    // "made that canvas build its mesh anew"
    LogInfo(Str(changed.name, "引起", canvas ? canvas->object->name : "", "网格重建"));
  });
}
