// The figures that the wardrobe sells. What a purchase gives is its product's business (CharacterPacks.cpp).
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "economy/Rewards.h"
#include "engine/ui/Button.h"
#include "foundation/player/CommonModel.h"
#include "profile/ChangeClotheSystem.h"
#include "profile/panels/CharacterOfferPanel.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

const PopCounts kOfferReturns{4, 11}, kTipReturns{1};
constexpr int kOfferImportance = 104, kTipImportance = PopupOrder::kNotice + 3;

// Those that a dungeon or an event gives for some days only.
constexpr int kPassingPrizes[] = {1, 6};
std::string ToldKey(int index) { return Str("CharacterTip_", index); }

Activity::AfterCreate CountingDownTo(DateTime end) {
  return [end](Object& panel) { panel.Get<CharacterOfferPanel>()->ShowEnd(end); };
}

}  // namespace

DateTime ChangeClotheSystem::shopLastTime() const {
  return ActivityWindow::Remote(shopDays).value_or(ActivityWindow{}).end;
}

bool ChangeClotheSystem::IsOnOffer() const {
  return !IsCharacterAble(nowCheckId) && CommonModel::Instance().NowLevel() >= shopLevel &&
         ActivityWindow::IsNowIn(shopDays);
}

void ChangeClotheSystem::CheckShopWindow() {
  if (!IsOnOffer()) return;
  InstantiateMapUI();
  OfferGate::Ask(RequestFor(nowShopPanelName, CountingDownTo(shopLastTime())), kOfferReturns, kOfferImportance);
}

void ChangeClotheSystem::InstantiateMapUI() {
  if (!GetMapMountUIPrefab(nowButtonName, [this] { InstantiateMapUI(); })) return;
  if (!mapButton) mapButton = InstantiateTargetMountUI(nowButtonName);
  RenewMapButton(nowShopPanelName, shopLastTime());
}

void ChangeClotheSystem::RenewMapButton(const std::string& panelName, DateTime end) {
  ActivityMapUI* button = mapButton ? mapButton->Get<ActivityMapUI>() : nullptr;
  if (!button) return;
  button->SetOpenAction([self = Ref(this), panelName, end] {
    if (self) self->OnAcitivityButtonClick(panelName, end);
  });
  button->countDownOverAction = [shown = mapButton] { SetActive(shown, false); };
  button->Init(end);
}

void ChangeClotheSystem::OnAcitivityButtonClick(std::string panelName, DateTime end) {
  PopMountUI(panelName.empty() ? nowShopPanelName : panelName, CountingDownTo(end == DateTime() ? endTime : end));
}

void ChangeClotheSystem::OnCharacterUnlocked(int index) {
  if (index == nowCheckId) SetActive(mapButton, false);
}

void ChangeClotheSystem::TryPopUpActivityGetTip(int index, const std::string& panelName, Action onButton) {
  if (IsCharacterAble(index)) return;
  if (std::string firstTime = "FistTime" + panelName; !Preferences::Has(firstTime)) {
    Preferences::SetInt(panelName, kTipReturns.front() + 1);  // today's count is past it
    Preferences::SetInt(firstTime, 1);
  }
  AutoPopMountUI(kTipReturns, kTipImportance, panelName, [index, onButton](Object& panel) {
    if (auto* preview = panel.Get<PreviewCharacterPanel>()) preview->InitToTarget(index);
    Preferences::SetInt(ToldKey(index), 1);
    auto* menu = panel.Get<ExtendMenuPanel>();
    Button* button = nullptr;
    if (!menu || !menu->TryGetUI(button, "Btn") || !button) return;
    button->SetListener(menu, [menu, onButton] {
      if (onButton) onButton();
      menu->CloseObj();
    });
  });
}

void ChangeClotheSystem::TellOfPassingPrizes() {
  for (int index : kPassingPrizes) {
    Action way = wayTo(index + CharacterStartFlag);
    if (way && !Preferences::Has(ToldKey(index))) TryPopUpActivityGetTip(index, "CharacterTip", way);
  }
}

void ChangeClotheSystem::OnBuyItemSuccess() { Rewards::Give({{TotalItemType::CharacterIcon_2, 1}}, nullptr); }
