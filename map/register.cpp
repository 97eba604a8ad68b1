#include "content/network/NetworkRelyText.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "level/around/lessons/RegisterGuides.h"
#include "level/road/results/WinQuestions.h"
#include "map/Chapter.h"
#include "map/ChapterLand.h"
#include "map/ChapterSelect.h"
#include "map/CharacterIcon.h"
#include "map/CommonUI_CharacterLoading.h"
#include "map/CoversScreen.h"
#include "map/LandPage.h"
#include "map/LevelLocateBtn.h"
#include "map/LevelMapFindMoreBtn.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "map/MapEntry.h"
#include "map/MapLevel.h"
#include "map/MenuScene.h"
#include "map/WaypointsMover.h"
#include "program/Subsystems.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MapMounts.h"

namespace {

void RegisterLand(TypeRegistry& types) {
  Assets::AddRecord<ChapterLand>();
  types.Add<Chapter>();
  types.Add<CharacterIcon>();
  types.Add<CommonUI_CharacterLoading>();
  types.Add<LandPage>();
  types.Add<LevelLocateBtn>();
  types.Add<LevelMapFindMoreBtn>();
  types.Add<LevelsMap>();
  types.Add<MapCamera>();
  types.Add<MapEntry>();
  types.Add<MapLevel>();
  types.Add<MenuScene>();
  types.Add<WaypointsMover>();
  WinQuestions::starSlot.Answer(
      [](int star) { return LevelsMap::Instance() ? LevelsMap::Instance()->GetLastFinishedMapLevel(star) : nullptr; });
  HubFeatures::showsNormalChapter.Answer([] {
    LevelsMap* map = LevelsMap::Instance();
    return map && map->nowchapter && map->nowchapter->chapternum > 0;
  });
}

void RegisterChapterSelect(TypeRegistry& types) {
  types.Add<ChapterRow>();
  types.Add<ChapterSelectBtn>();
  types.Add<ChapterSelectManager>();
  types.Add<ChapterUIManager>();
  MapMounts::Add({MapPlace::LevelButton, 0, "", "MapParts/ChapterButton"});
  HubFeatures::showChapterSelect.Answer([](Object& panel) { panel.Get<ChapterUIManager>()->ShowChapters(); });
}

}  // namespace

void RegisterMap(TypeRegistry& types) {
  RegisterLand(types);
  RegisterChapterSelect(types);
  types.Add<AnnotationController>();
  types.Add<CoversScreen>();
  RegisterGuides(types);
  NetworkRelyText::showNote.Answer(
      [](const std::string& term) { AnnotationController::Instance()->CreateAnnotation(term); });
}
