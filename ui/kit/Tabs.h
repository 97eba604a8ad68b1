// Bars of tabs, out of toggles or buttons.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"

class Text;
class Toggle;
class ToggleGroup;

// Makes the toggles below it one group, and tells which was chosen and which was left.
class Tab : public Component {
 public:
  // Hears the tab's name and its place counted from 1. The latest listener hears first.
  using Listener = std::function<void(const std::string& name, int number)>;

  // Nothing in the game calls these.
  ListenerToken AddSelectedListener(Listener listener, bool isForceRefreshInit = false);
  ListenerToken AddUnselectedListener(Listener listener);
  void RemoveSelectedListener(ListenerToken token) { Remove(selectedListener, token); }
  void RemoveUnselectedListener(ListenerToken token) { Remove(unselectedListener, token); }
  void RemoveAllSelectedListeners() { selectedListener.clear(); }
  void RemoveAllUnselectedListeners() { unselectedListener.clear(); }
  std::string GetSelectedName() const;  // empty when none is
  void SetSelectedName(std::string_view toggleName);
  int GetSelectedIndex() const;   // from 0; -1 when none is
  int AddToggle(Toggle* toggle);  // how many there are now; -1 for none, or one that it has
  void RemoveToggle(Toggle* toggle);
  void Init(bool isFroce = false);  // forced: finds the toggles anew, and keeps the chosen one
  void SetSelectedIndex(int index);

 private:
  using Listeners = std::vector<std::pair<ListenerToken, Listener>>;
  static void Remove(Listeners& listeners, ListenerToken token);
  void Tell(Listeners listeners, const Toggle& toggle) const;
  int IndexOf(const Toggle* toggle) const;
  void Join(Toggle& toggle);
  void OnTabChanged(bool isOn);

  std::vector<Ref<Toggle>> toggles;
  Ref<Toggle> currentSelectToggle;
  Listeners selectedListener, unselectedListener;
  bool isInit = false;
};

// A tab that is a button; its panel says which is chosen.
class SelectTab : public Component {
 public:
  OptionalRef<Object> selectShow, unselectShow, remindObject;
  OptionalRef<Text> showText;
  bool isReminding = false;
  FIELDS(SelectTab, selectShow, unselectShow, remindObject, showText, isReminding)
  METHODS(SelectTab, SetSelect, OnObjectClick)

  std::function<void()> onclick;

  void SetSelect(bool value);
  void OnObjectClick();
};

// Shows and hides objects with the toggle beside it.
class ToggleTab : public Component {
 public:
  std::vector<Ref<Object>> enableObejcts, disableObejct;
  FIELDS(ToggleTab, enableObejcts, disableObejct)
  METHODS(ToggleTab, OnValueChanged)

  void OnValueChanged(bool value);
  void OnMade() override;
};
