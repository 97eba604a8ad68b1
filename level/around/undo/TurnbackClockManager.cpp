// The undo's button, and what an undo costs.
#include "level/around/undo/TurnbackClockManager.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/turn/BonusFly.h"
#include "level/turn/mainscript.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kOwned = "LeftTurnbackTime";
constexpr const char* kFreeOnesGiven = "IsGetUpdateReward_TurnbackActivity";
constexpr const char* kBoughtToday = "TodayCoinBuyTurnbackTime";

enum Paid { kTooPoor = -1, kOwnedOne = 0, kCoins = 1 };

void ReportClick(Paid paid) {
  auto report = [paid](Event event) {
    FirebaseRecordManager::RecordDataByEvent(event, {"LevelNum", CommonModel::Instance().OpenLevel(), "State",
                                                     int{paid}, "Modular", InitScript::Instance()->GetModularName()});
  };
  report(Event::Turnback_Click);
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel()) {
    report(Event::Challenge_Level_Turnback_Click);
  }
}

}  // namespace

bool TurnbackClockManager::IsUnlocked() { return InitScript::nowLevel() >= kFirstLevel; }

void TurnbackClockManager::Wake() {
  ComponentSingleton::Wake();
  if (turnbackClockBtn) btnOriginalPos = turnbackClockBtn->object->LocalPosition();
}

void TurnbackClockManager::OnStart() {
  if (Preferences::GetInt(kFreeOnesGiven) == 0) {
    Preferences::Together together;
    AddTurnbackTime(kFreeUndos);
    Preferences::SetInt(kFreeOnesGiven, 1);
  }
  RefreshTurnbackTimeText();
}

// ----- the button

void TurnbackClockManager::FollowTurn() {
  if (!IsUnlocked()) return HideTurnbackBtn({.isShut = true});
  const mainscript& level = *mainscript::Instance();
  if (!CanTurnBack()) {
    if (!isHide) HideTurnbackBtn();
  } else if (isHide && !level.view.isCameraMoving && !level.launcher->IsPropActive()) {
    ShowTurnbackBtn();
  }
}

void TurnbackClockManager::ShowTurnbackBtn() {
  if (!isTurnbackDataReady) return;
  isHide = false;
  turnbackClockBtn->interactive = true;
  turnbackClockBtn->object->SetActive(true);
}

void TurnbackClockManager::HideTurnbackBtn(Hiding how) {
  if (how.untilThisTurnEnd) isTurnbackDataReady = false;
  isHide = true;
  if (!turnbackClockBtn) return;
  turnbackClockBtn->interactive = false;
  if (how.isShut) turnbackClockBtn->object->SetActive(false);
}

void TurnbackClockManager::RefreshTurnbackTimeText() {
  leftTurnbackTime = Balance::Of(kOwned);
  if (!turnbackClockBtn) return;
  bool isOwned = isInfinite || leftTurnbackTime > 0;
  turnbackClockBtn->object->SetLocalPosition(isOwned ? btnOriginalPos : btnUpperPos);
  remainTurnbackTimeText->object->Parent()->SetActive(isOwned);
  remainTurnbackTimeText->content = isInfinite ? "∞" : Str(leftTurnbackTime);
  turnbackPrize->SetActive(!isOwned);
}

void TurnbackClockManager::OnClick() {
  RefreshTurnbackTimeText();  // others give undos too
  if (!isInfinite && leftTurnbackTime < 1) return BuyTurnbackTime();
  TurnBack();
  ReportClick(kOwnedOne);
}

// ----- undos

bool TurnbackClockManager::CanTurnBack() const {
  return isTurnbackDataReady && GameEvent::State() == GameState::Playing && BonusFly::Instance()->Coming() == 0;
}

void TurnbackClockManager::TurnBack() {
  if (!CanTurnBack() || (!isInfinite && leftTurnbackTime < 1)) return;
  RemoveCurrentProcess();
  StartRoutine(TurnBackLevelData());
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::USE_TURNBACK});
  HideTurnbackBtn({.isShut = true});
  if (std::exchange(isGuideLevel, false)) {
    FirebaseRecordManager::RecordDataByEvent(Event::Guide_Trigger_Turnback, {"LevelNum", InitScript::nowLevel()});
  }
  ++thisLevelTurnbackTime;
  if (TurnbackTips* tips = TurnbackTips::Instance()) tips->StopHand();
}

void TurnbackClockManager::BuyTurnbackTime() {
  if (isInfinite || !CanTurnBack()) return;
  InitScript& wallet = *InitScript::Instance();
  if (InitScript::Gems() < kPrice) {
    wallet.TryLogFirstNoCoinBuy();
    wallet.QueueCoinShop([self = Ref(this)] {
      if (self) self->RefreshTurnbackTimeText();
    });
    return ReportClick(kTooPoor);
  }
  {
    Preferences::Together together;
    wallet.SpendGems(kPrice);
    Balance::Change(kBoughtToday, 1);
  }
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", kPrice, "Source", "BuyTurnBack"});
  ++leftTurnbackTime;
  TurnBack();
  ReportClick(kCoins);
  FirebaseInit::RecordEventSpendVirtualCurrency("BuyTurnbackTime", kPrice, "COIN");
}

void TurnbackClockManager::AddTurnbackTime(int num) {
  InitScript::Instance()->AddTurnbackTime(num);
  RefreshTurnbackTimeText();
}

bool TurnbackClockManager::ConsumeTurnbackTime() {
  if (isInfinite) return true;
  bool isOwned = Balance::Of(kOwned) > 0;
  AddTurnbackTime(isOwned ? -1 : 0);
  return isOwned;
}
