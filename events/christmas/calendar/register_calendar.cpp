#include "activities/frame/Activities.h"
#include "activities/hub/DailyCalendar.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/calendar/ActivityModule_SignIn.h"
#include "events/christmas/calendar/CalendarDoor.h"
#include "events/christmas/calendar/ChristmasActivity_2021.h"
#include "events/christmas/calendar/MenuPanel_SignIn.h"

void RegisterChristmasCalendar(TypeRegistry& types) {
  types.Add<ActivityModule_SignIn>();
  types.Add<CalendarDoor>();
  types.Add<ChristmasActivity_2021>();
  types.Add<ChristmasRule_AutoPop_Signin>();
  types.Add<MenuPanel_SignIn>();
  Activities::Add({.name = ChristmasActivity_2021::kName,
                   .saves = {"Christmas_SignIn_Doors", "Christmas_SignIn_LastChest", "Christmas_SignIn_Today_CLick",
                             "ChristmasShowGuideLevel_2021", "Christmas_SignInModuleShutDown"}});
  DailyCalendar::isReplaced.Answer(ActivityModule_SignIn::IsAnyActive);
}
