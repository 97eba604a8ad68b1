/*
 * Runs the older wheel's window from opening to closing. OnEnable resets it, decides what the
 * button offers and starts Build, which lets the face appear and loads the prizes on the way. The
 * stored buttonState then decides what a click, a purchase or a tap on the background does.
 * _isclick marks a spin as taken, and while it is set neither a second spin nor closing goes
 * through. Empty rewards block a spin as well, so nothing turns before the prizes have been
 * loaded.
 */
#include "features/wheel/older/Turntable.h"

#include "ads/RewardedVideo.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelRules.h"
#include "features/wheel/older/OlderWheelRules.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "ui/kit/Shine.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

using Look = OlderWheelFace::Look;

constexpr int kFaces = 6;
constexpr int kSuppliedSlot = 6;
constexpr double kSupplySpinsAfter = 3.2, kBlurFades = 0.2;  // seconds

bool HasSpunToday() { return LoginJson::Instance().SpinTime() > 0; }

}  // namespace

// ----- opening and closing

void Turntable::Show(Action callback) {
  closeCallback = std::move(callback);
  object->SetActive(true);
  // The counters are on loan to this window until OnClose gives them back.
  MainMenu::SetMultiUIUnitToTarget(MainMenu::kCounters, *object, true);
}

void Turntable::Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &Turntable::OnBought); }

void Turntable::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  TurntableModel::RegisterDailyReset();
  InitTurntable();
  // The flag is read and cleared in one step, so the supplied spin is given for one opening and
  // the next is an ordinary one.
  if (std::exchange(*specialSupply, false)) {
    StartRoutine(GetSpecialSupplyReward(kSuppliedSlot));
    return SwitchButtonShow(kHidden);
  }
  // The button has to be settled before the next line clears isActivityBtnClick, since
  // ResetComplexButton reads that flag. The other way round, the Christmas offer would be lost.
  SwitchButtonShow(ResetComplexButton());
  if (std::exchange(isActivityBtnClick, false)) {
    StartRoutine(Build(Look::Christmas, true));
  } else {
    bool isMember = GameSubscriptionManager::IsTurntableVipPrivilege();
    StartRoutine(Build(isMember ? Look::Upgrade : Look::Normal, buttonState < kCountdown));
  }
}

void Turntable::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  if (SoundBase* sound = SoundBase::Instance()) sound->TurnOnBgMusic();
}

void Turntable::Frame() {
  if (Input::KeyPressed("8") && ConsoleManager::HasOpenConsole()) face->ReplaySwitch();
}

void Turntable::InitTurntable() {
  SoundBase::Instance()->TurnOffBgMusic();
  SetButtonEffect(false);
  face->ResetUI();
  rewards.clear();
  _isclick = isUpgrade = false;
  Close->SetActive(true);
  // At scale 0 the buttons are out of sight until Build brings them back to 1, after the face has
  // appeared.
  for (Object* button : {Close.Get(), complexButton->object}) button->SetLocalScale(0);
}

Routine Turntable::Build(Look look, bool hasEffect) {
  isUpgrade = look == Look::Upgrade;
  int chest = look == Look::Christmas ? OlderWheelRules::kChristmasChest : OlderWheelRules::ChestFor(isUpgrade);
  // The chest is fixed here, but its prizes are read later, when the face runs the loader.
  co_await face->Appear(look, [look, load = PrizeLoader(chest)] {
    if (look != Look::Normal) SoundBase::Instance()->PlaySound(AudioKind::wheelShowGift);
    load();
  });
  // Each button grows to 1.2 in 0.2 seconds and settles at 1 in another 0.1.
  for (Object* button : {Close.Get(), complexButton->object})
    Sequence(button).Append(ScaleTo(button, 1.2, 0.2).SetEase(Ease::OutSine)).Append(ScaleTo(button, 1, 0.1));
  SetButtonEffect(hasEffect);
}

Turntable::Action Turntable::PrizeLoader(int chest) {
  return [this, chest] {
    rewards = OlderWheelRules::PrizesOf(chest);
    face->InitAreas(rewards, 0);
  };
}

Routine Turntable::GetSpecialSupplyReward(int slot) {
  _isclick = true;
  hold.emplace();
  Close->SetActive(false);
  // Build runs alongside and isn't awaited, so the fixed wait has to outlast the loading. The face
  // shows the prizes after about 0.2 + 0.9 = 1.1 seconds, well within the 3.2.
  StartRoutine(Build(Look::Upgrade, false));
  co_await Seconds(kSupplySpinsAfter);
  StartRotateTurntable(slot);
}

void Turntable::OnBgCloseClick() {
  // A tap beside the wheel closes it just when the button has nothing to offer; with a spin on
  // offer a stray tap does nothing.
  if (buttonState == kCountdown || buttonState == kNoAdvert) OnClose();
}

void Turntable::OnClose() {
  if (_isclick) return;
  MainMenu::GiveCountersBack();
  object->SetActive(false);
  MenuHub::SetBlurOff(kBlurFades);
  // The callback is taken out before it runs, so it runs once, and one that opens the window again
  // can store a new callback without losing it.
  if (Action callback = std::exchange(closeCallback, nullptr)) callback();
}

// ----- the button

Turntable::State Turntable::ResetComplexButton() const {
  // The order is the priority: the Christmas offer, the day's first spin, the member's purchase,
  // then adverts.
  if (isActivityBtnClick) return kBuyChristmas;
  if (!HasSpunToday()) return kFree;
  if (GameSubscriptionManager::IsTurntableVipPrivilege()) return kBuyChance;
  SpinButtonState advert = WheelRules::AdvertState();
  // SpinButtonState and this window's State are separate enums, so the answer is translated by
  // name; passing the number on could pick another face.
  return advert == kFreeOrAdvert ? kAdvert : advert == SpinButtonState::kCountdown ? kCountdown : kNoAdvert;
}

void Turntable::SwitchButtonShow(State state) {
  buttonState = state;
  Object& button = *complexButton->object;
  // Child i is the face of state i, so the children have to stand in the order of State. A state
  // from 6 on shows no face.
  for (int i = 0; i < kFaces; ++i) button.Child(i)->SetActive(i == state);
  bool isGrey = state == kCountdown || state == kNoAdvert;
  Image* picture = button.Get<Image>();
  picture->SetEnabled(state < kUsedUp);
  isGrey ? UIGray::SetUIGray(picture) : UIGray::Recovery(picture);
  useUpText->SetActive(state == kUsedUp);
  complexButton->interactive = state < kUsedUp && !isGrey;
  // The listener reads buttonState at the click and not the state given here. Purchases test
  // _isclick themselves, since they don't pass through Click.
  complexButton->SetListener(this, [this] {
    if (buttonState <= kAdvert) return OnSpinClick();
    if (_isclick) return;
    buttonState == kBuyChance ? GooglePlayPurchaser::BuyTurntableChance()
                              : GooglePlayPurchaser::BuyChristmasTurntableChance();
  });
  if (state == kNoAdvert) UIGray::SetUIGray(button.Child(kNoAdvert)->GetBelow<Image>());
  if (state != kCountdown) return;
  CountDownBar& bar = *button.Child(kCountdown)->GetBelow<CountDownBar>(Inactive::Include);
  bar.attachTarget = this;
  // The bar counts to a stored end time and not for a length of time, so opening the window again
  // doesn't restart the wait.
  bar.CountTo(TurntableModel::Get().AdSpineEndTime.GetValue());
}

void Turntable::SetButtonEffect(bool isOn) { complexButton->object->Get<Shine>()->SetEnabled(isOn); }

void Turntable::CountDownOver() {
  SwitchButtonShow(kAdvert);
  SetButtonEffect(true);
}

// True means that a spin has started. With bAd the day's first spin still goes without an advert;
// later ones show it and return false, leaving _isclick unset.
bool Turntable::Click(bool bAd) {
  if (_isclick || rewards.empty()) return false;
  if (bAd && HasSpunToday()) {
    adSpinRewardedVideo->ShowRewardedAdsForLuckySpin();
    return false;
  }
  _isclick = true;
  hold.emplace();
  StartRotateTurntable(-1);
  return true;
}

// The order has stored its spin; it stays there unless this wheel can take it now.
void Turntable::OnBought(const GameEventMessage& message) {
  auto product = message.Get<ShopItemType>(0);
  // The message comes for whatever the shop sells, so the product has to match what the button
  // offers now.
  bool isSoldHere = (buttonState == kBuyChance && product == ShopItemType::TurntableChance) ||
                    (buttonState == kBuyChristmas && product == ShopItemType::ChristmasTurntableChance);
  Preferences::Together together;
  // The order of the tests matters: Click starts a spin, so it may run just for a product sold
  // here, and the stored purchase is taken off after Click has agreed.
  if (isSoldHere && Click(false)) TurntableModel::Get().ConsumeTurntableStorage(product);
}
