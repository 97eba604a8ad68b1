// The cooking festival on the map. Levels pay packs of materials, its kitchen turns them into dishes. After its usual
// days the way in leads to an offer of three more. The rules are in rules/, what the player sees in panels/.
#pragma once

#include "activities/frame/ActivityModule.h"
#include "activities/levelicons/MapConflictActivity.h"
#include "events/cooking/rules/FestivalGoods.h"

class AnnSecGamePanel;

class AnnSecActivity : public MapConflictActivity<AnnSecActivity> {
 public:
  static constexpr const char* kName = FestivalGoods::kEvent;
  Ref<ActivityDelayModule> delayModule;
  FIELDS_ON(LevelIconActivity, delayModule)

  // ----- its life
  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  bool IsCooking() const;  // in its usual days, or those that he has bought
  bool HasMoreToDo() override { return IsCooking(); }
  ActivityTabLook GetTabLook() override;
  std::string EndNote() override;

  // ----- its panels
  void Open() override;
  void OpenShop();
  void ShowDoubleShopPanel();
  void ShowProgressPanel();
  void ClosePage();
  // A chest for what packs have brought. It was credited with them.
  void ShowMaterials(Action done = nullptr);

  // ----- packs
  int CountOnButton() override;  // one of the bars' dishes can be cooked
  void RenewBadge() override;
  bool SynGetIconItem(int count) override;
  Object* ItemCounter() override;
  void ShowArrived(int count) override;

 private:
  void FollowTime();
  void ReportVisit() const;
  void AnnounceEnd();
  void ShowExtraExtendShopPanel();
  void CheckDynamicLink();
  void QueueMaterials();

  Ref<AnnSecGamePanel> gamePanel;  // while it is open
  bool showsMaterials = false;
};
