#include "map/CommonUI_CharacterLoading.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"

namespace {
constexpr double kGrows = 0.2;  // seconds
}

void CommonUI_CharacterLoading::Frame() {
  bool isClosed = CloudSpine->object->Active() && CloudSpine->speed == 0;
  shown_ = MoveToward(shown_, isClosed ? 1 : 0, Time::Delta() / kGrows);
  portrait->SetLocalScale(shown_);
  portrait->SetActive(shown_ > 0);
}
