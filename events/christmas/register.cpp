#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/page/ChristmasActivityMainPanel.h"
#include "level/road/start/MenuPlayHooks.h"
#include "program/Subsystems.h"

void RegisterChristmas(TypeRegistry& types) {
  types.Add<ChristmasActivityMainPanel>();
  RegisterChristmasTasks(types);
  RegisterChristmasTree(types);
  RegisterChristmasTown(types);
  RegisterChristmasCalendar(types);
  RegisterChristmasShop(types);
  MenuPlayHooks::isChristmas.Answer([] {
    return Activities::IsRunning("Christmas_Tree") || Activities::IsRunning("Christmas_SmallTown") ||
           Activities::IsRunning("Christmas_SignIn");
  });
}
