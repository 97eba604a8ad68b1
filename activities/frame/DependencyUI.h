// A piece of an event's interface: its map button, or one of its panels.
#pragma once

#include <string>

#include "engine/core/Enum.h"
#include "engine/core/Fields.h"

// The two columns beside the map; all others are popups.
ENUM(PanelPosition, DEFAULT, LEFT_UP, RIGHT_UP, START_PANEL, END_PANEL, DOUBLE_PANEL)

struct DependencyUI {
  std::string uiName;  // of its template in the event's bundle, of its process, and of its day counter
  PanelPosition panelPosition = PanelPosition::DEFAULT;
  std::string needMountUI{};  // a template from elsewhere: "Prefabs/UI/Name" or "bundle:Name"
  FIELDS(DependencyUI, uiName, panelPosition, needMountUI)

  bool IsMapButton() const {
    return panelPosition == PanelPosition::LEFT_UP || panelPosition == PanelPosition::RIGHT_UP;
  }
};
