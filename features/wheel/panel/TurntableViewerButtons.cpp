// The main button and the coin button, and the spins that are paid on the panel itself.
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "economy/display/MenuShop.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/panel/TurntableViewer.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/LoginJson.h"
#include "shop/IAPManager.h"
#include "shop/MenuRelocationText.h"
#include "ui/kit/Shine.h"
#include "ui/kit/fx/Appearances.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr double kSideBySide = 252;  // design pixels from the middle
// The values are child positions in the coin button, so kNoPrice is 2 and kUntilTomorrow is 3.
// Child 0 is the picture and has no name here.
enum CoinFace { kPrice = 1, kNoPrice, kUntilTomorrow };
enum MainLook { kShining, kPlain, kGrey };

bool IsSwitchedOn(RemoteConfigType setting) { return ConfigManager::Instance().GetValue_bool(setting); }
Image* PictureOf(const Ref<Button>& button) { return button->object->Child(0)->Get<Image>(); }
// Child 0 is the picture, so state 0 has its face at child 1. The order of the children in the
// template must follow the states.
Object& FaceOf(const Ref<Button>& button, int state) { return *Ref(button->object->Child(state + 1)); }

void ShowOnlyChild(const Ref<Button>& button, int child) {
  // Starts at 1 to leave the picture alone. A child number that does not exist hides all faces.
  for (int i = 1; i < button->object->ChildCount(); ++i) button->object->Child(i)->SetActive(i == child);
}

void CountDown(Object& face, DateTime end, Component* listener) {
  CountDownBar& bar = *face.GetBelow<CountDownBar>(Inactive::Include);
  // The listener is told when the time is up. The main button passes the controller, which then
  // lays out the buttons anew; the coin button passes null.
  bar.attachTarget = listener;
  bar.CountTo(end);
}

void ReportSpending(int price, const std::string& source) {
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", price, "Source", source});
}

}  // namespace

// ----- layouts

void TurntableViewer::ShowButtonsOf(int id, int type) {
  ShopItemType product = SpinModel::Instance().GetSpinPurchaseIDByID(id);
  SwitchButtonShow(type, product, PurchaseModel::GetPurchasePrice(product).value_or(""));
}

void TurntableViewer::SwitchButtonShow(int type, ShopItemType payType, const std::string& purchasePrice) {
  SpinCountChange();
  // Clears what the last layout left behind, such as grey pictures, a locked button or the tip, so
  // each case below sets only what differs.
  ResetButtons(type);
  switch (type) {
    case kFreeChance:
      PlaceButtons({complexButton.Get()});
      return complexButton->SetListener(this, [this] { Controller().OnSpinAdsClick(); });
    case kFreeOrAdvert:
    case kCountdown:
    case kNoAdvert:
      return ShowNormalButtons(type);
    case kBuyChance:
      return SellSpin(ShopItemType::TurntableChance);
    case kProduct:
      return ShowProductButtons(payType, purchasePrice);
    // States without a spin to offer end here: both pictures are off and the coin button is
    // hidden, and the text for used-up spins shows in that one state only.
    default:
      for (const Ref<Button>& button : {complexButton, coinButton}) PictureOf(button)->SetEnabled(false);
      complexButton->interactive = false;
      useUpText->SetActive(type == kUsedUp);
      PlaceButtons({complexButton.Get()});
  }
}

void TurntableViewer::ResetButtons(int type) {
  int price = GetSpinCoinNum(type);
  coinButton->object->Child(kPrice)->GetBelow<Text>(Inactive::Include)->content = CoinText(price);
  coinButton->object->Child(kPrice)->Find("Next")->SetActive(false);
  // A price of 0 means that this state has no coin price, and the button wears its other face.
  ShowOnlyChild(coinButton, price != 0 ? kPrice : kNoPrice);
  ShowOnlyChild(complexButton, type + 1);
  for (const Ref<Button>& button : {complexButton, coinButton}) {
    button->interactive = true;
    PictureOf(button)->SetEnabled(true);
    UIGray::Recovery(PictureOf(button));
  }
  // Allows the shine again after a countdown or a missing advert had barred it.
  complexButton->object->Get<MotiveEffectControl>()->totalActive = true;
  FreeTip->SetActive(false);
  useUpText->SetActive(false);
}

void TurntableViewer::PlaceButtons(std::initializer_list<const Button*> shown) {
  auto shows = [&](const Ref<Button>& button) { return std::ranges::find(shown, button.Get()) != shown.end(); };
  bool showsMain = shows(complexButton), showsCoin = shows(coinButton);
  complexButton->object->SetActive(showsMain);
  coinButton->object->SetActive(showsCoin);
  for (Object* part : {complexButton->object, FreeTip.Get()})
    UIRect::Of(part)->SetAnchoredX(showsCoin ? kSideBySide : 0);
  UIRect::Of(coinButton->object)->SetAnchoredX(showsMain ? -kSideBySide : 0);
}

void TurntableViewer::WarnOfRisingPrice() {
  // Compares the price that holds now with the one after another spin. With 2 coin spins today, it
  // is the price after 3 against the price after 2, and the note shows only if the first is
  // higher.
  int spins = TurntableModel::Get().CoinSpinTime.GetValue(), next = WheelRules::CoinPriceAfter(spins + 1);
  LocalizedText& note = *coinButton->object->Child(kPrice)->Find("Next")->Get<LocalizedText>();
  note.object->SetActive(next > WheelRules::CoinPriceAfter(spins));
  note.SetParameter("PRICE", Str(next));
}

void TurntableViewer::ShowNormalButtons(int type) {
  bool isUsedUp = LoginJson::Instance().IfSpinTimesUseUp();
  // Once the day's spins are used up, coins are the only way left and the button for them moves to
  // the middle.
  isUsedUp ? PlaceButtons({coinButton.Get()}) : PlaceButtons({complexButton.Get(), coinButton.Get()});
  WarnOfRisingPrice();
  coinButton->SetListener(this, [this, type] { TurntbaleNormalSpin_Coin(type); });
  complexButton->interactive = !isUsedUp && type == kFreeOrAdvert;
  if (isUsedUp) return;

  Object& face = FaceOf(complexButton, type);
  if (type == kFreeOrAdvert) {
    // Take() stands first and therefore runs even while the remote switch is off; swapping the two
    // would change when it is called.
    bool isFree = WheelRules::isFirstFree.Take() && IsSwitchedOn(RemoteConfigType::IF_FreeSpin_FirstEveryDay);
    face.Find("Free")->SetActive(isFree);
    face.Find("Advert")->SetActive(!isFree);
    // isFree is copied into the listener, so a tap does what the face showed when it was laid out.
    return complexButton->SetListener(this, [this, isFree] { isFree ? FreeSpin() : Controller().OnSpinAdsClick(); });
  }
  SetButtonShow(kGrey);
  // Bars the shine beyond this layout: a later SetComplexButtonEffect(true) cannot light it until
  // ResetButtons() allows it again.
  complexButton->object->Get<MotiveEffectControl>()->totalActive = false;
  if (type == kCountdown) CountDown(face, TurntableModel::Get().AdSpineEndTime.GetValue(), &Controller());
  if (type == kNoAdvert) UIGray::SetUIGray(face.Child(0)->Get<Image>());
}

void TurntableViewer::ShowProductButtons(ShopItemType payType, const std::string& purchasePrice) {
  // Leaves the button without its shine; whoever shows the wheel turns that on when the wheel is
  // ready.
  SetButtonShow(kPlain);
  FaceOf(complexButton, kProduct)
      .GetBelow<MenuRelocationText>(Inactive::Include)
      ->SetType(payType, false, purchasePrice);
  // Comes after the price has been set, because a stored spin replaces the price face with the
  // free one.
  SellSpin(payType);
  bool takesCoins = CanUseCoinSpin(Controller().spin.turntableType);
  if (!takesCoins) return PlaceButtons({complexButton.Get()});
  PlaceButtons({complexButton.Get(), coinButton.Get()});
  coinButton->SetListener(this, [this] { AdvancedCoinSpin(); });
  // While the coin spin is available the price stays. Otherwise the button turns grey and counts
  // down, but keeps its listener, so a tap still brings up the hint from AdvancedCoinSpin().
  if (TurntableModel::Get().IsActivitySpin()) return;
  UIGray::SetUIGray(PictureOf(coinButton));
  ShowOnlyChild(coinButton, kUntilTomorrow);
  CountDown(*coinButton->object->Child(kUntilTomorrow), TurntableModel::Get().coinSpineResetTime.GetValue(), nullptr);
}

void TurntableViewer::SellSpin(ShopItemType payType) {
  bool isStored = TurntableModel::Get().IsHasStorageTurntable(payType);
  FreeTip->SetActive(isStored);
  if (isStored) ShowOnlyChild(complexButton, kFreeChance + 1);  // no price on what is paid
  complexButton->SetListener(this, [this, payType] {
    // CanSpin() is asked here although IsHasStorageByType() asks it too: that method also returns
    // false for a wheel that takes no spin, and the false would lead on to a purchase. Storage is
    // looked up again at the tap, as it may have changed since the layout.
    if (Controller().CanSpin() && !IsHasStorageByType(payType)) MenuShop::BuyItem(payType);
  });
}

void TurntableViewer::SetButtonShow(int state) {
  state == kGrey ? UIGray::SetUIGray(PictureOf(complexButton)) : UIGray::Recovery(PictureOf(complexButton));
  // Only kShining lights the button; kPlain and kGrey both put it out and differ in the picture's
  // colour.
  SetComplexButtonEffect(state == kShining);
}

void TurntableViewer::SetComplexButtonEffect(bool value) {
  auto& effects = *complexButton->object->Get<MotiveEffectControl>();
  effects.SetAllEffects(value);
  // The shine needs both the wish and the permission, so totalActive overrules value.
  PictureOf(complexButton)->object->Get<Shine>()->SetEnabled(value && effects.totalActive);
}

void TurntableViewer::SpinCountChange() {
  for (const Ref<LocalizedText>& label : TurnCountByAdsTexts) {
    label->object->SetActive(IsSwitchedOn(RemoteConfigType::If_Show_TurnTable_Time));
    // A surplus below zero is shown as 0.
    label->SetParameter("Count", Str(std::max(0, LoginJson::Instance().SurplusSpinCountByAds())));
  }
}

// ----- spins. Each asks first whether the wheel takes one, and pays in the save of its draw.

int TurntableViewer::GetSpinCoinNum(int type) const {
  return WheelRules::GetSpinCoinNum(type, Controller().spin.turntableType);
}

void TurntableViewer::FreeSpin() {
  if (!Controller().CanSpin()) return;
  Preferences::Together together;
  // Nothing is spent here, but the flag is what StartRotateTurntableAnim() reads to withhold the
  // doubling.
  Controller().spin.isSpendCoin = true;
  LoginJson::Instance().AddSpinTime(1);
  // The spin was counted just above, so isAds is false.
  Controller().Click(false, false);
}

void TurntableViewer::TurntbaleNormalSpin_Coin(int type) {
  int price = GetSpinCoinNum(type);
  Preferences::Together together;
  // The order of the two checks matters: coins are taken only once the wheel is known to turn, and
  // a failed payment leaves the day's count untouched.
  if (!Controller().CanSpin() || !InitScript::Instance()->SpendGems(price)) return;
  PlayerPrefLink<int>& today = TurntableModel::Get().CoinSpinTime;
  // Raised after the price was read, so this spin costs what the button showed and the next one
  // follows the new count.
  today.SetValue(today.GetValue() + 1);
  // Has to be set before Click(), which starts the turn and with it the decision about doubling.
  Controller().spin.isSpendCoin = true;
  FirebaseRecordManager::RecordDataByEvent(Event::Spin_Play_ByCoins_Normal,
                                           {"SpinCount", today.GetValue(), "SpeedCoin", price});
  ReportSpending(price, "Turntable_Normal");
  Controller().Click(false, false);
}

void TurntableViewer::AdvancedCoinSpin() {
  TurntableModel& model = TurntableModel::Get();
  if (!model.IsActivitySpin()) return AnnotationController::Instance()->CreateAnnotation("Turntable_Coin_Tip");
  int price = GetSpinCoinNum(kProduct);
  Preferences::Together together;
  if (!Controller().CanSpin() || !InitScript::Instance()->SpendGems(price)) return;
  // The coming midnight: a spin at 15:00 on the 3rd is followed by a countdown to 00:00 on the
  // 4th.
  model.coinSpineResetTime.SetValue(DateTimeExpend::Now().Date().AddDays(1));
  model.SetIsActivitySpin(false);
  // Set ahead of Click(), because the draw happens inside that call.
  Controller().spin.isSpendCoin_Advance = true;
  Controller().Click(false, true);
  FirebaseRecordManager::RecordDataByEvent(Event::Spin_Play_ByCoins_Upgrade, {"SpeedCoin", price});
  ReportSpending(price, Str("Turntable_", ToName(Controller().spin.turntableType)));
}

bool TurntableViewer::IsHasStorageByType(ShopItemType itemType) {
  Preferences::Together together;
  // Storage is touched only after CanSpin() agrees, so a refused spin remains stored. False covers
  // both a wheel that cannot turn and an empty store.
  if (!Controller().CanSpin() || !TurntableModel::Get().ConsumeTurntableStorage(itemType)) return false;
  // Click() is not called here; the stored spin goes through the same success handler as a
  // purchase.
  MenuShop::OnBuyItemSuccess(itemType);
  return true;
}
