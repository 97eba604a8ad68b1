// The older wheel from its spin to the claim, and its change into the upgrade wheel.
#include "content/FirebaseRecordManager.h"
#include "economy/RetrieveManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Image.h"
#include "features/wheel/TurntableBtnTimer.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelRules.h"
#include "features/wheel/older/OlderWheelRules.h"
#include "features/wheel/older/Turntable.h"
#include "features/wheel/panel/ClaimPanel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

constexpr double kDrumEndsEarlier = 0.4, kFireAfter = 0.2, kLandsAfter = 1, kPrizeFliesAfter = 0.01;  // seconds

}  // namespace

// Draws or takes the slot, books the prize and only then starts the pointer, so the turn merely
// shows a result that already stands. Land() follows when the pointer stops.
void Turntable::StartRotateTurntable(int slot) {
  Preferences::Together together;
  bool isDrawn = slot == -1;
  // The draw counts from 0 and rotNum from 1: a drawn 4 becomes slot 5, and Prize() reads
  // rewards.at(4) again.
  rotNum = isDrawn ? OlderWheelRules::RandomPrize(isUpgrade) + 1 : slot;
  WheelRules::Journal({Prize()});
  // A draw on the normal wheel adds to the day's spins. One on the upgrade wheel adds only with
  // the VIP privilege, and a spin to a given slot adds nothing.
  if (isDrawn && (!isUpgrade || GameSubscriptionManager::IsTurntableVipPrivilege()))
    LoginJson::Instance().AddSpinTime(1);

  if (isUpgrade) SoundBase::Instance()->PlaySoundLoop(AudioKind::wheelDrum, _duration - kDrumEndsEarlier);
  face->select = isUpgrade ? face->upgradeSelect : face->normalSelect;
  face->select->SetActive(true);
  face->RotateStart();
  face->pointer->Spin(rotNum, _cyclesNum, _duration, WhileThere(this, [this] { StartRoutine(Land()); }));
}

Routine Turntable::Land() {
  CallAfter("fire", kFireAfter, [this] { face->PlayFire(); });
  co_await Seconds(kLandsAfter);
  // The upgrade wheel sells its spin, so it is offered only once the purchaser is ready. _isclick
  // stays set on this road until the new wheel stands.
  if (!isUpgrade && GooglePlayPurchaser::IsInitialized() && WheelRules::IsSpinCanUpgrade()) {
    co_await face->FlyIcon(rotNum - 1, face->normalBody.at(0));
    GetRotateReward([this] { StartRoutine(ExchangeToUpgradeSpin()); });
  } else {
    GetRotateReward([this] {
      _isclick = false;
      OnClose();
    });
  }
}

// Opens the claim. Setting currentRewardNum is what lets GetPrize() and UpdateDoublePrize() act,
// as both return at -1; exit is kept until the claimed prize has been shown.
void Turntable::GetRotateReward(Action exit) {
  getPrizeAction = std::move(exit);
  currentRewardNum = Prize().num;
  hold.reset();
  face->select->SetActive(false);
  face->pointer->SetEnabled(false);
  reward->SetActive(true);
  oldClaimVideo->Show(!isUpgrade);
  SpriteManager::Instance()->ShowIcon(adsBtnImage, Prize().type);
  ShowAmount();
}

void Turntable::ShowAmount() {
  TotalItemType type = Prize().type;
  bool isNormal = ItemPackage::IsTotalItemTypeNormal(type);
  normalReward->object->SetActive(isNormal);
  boxReward->object->SetActive(!isNormal);
  ItemSlot& slot = isNormal ? *normalReward : *boxReward;
  // The number comes from currentRewardNum and not from the slot, so the same code shows a doubled
  // prize.
  slot.SetImageAndNumber(type, currentRewardNum);
  slot.SetText(isNormal ? Prize().ToSlotString(true, currentRewardNum) : Str("+", currentRewardNum));
}

void Turntable::UpdateDoublePrize() {
  if (currentRewardNum == -1) return;
  // Only the added half is journalled here: a prize of 50 was booked at the spin, another 50 is
  // booked now, and GetPrize() confirms 100.
  WheelRules::Journal({{Prize().type, currentRewardNum}});
  currentRewardNum *= 2;
  SoundBase::Instance()->PlaySound(AudioKind::Coins);
  ShowAmount();
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Spin_Double,
                                           {"ItemType", std::string(ToName(Prize().type))});
}

void Turntable::GetPrize() {
  if (currentRewardNum == -1) return;
  // The exchange puts -1 back before anything is credited, so a second tap on the claim returns at
  // the check above.
  ItemPackage prize{{Prize().type, std::exchange(currentRewardNum, -1)}};
  auto mark = [&] {
    RetrieveManager::Instance().ComfirmItems(prize);
    if (LoginJson::Instance().SpinTime() != 0) TurntableModel::Get().StartAdvertPause();
  };
  Grant grant = Rewards::Credit(prize, mark, "Turntable");
  TurntableBtnTimer::Refresh();
  MainMenu::GiveCountersBack();
  reward->SetActive(false);
  Close->SetActive(true);
  MenuShop::Instance()->SetApplauseStopOnce();
  MenuShop::Instance()->ShowReward(grant, {.quickGet = kPrizeFliesAfter, .done = WhileThere(this, getPrizeAction)});
}

Routine Turntable::ExchangeToUpgradeSpin() {
  isUpgrade = true;
  SwitchButtonShow(kBuyChance);
  // PrizeLoader() is called at once, but the loader it returns runs when the face calls back
  // during the change.
  co_await face->ExchangeToUpgradeSpin([load = PrizeLoader(OlderWheelRules::ChestFor(true))] {
    SoundBase::Instance()->PlaySound(AudioKind::wheelShowGift);
    load();
  });
  _isclick = false;
}
