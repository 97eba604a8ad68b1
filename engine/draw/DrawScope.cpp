/*
 * Matches sorting layer names against one fixed list, whose order is the drawing order, and
 * narrows masks as scopes nest.
 */
#include "engine/draw/DrawScope.h"

#include <strings.h>

#include <algorithm>
#include <iterator>

#include "engine/core/Log.h"
#include "engine/core/Str.h"

namespace {
constexpr const char* kLayers[] = {"Default", "UI layer"};
}

SortingLayer::SortingLayer(std::string_view name) {
  if (!ReadFieldText(name)) LogError(Str("there is no sorting layer \"", name, "\""));
}

std::string SortingLayer::FieldText() const { return kLayers[index]; }

bool SortingLayer::ReadFieldText(std::string_view text) {
  auto found = std::find_if(std::begin(kLayers), std::end(kLayers), [&](std::string_view name) {
    // The sizes must agree first: strncasecmp compares just that many letters, so "UI" would
    // otherwise pass for "UI layer".
    return name.size() == text.size() && strncasecmp(name.data(), text.data(), text.size()) == 0;
  });
  if (found == std::end(kLayers)) return false;
  index = static_cast<int>(found - kLayers);
  return true;
}

void DrawState::AddMask(const Rect& world) {
  if (!mask) {
    mask = world;
    return;
  }
  double x = std::max(mask->x, world.x), y = std::max(mask->y, world.y);
  // Masks from 0 to 10 and from 6 to 14 leave 6 to 10. Masks apart leave a size of 0, not a
  // negative one.
  mask = Rect{x, y, std::max(0.0, std::min(mask->Right(), world.Right()) - x),
              std::max(0.0, std::min(mask->Top(), world.Top()) - y)};
}
