// The wardrobe on the map. It offers what was just won, reminds of it, and sells one figure for some days.
#pragma once

#include <deque>

#include "activities/frame/BaseActivity.h"
#include "economy/RewardTargets.h"
#include "profile/Wardrobe.h"
#include "profile/WardrobePictures.h"

class ChangeClotheSystem : public BaseActivity<ChangeClotheSystem>,
                           public Wardrobe,
                           public WardrobePictures,
                           public IGetRewardFlyItemAble {
 public:
  using Action = std::function<void()>;
  static constexpr const char* kName = "ChangeClotheSystem";

  int nowCheckId = 0;    // the index of the figure that is on offer
  std::string shopDays;  // a remote window (ActivityRun.h)
  int shopLevel = 0;     // from this "NowLevel" on
  std::string nowShopPanelName, nowButtonName;
  FIELDS_ON(TimedActivity, nowCheckId, shopDays, shopLevel, nowShopPanelName, nowButtonName)
  METHODS(ChangeClotheSystem, OnBuyItemSuccess, RegistPlayTutorialSerial, RegistCharacterTutorialSerial)

  void Init(DateTime start, DateTime end) override;
  void CheckPlayerAbleGet();  // gives again what the seven-day challenge has paid and the player lacks

  // ----- what was just won. The popups come one by one on the map, once no reward is on display.
  void OnCharacterGranted(int index);
  void OnHeadIconGranted(int index);
  void InsertNewCharacterGetReview(int index);
  void InsertNewHeadIconGetReview(int index);
  Object* GetGoldenPassSpriteSlot(TotalItemType type);  // the item in a golden frame; null without the bundle
  Vec3 GetFlyItemTarget() override;
  Action GetFlyItemAction(int num) override;

  // ----- figures for money (ChangeClotheSystemShop.cpp)
  DateTime shopLastTime() const;  // the minimum where it has no days
  bool IsOnOffer() const;
  void InstantiateMapUI();
  void RenewMapButton(const std::string& panelName, DateTime end);
  void OnAcitivityButtonClick(std::string panelName, DateTime end);  // empty and the minimum: its own
  void OnCharacterUnlocked(int index);
  // A panel about a figure that the player lacks, at the day's first return from a level; not on the first day.
  void TryPopUpActivityGetTip(int index, const std::string& panelName, Action onButton);
  void TellOfPassingPrizes();  // so once of each that can be won now
  void OnBuyItemSuccess();     // gives the second figure

  // ----- reminders and guides (ChangeClotheSystemGuides.cpp)
  void TriggerSortingBarReminder(bool character);
  void PointOutForgotten();
  void RegistPlayTutorialSerial();
  void RegistCharacterTutorialSerial();  // inside the process Tutorial, which it ends

  void Frame() override;

 private:
  struct Review {
    const char* panelName;
    int index;
  };
  void CheckShopWindow();

  bool isInit = false;
  std::deque<Review> reviews;
  bool isReviewing = false;
  Ref<Object> mapButton;
};
