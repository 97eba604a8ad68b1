// Decides which wheel stands on the panel, whether it takes a spin, and what follows one. The Spin draws and pays; the
// TurntableViewer beside it shows that.
#pragma once

#include <functional>
#include <optional>

#include "features/wheel/Spin.h"
#include "features/wheel/WheelRules.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/runtime/Singletons.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"

class GameEventMessage;
class Observers;
class RewardedVideo;
class TurntableViewer;

class TurntableControler : public ComponentSingleton<TurntableControler>, public ICountDownAttach {
 public:
  using Action = std::function<void()>;

  Ref<RewardedVideo> adSpinRewardedVideo;
  int targetTurntableID = 1023;          // the better wheel of the day's offer and of the panel's button
  int upgradeUnbuyedTurntableID = 1019;  // the one that follows a big prize
  TurntableActivitySetting turntableActivitySetting;
  FIELDS(TurntableControler, adSpinRewardedVideo, targetTurntableID, upgradeUnbuyedTurntableID,
         turntableActivitySetting)
  METHODS(TurntableControler, OnClose, GetPrize, OnTransformClick, OnSpinAdsClick, OnAdsBtnEvent)

  // An event sets it before it opens its wheel: the next spin is free, and runs it inside that spin's save.
  static inline Static<Action> freeTurntableChance;
  // The same for a wheel that has no kind of its own: the next panel shows the one with this id.
  static inline Static<int> OtherTurntableId{0};

  Spin spin;
  Action getPrizeAction;          // when the claimed prize has flown
  std::optional<TouchHold> hold;  // until the prize can be claimed

  enum class Phase {
    Ready,
    Turning,     // the pointer
    Presenting,  // a prize, or a change of wheels: the viewer ends that
    Announcing,  // the next wheel shows its price: he may leave, and it soon takes a spin
  };
  Phase phase = Phase::Ready;
  bool IsBusy() const { return phase == Phase::Turning || phase == Phase::Presenting; }

  // ----- the panel
  void ShowTurntable(TurntableType type, Action callback = nullptr);
  void OnOpen(int targetId);  // 0: the wheel of its kind
  void OnClose();             // not before a spin's prize has been claimed
  SpinButtonState ResetComplexButton();
  int GetTargetTurntableFlag() const { return WheelRules::WheelOf(spin.turntableType, turntableActivitySetting); }
  void OnTransformClick();
  void CountDownOver() override;

  // ----- a spin
  bool CanSpin() const;  // ask before taking anything for one
  // True when the wheel turns. bAd: the normal wheel shows its advert instead. isAds: it counts against the day's
  // limit.
  bool Click(bool bAd, bool isAds);
  void OnSpinAdsClick() { Click(true, true); }
  void OnAdsBtnEvent() { Click(false, true); }
  static bool TurntableRotate(ShopItemType product);  // true when the open wheel is that product's, and turns
  void TurntableRotateOver(int slot);

  // ----- its prize
  void GetPrize();
  void UpdateDoublePrize();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  TurntableViewer& Viewer() const;
  void StartRotateTurntable(bool isAds);
  void ShowResult();
  bool NormalIsCanUpgrade() const;
  void ResultRecord() const;
  void OnBought(const GameEventMessage& message);

  Action closeCallback;
};
