// The older wheel: a panel of its own with three wheels, prizes from "TurntableRewards" and built-in odds. Nothing in
// the game opens it; its template is "turntable:OlderTurntable". Turntable.cpp has its road up to the spin,
// TurntablePrize.cpp the rest.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/core/Static.h"
#include "features/wheel/older/OlderWheelFace.h"
#include "foundation/plain/ItemData.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"

class Button;
class ClaimPanel;
class GameEventMessage;
class ItemSlot;
class Observers;
class RewardedVideo;

class Turntable : public Component, public ICountDownAttach {
 public:
  using Action = std::function<void()>;
  // What the button offers; its faces stand in this order.
  enum State { kFree, kAdvert, kBuyChance, kCountdown, kNoAdvert, kBuyChristmas, kUsedUp, kHidden };

  Ref<OlderWheelFace> face;
  Ref<Button> complexButton;
  Ref<Object> Close, useUpText, reward;
  Ref<ItemSlot> normalReward, boxReward;  // for lives and coins; for all else
  Ref<ClaimPanel> oldClaimVideo;
  Ref<Image> adsBtnImage;
  Ref<RewardedVideo> adSpinRewardedVideo;
  int _cyclesNum = 6;
  double _duration = 7;             // seconds of a spin
  bool isActivityBtnClick = false;  // the next opening shows the Christmas wheel
  FIELDS(Turntable, face, complexButton, Close, useUpText, reward, normalReward, boxReward, oldClaimVideo, adsBtnImage,
         adSpinRewardedVideo, _cyclesNum, _duration, isActivityBtnClick)
  METHODS(Turntable, OnSpinClick, OnBgCloseClick, OnClose, GetPrize, UpdateDoublePrize)

  // The next one that opens spins its upgrade wheel by itself, to a fixed prize.
  static inline Static<bool> specialSupply{false};

  std::vector<SubItemData> rewards;
  int rotNum = 0;             // the slot of the last spin, from 1
  int currentRewardNum = -1;  // of the prize that waits to be claimed; -1 without one
  bool isUpgrade = false;

  void Show(Action callback);  // which runs once, when it closes
  void OnSpinClick() { Click(true); }
  bool Click(bool bAd);  // true when the wheel turns. bAd: after the day's first spin an advert comes instead
  void GetPrize();
  void UpdateDoublePrize();
  void OnBgCloseClick();
  void OnClose();
  void CountDownOver() override;

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  void InitTurntable();
  State ResetComplexButton() const;
  void SwitchButtonShow(State state);
  void SetButtonEffect(bool isOn);
  Routine Build(OlderWheelFace::Look look, bool hasEffect);
  Action PrizeLoader(int chest);
  Routine GetSpecialSupplyReward(int slot);
  void OnBought(const GameEventMessage& message);

  void StartRotateTurntable(int slot);  // from 1; -1 draws one
  Routine Land();
  void GetRotateReward(Action exit);
  void ShowAmount();
  Routine ExchangeToUpgradeSpin();
  SubItemData Prize() const { return rewards.at(rotNum - 1); }

  Action closeCallback, getPrizeAction;
  State buttonState = kHidden;
  bool _isclick = false;  // from a spin's start until all that follows from it has been shown
  std::optional<TouchHold> hold;
};
