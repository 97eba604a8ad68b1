// The prize of a spin, and what follows its claim: the panel closes, offers the next spin or turns into a better wheel.
#include "content/FirebaseRecordManager.h"
#include "economy/display/ItemFactory.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/SetLayer.h"
#include "engine/ui/Image.h"
#include "features/wheel/TurntableBtnTimer.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/panel/ClaimPanel.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/panel/TurntableViewer.h"
#include "features/wheel/skins/TurntableUIPart_Normal.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/GameStrings.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

constexpr double kBarFills = 0.8;  // seconds

}  // namespace

// ----- the prize

void TurntableViewer::NormalRotateOver(bool isUpgrade) {
  ShowPrize(!isUpgrade && isShowVideo, [this, isUpgrade] {
    if (isUpgrade) return CloseAfterClaim();
    AfterClaim([this] { OfferNextSpin(); });
  });
}

Routine TurntableViewer::FirstRotateOver(int spinType) {
  if (!Controller().spin.HasJackpot()) co_await nowPart->FlyIcon(Controller().spin.rotNum - 1, targetPosition);
  ShowPrize(isShowVideo, [this, spinType] {
    // He sees the bar move on. Where that brings a chest, he has seen it before.
    double barFills = Controller().spin.HasBarPrize() ? 0 : kBarFills;
    AfterClaim([this, spinType, barFills] {
      CallAfter("betterWheel", barFills, [this, spinType] {
        Controller().spin.ResetCoinSign();
        TransformToActivitySpin(spinType != 0 ? spinType : Controller().targetTurntableID);
      });
    });
  });
}

void TurntableViewer::ShowPrize(bool canDouble, Action exitAction) {
  Controller().hold.reset();
  nowPart->pointer->SetEnabled(false);
  SetActive(nowPart->select, false);
  Controller().getPrizeAction = std::move(exitAction);
  if (Controller().spin.HasJackpot()) return Controller().GetPrize();
  for (const Ref<Object>& part : {reward, background, luckySpinCommonEff}) part->SetActive(true);
  oldClaimVideo->Show(canDouble);
  GetRotateReward();
}

void TurntableViewer::GetRotateReward() {
  SubItemData prize = Controller().spin.GetCurrentRewardData();
  GameUtils::Log(Str("Turn:", ToName(prize.type), ",", prize.num));
  SpriteManager::Instance()->ShowIcon(adsBtnImage, prize.type);
  Object* slot = ItemFactory::Instance().GetCopyItemSlot(prize.type);
  if (!slot) return;
  slot->SetParent(rewardArea.Get(), Place::KeepLocal);
  slot->SetLocalPosition({});
  SetLayerWithChildren(*slot, rewardArea->layer);
  slot->SetActive(true);
  SetRewardText(prize, prize.num);
}

void TurntableViewer::SetRewardText(const SubItemData& itemData, int showNum) {
  ItemSlot* slot = rewardArea->GetBelow<ItemSlot>();
  if (!slot) return;
  slot->SetText(GameStrings::ToSlotString(itemData.type, true, showNum));
  if (itemData.type == TotalItemType::Coin) slot->ShowCoinPile(showNum);
}

void TurntableViewer::PrizeClaimBtnClickOver() {
  if (Object* slot = rewardArea->Child(0)) Destroy(slot);
  for (Object* part : {oldClaimVideo->object, luckySpinCommonEff.Get(), reward.Get()}) part->SetActive(false);
  MainMenu::GiveCountersBack();
  // Only now: the claim has begun the advert's pause anew. A tap while the prize flies is for what they say.
  if (Controller().spin.IsNormal()) ShowNormalButtonsAnew();
}

// ----- after the claim

void TurntableViewer::CloseAfterClaim() {
  Controller().spin.ResetCoinSign();
  Controller().phase = TurntableControler::Phase::Ready;
  Controller().OnClose();
}

// The bar moves on, and pays its chest when it is full.
void TurntableViewer::AfterClaim(Action next) {
  Controller().phase = TurntableControler::Phase::Presenting;
  TurntableBtnTimer::Refresh();
  if (TurntableUIPart_Normal* normal = NormalPart()) normal->InitFillBar(TurntableModel::Get().NormalCount());
  if (!Controller().spin.HasBarPrize()) return next();
  Controller().hold.emplace();
  CallAfter("bar", kBarFills, [this, next] { GiveBarPrize(next); });
}

void TurntableViewer::GiveBarPrize(Action next) {
  Grant grant = Controller().spin.ClaimBarPrize();
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Normal_Spin_Progress_Rewards);
  Controller().hold.reset();
  MenuShop::Instance()->ShowInChest(grant, {.chestPath = "Turntable_BarChest"}, WhileThere(this, next));
}

void TurntableViewer::OfferNextSpin() {
  ShowNormalButtonsAnew();
  InitAllAreaFromJson(Controller().GetTargetTurntableFlag());
  Controller().spin.ResetCoinSign();
  Controller().phase = TurntableControler::Phase::Ready;
}

void TurntableViewer::ShowNormalButtonsAnew() {
  SetComplexButtonEffect(false);
  SwitchButtonShow(Controller().ResetComplexButton(), ShopItemType::TurntableChance, "");
}
