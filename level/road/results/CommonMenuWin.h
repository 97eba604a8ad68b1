// The line of a win screen that shows what the level has paid an event, beside its coins or cups.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"
#include "foundation/player/ClientNotifier.h"

class Image;
class MenuComplete;
class Text;

class CommonMenuWin : public Component {
 public:
  OptionalRef<Object> ScoreObj;  // what the line takes the place of
  Ref<Object> Coin;              // with the first amount
  Ref<Image> Carrot;             // the item; its parent is its group
  Ref<Text> FirstRewardText, SecondRewardText;
  OptionalRef<MenuComplete> menuComplete;
  FIELDS(CommonMenuWin, ScoreObj, Coin, Carrot, FirstRewardText, SecondRewardText, menuComplete)

  std::function<int()> peakCupNum;  // set by the peak rank's panel before Init: cups stand in place of the coins
  bool isDouble = false;

  // percentage: 0 shows the count as it is, -1 negated, any other divided by it.
  void Init(bool isDouble, bool isActive, bool isFirstTry, int preItemNum, int addItemNum, int percentage,
            TotalItemType type, const std::function<void(int)>& addCallBack);
  bool IsOffered() const { return addItemNum > 0; }  // it is shown, or about to be
  void ShowPanel();                                  // at a first try with half the count
  void ChangeShowReward();                           // with all of it
  void ShopSubscription();

  void Observe(Observers& on) { on(NotifyType::ShopSubscription, this, &CommonMenuWin::ShopSubscription); }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }
  void OnDisable() override { ClientNotifier::Instance().Unbind(this); }

  // Nothing in the game reads these.
  int targetNum = 0, recordStartItemNum = 0;

 private:
  int Count() const;
  void ShowItemAlone();

  int addItemNum = 0, percentage = 0;
  bool isFirstTry = false;
  TotalItemType type = TotalItemType::None;
};
