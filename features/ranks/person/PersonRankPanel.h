// The page of the person rank, and its look into a chest.
#pragma once

#include "features/ranks/panels/RankPanel.h"

class CommonSettingPanel;
class ModuleItemSlotPanel;

// Covers the page; a tap anywhere puts it away.
class PersonShowRewardPanel : public Component {
 public:
  Ref<::ModuleItemSlotPanel> ModuleItemSlotPanel;
  FIELDS(PersonShowRewardPanel, ModuleItemSlotPanel)
  METHODS(PersonShowRewardPanel, Hide)

  void ShowPanel(Vec3 position, const ItemPackage& package);
  void Hide() { object->SetActive(false); }
};

class PersonRankPanel : public RankPanel {
 public:
  Ref<CommonSettingPanel> EasterSettingPanel;  // the rules
  Ref<::PersonShowRewardPanel> PersonShowRewardPanel;
  FIELDS_ON(RankPanel, EasterSettingPanel, PersonShowRewardPanel)

  void Init(bool isOver) override;

 private:
  std::vector<RankEntry> LoadGroup() override;
  void RenewRobots() override;
  RankEntry OwnEntry() override;
  ItemPackage RewardOf(int rank) override;
  std::optional<DateTime> TermEnd() override;
  PlayerPrefLink<DateTime>& SyncGroupDateTime() override;
  bool& IsPlayAnim() override;
  void Play() override;
  void Fetch() override;
  void Claim(int rank, bool isHaveReward) override;
  void LogUnreadEnd(int rank) override;
  std::function<void()> ExplainAction() override;
  void Prepare(RankItem& row) override;
};
