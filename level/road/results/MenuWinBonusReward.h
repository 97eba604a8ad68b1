// After the first pass of a heroic level: offers many times the win's coins for an advert.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "ui/kit/anim/CyAnimatorTotalCommander.h"

class BaseChestSpine;
class Button;
class RewardedVideo;
class Text;
class TextParameters;

class MenuWinBonusReward : public Component {
 public:
  Ref<Button> ClameBtn, CloseBtn;  // each comes with its parent
  Ref<Object> CloseParent;
  Ref<Object> DiffcultTitleObj;  // beside the chest
  Ref<Object> CoinGameObj, CoinUpObj, CoinDownObj;
  Ref<Text> PreCoinNum, CurCoinNum, BonusNum, RatioText;
  Ref<RewardedVideo> RewardedVideoBtn;
  Ref<BaseChestSpine> NormalChestSpine;
  Ref<TextParameters> LocalizationParamsManager;
  Ref<CyAnimatorTotalCommander> cyAnimatorTotalCommander;
  FIELDS(MenuWinBonusReward, ClameBtn, CloseBtn, CloseParent, DiffcultTitleObj, CoinGameObj, CoinUpObj, CoinDownObj,
         PreCoinNum, CurCoinNum, BonusNum, RatioText, RewardedVideoBtn, NormalChestSpine, LocalizationParamsManager,
         cyAnimatorTotalCommander)

  static int Ratio();
  // The action runs once: when the bonus has landed, or when it was declined.
  void ShowPanel(int nowLevel, int coinNum, std::function<void()> action);

 private:
  void ShowCoinAnim();
  void ShowPlainCoins();
  Routine ShowCoinNum();
  void WatchAdvert();
  void PayBonus();
  void Finish();

  int coinNum = 0;
  bool hasPaid = false;
  std::function<void()> finishAction;
};
