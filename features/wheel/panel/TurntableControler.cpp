/*
 * Runs a wheel panel from its opening to its closing, with phase as the gate that every spin and
 * every close must pass. Opening picks the wheel's id and button state and has the viewer build
 * both. An accepted Click() draws the result first and then lets the viewer turn the pointer,
 * which reports back through TurntableRotateOver(). A second later ShowResult() chooses between a
 * plain prize and a change into another wheel. GetPrize() then pays the prize before showing it,
 * and getPrizeAction carries on from there.
 */
#include "features/wheel/panel/TurntableControler.h"

#include "account/review/PlayerReviewSystem.h"
#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Input.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/TurntableBtnTimer.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelDraw.h"
#include "features/wheel/panel/TurntableViewer.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr double kResultAfter = 1, kBlurFades = 0.2, kPrizeFliesAfter = 0.01;  // seconds

}  // namespace

TurntableViewer& TurntableControler::Viewer() const { return *Ref(object->Get<TurntableViewer>()); }

void TurntableControler::Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &TurntableControler::OnBought); }
void TurntableControler::OnEnable() { ClientNotifier::Instance().Bind(this); }
void TurntableControler::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void TurntableControler::Frame() {
  Viewer().Close->SetActive(!IsBusy());  // it would do nothing
  // With the console open, V does what the transform button does, without waiting for that button
  // to appear.
  if (Input::KeyPressed("V") && ConsoleManager::HasOpenConsole()) OnTransformClick();
}

// ----- the panel

void TurntableControler::ShowTurntable(TurntableType type, Action callback) {
  // A busy panel keeps its wheel and its old callback; the new callback is dropped without being
  // run.
  if (IsBusy()) return;
  closeCallback = std::move(callback);
  spin.turntableType = type;
  TurntableModel::RegisterDailyReset();
  if (ConsoleManager::HasOpenConsole() && TurntableModel::Get().ConsoleTurntableInfinity())
    LoginJson::Instance().SetSpinTime(0);
  // Taking the id and leaving 0 makes it count for this one opening.
  int other = std::exchange(*OtherTurntableId, 0);
  // An id that was set wins even for the normal kind. With none set, the normal kind asks for a
  // free chance's wheel, and another kind passes 0, which OnOpen() resolves by kind.
  OnOpen(other != 0 || !spin.IsNormal() ? other : SpinModel::Instance().GetFreeChanceTurntable());
}

void TurntableControler::OnOpen(int targetId) {
  object->SetActive(true);
  TurntableViewer& viewer = Viewer();
  viewer.InitTurntableNew();
  int id = targetId != 0 ? targetId : GetTargetTurntableFlag();
  GameUtils::Log(Str("目标转盘", id));  // "the wheel"
  // A wheel asked for by id is treated as an activity wheel, whatever kind ShowTurntable() was
  // given; the branches below depend on this.
  if (targetId != 0) spin.turntableType = TurntableType::Activity;
  SpinButtonState state = targetId != 0 ? kProduct : ResetComplexButton();
  // The buttons come before the wheel because laying them out can switch the shine off, and the
  // Create calls below set it last.
  viewer.ShowButtonsOf(id, state);
  if (spin.IsNormal()) {
    viewer.CreateNormalTurntable(state < kCountdown, id);
  } else if (spin.turntableType == TurntableType::Upgrade) {
    viewer.CreateUpgradeTurntableNew(state < kCountdown, id);
  } else {
    viewer.CreateActivityTurntable(id);
  }
  viewer.PlayOpenAnim(spin.IsNormal());
}

void TurntableControler::OnClose() {
  if (IsBusy()) return;
  // Presenting also turns away a second OnClose(), so closeCallback runs once, and a
  // ShowTurntable() on this object from within that callback returns at once.
  phase = Phase::Presenting;  // nothing may begin in what is left of this frame
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
  MainMenu::GiveCountersBack();
  MenuHub::SetBlurOff(kBlurFades);
  DelegateX::InvokeSafely(closeCallback);
  SoundBase::Instance()->TurnOnBgMusic();
  // The skins go before the bundle they were loaded from is unloaded at the end.
  Viewer().ResetParts();
  // A free chance that was not used ends with this panel and does not pass to the next one.
  freeTurntableChance.Reset();
  if (!SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap)) MenuHub::HideColumns();
  Destroy(object);
  AssetBundleManager::Instance().UnloadAssetBundle(kWheelBundle, true);
}

SpinButtonState TurntableControler::ResetComplexButton() {
  return *freeTurntableChance ? kFreeChance : WheelRules::ButtonState(spin.turntableType);
}

void TurntableControler::OnTransformClick() {
  if (spin.IsNormal() && !IsBusy()) Viewer().TransformToActivitySpin(targetTurntableID);
}

// The countdown bar on the main button calls this. If the normal wheel has turned into another in
// the meantime, the end of the countdown must not replace that wheel's buttons.
void TurntableControler::CountDownOver() {
  if (!spin.IsNormal()) return;
  Viewer().SwitchButtonShow(kFreeOrAdvert, ShopItemType::TurntableChance, "");
  // The free-or-advert layout does not switch the shine on itself, so it is done here.
  Viewer().SetComplexButtonEffect(true);
}

// ----- a spin

bool TurntableControler::CanSpin() const {
  // Announcing is not busy but still takes no spin. The size check keeps a wheel with an
  // incomplete prize list from being drawn on, and the turn uses nowPart without asking again.
  return phase == Phase::Ready && spin.rewards.size() == kWheelSlots && Viewer().nowPart;
}

bool TurntableControler::Click(bool bAd, bool isAds) {
  if (!CanSpin()) return false;
  TurntableModel::Get().SetIsShowRedPoint(true);
  if (spin.IsNormal() && isAds && LoginJson::isFirstDayPlay()) {
    FirebaseRecordManager::RecordDataByEvent(Event::NewUser_FirstDay_Wheel_Times,
                                             {"SpinCount", LoginJson::Instance().SpinTime() + 1, "ClickCount",
                                              Preferences::GetInt("FirstDay_Turntable_Click")});
  }
  // Only the normal wheel stops for an advert; on another kind bAd has no effect and the wheel
  // turns at once.
  if (spin.IsNormal() && bAd) {
    adSpinRewardedVideo->ShowRewardedAdsForLuckySpin();
    return false;
  }
  // Held until the end of the method, so the draw and the free chance's action fall into the same
  // save.
  Preferences::Together together;
  hold.emplace();
  // Must precede the start: if the turn cannot be shown, StartRotateTurntable() moves the phase on
  // to Presenting by itself.
  phase = Phase::Turning;
  StartRotateTurntable(isAds);
  if (spin.IsNormal() && isAds) TurntableBtnTimer::Refresh();
  // The chance is emptied before its action runs, so it pays for one spin only.
  DelegateX::InvokeSafely(std::exchange(*freeTurntableChance, nullptr));
  return true;
}

bool TurntableControler::TurntableRotate(ShopItemType product) {
  TurntableControler* open = Instance();
  return open && SpinModel::Instance().CheckItemTypeIsNowControlerUse(product, *open) && open->Click(false, true);
}

// The order has stored its spin; it stays there unless this wheel can take it now.
void TurntableControler::OnBought(const GameEventMessage& message) {
  auto product = message.Get<ShopItemType>(0);
  if (SpinModel::Instance().CheckItemTypeIsNowControlerUse(product, *this)) Viewer().IsHasStorageByType(product);
}

void TurntableControler::StartRotateTurntable(bool isAds) {
  spin.Draw(isAds);
  std::string place =
      Str("TurntableControler.StartRotateTurntableAnim:type:", ToName(spin.turntableType), ", rotNum:", spin.rotNum);
  // The result is already drawn here. If the animation fails, the method goes straight to the end
  // of the turn, or the panel would stay in Turning and could neither close nor pay.
  if (!Guarded(place, [this] { Viewer().StartRotateTurntableAnim(spin.turntableType, spin.rotNum); }))
    TurntableRotateOver(spin.rotNum);
}

void TurntableControler::TurntableRotateOver(int slot) {
  spin.rotNum = slot;
  phase = Phase::Presenting;
  CallAfter("result", kResultAfter, [this] { ShowResult(); });
}

void TurntableControler::ShowResult() {
  TurntableViewer& viewer = Viewer();
  spin.Await();
  // The order matters: the general upgrade rule comes first and leads to the controller's target,
  // passed as 0. The wheel for a big prize is tried only when that rule says no.
  if (spin.IsNormal() && WheelRules::IsSpinCanUpgrade()) {
    viewer.StartRoutine(viewer.FirstRotateOver(0));
  } else if (spin.IsNormal() && NormalIsCanUpgrade()) {
    viewer.StartRoutine(viewer.FirstRotateOver(upgradeUnbuyedTurntableID));
  } else {
    viewer.NormalRotateOver(!spin.IsNormal());
  }
}

bool TurntableControler::NormalIsCanUpgrade() const {
  return WheelRules::HasLevelForOffers() && WheelDraw::ResultIs1000Coin(spin.GetCurrentRewardData());
}

// ----- its prize

void TurntableControler::GetPrize() {
  if (spin.currentRewardNum == -1) return;
  Grant grant = spin.Claim();
  // Reported before the action below can turn the panel into another wheel, which would change the
  // kind that is read here.
  ResultRecord();
  Viewer().PrizeClaimBtnClickOver();

  MenuShop& shop = *MenuShop::Instance();
  shop.SetApplauseStopOnce();
  // The action is moved out of the member, so a later claim cannot run it again.
  Action done = WhileThere(this, std::exchange(getPrizeAction, nullptr));
  if (spin.HasJackpot()) {
    shop.ShowInChest(grant, {.chestPath = "Turntable_Chest"}, done);
  } else {
    shop.ShowReward(grant, {.quickGet = kPrizeFliesAfter, .done = done});
  }
}

void TurntableControler::ResultRecord() const {
  std::string kind(ToName(spin.turntableType));
  GameUtils::Log("Turntable_" + kind);
  FirebaseRecordManager::RecordDataByEvent(Event::Turntable_Result, {"ItemType", kind, "Slot", spin.rotNum});
}

void TurntableControler::UpdateDoublePrize() {
  if (!spin.Double()) return;
  SubItemData prize = spin.GetCurrentRewardData();
  SoundBase::Instance()->PlaySound(AudioKind::Coins);
  // The slot's data still holds the single amount, so the doubled number is passed beside it.
  Viewer().SetRewardText(prize, spin.currentRewardNum);
  FirebaseRecordManager::RecordDataByEvent(Event::Spin_Double, {"ItemType", std::string(ToName(prize.type))});
  if (spin.rotNum == 1) PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::TURNTABLE);
}
