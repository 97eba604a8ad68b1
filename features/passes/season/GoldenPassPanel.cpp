#include "features/passes/season/GoldenPassPanel.h"

#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/UIRect.h"
#include "features/passes/screens/PassRewardSlot.h"
#include "features/passes/screens/PassSounds.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"

using enum GoldenPassTaskState;

namespace {

constexpr int kBankMax = SeasonLedger::BONUSBANK_MAX;
constexpr double kMarkFlies = 1, kMarkReturns = 0.3;  // seconds

}  // namespace

bool GoldenPassSlot::PressesOn(bool isNormal) {
  if (isNormal || Tier() != 0 || panel->Track().IsBought()) return false;
  panel->OnBuybuttonClick();
  return true;
}

void BonusBankRow::Show(bool isReached, bool isBought, int coins) {
  unableBg->SetActive(!isReached);
  ableBg->SetActive(isReached);
  unableText->SetTerm(isBought ? "GoldenPass_Tip2" : "GoldenPass_Tip");
  ableText->SetTerm(isBought ? "GoldenPass_Tip3" : "GoldenPass_Tip4");
  lock->object->SetActive(!isBought);
  barFill->SetFillBarShow(coins, kBankMax);
}

Routine BonusBankRow::OpenLock() {
  co_await lock->Play("active");
  lock->object->SetActive(false);
}

// ----- the page

void GoldenPassPanel::InitPanel(const GoldenPassSeason& season, bool isNoBarFillAnim) {
  nowSeason = season;
  shownState = season.GetState();
  bonusFillTempNum = SeasonLedger::bonusBankCountLink().GetValue();
  loopListView->Init(
      BankIndex() + 1, [this](RecyclingList&, int index) { return OnGetItemByIndex(index); },
      [this](int index) {
        size_t kind = index == 0 ? 0 : index == BankIndex() ? 2 : 1;
        return UIRect::Of(loopListView->rows.at(kind).Get())->Height();
      });
  PassPanel::InitPanel(season.LastMoment(), isNoBarFillAnim);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::ENTER_GOLDENPASS});
}

void GoldenPassPanel::SetTopBarToState(int state) {
  PassPanel::SetTopBarToState(state);
  shownState = state;
  InfinityObject->SetActive(state >= nowSeason.RewardTiers());
  targetLevelIcon->SetActive(!InfinityObject->Active());
  ShowBank(BottomBank());
}

void GoldenPassPanel::OnBuybuttonClick() { GoldenPassSystem::instance()->OnBuyGoldenPassClick(); }
void GoldenPassPanel::ShowHelp() { GoldenPassSystem::instance()->ShowTutorialPanel(); }
void GoldenPassPanel::OnClaimed() { GoldenPassSystem::instance()->CheckRefreshButtonRemind(); }

// ----- the list

Object* GoldenPassPanel::OnGetItemByIndex(int index) {
  Object* item = loopListView->NewRow(index == 0 ? "Title" : index == BankIndex() ? "BonusBank" : "RewardSerial");
  ShowBank(item->Get<BonusBankRow>());
  if (auto* row = item->Get<PassSlot>()) {
    int tier = index - 1;
    row->InitSlot(*this, tier);
    if (tempOldState && tier >= *tempOldState) row->StateChangeImmediate(tier == *tempOldState ? PROGRESS : AFTER);
    if (tier == 0) ProcessFirstLineGolden(*row);
  }
  return item;
}

void GoldenPassPanel::ProcessFirstLineGolden(PassSlot& row) {
  if (nowSeason.GetRewardByLevel(0, false).GetFirstItem().type != TotalItemType::BombBallBoost) return;
  row.rightOriginSlot->SetImage(specialSprite);
  row.rightOriginSlot->SetText("");
}

PassSlot* GoldenPassPanel::TryGetTargetGoldenPassSlot(int tier) {
  Object* item = loopListView->ShownRow(tier + 1);
  return item ? item->Get<PassSlot>() : nullptr;
}

// The tier before it leads the view; at the first there is room for the heading as well.
void GoldenPassPanel::LocateSeasonNowState(int state) {
  loopListView->MoveToRow(state <= 1 ? 0 : std::min(state, nowSeason.RewardTiers()));
}

// ----- the replay and the bank

PassPanel::Unseen GoldenPassPanel::TakeUnseen() {
  return {SeasonLedger::TakeReplay(nowSeason), GoldenPassSystem::instance()->oldProgress};
}

// Rows that came into sight meanwhile were built as they had been before.
void GoldenPassPanel::OnReplayed() { loopListView->RefreshRows(); }

BonusBankRow* GoldenPassPanel::BottomBank() const {
  Object* item = loopListView->ShownRow(BankIndex());
  return item ? item->Get<BonusBankRow>() : nullptr;
}

void GoldenPassPanel::ShowBank(BonusBankRow* bank) const {
  if (bank) bank->Show(shownState >= nowSeason.RewardTiers(), nowSeason.IsBought(), bonusFillTempNum);
}

bool GoldenPassPanel::hasFulFillTheBonusBank() const { return bonusFillTempNum >= kBankMax; }

Routine GoldenPassPanel::BonusBankFill() {
  int from = bonusFillTempNum, target = std::min(from + nowSeason.GetLastBonusBankFill(), kBankMax);
  if (Ref<BonusBankRow> bank = BottomBank()) {
    Ref<Object> copy = Instantiate(InfinityObject.Get(), InfinityObject->Parent());
    Ref<AlphaGroup> mark = InfinityObject->GetOrAdd<AlphaGroup>();
    mark->alpha = 0;
    co_await MoveTo(copy.Get(), bank->barFill->object->Position(), kMarkFlies).SetEase(Ease::OutSine);
    Destroy(copy);
    SoundBase::Instance()->PlaySound(PassSounds::kIntoBank);
    bank->barFill->PlayBarFillAnim(nullptr, from, target, kBankMax, [] {});
    co_await Until([bank] { return !bank->barFill->callback || !bank->object->Active(); });
    FadeTo(mark.Get(), 1, kMarkReturns);
  }
  bonusFillTempNum = target;
}

void GoldenPassPanel::OnLocksOpen() {
  BonusBankRow* bank = BottomBank();
  if (!bank) return;
  ShowBank(bank);
  bank->lock->object->SetActive(true);
  bank->StartRoutine(bank->OpenLock());
}
