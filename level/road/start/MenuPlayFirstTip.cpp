#include "level/road/start/MenuPlayFirstTip.h"

#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

namespace {
constexpr double kGrows = 0.3, kStays = 2;  // seconds
}

void MenuPlayFirstTip::Show() {
  KillTweens(object);
  object->SetLocalScale(0);
  object->SetActive(true);
  StartRoutine(Stay());
}

void MenuPlayFirstTip::Hide() { isWanted = false; }

Routine MenuPlayFirstTip::Stay() {
  co_await ScaleTo(object, 1, kGrows);
  isWanted = true;
  for (double left = kStays; isWanted && left > 0; left -= Time::Delta()) co_await NextFrame();
  co_await ScaleTo(object, 0, kGrows);
  object->SetActive(false);
}
