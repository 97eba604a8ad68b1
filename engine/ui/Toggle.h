// Switches between on and off, alone or as one of a group of which a single one is on.
#pragma once

#include "engine/core/Listed.h"
#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/ui/Control.h"

class Toggle;

class ToggleGroup : public Component {
 public:
  bool allowsNone = false;  // the one that is on can be switched off
  FIELDS(ToggleGroup, allowsNone)

  Toggle* Chosen() const;  // null when none is on
};

class Toggle : public Control, public ClickHandler, public Listed<Toggle> {
 public:
  bool isOn = false;
  OptionalRef<ToggleGroup> group;  // none: the nearest above, if there is one
  // What is shown while it is on, and while it is off.
  OptionalRef<Object> onLook, offLook;
  std::vector<ValueCall> changed;
  FIELDS_ON(Control, isOn, group, onLook, offLook, changed)
  METHODS(Toggle, Set, Switch)

  Signal<bool> onChange;

  void Set(bool on);
  // Without telling anybody.
  void SetQuietly(bool on);
  void Switch();

  void OnPointerClick(const PointerEvent&) override;
  void OnMade() override { ShowState(); }
  void OnEnable() override;

  ToggleGroup* Group() const;

 private:
  void ShowState();
};
