#include "features/wheel/skins/JackpotTip.h"

#include "features/wheel/WheelRules.h"
#include "features/wheel/panel/TurntableControler.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

constexpr double kStays = 3;  // seconds

void JackpotTip::ShowJackpot() {
  TurntableControler* wheel = TurntableControler::Instance();
  if (!wheel || !wheel->CanSpin() || contents->object->Active()) return contents->object->SetActive(false);
  contents->ShowForAWhile(WheelRules::GetJackPotReward(wheel->spin.turntableType), kStays);
}

void JackpotTip::OnDisable() { contents->object->SetActive(false); }
