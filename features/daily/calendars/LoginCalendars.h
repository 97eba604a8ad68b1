// The day's login prize by a table of the days in a row: the panels "DailyRewardSevenDays" and "DailyRewardFiveDays" of
// "mapui". LoginCalendarSystem opens them for a player who hasn't come to the cards yet.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Static.h"
#include "ui/shell/panels/MenuPanel.h"

class ItemPackage;
class LocalizedText;
class RewardedVideo;
class Sprite;

class LoginCalendar : public MenuPanel {
 public:
  Ref<Object> claim;
  FIELDS_ON(MenuPanel, claim)
  METHODS_ON(LoginCalendar, MenuPanel, GetReward, OnClose)

  bool isDouble = false;

  void Show(Action closed);
  void GetReward();
  virtual void OnClose() { CloseObj(); }
  virtual void UpdateDoublePrize() { isDouble = true; }

  void OnEnable() override;

 protected:
  virtual ItemPackage PrizeOf(int day) const = 0;  // from 1
  virtual double QuickGet() const = 0;
  virtual void ShowDay(bool isClaimed) = 0;  // each time it is shown
};

// One day of the seven.
class DailyReward : public Component {
 public:
  Ref<Object> dayImage, dayImageCollected, tick;
  Asset<Sprite> collectedSprite, normalSprite, todaySprite;
  FIELDS(DailyReward, dayImage, dayImageCollected, tick, collectedSprite, normalSprite, todaySprite)

  void SetAlreadyLoginUI() { SetLook(collectedSprite); }
  void SetTodayLoginUI() { SetLook(todaySprite); }

  // Nothing in the game calls these.
  void SetNormalLoginUI() { SetLook(normalSprite); }

 private:
  void SetLook(const Asset<Sprite>& look);
};

// Seven days, each of which pays.
class DailyRewardManagerNew : public LoginCalendar {
 public:
  static inline Static<Ref<DailyRewardManagerNew>> Instance;

  std::vector<Ref<DailyReward>> dailyRewards;
  Ref<Object> ShineMark;
  FIELDS_ON(LoginCalendar, dailyRewards, ShineMark)
  METHODS_ON(DailyRewardManagerNew, LoginCalendar, GetRewardOnClick)

  void GetRewardOnClick();
  void OnClose() override;

  void Wake() override { *Instance = this; }
  void OnStart() override;

 private:
  ItemPackage PrizeOf(int day) const override;
  double QuickGet() const override { return 0.2; }
  void ShowDay(bool isClaimed) override;
};

// Five days, from the second on; an advert doubles their unlimited lives.
class DailyRewardManager : public LoginCalendar {
 public:
  static inline Static<Ref<DailyRewardManager>> Instance;

  std::vector<Ref<Object>> DayTextUI, AlreadyUI, Rewards;  // by day: today's mark, its tick, its large picture
  Ref<LocalizedText> DayText;
  Ref<Object> video;
  FIELDS_ON(LoginCalendar, DayTextUI, AlreadyUI, Rewards, DayText, video)
  METHODS_ON(DailyRewardManager, LoginCalendar, GetPrizebydaily)

  static void GetPrizeByLogin(RewardedVideo* button);  // what its advert pays
  void GetPrizebydaily();                              // the same without a sound, for a button's own event
  void UpdateDoublePrize() override;

  void Wake() override { *Instance = this; }
  void OnStart() override;

 private:
  ItemPackage PrizeOf(int day) const override;
  double QuickGet() const override { return 0.6; }
  void ShowDay(bool isClaimed) override;
  void ShowNumber();
};
