// A player on the map, with the wheel at his finger's tip.
#pragma once

#include "ads/tests/support/AdvertBench.h"
#include "economy/RetrieveManager.h"
#include "engine/time/Calendar.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelDraw.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/panel/TurntableViewer.h"
#include "features/wheel/skins/TurntableUIPart.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/LoginJson.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"

class WheelTest : public MapTest {
 protected:
  static constexpr double kLong = 0.05;  // seconds of a frame, where its length doesn't matter

  static TurntableModel& model() { return TurntableModel::Get(); }
  static TurntableControler& wheel() { return *TurntableControler::Instance(); }
  static TurntableViewer& view() { return *wheel().object->Get<TurntableViewer>(); }
  static bool IsOpen() { return static_cast<TurntableControler*>(TurntableControler::Instance()) != nullptr; }
  static bool IsTurning() { return wheel().phase == TurntableControler::Phase::Turning; }
  static const ItemPackage& Journal() { return RetrieveManager::Instance().Pending(); }
  static void LandOn(int slot) {
    ConsoleManager::SetHasOpenConsole();
    model().SetConsoleTurntableLock(slot);
  }

  void Start(int level = 10, int coins = 0) {
    StartAt(level);
    LoginJson::Instance().Init();
    InitScript::SetLifes(5);
    Preferences::SetInt("Gems", coins);
  }
  void Open() {
    ASSERT_TRUE(bench.Tap("TurntableButton"));
    WaitForWheel();
  }
  void Open(TurntableType kind) {
    MenuManager::Instance()->OnActivtyTurntableBtnClick(kind, nullptr, false);
    WaitForWheel();
  }
  void WaitForWheel() {
    ASSERT_TRUE(bench.StepUntil(IsOpen, 5, kLong));
    bench.Step(45, kLong);
  }
  // Sits through the turn and claims all that comes, until the wheel is ready again or has closed.
  void Finish() {
    for (int step = 0; step < 100 && IsOpen() && !wheel().CanSpin(); ++step) {
      for (const char* claim : {"Buttons/Claim", "ChestPopup(Clone)/Stage/ClaimBtn"}) {
        if (bench.CanTap(claim)) bench.Tap(claim);
      }
      bench.Step(10, kLong);
    }
    ASSERT_TRUE(!IsOpen() || wheel().CanSpin()) << bench.Listing();
  }
  void Spin(const char* button) {
    ASSERT_TRUE(bench.Tap(button));
    ASSERT_TRUE(IsTurning());
    Finish();
  }
  void Close() {
    ASSERT_TRUE(bench.Tap("Turntable/Close"));
    ASSERT_TRUE(ComesToRest());
  }
};
