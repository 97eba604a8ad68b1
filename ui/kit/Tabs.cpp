#include "ui/kit/Tabs.h"

#include <algorithm>

#include "engine/ui/Toggle.h"

void Tab::Init(bool isFroce) {
  if (std::exchange(isInit, true) && !isFroce) return;
  toggles.clear();
  std::vector<Toggle*> found = object->GetAllBelow<Toggle>(Inactive::Include);
  if (std::find(found.begin(), found.end(), currentSelectToggle.Get()) == found.end()) currentSelectToggle = nullptr;
  for (Toggle* toggle : found) {
    if (toggle->isOn && !currentSelectToggle) currentSelectToggle = toggle;
  }
  for (Toggle* toggle : found) Join(*toggle);
}

void Tab::Join(Toggle& toggle) {
  toggle.onChange.RemoveOwner(this);
  if (toggle.isOn && &toggle != currentSelectToggle.Get()) {
    toggle.SetQuietly(false);
    toggle.onChange.Raise(false);
  }
  toggle.group = Ref(object->GetOrAdd<ToggleGroup>());
  toggle.onChange.Add(this, [this](bool isOn) { OnTabChanged(isOn); });
  toggles.emplace_back(toggle);
}

int Tab::IndexOf(const Toggle* toggle) const {
  for (int i = 0; toggle && i < std::ssize(toggles); ++i) {
    if (toggles[i].Get() == toggle) return i;
  }
  return -1;
}

void Tab::OnTabChanged(bool isOn) {
  if (!isOn) return;
  auto chosen = std::find_if(toggles.begin(), toggles.end(), [](auto& toggle) { return toggle && toggle->isOn; });
  if (chosen == toggles.end() || *chosen == currentSelectToggle) return;
  Ref<Toggle> next = *chosen;
  if (currentSelectToggle) Tell(unselectedListener, *currentSelectToggle);
  currentSelectToggle = next;
  if (next) Tell(selectedListener, *next);
}

void Tab::Tell(Listeners listeners, const Toggle& toggle) const {
  std::string name = toggle.object->name;
  int number = IndexOf(&toggle) + 1;
  for (auto one = listeners.rbegin(); one != listeners.rend(); ++one) {
    if (one->second) one->second(name, number);
  }
}

void Tab::Remove(Listeners& listeners, ListenerToken token) {
  std::erase_if(listeners, [=](auto& one) { return one.first == token; });
}

void Tab::SetSelectedIndex(int index) {
  if (index >= 0 && index < std::ssize(toggles)) toggles[index]->Set(true);
}

// ----- single tabs

void SelectTab::SetSelect(bool value) {
  if (!selectShow || !unselectShow) return;
  selectShow->SetActive(value);
  unselectShow->SetActive(!value);
  SetActive(remindObject, isReminding && !value);
}

void SelectTab::OnObjectClick() {
  if (auto click = onclick) click();
}

// A panel's tab may be chosen before the panel wakes.
void ToggleTab::OnMade() {
  if (Toggle* toggle = object->Get<Toggle>()) toggle->onChange.Add(this, [this](bool isOn) { OnValueChanged(isOn); });
}

void ToggleTab::OnValueChanged(bool value) {
  for (const Ref<Object>& shown : enableObejcts) SetActive(shown, value);
  for (const Ref<Object>& shown : disableObejct) SetActive(shown, !value);
}

// ----- nothing in the game calls these

ListenerToken Tab::AddSelectedListener(Listener listener, bool isForceRefreshInit) {
  Init(isForceRefreshInit);
  return selectedListener.emplace_back(NextListenerToken(), std::move(listener)).first;
}

ListenerToken Tab::AddUnselectedListener(Listener listener) {
  return unselectedListener.emplace_back(NextListenerToken(), std::move(listener)).first;
}

int Tab::GetSelectedIndex() const { return IndexOf(currentSelectToggle.Get()); }
std::string Tab::GetSelectedName() const { return currentSelectToggle ? currentSelectToggle->object->name : ""; }

void Tab::SetSelectedName(std::string_view toggleName) {
  for (const Ref<Toggle>& toggle : toggles) {
    if (toggle && toggle->object->name == toggleName) return toggle->Set(true);
  }
}

int Tab::AddToggle(Toggle* toggle) {
  if (!toggle || IndexOf(toggle) >= 0) return -1;
  Join(*toggle);
  return static_cast<int>(toggles.size());
}

void Tab::RemoveToggle(Toggle* toggle) {
  int index = IndexOf(toggle);
  if (index < 0) return;
  toggles.erase(toggles.begin() + index);
  if (toggle != currentSelectToggle.Get()) return;
  currentSelectToggle = toggles.empty() ? nullptr : toggles.front();
  SetSelectedIndex(0);
}
