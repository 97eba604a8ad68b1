// The sign-in calendar's screen: the month's bar with its four chests above the seven days of the week.
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "engine/core/Asset.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class Image;
class ModuleItemSlotPanel;
class ParticleSystem;
class RewardedVideo;
class Sprite;
class Text;

// One day of the week.
class SignInDay : public Component {
 public:
  enum class Look { Coming, Today, Claimed };

  Asset<Sprite> comingSprite, todaySprite, claimedSprite;
  Ref<ModuleItemSlotPanel> items;
  Ref<Object> gleam, tick;
  FIELDS(SignInDay, comingSprite, todaySprite, claimedSprite, items, gleam, tick)

  void Show(Look look);
};

class SignInPanel : public MenuPanel {
 public:
  Ref<Object> RootObj;  // steps aside while a reward is shown
  std::vector<Ref<SignInDay>> WeekRewardSlot;
  Ref<Image> monthWell, MonthProgress;
  Ref<Text> NowMonthDayText;
  Ref<Object> handle;  // at the end of what is filled
  Ref<Object> Trail;
  Ref<ParticleSystem> TrailLight;
  std::vector<Ref<Object>> MonthPackageBtns;  // each with its closed look and its claimed one as first children
  Ref<Object> MonthLightObj;
  Ref<ModuleItemSlotPanel> monthRewardShowPanel;
  std::vector<Vec2> rewardPanelPos;
  Ref<Object> claimButtons, TimerObj;
  Ref<RewardedVideo> m_videoClaimBtn;
  Ref<CountDownBar> countDownTimer;
  FIELDS_ON(MenuPanel, RootObj, WeekRewardSlot, monthWell, MonthProgress, NowMonthDayText, handle, Trail, TrailLight,
            MonthPackageBtns, MonthLightObj, monthRewardShowPanel, rewardPanelPos, claimButtons, TimerObj,
            m_videoClaimBtn, countDownTimer)
  METHODS_ON(SignInPanel, MenuPanel, OnClickWeekReward, OnVideoClick, OnWeekendPackageBtnClick, OnMonthPackageBtnClick)

  void ShowPanel();
  void OnClickWeekReward(bool isDouble);
  void OnVideoClick();
  void OnWeekendPackageBtnClick(int day);
  void OnMonthPackageBtnClick(int level);

  void OnStart() override;
  void Frame() override;

 private:
  void ShowWeek();
  void ShowMonth();
  void ShowMonthPart(double part);
  Routine PlayMonth();
  Routine FlyTrail();
  Routine ClaimMonthReward();
  Routine ClaimAfterMonth();
  Routine OpenMonthChest(int level, Grant grant);
  Routine ShowMonthGuide();

  RoutineHandle month;  // claims wait for it,
  RoutineHandle hurry;  // and hurry it on
  bool showsClaimed = false, isChestOpen = false;
};
