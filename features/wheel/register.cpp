#include "account/notifications/LocalNotificationManager.h"
#include "activities/frame/Activities.h"
#include "ads/RewardedVideo.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/TurntableBtnTimer.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/TurntablePopularizeActivity.h"
#include "features/wheel/WheelDraw.h"
#include "features/wheel/older/Turntable.h"
#include "features/wheel/panel/ClaimPanel.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/panel/TurntableViewer.h"
#include "features/wheel/panel/WheelPieces.h"
#include "features/wheel/skins/JackpotTip.h"
#include "features/wheel/skins/PaidSkins.h"
#include "features/wheel/skins/TurntableUIPart_Normal.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/DelegateX.h"
#include "program/Subsystems.h"
#include "shop/Products.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MapMounts.h"

void RegisterWheelTables();

namespace {

// Every SpinPurchaseID of the table; the check of the tables tells when one is missing.
constexpr int kSpinProducts[]{33,   65,   92,   143,  1000, 1001, 1002, 1004, 1011, 1012, 1013, 1014,
                              1016, 1017, 1019, 1020, 1021, 1023, 1024, 1025, 1026, 1027, 1029};

void AddTypes(TypeRegistry& types) {
  types.Add<TurntableBtnTimer>();
  types.Add<TurntablePopularizeActivity>();
  types.Add<TurntableControler>();
  types.Add<TurntableViewer>();
  types.Add<ClaimPanel>();
  types.Add<QuickViewTurntableType>();
  types.Add<TurntableOnable>();
  types.Add<TurntableTimeSwitch>();
  types.Add<Turntable_BarChest>();
  types.Add<Turntable_Jackpot_Chest>();
  types.Add<TurntableArea>();
  types.Add<TurntablePointer>();
  types.Add<JackpotTip>();
  types.Add<TurntableUIPart_Normal>();
  types.Add<TurntableUIPart_VIP>();
  types.Add<turntableUIPart_Advanced>();
  types.Add<TurntableUIPart_ActivityDefault>();
  types.Add<TurntableUIPart_STpartrick>();
  types.Add<TurntableUIPart_EasterGreen>();
  types.Add<TurntableUIPart_AnnSec_Food>();
  types.Add<Turntable>();
  types.Add<OlderWheelFace>();
}

// An order always stores its spin; a wheel that is open takes it out again.
void SellSpins() {
  for (int number : kSpinProducts) {
    ShopItemType kind{number};
    Products::Add({.kind = kind,
                   .afterPurchase = [kind] { TurntableModel::Get().AddTurntableStorage(kind); },
                   .name = "Wheel_Product",
                   .picture = "Icons/WheelChance",
                   .keepsAds = true});
  }
  MenuShop::TurntableRotate.Answer(TurntableControler::TurntableRotate);
}

void PayAdverts() {
  RewardedVideo::Payout(RewardType::GetFreeLuckySpin).Answer([](RewardedVideo* button) {
    Turntable* older = button ? button->object->GetAbove<Turntable>() : nullptr;
    TurntableControler* wheel = TurntableControler::Instance();
    bool turns = older ? older->Click(false) : wheel && wheel->Click(false, true);
    if (!turns) TurntableModel::Get().AddTurntableStorage(ShopItemType::TurntableChance);
  });
  RewardedVideo::Payout(RewardType::GetLuckySpinDouble).Answer([](RewardedVideo*) {
    if (TurntableControler* wheel = TurntableControler::Instance()) wheel->UpdateDoublePrize();
  });
}

// The wheel's own settings change at its turn in the queue: until then another one may be open.
void OpenWheel(const WheelVisit& visit) {
  auto open = [visit] {
    TurntableControler::OtherTurntableId = visit.id;
    TurntableControler::freeTurntableChance = visit.freeSpin;
    auto closed = [closed = visit.closed] {
      TurntableControler::OtherTurntableId.Reset();
      TurntableControler::freeTurntableChance.Reset();
      DelegateX::InvokeSafely(closed);
    };
    MenuManager::Instance()->OnActivtyTurntableBtnClick(visit.kind, closed, true);
  };
  ProcessManager::Instance().InsertRegister(ProcessType::OpenTurntable, open, nullptr, false, true);
}

void AnswerTheMap() {
  MapMounts::Add({MapPlace::LeftColumn, 30, "", "MapParts/TurntableButton"});
  HubFeatures::showWheel.Answer(
      [](Object& panel, TurntableType type) { panel.Get<TurntableControler>()->ShowTurntable(type); });
  HubFeatures::spinButton.Answer(
      [](Object& panel) { return panel.Get<TurntableViewer>()->complexButton->object->GetBelow<Image>(); });
  HubFeatures::openWheel.Answer(OpenWheel);
  HubFeatures::storeSpin.Answer([](ShopItemType product) { TurntableModel::Get().AddTurntableStorage(product); });
  HubFeatures::hasSpin.Answer([](ShopItemType product) {
    int wheel = SpinModel::Instance().GetFreeChanceTurntable();
    return wheel != 0 && SpinModel::Instance().GetSpinPurchaseIDByID(wheel) == product;
  });
  HubFeatures::wheelFetched.Answer([] {
    if (Ref<TurntableBtnTimer> button = *TurntableBtnTimer::instance) button->StartTurntableBtnTimer();
  });
  LocalNotificationManager::secondsToSpin.Answer([] {
    int left = TurntableModel::Get().GetLeftTime();
    return left > 0 && !LoginJson::Instance().IfSpinTimesUseUp() ? std::optional<double>(left) : std::nullopt;
  });
}

void AddConsoleWords() {
  ConsoleWords::Add("-tbl", [](ConsoleCall& call) {
    std::optional<int> slot = call.Number(1);
    TurntableModel::Get().SetConsoleTurntableLock(slot.value_or(-1));
    call.print(slot ? Str("Turntable Lock ", *slot) : "Turntable Unlock");
    return true;
  });
  ConsoleWords::Add("-tbi", [](ConsoleCall& call) {
    TurntableModel& model = TurntableModel::Get();
    model.SetConsoleTurntableInfinity(!model.ConsoleTurntableInfinity());
    call.print(Str("Turntable Infinity ", model.ConsoleTurntableInfinity() ? "On" : "Off"));
    return true;
  });
}

}  // namespace

void RegisterWheel(TypeRegistry& types) {
  RegisterWheelTables();
  AddTypes(types);
  SellSpins();
  PayAdverts();
  AnswerTheMap();
  AddConsoleWords();
  Activities::Add({TurntablePopularizeActivity::kName, Activities::Kind::Old});
  LoginJson::resetForNewDay.Add([] { TurntableModel::Get().RaiseAdvancedRewardID(); });
}
