#include "features/wheel/TurntableBtnTimer.h"

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelDraw.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/LoginJson.h"
#include "shop/GameSubscriptionManager.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/TurntableType.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr double kPunchSize = 120;

}  // namespace

void TurntableBtnTimer::Wake() {
  *instance = this;
  TurntableModel::RegisterDailyReset();
}

void TurntableBtnTimer::Observe(Observers& on) {
  on(NotifyType::AssetPack_DownloadSuccess, this, &TurntableBtnTimer::RecoverTurntableBtn);
}

void TurntableBtnTimer::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  RewardManager::Instance().outsideIGetRewardFlyRangeDictionary.RegistItemTypeConection(this, kTurntableChanceItems);
  CallAfter("start", 0, [this] {
    if (EnabledAndActive() && IsActivityActive()) StartTurntableBtnTimer();
  });
}

void TurntableBtnTimer::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  RewardManager::Instance().outsideIGetRewardFlyRangeDictionary.RemoveItemTypeConection(this);
}

void TurntableBtnTimer::OnStart() {
  if (MainMenu* menu = MainMenu::Instance()) {
    menu->spinBtnGO = object;
    menu->turntableRemindImg = turntableRemindImg;
  }
  ActivitiesUIPanelSystem::SubscribeActivityMessage(this);
  if (IsActivityActive()) return QueueGuide();
  root->SetActive(false);
  UIGray::SetUIGray(buttonBody.Get());
  ShowRedmindAndTime(0, false);
}

void TurntableBtnTimer::OnClick() { MenuManager::Instance()->OnTurntableBtnClick(); }

// Until the player has spun once.
void TurntableBtnTimer::QueueGuide() {
  constexpr const char* kProcess = "SpinBtnGuide";
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_SHOW_GUIDE) ||
      Preferences::GetInt(WheelDraw::kFirstNormal) != 0)
    return;
  auto show = [] { MenuManager::Instance()->ShowSpinBtnGuide(ProcessManager::Instance().EndOf(kProcess)); };
  ProcessManager::Instance().Register(kProcess, show, PopupOrder::kHint);
}

// ----- countdown and badge

void TurntableBtnTimer::RecoverTurntableBtn(const GameEventMessage& message) {
  if (message.Get<std::string>(0, "") == kWheelBundle) StartTurntableBtnTimer();
}

void TurntableBtnTimer::StartTurntableBtnTimer() {
  root->SetActive(true);
  UIGray::Recovery(buttonBody.Get());
  if (recordCoroutine.IsOver()) recordCoroutine = StartRoutine(KeepFresh());
}

Routine TurntableBtnTimer::KeepFresh() {
  for (;;) {
    RefreshTimer();
    co_await Seconds(1);
  }
}

void TurntableBtnTimer::Refresh() {
  if (*instance) instance->Get()->RefreshTimer();
}

void TurntableBtnTimer::RefreshTimer() {
  TurntableModel& model = TurntableModel::Get();
  bool hasWonSpin = !model.StorageTurntableDic().empty();
  if (LoginJson::Instance().IfSpinTimesUseUp() || GameSubscriptionManager::IsTurntableVipPrivilege())
    return ShowRedmindAndTime(0, hasWonSpin);
  ShowRedmindAndTime(model.GetLeftTime(), hasWonSpin || model.IsShowRedPoint());
}

void TurntableBtnTimer::ShowRedmindAndTime(int seconds, bool showsBadge) {
  timerObj->SetActive(seconds > 0);
  if (seconds > 0) leftTimeText->content = GameStrings::GetTimeSpanFormalString(TimeSpan::FromSeconds(seconds));
  turntableRemindImg->SetActive(showsBadge);
}

// ----- the hub's row

bool TurntableBtnTimer::IsActivityActive() {
  return AssetBundleManager::Instance().CheckAssetPackAvailable(kWheelBundle);
}

DateTime TurntableBtnTimer::ActivityEndTime() {
  TurntableModel& model = TurntableModel::Get();
  return model.GetLeftTime() > 0 ? model.AdSpineEndTime.GetValue() : DateTime::MinValue();
}

// ----- spins that were won fly here

Vec3 TurntableBtnTimer::GetFlyItemTarget() { return MenuShop::PlaceOf(*object); }

std::function<void()> TurntableBtnTimer::GetFlyItemAction(int) {
  return WhileThere(this, [this] {
    EffectManager::Instance().PunchAnimPlayInTarget(object, kPunchSize);
    RefreshTimer();
  });
}
