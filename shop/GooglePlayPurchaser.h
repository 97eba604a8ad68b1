// The way to the app store. It comes with the boot screen, connects, and has what was paid for granted whenever the
// store is ready on the map.
#pragma once

#include <functional>

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"

class GooglePlayPurchaser : public PersistentComponentSingleTon<GooglePlayPurchaser> {
 public:
  static GooglePlayPurchaser* Instance();  // made when no scene has brought it

  static bool IsInitialized();
  static inline Static<Signal<>> readyChanged;
  // Connects, and looks that many times within the time-out whether it has.
  static Routine TryInitPurchaser(double timeout, std::function<void(bool isReady)> onDone, int frequency);

  // ----- short for MenuShop::BuyItem. A rank that there isn't buys nothing.
  static void BuyTurntableChance();
  static void BuyChristmasTurntableChance();

  void Wake() override;
  void Frame() override;

  // Nothing in the game calls these.
  static void BuyFiveLives(bool isVip);
  static void BuyTwoHoursUnlimitedLives(bool isVip);
  static void BuyTurnbackPackage(int rank);  // 1 to 5
  static void BuyAcitivityMidsummerSmallPackage();
  static void BuyAcitivityMidsummerBigPackage();
  static void BuyAnniversaryTreasureProduct(int rank);  // 0 to 3
  static void BuyValentinePackage(int rank);            // 0: the small one

 private:
  static void Connect();

  bool wasReady = false;
  bool looksForOrders = false;  // once for each map, and each time the store becomes ready
  Ref<Object> dialogue;
};
