#include "features/daily/signin/SignInSystem.h"

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/objects/Template.h"
#include "engine/ui/Button.h"
#include "features/daily/DailyGifts.h"
#include "features/daily/signin/SignInDataManager.h"
#include "features/daily/signin/SignInPanel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kFirstDayPopLevel = 18;
constexpr int kRegressionLevel = 51, kShortAbsence = 4, kLongAbsence = 8;  // days

SignInDataManager& Model() { return SignInDataManager::Get(); }
bool IsTooEarly() { return Model().IsNewUserFirstDay() && !SignInDataManager::LevelCheck(); }

// Who has seen today's gift and left it finds it marked in the hub, and isn't asked again.
DayMark Shown() { return DayMark("SignInShown"); }

bool IsPopDue() {
  return InitScript::isGameToMap && !Model().IsReceived() && Shown().IsPast() &&
         (InitScript::nowLevel() >= kFirstDayPopLevel || !Model().IsNewUserFirstDay());
}

}  // namespace

bool SignInSystem::IsInActivity() {
  Model().CheckPause();
  return !Model().SignIsPausse();
}

void SignInSystem::InitActivity() {
  LoginJson::NewDayActionRegister(kName, [] { Model().StartDay(); });
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_WELCOMEBACKSYSTEM)) {
    Preferences::Together together;  // the gift, and that this day has had it
    LoginJson::NewDayActionRegister("RegressionReward", RegisterRegressionReward);
  }
  RegisterSignReward(false);
  ActivitiesUIPanelSystem::SubscribeActivityMessage(this);
}

bool SignInSystem::IsActivityActive() { return IsInActivity() && !IsTooEarly(); }

void SignInSystem::EnterActivity() { Panels::Open(ContinuouSignPanel(nullptr)); }

ActivityTabLook SignInSystem::GetTabLook() {
  return {.icon = "Daily/Calendar",
          .title = "SignIn_Title",
          .note = "SignIn_Note",
          .button = Model().IsReceived() ? ActivityTabLook::Button::Enter : ActivityTabLook::Button::Claim};
}

void SignInSystem::RegisterSignReward(bool isInsert) {
  auto body = [self = Ref(this), isInsert] { return self && self->PopUp(isInsert); };
  if (isInsert) {
    ProcessManager::Instance().InsertRegister(ProcessType::SignIn, body, nullptr, false, true);
  } else {
    ProcessManager::Instance().Register(ProcessType::SignIn, body, PopupOrder::kOnlyNow);
  }
}

bool SignInSystem::PopUp(bool isInsert) {
  if (!(isInsert || IsPopDue()) || PlayMode::IsInDungeon() || PopRule::IsLimitedAble() || !IsInActivity()) return false;
  PopRule::AddLimited();
  Panels::Show(ContinuouSignPanel([this] { DestroySignInEntrance(); }));
  return true;
}

PanelRequest SignInSystem::ContinuouSignPanel(Action callback) {
  auto opened = [](Object& panel) {
    Shown().MarkToday();
    MenuHub::HideColumns();
    panel.Get<SignInPanel>()->ShowPanel();
  };
  auto closed = [self = Ref(this), callback] {
    if (!self) return;
    MenuHub::ForceColumnsIn();
    if (callback) callback();
  };
  return {.bundle = assetBundleName,
          .name = "SignInPanel",
          .process = ProcessType::SignIn,
          .opened = opened,
          .closed = closed};
}

void SignInSystem::CreateSignBtn() {
  if (SignInBtn || Model().IsReceived() || IsTooEarly()) return;
  Asset<Template> source = GetMapMountUIPrefab("SignInBtn", [this] { CreateSignBtn(); });
  if (!source) return;
  SignInBtn = Instantiate(source, MainMenu::Instance()->rightPanel.Get());
  SignInBtn->Get<Button>()->SetListener(this, [this] {
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
    RegisterSignReward(true);
  });
}

void SignInSystem::RegisterRegressionReward() {
  std::optional<ItemPackage> gift = CheckRegression();
  if (!gift || InitScript::nowLevel() < kRegressionLevel) return;
  Rewards::Give(*gift, nullptr, {.source = SignInDataManager::kSource, .title = "WelcomeBack_Title"});
}

std::optional<ItemPackage> SignInSystem::CheckRegression() {
  using enum TotalItemType;
  int days = LoginJson::Instance().DaysAway();
  if (days >= kLongAbsence) return ItemPackage{{InfiniteLife, 120}, {InfiniteMoreMoveBoost, 60}};
  if (days >= kShortAbsence) return ItemPackage{{InfiniteLife, 60}, {InfiniteEnergyBoost, 30}};
  return std::nullopt;
}
