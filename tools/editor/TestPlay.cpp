/*
 * Lends the game an edited level text and takes it back afterwards. Begin records the text, moves
 * the player's open level and loads the game; End undoes this and tells which level it was. In
 * between, a listener adds the test play's own objects to the game scene and turns other scenes
 * back to the editor. Return only loads the editor and leaves the trial's record for End.
 */
#include "tools/editor/TestPlay.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/ApplicationManager.h"
#include "level/plan/LevelData.h"
#include "level/road/AnimationManager.h"

namespace {

struct Trial {
  // 0 means that no trial is running.
  int level = 0;
  int openBefore = 0;  // the player's open level
  ListenerToken watch = 0;
};
Static<Trial> trial;

void OnSceneLoaded(const std::string& scene) {
  if (scene == "game") {
    Instantiate(Assets::Load<Template>("Editor/TestPlay"));
  } else if (scene != TestPlay::kEditorScene) {
    TestPlay::Return();
  }
}

}  // namespace

void TestPlay::Begin(int level, const std::string& text) {
  // A second start would take the tried level for the player's own and lose the first listener's
  // token.
  if (trial->level) return;
  CommonModel& player = CommonModel::Instance();
  trial = {level, player.OpenLevel(), Scenes::Loaded().Add(OnSceneLoaded)};
  (*LevelData::recordLevelDict)[Str(level)] = text;
  LevelData::ClearTemporaryLevelDataDict();
  player.SetOpenLevel(level);
  Preferences::Save();
  LogInfo(Str("test play of level ", level));
  ApplicationManager::LoadSceneAsync("game");
}

bool TestPlay::Return() {
  if (trial->level) ApplicationManager::LoadScene(kEditorScene);
  return trial->level != 0;
}

int TestPlay::End() {
  // The record is emptied first, so a second call finds level 0 and undoes nothing.
  Trial over = std::exchange(*trial, {});
  if (!over.level) return 0;
  Scenes::Loaded().Remove(over.watch);
  LevelData::recordLevelDict->erase(Str(over.level));
  LevelData::ClearTemporaryLevelDataDict();
  CommonModel::Instance().SetOpenLevel(over.openBefore);
  return over.level;
}

void TestPlay::BackToEditor() { AnimationManager::LeaveForMap(); }

// A win may lead straight on to another level.
void TestPlay::Frame() {
  if (trial->level && CommonModel::Instance().OpenLevel() != trial->level) BackToEditor();
}
