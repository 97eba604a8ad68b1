/*
 * Registers the component types of the console, the editor and the testing tools. It also hooks
 * two of them into the game: MightyVidir answers when a level wakes, and TestActivity joins the
 * activities by its name.
 */
#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "level/plan/LevelQuestions.h"
#include "program/Subsystems.h"
#include "tools/testing/DeveloperParts.h"
#include "tools/testing/ParticleFraming.h"
#include "tools/testing/TestActivity.h"

void RegisterConsole(TypeRegistry& types);
void RegisterEditor(TypeRegistry& types);

void RegisterTools(TypeRegistry& types) {
  RegisterConsole(types);
  RegisterEditor(types);
  types.Add<LevelMapTestModeItem>();
  types.Add<MenuSetting>();
  types.Add<MightyVidir>();
  types.Add<ParticleFraming>();
  types.Add<RebuildCanvasDetect>();
  types.Add<TestActivity>();
  LevelQuestions::levelWoke.Answer(MightyVidir::Place);
  Activities::Add({"TestActivity"});
}
