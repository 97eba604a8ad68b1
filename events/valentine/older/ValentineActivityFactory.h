// Puts the event's buttons beside the map by itself, also for a player whose level is too low: his is locked, and says
// from which level on it opens.
#pragma once

#include <map>

#include "activities/frame/ActivityMapUI.h"
#include "events/valentine/older/ValentineStates.h"
#include "foundation/runtime/Singletons.h"

class BaseLaunchCondition;
enum class ActivityState : int;

ENUM(ValentineActivityUIType, ActivityEntranceBtn, ShopEntranceBtn, ActivityMainPanel, ShopMainPanel, FirstOpenPanel,
     ActivityHintPanel, Letter)

class ValentineActivityFactory : public ComponentSingleton_AutoCreate<ValentineActivityFactory>,
                                 public IValentineActivityState {
 public:
  enum FactoryState { Close, Offline };
  FactoryState state = Close;

  Object* GetActivityUI(
      ValentineActivityUIType kind);  // made at the first call; null, with an error, where there is none

  void OnActivityStateChange(ValentineActivityState) override {}
  void OnStart() override;

 private:
  void ShowButtons(const BaseLaunchCondition& condition, ActivityState nowState, DateTime end);

  std::map<ValentineActivityUIType, Ref<Object>> valentineActivityUIDic;
};

// The looks of the event's button: with its clock, locked, or at its end.
namespace ValentineEntrance {
void Show(ActivityMapUI& button, ActivityState nowState, DateTime end, int unlockLevel);
void SetEnd(ActivityMapUI& button);
}  // namespace ValentineEntrance
