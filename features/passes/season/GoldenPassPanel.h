// The season pass's page. Its list keeps only the rows in sight, between a heading and the bonus bank.
#pragma once

#include "features/passes/screens/PassPanel.h"
#include "features/passes/screens/PassSlot.h"
#include "features/passes/season/GoldenPassSeason.h"

class BaseFillBar;
class LocalizedText;
class RecyclingList;
class Skeleton;

class GoldenPassSlot : public PassSlot {
 protected:
  bool PressesOn(bool isNormal) override;
  const char* LockedNote(bool isAhead) const override { return isAhead ? "GoldenPass_Ano_4" : "GoldenPass_Ano_3"; }
};

// The last row of the list.
class BonusBankRow : public Component {
 public:
  Ref<Object> unableBg, ableBg;  // before the last tier; from there on
  Ref<LocalizedText> unableText, ableText;
  Ref<Skeleton> lock;
  Ref<BaseFillBar> barFill;
  FIELDS(BonusBankRow, unableBg, ableBg, unableText, ableText, lock, barFill)

  void Show(bool isReached, bool isBought, int coins);
  Routine OpenLock();
};

class GoldenPassPanel : public PassPanel {
 public:
  Ref<RecyclingList> loopListView;
  Ref<Object> InfinityObject;  // in place of the tier's number, once the last one repeats
  Asset<Sprite> specialSprite;
  FIELDS_ON(PassPanel, loopListView, InfinityObject, specialSprite)

  void InitPanel(const GoldenPassSeason& season, bool isNoBarFillAnim);

  PassTrack& Track() override { return nowSeason; }
  int NumberOf(int tier) const override { return tier; }
  PassSlot* TryGetTargetGoldenPassSlot(int tier) override;
  void LocateSeasonNowState(int state) override;
  void SetTopBarToState(int state) override;
  void OnBuybuttonClick() override;
  void ShowHelp() override;
  void OnClaimed() override;
  Routine BonusBankFill() override;
  bool hasFulFillTheBonusBank() const override;

 protected:
  Unseen TakeUnseen() override;
  void OnReplayed() override;
  void OnLocksOpen() override;

 private:
  int BankIndex() const { return nowSeason.RewardTiers() + 1; }
  BonusBankRow* BottomBank() const;  // null while it is out of sight
  void ShowBank(BonusBankRow* bank) const;
  Object* OnGetItemByIndex(int index);
  void ProcessFirstLineGolden(PassSlot& row);

  GoldenPassSeason nowSeason;
  int shownState = 0, bonusFillTempNum = 0;  // behind the saved ones during a replay
};
