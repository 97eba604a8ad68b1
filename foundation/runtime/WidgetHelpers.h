// Small things that panels do with the objects below them.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/objects/Object.h"
#include "engine/time/DateTime.h"

class Button;
class Text;

namespace GameUtils {

// In place of all other listeners. Nothing for a missing button.
void SetBtnEvent(Button* button, std::function<void()> callBack);
void SetBtnEvent(Button* button, const Referable* owner, std::function<void()> callBack);
// Switches the whole interface's touches on and off.
void SetEventSystem(bool isEnable);

// All children get the flag, those whose names contain the text the opposite.
void SetChildActive(Object& parent, bool isActive, std::string_view exclusiveName);
void SetChildActive(Object& parent, int flag);  // shows only the child at that place
void SetChildsActive(Object& parent, bool isActive);
// Out of sight for one frame, in which a panel may set itself up, then to this local place.
void RemoveForTemp(Object& target, double toX, double toY);

// Of the outlines and shadows beside a text.
void ChangeTextOutline(Text& text, ::Color color);

// Makes a parent show as many copies of its first child as are wanted, and calls the binder for each. Those left over
// from before are hidden. Throws without a first child.
void FillGameObjectWithFirstChild(Object* parent, int count, const std::function<void(int, Object&)>& binder);
template <class T>
void FillGameObjectWithFirstChild(Object* parent, int count, const std::function<void(int, T&)>& binder) {
  FillGameObjectWithFirstChild(parent, count, [&](int i, Object& child) { binder(i, *Ref<T>(child.Get<T>())); });
}

// "07:05:09" in the last day; before it the days with their word, in the languages that need one of several. Empty in
// the others: those have a term for it.
std::string CaculateLeftTimeStr(TimeSpan span);

}  // namespace GameUtils
