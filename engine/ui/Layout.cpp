#include "engine/ui/Layout.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Rebuilds.h"

// A group's sizes can depend on another's, such as a text's height on the width that its column gives it.
constexpr int kMostRounds = 4;

struct LayoutRun {
  // The highest object whose layout may depend on this one's.
  static Object* Top(Object* object) {
    while (object->Parent() && object->Parent()->Get<LayoutController>()) object = object->Parent();
    return object;
  }

  static void Arrange(Object& root, int down) {
    root.Walk([&](Object& at) {
      if (!at.ActiveInHierarchy()) return false;
      for (bool itself : {true, false}) {
        for (Component* one : std::vector(at.Components())) {
          auto* controller = one->IsOn() ? dynamic_cast<LayoutController*>(one) : nullptr;
          if (controller && controller->ArrangesItself() == itself) controller->Arrange(down);
        }
      }
      return true;
    });
  }

  // Until no controller sees a change.
  static void Controllers() {
    for (int round = 0; round < kMostRounds; ++round) {
      std::vector<Ref<Object>> roots;
      LayoutController::Each([&](LayoutController& one) {
        if (!one.IsOn()) return;
        uint64_t inputs = one.Inputs();
        if (inputs == one.seen_) return;
        one.seen_ = inputs;
        if (rebuilds->HasListeners()) rebuilds->Raise(*one.object);
        Ref<Object> top = Top(one.object);
        if (std::find(roots.begin(), roots.end(), top) == roots.end()) roots.push_back(top);
      });
      if (roots.empty()) return;
      for (const Ref<Object>& root : roots) Settle(root);
    }
  }

  static void Settle(const Ref<Object>& root) {
    for (int down : {0, 1}) {
      if (root) Arrange(*root, down);
    }
  }

  static void RebuildNow(Object& object) {
    Ref<Object> top = Top(&object);
    for (int round = 0; round < 2; ++round) Settle(top);
    if (!top) return;
    // What code moves from here on stays where it is put.
    for (LayoutController* one : top->GetAllBelow<LayoutController>()) one->seen_ = one->Inputs();
  }
};

void Layout::Step() {
  Canvas::Each([](Canvas& canvas) {
    if (canvas.IsOn()) canvas.Fit();
  });
  LayoutRun::Controllers();
  Graphic::Each([](Graphic& graphic) {
    if (graphic.IsOn()) graphic.RebuildIfChanged();
  });
}

void Layout::RebuildNow(Object& object) { LayoutRun::RebuildNow(object); }
