#include "activities/frame/ActivityModule.h"

#include <algorithm>

#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/BaseActivity.h"
#include "engine/core/WhileThere.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kSubPanelImportance = PopupOrder::kNews - 1;  // right after the module's own panel

std::string ShutDownKey(const Object& module) { return module.name + "ModuleShutDown"; }

}  // namespace

TimedActivity& ActivityModule::activity() const { return *Ref(object->GetAbove<TimedActivity>(Inactive::Include)); }
Object* ActivityModule::panelRef() const { return activity().FindPanel(panel); }

ActivityWindow ActivityModule::Days() const {
  ActivityWindow ofEvent{activity().startTime, activity().endTime};
  return firstDay ? ofEvent.Days(firstDay, lastDay) : ofEvent;
}

void ActivityModule::StartIfActive() {
  if (!CheckIfNowActive() || !InitData()) return;
  InstantiateMapButton();
  CheckRemindImg();
  InstantiatePanel(false);
  PopSubPanels();
}

bool ActivityModule::CheckIfNowActive() {
  DateTime now = DateTimeExpend::Now();
  if (Days().IsOver(now) && CheckModuleFirstShutDown()) ModuleShutDown();
  if (!Days().Holds(now)) return false;
  Preferences::Delete(ShutDownKey(*object));  // of an earlier run
  return !moduleActiveRule || moduleActiveRule->CanActivated();
}

void ActivityModule::InstantiateMapButton() {
  if (button.empty() || buttonRef || (buttonRule && !buttonRule->CanActivated())) return;
  auto whenBundleIsOpen = WhileThere(this, [this] {
    InstantiateMapButton();
    CheckRemindImg();
  });
  if (!activity().GetMapMountUIPrefab(button, whenBundleIsOpen)) return;
  buttonRef = activity().InstantiateTargetMountUI(button)->GetOrAdd<ActivityMapUI>();
  buttonRef->SetOpenAction(WhileThere(this, [this] { InstantiatePanel(true); }));
  buttonRef->DownloadCompleteCallback = WhileThere(this, [this] { OnABDownloadComplete(); });
  buttonRef->Init(End());
}

void ActivityModule::CheckRemindImg() {
  if (buttonRef) buttonRef->SetRemindImg(GetRemindImgIsShow());
}

void ActivityModule::InstantiatePanel(bool force, Activity::AfterCreate afterCreate) {
  if (panel.empty() || (!force && (!panelAutoRule || !panelAutoRule->CanActivated()))) return;
  bool isQueued = activity().InstantiatePanel(panel, !force, afterCreate);
  if (!force) panelAutoRule->Notice(isQueued);
}

void ActivityModule::PopSubPanels() {
  for (const std::string& name : subPanels) activity().AutoPopMountUILimited({0}, kSubPanelImportance, name);
}

bool ActivityModule::CheckModuleFirstShutDown() { return Preferences::GetInt(ShutDownKey(*object)) != 1; }
void ActivityModule::ModuleShutDown() { Preferences::SetInt(ShutDownKey(*object), 1); }

ActivityWindow ActivityDelayModule::Run() const {
  std::optional<ActivityRun> run = ActivityRun::Load(activity().activityName);
  return run ? run->Window() : ActivityWindow{};
}
DateTime ActivityDelayModule::DelayPostEndTime() const {
  return Run().IsDated() ? Run().end.AddDays(-reservedDays) : Run().end;
}
DateTime ActivityDelayModule::NormalEndTime() const {
  return Run().IsDated() ? DelayPostEndTime().AddDays(-offerDays) : Run().end;
}
DateTime ActivityDelayModule::DelayEndTime() const { return PlayerPrefLink<DateTime>(delayEndKey).GetValue(); }
bool ActivityDelayModule::HasBuyedDelay() const { return Preferences::GetInt(buyedKey) == 1; }

ActivityDelayModule::Phase ActivityDelayModule::Now() const {
  DateTime now = DateTimeExpend::Now();
  if (now <= NormalEndTime()) return Phase::Usual;
  if (HasBuyedDelay()) return now <= DelayEndTime() ? Phase::Bought : Phase::Over;
  return now <= DelayPostEndTime() ? Phase::Offer : Phase::Over;
}

DateTime ActivityDelayModule::EndForPlayer() const {
  if (HasBuyedDelay()) return DelayEndTime();
  return Now() == Phase::Usual ? NormalEndTime() : DelayPostEndTime();
}

void ActivityDelayModule::ActiveBuyDelayTime() {
  Preferences::Together save;
  Preferences::SetInt(buyedKey, 1);
  PlayerPrefLink<DateTime>(delayEndKey).SetValue(std::max(DateTimeExpend::Now(), NormalEndTime()).AddHours(delayHours));
}

void ActivityDelayModule::Observe(Observers& on) {
  on(NotifyType::BuyShopSuccess, this, &ActivityDelayModule::OnBought);
}
void ActivityDelayModule::OnEnable() { ClientNotifier::Instance().Bind(this); }
void ActivityDelayModule::OnDisable() { ClientNotifier::Instance().Unbind(this); }
void ActivityDelayModule::OnBought() { DelegateX::InvokeSafely(followTime); }

void ActivityDelayModule::LocalDataReset() {
  for (const std::string& key : {buyedKey, delayEndKey}) Preferences::Delete(key);
}
