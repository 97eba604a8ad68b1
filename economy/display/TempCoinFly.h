// A burst of small coins from one place to a counter, in the shop camera's world. It lives as long as it flies, and
// ends by force when that takes too long.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/objects/Object.h"

class TempCoinFly : public std::enable_shared_from_this<TempCoinFly> {
 public:
  using Maker = std::function<Object*(Vec3)>;
  using EachCoin = std::function<void(int index, Object& coin)>;
  enum Kind { kNormal, kSpread, kDirect };

  // From the big coin, which is destroyed. The flight ends, once, when the coin with the last index has arrived.
  static std::shared_ptr<TempCoinFly> Start(Maker createSubCoin, Object* bigCoin, int count, int flyCoinType,
                                            Vec3 target, EachCoin eachCoinAction, std::function<void()> lastCoinAction);
  void ForceEnd();

  static double GetNormalDelayTime(int index) { return index < 10 ? index * 0.12 : 0.6 + 0.06 * index; }
  static double GetSpreadDelayTime(int index) { return index * 0.02; }

 private:
  void StartFlyCoin();
  Object* GetSubCoin(Vec3 position, double scale, double growSeconds);
  void SubCoinDropAnimation(int index, Vec3 start, double drop);
  void SubCoinSpreadAnimation(int index);
  std::function<void()> Arrival(int index, Ref<Object> coin);
  void End();

  Maker createSubCoin;
  EachCoin eachCoinAction;
  std::function<void()> lastCoinAction;
  Vec3 centerPosition, targetPosition;
  int kind = kNormal, subCoinCount = 0;
  bool flyOver = false;
  std::vector<Ref<Object>> subCoins;
};
