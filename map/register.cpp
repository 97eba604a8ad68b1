#include "content/network/NetworkRelyText.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "map/AnnotationController.h"
#include "map/ChapterLand.h"
#include "map/LandPage.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "map/guide/RegisterGuides.h"
#include "program/Subsystems.h"

void RegisterMap(TypeRegistry& types) {
  Assets::AddRecord<ChapterLand>();
  types.Add<AnnotationController>();
  types.Add<LandPage>();
  types.Add<LevelsMap>();
  types.Add<MapLevel>();
  RegisterGuides(types);
  NetworkRelyText::showNote.Answer(
      [](const std::string& term) { AnnotationController::Instance()->CreateAnnotation(term); });
}
