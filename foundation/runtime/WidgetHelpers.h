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
inline void SetBtnOnClick(Button* button, std::function<void()> action) { SetBtnEvent(button, std::move(action)); }

// All children get the flag, those whose names contain the text the opposite.
void SetChildActive(Object& parent, bool isActive, std::string_view exclusiveName);
void SetChildActive(Object& parent, int flag);  // shows only the child at that place
void SetChildsActive(Object& parent, bool isActive);
// Out of sight for one frame, in which a panel may set itself up, then to this local place.
void RemoveForTemp(Object& target, double toX, double toY);

// Of the outlines and shadows beside a text.
void ChangeTextOutline(Text& text, ::Color color);

// Makes a parent show as many children as are wanted, and calls the binder for each. What is missing is copied from the
// sample, or made from the template of that name; those left over from before are hidden. Throws without a parent or,
// where one is missing, a sample.
using GridBinder = std::function<void(int, Object&)>;
void AddChild(Object* parent, Object* sample, int count, const GridBinder& binder);
void AddChild(Object* parent, const std::string& sampleName, int count, const GridBinder& binder);
// The same with the first child as the sample; throws when there is none.
void FillGameObjectWithFirstChild(Object* parent, int count, const GridBinder& binder = nullptr);

// The same for binders that take a component of each child.
template <class T>
GridBinder BinderOf(const std::function<void(int, T&)>& binder) {
  if (!binder) return nullptr;
  return [binder](int i, Object& child) { binder(i, *Ref<T>(child.Get<T>())); };
}
template <class T, class Sample>
void AddChild(Object* parent, const Sample& sample, int count, const std::function<void(int, T&)>& binder) {
  AddChild(parent, sample, count, BinderOf(binder));
}
template <class T>
void FillGameObjectWithFirstChild(Object* parent, int count, const std::function<void(int, T&)>& binder) {
  FillGameObjectWithFirstChild(parent, count, BinderOf(binder));
}

// Nothing in the game calls these.

// Switches the whole interface's touches on and off.
void SetEventSystem(bool isEnable);
// The entry at a place of a map's order; an empty one when there is none.
template <class Map>
std::pair<typename Map::key_type, typename Map::mapped_type> GetDictionaryPair(const Map& dictionary, size_t flag) {
  if (flag >= dictionary.size()) return {};
  return *std::next(dictionary.begin(), flag);
}
// "07:05:09" in the last day; before it the days with their word, in the languages that need one of several. Empty in
// the others: those have a term for it.
std::string CaculateLeftTimeStr(TimeSpan span);

}  // namespace GameUtils
