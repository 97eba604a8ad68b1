#include "map/guide/RegisterGuides.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/TypeRegistry.h"
#include "map/guide/AutoGuidePlayerPref.h"
#include "map/guide/Guide.h"
#include "map/guide/GuideBgImage.h"
#include "map/guide/ReflectionGuide.h"
#include "map/guide/ScreenWipe.h"
#include "map/guide/Tutorial.h"
#include "map/guide/TutorialQuickOpen.h"
#include "map/guide/TutorialScene.h"

void RegisterGuides(TypeRegistry& types) {
  types.Add<AutoGuidePlayerPref>();
  types.Add<Guide>();
  types.Add<GuideBgImage>();
  types.Add<ScreenWipe>();
  types.Add<ReflectionGuide>();
  types.Add<Tutorial>();
  types.Add<TutorialPanel>();
  types.Add<TutorialQuickOpen>();
  types.Add<TutorialScene>();
  Assets::AddRecord<LevelTutorials>();
  ContentCheck::Add("tutorials", LevelTutorials::Check);
}
