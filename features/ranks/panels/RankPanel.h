// The page of a leaderboard: the player's group, and his own row pinned while it is out of sight. Once the term is over
// it fetches the final list, and its button claims the reward. Each leaderboard says below where its facts are.
#pragma once

#include <optional>

#include "features/ranks/core/RankEntry.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class GameEventMessage;
class Observers;
class RankItem;
class RecyclingList;
class Skeleton;
class UIBottomPrefab;
class UICommonUpPrefab;

class RankPanel : public MenuPanel {
 public:
  Ref<RecyclingList> LoopListView;
  Ref<UICommonUpPrefab> UIUpPrefab;
  Ref<::UIBottomPrefab> UIBottomPrefab;
  Ref<::CountDownBar> CountDownBar;
  Ref<Object> DisconectObj;
  Ref<RankItem> SelfPeakRankItem;
  Ref<Skeleton> SkeletonGraphic;
  Ref<Object> BGObj;        // under the box that asks for his name
  double ownRowMargin = 0;  // design pixels of his row that must be in view
  FIELDS_ON(MenuPanel, LoopListView, UIUpPrefab, UIBottomPrefab, CountDownBar, DisconectObj, SelfPeakRankItem,
            SkeletonGraphic, BGObj, ownRowMargin)
  METHODS_ON(RankPanel, MenuPanel, DismissNameBox)

  virtual void Init(bool isOver);
  void ClickBtn();
  void DismissNameBox();
  static void ShowFinished(::CountDownBar& bar);

  void Observe(Observers& on);
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual std::vector<RankEntry> LoadGroup() = 0;  // as last read, ordered
  virtual void RenewRobots() = 0;
  virtual RankEntry OwnEntry() = 0;
  virtual ItemPackage RewardOf(int rank) = 0;
  virtual std::optional<DateTime> TermEnd() = 0;  // none: he takes part in no term, and only looks at the last
  virtual PlayerPrefLink<DateTime>& SyncGroupDateTime() = 0;
  virtual bool& IsPlayAnim() = 0;
  virtual void Play() = 0;
  virtual void Fetch() = 0;
  virtual void Claim(int rank, bool isHaveReward) = 0;
  virtual void LogUnreadEnd(int rank) = 0;
  virtual std::function<void()> ExplainAction() { return nullptr; }
  virtual void Prepare(RankItem&) {}

 private:
  bool isNewData();  // the list was read after the term's end
  const std::vector<RankEntry>& playerRankDatas();
  int GetSelfPlayer();
  bool isHaveReward() { return RewardOf(GetSelfPlayer()).GetItemCount() > 0; }

  void SetUIUp();
  void SetUIBottom();
  void SetCountDownBar();
  void RefreshLoopListView();
  Object* OnGetItemByIndex(int index);
  void Fill(RankItem& row, const RankEntry& entry);
  void ShowSelfPeakRankItem();
  void GoOnToOwnRow();
  void ShowChangeName(const GameEventMessage& message);

  // ----- the final list: RankPanelFinal.cpp
  void SyncData();
  Routine WaitForGroup();
  void TakeLastListAsFinal();
  void SyncServerRankDataToLocalSuccess();
  void ShowConnected(bool isConnected);
  void ShowWait(bool isShown);

  std::optional<std::vector<RankEntry>> datas;
  RoutineHandle waiting;
  bool isFinish = false, showsWait = false;
};
