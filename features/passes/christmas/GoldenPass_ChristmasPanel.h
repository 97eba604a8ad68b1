// The Christmas pass's page, with its ten rows, and the ring of its button.
#pragma once

#include "features/passes/screens/PassHeader.h"
#include "features/passes/screens/PassPanel.h"
#include "features/passes/screens/PassSlot.h"

class TutorialQuickOpen;

class GoldenPass_ChristmasSlot : public PassSlot {
 protected:
  bool PressesOn(bool isNormal) override;  // a figure opens its preview
  const char* LockedNote(bool isAhead) const override {
    return isAhead ? "GoldenPass_Ano_Christmas_4" : "GoldenPass_Ano_Christmas_3";
  }
};

class GoldenPass_ChristmasPanel : public PassPanel {
 public:
  Ref<TutorialQuickOpen> openCharacter;
  FIELDS_ON(PassPanel, openCharacter)

  void InitPanel(DateTime end, bool isNoBarFillAnim);

  PassTrack& Track() override;
  int NumberOf(int tier) const override { return tier + 1; }
  PassSlot* TryGetTargetGoldenPassSlot(int tier) override;
  void LocateSeasonNowState(int state) override;
  void OnBuybuttonClick() override;
  void ShowHelp() override;
  void OnClaimed() override;

 protected:
  Unseen TakeUnseen() override;

 private:
  std::vector<Ref<PassSlot>> rewardSlotList;
};

class GoldenPassUpsidePanel_Christmas : public PassHeader {
 protected:
  void UpdateButtonRemind() override;
  void CheckRefreshButtonRemind() override;
};
