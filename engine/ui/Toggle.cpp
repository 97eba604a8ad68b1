#include "engine/ui/Toggle.h"

namespace {
void SwitchOffOthers(const ToggleGroup* group, const Toggle* chosen) {
  std::vector<Ref<Toggle>> others;
  Toggle::Each([&](Toggle& one) {
    if (!one.IsGone() && &one != chosen && one.isOn && one.Group() == group) others.push_back(one);
  });
  for (const Ref<Toggle>& one : others) {
    if (one) one->Set(false);
  }
}
}  // namespace

Toggle* ToggleGroup::Chosen() const {
  Toggle* chosen = nullptr;
  Toggle::Each([&](Toggle& one) {
    if (one.IsGone() || !one.isOn || !one.object->ActiveInHierarchy() || one.Group() != this) return;
    if (!chosen || one.Id() < chosen->Id()) chosen = &one;
  });
  return chosen;
}

ToggleGroup* Toggle::Group() const { return group ? group.Get() : object->GetAbove<ToggleGroup>(Inactive::Include); }

void Toggle::ShowState() {
  if (onLook) onLook->SetActive(isOn);
  if (offLook) offLook->SetActive(!isOn);
}

// Of several that a template has on, the first keeps it.
void Toggle::OnEnable() {
  ToggleGroup* mine = isOn ? Group() : nullptr;
  if (mine && mine->Chosen() != this) isOn = false;
  ShowState();
}

void Toggle::SetQuietly(bool on) {
  isOn = on;
  ShowState();
}

void Toggle::Set(bool on) {
  if (on == isOn) return;
  SetQuietly(on);
  Ref<Toggle> self = this;
  ToggleGroup* mine = on ? Group() : nullptr;
  if (mine) SwitchOffOthers(mine, this);
  RunCalls(changed, *this, on);
  if (self) onChange.Raise(on);
}

void Toggle::Switch() {
  ToggleGroup* mine = Group();
  if (isOn && mine && !mine->allowsNone) return;
  Set(!isOn);
}

void Toggle::OnPointerClick(const PointerEvent&) {
  if (IsUsable()) Switch();
}
