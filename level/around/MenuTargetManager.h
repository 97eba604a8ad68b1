// The level's goal and its score.
#pragma once

#include <map>

#include "level/around/FadingHud.h"
#include "level/plan/TargetType.h"

class Image;
class Sprite;
class UIRect;

class MenuTargetManager : public FadingHud<MenuTargetManager> {
 public:
  int tempNum = 0;                 // rescued creatures that are still on their way here
  OptionalRef<Object> m_particle;  // where they fly to
  OptionalRef<Object> targetBg, targetNum, targetIcon, totalTargetNum;
  std::map<TargetType, Asset<Sprite>> icons;
  FIELDS(MenuTargetManager, m_particle, targetBg, targetNum, targetIcon, totalTargetNum, icons)

  void DragonIconBright();  // the icon wags when somebody has come
  void AdjustTargetNumPosForRescueMode();

  void OnStart() override;

  // Nothing in the game calls these.
  void ChangeTargetAlpha(double alpha);
};
