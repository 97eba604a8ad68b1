// Presents props that the player didn't take from the bar: the one that a level introduces, one won on the board, and
// the gift of a continue.
#pragma once

#include <functional>
#include <vector>

#include "foundation/runtime/Singletons.h"
#include "level/plan/PropType.h"

class Prop;

class MenuAddProp : public ComponentSingleton<MenuAddProp> {
 public:
  static constexpr const char* TUTORIAL_ADD_PROP = "tutorialAddProp";  // and the kind's number: it was introduced

  std::vector<Ref<Prop>> props;  // in the order of PropType
  FIELDS(MenuAddProp, props)

  static PropType GetBoostType(int level);  // which one that level introduces; mostly Null
  static bool IfNewBoostTypeAppend(PropType type);

  void Init();  // once the level is read: locks what it is about to introduce
  // Gives and shows the level's new prop, if it has one; then the boosters arrive, and the action runs.
  void ReceiveNewProp(int level, std::function<void()> action = nullptr);
  void SetDisposableProp(PropType type);  // armed for nothing, and for good
  // From its place in the world into the launcher.
  RoutineHandle GetPropAnimation(PropType type, Vec3 position);

  Prop& ButtonOf(PropType type) const;

  // Nothing in the game calls these.
  void UseProp(PropType type);  // from the stock, without a move for it

 private:
  Object* Present(PropType type, double size);
  Routine Introduce(PropType type, std::function<void()> action);
  Routine FlyToLauncher(PropType type, Vec3 position);
};
