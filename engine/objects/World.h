// All objects of the running program, by scene, and the frame's walks over their components.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/objects/Object.h"

// The root objects that come and go together.
class Scene {
 public:
  explicit Scene(std::string name) : name(std::move(name)) {}
  const std::string name;
  const std::vector<Object*>& Roots() const { return roots_; }

 private:
  friend class Object;
  friend class World;
  std::vector<Object*> roots_;
};

class World {
 public:
  static World& Get();

  // The scene that new root objects go to.
  Scene& ActiveScene() { return *active_; }
  // The kept objects' own scene first, then the others in the order of their making.
  const std::vector<std::unique_ptr<Scene>>& Scenes() const { return scenes_; }
  Scene& AddScene(std::string name);
  void SetActiveScene(Scene& scene) { active_ = &scene; }
  void RemoveScene(Scene& scene);  // destroys what is left in it
  Scene& KeptScene() { return *scenes_.front(); }

  // ----- finding
  // By global name, active ones first.
  Object* Find(std::string_view name);
  // Active ones only, in the order of creation.
  std::vector<Object*> FindByTag(std::string_view tag);
  template <class T>
  T* FindFirst(Inactive inactive = Inactive::Skip) {
    for (auto& scene : scenes_) {
      for (Object* root : scene->Roots()) {
        if (T* found = root->GetBelow<T>(inactive)) return found;
      }
    }
    return nullptr;
  }
  template <class T>
  std::vector<T*> FindAll(Inactive inactive = Inactive::Skip) {
    std::vector<T*> all;
    for (auto& scene : scenes_) {
      for (Object* root : scene->Roots()) {
        for (T* found : root->GetAllBelow<T>(inactive)) all.push_back(found);
      }
    }
    return all;
  }

  // ----- steps of the frame
  void RunStarts();
  void RunFixedStep();
  void RunFrame();
  void RunLateFrame();
  void RunDestroys();
  void FreeMemory();  // of what was destroyed; only between frames
  void RunDelayedCalls();

  // Tells every component of the application.
  void TellPause(bool paused);
  void TellFocus(bool focused);
  void TellQuit();

  // Destroys everything, at the end of the program or at a restart in place.
  void Clear();

  // Runs one component's call; what it throws is logged with the object's path.
  template <class Call>
  static void Guard(Component& component, const char* what, const Call& call) {
    try {
      call();
    } catch (...) {
      LogThrown(component, what);
    }
  }

 private:
  friend class Object;
  friend class Component;
  friend void Destroy(Object*, double);
  friend void Destroy(Component*, double);
  friend void DestroyNow(Object*);
  friend void DestroyNow(Component*);

  struct LaterDestroy {
    RefBits target;
    double due;
  };
  struct DelayedCall {
    Ref<Component> owner;
    std::string name;
    double due;
    std::function<void()> call;
    bool isDue = false;  // in this frame
  };

  World();
  static void LogThrown(Component& component, const char* what);
  void Make(Component& component);
  void Enable(Component& component);
  void Disable(Component& component);
  void WakeAndEnable(const std::vector<Ref<Component>>& components);
  void DestroyTree(Object& object);
  void DestroyOne(Component& component);
  template <class Call>
  void WalkList(std::vector<Component*>& list, const char* what, const Call& call);

  std::vector<std::unique_ptr<Scene>> scenes_;
  Scene* active_ = nullptr;
  std::vector<Ref<Component>> starts_;
  std::vector<Component*> fixedSteppers_, framers_, lateFramers_;  // in the order of creation
  std::map<std::string, std::vector<Ref<Object>>, std::less<>> tagged_;
  std::vector<LaterDestroy> destroys_;
  std::vector<DelayedCall> delayed_;
  std::vector<Object*> deadObjects_;
  std::vector<Component*> deadComponents_;
};
