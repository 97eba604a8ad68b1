#include "map/CommonUI_CharacterLoading.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"

namespace {
constexpr double kFade = 0.2;  // seconds
}

void CommonUI_CharacterLoading::Frame() {
  bool isClosed = CloudSpine->object->Active() && CloudSpine->speed == 0;
  portrait->alpha = static_cast<float>(MoveToward(portrait->alpha, isClosed ? 1.0 : 0.0, Time::Delta() / kFade));
  portrait->object->SetActive(portrait->alpha > 0);
}
