// Shows one template at a time on a bare canvas, at rest and with its sample content. Only what makes its look is
// copied: what a panel does needs its feature around it, and is tested there.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/objects/Object.h"

struct PanelScreen {
  const char* name;
  int width, height;
};
// The first leaves the least room.
constexpr std::array<PanelScreen, 3> kPanelScreens{
    {{"phone", 1080, 1920}, {"tall", 1080, 2340}, {"tablet", 1536, 2048}}};

class PanelStand {
 public:
  // Inside a running TestBench.
  PanelStand();
  ~PanelStand();

  // Of all bundles and resources, scenes apart: "gameui:MenuWin", "Panels/Guide".
  static std::vector<std::string> AllTemplates();

  // In place of the one before. Null for a template that has no text or button of the interface.
  Object* Show(const std::string& name);
  void SetScreen(int width, int height);
  Object& Sheet() const { return *canvas_; }

 private:
  Ref<Object> camera_, canvas_, shown_;
};
