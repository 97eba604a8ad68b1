#include "events/pinata/smash/PinataProgressManagr.h"

#include <cmath>
#include <numbers>

#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "events/pinata/smash/PinataFight.h"

void PinataProgressManagr::Show(double place) {
  double width = UIRect::Of(m_hand->Parent())->Width();
  m_hand->SetLocalPosition({width * (PinataPointer::kMiddle - place), m_hand->LocalPosition().y, 0});
  Object& needle = *m_pointer->object;
  Vec3 way = m_hand->Position() - needle.Position();
  needle.SetLocalAngles({0, 0, std::atan2(-way.x, way.y) * 180 / std::numbers::pi});
}
