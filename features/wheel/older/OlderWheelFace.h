// The older wheel's look: one body for the normal wheel and one for the others, two titles, and the flourishes under
// which it appears and changes.
#pragma once

#include "features/wheel/skins/TurntableUIPart.h"

class OlderWheelFace : public TurntableUIPartRunningHorse {
 public:
  enum class Look { Normal, Upgrade, Christmas };

  std::vector<Ref<Object>> normalBody, upgradeBody;
  Ref<Skeleton> spineAni_front, spineAni_back, spineAni_fire;
  Ref<Object> lightEffectUpgradePointsPanel;  // its children are the lamps' places on the other body
  Ref<Object> starEffectPanel, upgradeGlowing, normalSelect, upgradeSelect, upgradeTitleText, activityTipText;
  FIELDS_ON(TurntableUIPartRunningHorse, normalBody, upgradeBody, spineAni_front, spineAni_back, spineAni_fire,
            lightEffectUpgradePointsPanel, starEffectPanel, upgradeGlowing, normalSelect, upgradeSelect,
            upgradeTitleText, activityTipText)

  void ResetUI() override;  // nothing of it is seen
  // Both end when the wheel stands, and run `showPrizes` on the way.
  Routine Appear(Look look, std::function<void()> showPrizes);
  Routine ExchangeToUpgradeSpin(std::function<void()> showPrizes);
  void ReplaySwitch();
  void PlayFire();

 private:
  void PlayFlourish(const char* animation, bool isUpgrade);
  void ShowBody(const std::vector<Ref<Object>>* body);  // none hides both
  void MoveLamps(bool toUpgrade);
  void ShowTitle(Look look);

  std::vector<Vec3> formerLightsPositions;
};
