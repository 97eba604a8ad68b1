// Which scene runs, and the switch from one to the next. Scenes are templates; "Null" is an empty one.
//
// A plain load takes place at the start of the next frame; its caller finishes in the old scene. The switch goes: old
// objects disabled and destroyed, Unloaded, ActiveChanged, new objects created, all woken, all enabled, Loaded, then
// their starts. What is created while a scene is taken down belongs to it and goes with it.
//
// A scene's file, data/resources/Scenes/<name>.json, is a template whose children are the scene's root objects.
#pragma once

#include <memory>
#include <string>

#include "engine/core/Enum.h"
#include "engine/core/Signal.h"

// A load in the background. A held one stops at 0.9 until it is released; a plain load meanwhile ends it.
class SceneLoad {
 public:
  double Progress() const;
  bool IsOver() const;
  void Hold();
  void Release();

  struct State;
  explicit SceneLoad(std::shared_ptr<State> state = nullptr) : state_(std::move(state)) {}

 private:
  std::shared_ptr<State> state_;
};

ENUM(LoadingPriority, Low, BelowNormal, Normal, High)

namespace Scenes {

const std::string& ActiveName();
int Switches();  // how many there have been
// An unknown name is logged and answers false.
bool Load(const std::string& name);
SceneLoad LoadInBackground(const std::string& name);

LoadingPriority Priority();
void SetPriority(LoadingPriority priority);

Signal<const std::string&>& Unloaded();                           // the old scene's name
Signal<const std::string&, const std::string&>& ActiveChanged();  // old, new
Signal<const std::string&>& Loaded();

void Step();

}  // namespace Scenes
