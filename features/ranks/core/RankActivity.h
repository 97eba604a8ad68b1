// What the two leaderboards do alike on the map: the button, the popups, and the road of a term's reward. The pieces
// are called after the event: "<name>Btn", "Panel", "MessagePanel", "TipsPanel" and "GetRewardPanel".
#pragma once

#include "activities/frame/BaseActivity.h"
#include "economy/RewardTargets.h"
#include "economy/Rewards.h"

class PersonRankGetRewardPanel;

template <class T>
class RankActivity : public BaseActivity<T>, public IGetRewardFlyItemAble {
 public:
  using Action = std::function<void()>;

  // False while a term that has ended waits for its claim; the next one doesn't begin until then.
  static inline Static<bool> isHaveBalance{true};

  void Init(DateTime start, DateTime end) override;
  virtual void StartUp() = 0;
  virtual void ClearPanel(bool isGoneForNow) = 0;
  virtual void ClearLocalAllPeakRankData(bool isReLoadMap) = 0;  // concludes the joined term

  // Shows the place; the package is given, and the term concluded, when he confirms.
  void Claim(int rank, const ItemPackage& package, bool isPlaceReward);
  void PopShowRewardPanel(std::function<void(PersonRankGetRewardPanel&)> action);

  void ClickMapButton();  // also while another page covers it
  bool SynGetIconItem(int count) override;
  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int num) override;

 protected:
  virtual RewardLook LookOfPlace(int rank) const;
  virtual void AfterReward() {}
  virtual void OnIconsSent() = 0;

  void ShowRunningButton(DateTime end, Action open, Action over);
  void ShowFinishedButton();
  void PopRankPanel(bool isAutoPop, bool isOver);
  void DestroyRankPanel();
  PanelRequest MessageRequest(Action play, Action shown = nullptr);  // with the priority of one that comes by itself
  void PopTipsPanel();
  static void ReloadMap();

 private:
  void SetRewardCallBack(int rank, const ItemPackage& package, bool isPlaceReward);
};
