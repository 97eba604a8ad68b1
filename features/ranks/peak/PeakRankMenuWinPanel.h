// The win screen of a peak level: its cup, and what it has paid an event. It gives nothing itself.
#pragma once

#include "economy/ItemPackage.h"
#include "engine/objects/Object.h"

class Button;
class CommonMenuWin;
class LocalizedText;
class Skeleton;

class PeakRankMenuWinPanel : public Component {
 public:
  Ref<LocalizedText> LevelNumText;
  Ref<Object> RewardParent;  // its first child is an ItemSlot
  Ref<Button> OkBtn;
  Ref<Object> UIParticle, firstPassEffect;
  Ref<Skeleton> firstPassMedal;
  Ref<CommonMenuWin> commonMenuWin;
  FIELDS(PeakRankMenuWinPanel, LevelNumText, RewardParent, OkBtn, UIParticle, firstPassEffect, firstPassMedal,
         commonMenuWin)

  static bool IsShowPeakRankMenuWin(Object* parent);
  void Init();
  void SetReward(TotalItemType type, int num) { package.AddItem(type, num); }
  int PeakCupNum() const { return std::max(1, package.GetItemNum(TotalItemType::PeakCup)); }

 private:
  void ShowReward();
  Routine ShowRest();
  void Leave();

  ItemPackage package;
};
