// The base of simple panels that a caller opens and closes.
#pragma once

#include "engine/objects/Object.h"

class UIPanelBase : public Component {
 public:
  virtual void OnOpen() = 0;
  virtual void OnClose() = 0;
  METHODS(UIPanelBase, OnOpen, OnClose)
};
