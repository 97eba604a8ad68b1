#include "features/daily/flip/DailyRewardBtn.h"

#include "ads/AdsSDKManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/ui/Image.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

// Without an advert to offer, the panel lets one return from a level pass.
constexpr const char* kState = "TodayFirstLoginDailyReward";
enum State { kUndecided, kPassedOver, kShown };

int NowLevel() { return Preferences::GetInt("NowLevel", 1); }
bool IsClaimed() { return LoginJson::Instance().isPrizeClaimed(); }

}  // namespace

void DailyRewardBtn::Init() {
  LoginJson::NewDayActionRegister(DailyCardFlip::kName, [] { Preferences::SetInt(kState, kUndecided); });
  ProcessManager::Instance().Register(
      ProcessType::DailyReward, [self = Ref(this)] { return self && self->DailyReward(false); },
      PopupOrder::kBeforeOffers - 1);
  bool isGuided = ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_SHOW_GUIDE);
  object->SetActive(!IsClaimed() && NowLevel() >= kFirstLevel + (isGuided ? 0 : 1));
  MenuManager::Instance()->dailyRewardBtn = object->Get<Image>();
  MainMenu::Instance()->dailyRewardRemindImg = badge;
}

void DailyRewardBtn::OnClick() { MenuManager::Instance()->OnDailyRewardClick(); }

bool DailyRewardBtn::DailyReward(bool isForced) {
  int state = Preferences::GetInt(kState);
  if (InitScript::isGameToMap && state == kUndecided) Preferences::SetInt(kState, kPassedOver);
  bool hasAdvert = AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetFreeflip);
  bool isDue = NowLevel() >= kFirstLevel && (state == kPassedOver || (state == kUndecided && hasAdvert));
  if (!InitScript::isGameToMap && !Panels::HasRoom({.isUrgent = true})) isDue = false;  // the next return shows it
  if (IsClaimed() || !(isForced || isDue)) return false;
  Preferences::SetInt(kState, kShown);
  Preferences::Save();
  MenuManager::Instance()->ShowDailyReward(nullptr);
  return true;
}

void DailyRewardBtn::Frame() {
  if (IsClaimed()) object->SetActive(false);
}

void DailyCardFlip::InitActivity() {
  Object* made = InstantiateTargetMountUI("Daily/DailyRewardBtn", MainMenu::Instance()->leftPanel.Get());
  button = made->Get<DailyRewardBtn>();
  button->Init();
}

bool DailyCardFlip::Claim() {
  auto* flip = PermanentActivityManager::TryGetActivity<DailyCardFlip>();
  return flip && flip->button && flip->button->DailyReward(true);
}
