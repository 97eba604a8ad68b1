#include "level/around/lessons/RegisterGuides.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/TypeRegistry.h"
#include "level/around/EnergySupple.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/lessons/Tutorial.h"
#include "level/around/lessons/TutorialScene.h"
#include "ui/shell/guide/AutoGuidePlayerPref.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/guide/GuideBgImage.h"
#include "ui/shell/guide/ScreenWipe.h"
#include "ui/shell/guide/TutorialQuickOpen.h"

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
  Guide::hasClosed.Answer([] {
    if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(false);
  });
  ContentCheck::Add("tutorials", LevelTutorials::Check);
}
