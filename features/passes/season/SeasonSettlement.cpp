#include "features/passes/season/SeasonSettlement.h"

#include "activities/frame/ActivityMapUI.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "features/passes/screens/PassDialogs.h"
#include "features/passes/screens/PassSounds.h"
#include "features/passes/screens/RetrievedRewards.h"
#include "features/passes/season/BonusBankPanel.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char* kReturns = "GoldenPass_AutoUpdate";
constexpr const char* kLastChance = "GoldenPassLastShopChance";
constexpr int kReturnThatSettles = 5, kLastChancePriority = PopupOrder::kNotice + 2;
constexpr double kTitleHeight = 610;  // design pixels

}  // namespace

void SeasonSettlement::Arm(GoldenPassSeason season, Action whenSettled) {
  oldSeason = std::move(season);
  settled = std::move(whenSettled);
  if (SeasonLedger::isProcessingOldSeason() || AutoUpdateSeason()) Enqueue();
}

bool SeasonSettlement::IsOfferInVain() const { return HasLastChance() && !GooglePlayPurchaser::IsInitialized(); }

bool SeasonSettlement::AutoUpdateSeason() {
  LoginJson::NewDayActionRegister(kReturns, [] { Preferences::SetInt(kReturns, 0); });
  if (!InitScript::isGameToMap) return false;
  int returns = Preferences::GetInt(kReturns) + 1;
  if (returns == kReturnThatSettles && (PopRule::IsLimitedAble() || IsOfferInVain())) return false;
  Preferences::SetInt(kReturns, returns);
  if (returns == kReturnThatSettles) PopRule::AddLimited();
  return returns == kReturnThatSettles;
}

void SeasonSettlement::ProcessOldSeason() {
  isClick = true;
  Enqueue();
}

void SeasonSettlement::Enqueue() {
  if (std::exchange(isQueued, true)) return;
  SeasonLedger::BeginSettling(oldSeason);
  ProcessName name = ReachedBank() ? ProcessName("LastChance") : ProcessName(ProcessType::GoldenPassRetrievePrev);
  auto run = [self = Ref(this), name] {
    if (!self) return false;
    if (!self->isClick && self->IsOfferInVain()) {
      self->isQueued = false;  // his tap queues it anew, or the next map
      return false;
    }
    self->StartRoutine(self->Settle(ProcessManager::Instance().EndOf(name)));
    return true;
  };
  ProcessManager::Instance().Register(name, run, kLastChancePriority, true);
}

Routine SeasonSettlement::Settle(Action endProcess) {
  if (HasLastChance()) {
    co_await Show(kLastChance, [](Object& panel) {
      OfferGate::NoteShown(kLastChance);
      panel.Get<PassShopPanel>()->AsLastChance("GoldenPass_LastChanceTip");
    });
  } else if (ReachedBank() || oldSeason.CheckLeftReward()) {
    co_await Show("GoldenPassCompletePanel", [](Object&) { SoundBase::Instance()->PlaySound(PassSounds::kOver); });
  }
  if (oldSeason.IsBought() && SeasonLedger::bonusBankCountLink().GetValue() > 0) {
    ActivityMapUI* button = object->Get<GoldenPassSystem>()->GetMapButton();
    Ref<Object> from = button ? button->object : nullptr;
    co_await Show("GoldenPassBonusBankPanel", [from](Object& panel) { panel.Get<BonusBankPanel>()->Pay(from); });
    // Should the panel have failed, the coins come without it.
    if (SeasonLedger::bonusBankCountLink().GetValue() > 0) SeasonLedger::PayBonusBank();
  }
  co_await RetrievePrevSeasonItem(SeasonLedger::SetProcessOldComplete(oldSeason));
  endProcess();
  settled();
}

Routine SeasonSettlement::Show(std::string panelName, std::function<void(Object&)> opened) {
  isWaiting = true;
  Panels::Show(object->Get<GoldenPassSystem>()->RequestFor(panelName, opened, [this] { isWaiting = false; }));
  while (isWaiting) co_await NextFrame();
}

Routine SeasonSettlement::RetrievePrevSeasonItem(Grant grant) {
  if (grant.items.GetItemCount() == 0 && grant.chests.empty()) co_return;
  isWaiting = true;
  Object* title = object->Get<GoldenPassSystem>()->InstantiateTargetMountUI("GoldenPassRetriveTitle");
  if (auto* label = title ? title->GetBelow<LocalizedText>() : nullptr) {
    if (Localization::HasTerm(oldSeason.GetTitleName())) label->SetTerm(oldSeason.GetTitleName());
    label->SetParameter("Season_Id", Str(oldSeason.id));
  }
  ShowRetrievedRewards(grant, title, kTitleHeight, WhileThere(this, [this] { isWaiting = false; }));
  while (isWaiting) co_await NextFrame();
}
