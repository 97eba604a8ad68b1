// The hub points the scene's guide at a button, or lets it speak. A new guide takes the place of one that is shown,
// whose callback stays in the chain.
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/plan/PlayMode.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

// What is left out stays as the guide has it.
struct MenuManager::GuideLook {
  std::optional<bool> hand, okButton, okOnlyGoesOn, rect;
  std::optional<int> fontSize;
  std::optional<double> letsTouchesThroughAfter;  // seconds
};

namespace {

using HubFeatures::pinataPart;
using HubFeatures::PinataPart;

constexpr int kSmallFont = 45;

bool AreGuidesOn() { return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_SHOW_GUIDE); }
bool HasSpunToday() { return LoginJson::Instance().SpinTime() > 0; }

Image* ImageOf(Ref<Object> MainMenu::*button) {
  MainMenu* menu = MainMenu::Instance();
  return menu && menu->*button ? (menu->*button)->GetBelow<Image>() : nullptr;
}

// The tap on the guided button is to open the next screen, not what was queued before.
void EndAndDropTheWalk(ProcessType process) {
  ProcessManager& queue = ProcessManager::Instance();
  queue.UnRegister(ProcessType::MoveCharacter);
  queue.UnRegister(ProcessType::OpenPlay);
  queue.SetProcessState(process, ProcessState::End);
}

}  // namespace

bool MenuManager::PointAt(Image* target, const std::string& term, const GuideLook& look, Action callback) {
  if (!guide || !target) {
    DelegateX::InvokeSafely(callback);
    return false;
  }
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  bool isOnMap = MainMenu::Instance() && target->object->IsBelow(MainMenu::Instance()->object);
  if (isOnMap && bar && bar->FocusFlag() != SortingBarSlotPanel::kMap) bar->OnClick(SortingBarSlotPanel::kMap, true);
  guide->target = target->object;
  guide->directCenterPosition.reset();
  guide->SetTipsText(term);
  guide->showTipHand = look.hand.value_or(guide->showTipHand);
  guide->showOKBtn = look.okButton.value_or(guide->showOKBtn);
  guide->okOnlyGoesOn = look.okOnlyGoesOn.value_or(guide->okOnlyGoesOn);
  guide->bRect = look.rect.value_or(guide->bRect);
  if (look.fontSize) guide->SetTipsFontSize(*look.fontSize);
  if (callback) guide->SetCallback(std::move(callback));
  guideGO->SetActive(true);
  CancelCall("letTouchesThrough");
  if (look.letsTouchesThroughAfter) {
    CallAfter("letTouchesThrough", *look.letsTouchesThroughAfter, [this, shown = guide->target] {
      if (guideGO->Active() && guide->target == shown) guide->ActivateRaycast();
    });
  }
  return true;
}

Guide* MenuManager::QuickGuideTrigger(Image* target, const std::string& term, Action callback) {
  std::map<std::string, bool> given = std::exchange(guideParams, {});
  GuideLook look{.hand = given["showTipHand"], .okButton = given["showOKBtn"], .rect = given["bRect"]};
  if (given.contains("fullScreenClick")) look.letsTouchesThroughAfter = 0.15;
  PointAt(target, term, look, std::move(callback));
  return guide.Get();
}

void MenuManager::HideGuide() {
  if (IsActive(guideGO)) guide->HideGuide();
}

bool MenuManager::ShowDailyRewardGuide() {
  return AreGuidesOn() && PointAt(dailyRewardBtn.Get(), "Click here to receive the daily reward!", {.rect = false});
}

bool MenuManager::ShowSpinBtnGuide(Action callback) {
  return PointAt(HasSpunToday() ? nullptr : ImageOf(&MainMenu::spinBtnGO), "Go to the Lucky Spin to test your luck!",
                 {.okButton = false, .rect = false}, std::move(callback));
}

bool MenuManager::ShowSpinGuide() {
  if (!AreGuidesOn() || HasSpunToday() || !turntable) return false;
  return PointAt(HubFeatures::spinButton(*turntable), "Play now!", {.rect = false});
}

void MenuManager::ShowSettingBtnGuide() {
  if (PlayMode::IsInDungeon()) return;
  PointAt(ImageOf(&MainMenu::settingBtnGO), "The Settings button is here!",
          {.okButton = false, .rect = false, .letsTouchesThroughAfter = 0.5},
          [] { EndProcess(ProcessType::CheckSettingBtnGuide); });
}

bool MenuManager::ShowLoginBtnGuide(Image* target) {
  return PointAt(target, "Connect with Facebook to synchronize your progress!",
                 {.okButton = true, .letsTouchesThroughAfter = 1.5});
}

bool MenuManager::ShowPinataGuide() {
  SetActive(MenuSettings, false);
  return PointAt(pinataPart(PinataPart::StrikeButton), "Click here to hit the Piñata.",
                 {.okButton = false, .rect = false});
}

void MenuManager::ShowPinataBtnGuide(Action action) {
  PointAt(pinataPart(PinataPart::Pointer), "Keep the pointer closer to the center to get a more powerful hit!",
          {.okButton = true, .okOnlyGoesOn = true, .rect = false}, std::move(action));
}

void MenuManager::ShowPinataHpGuide(Action action) {
  PointAt(pinataPart(PinataPart::HealthPanel), "Don't give up! Piñata is about to explode!",
          {.hand = false, .okButton = true, .okOnlyGoesOn = true, .rect = true}, std::move(action));
}

bool MenuManager::ShowDungeonBtnGuide() {
  return PointAt(dungeonBtn.Get(), "Click here to enter the Dungeon.",
                 {.okButton = false, .rect = false, .fontSize = kSmallFont},
                 [] { EndAndDropTheWalk(ProcessType::DungeonGuide); });
}

void MenuManager::ShowStarChestGuide() {
  Ref<SortingBarSlotPanel> bar = SortingBarSlotPanel::Instance();
  Image* slot = bar ? bar->itemSlots[SortingBarSlotPanel::kEvents]->object->Get<Image>() : nullptr;
  PointAt(slot, "Collect more stars to open the chest!", {.okButton = false, .rect = false, .fontSize = kSmallFont},
          [bar] {
            if (bar) bar->OnClick(SortingBarSlotPanel::kEvents, true);
            EndAndDropTheWalk(ProcessType::StarChestGuide);
          });
}

void MenuManager::ShowHeadIconGuide(Action action, Image* img) {
  PointAt(img, "EditHead_Guide", {.hand = true, .okButton = false, .rect = true}, std::move(action));
  Preferences::SetInt("HeadIconGuide", 1);
}

void MenuManager::ShowSkinGuide(Action action, Image* img) {
  PointAt(img, "ShowSkin_Guide", {.hand = true, .okButton = false, .rect = true}, std::move(action));
  CommonModel& player = CommonModel::Instance();
  Preferences::SetInt("SkinGuide", 1);
  player.SetMyInfoGuideCount(player.MyInfoGuideCount() + 1);  // which saves both
}

// The profile ends the process when it closes. Who has tapped beside its button opens none.
void MenuManager::ShowInfoBtnGuide(bool isNewPlayer) {
  if (!AssetBundleManager::Instance().CheckAssetPackAvailable("headiconsystem")) return;
  auto closed = [] {
    CoroutineManager::StartFrameDelayedCoroutine([] {
      bool isMenuComing = Instance() && IsActive(Instance()->uiCollider);
      if (!isMenuComing) EndProcess(ProcessType::ShowFirstInfoBtnGuide);
    });
  };
  auto point = [this, isNewPlayer, closed] {
    return !TapKeeper::KeepsPlay() &&
           PointAt(ImageOf(&MainMenu::setInfoBtn), isNewPlayer ? "InfoBtnGuideNew" : "InfoBtnGuideOld",
                   {.hand = true, .okButton = false, .rect = false}, closed);
  };
  ProcessManager::Instance().InsertRegister(ProcessType::ShowFirstInfoBtnGuide, point, nullptr, false, true, false,
                                            false);
}

void MenuManager::ShowVidirDialog(const std::string& word, bool showOkBtn, bool canHide, Action callback,
                                  bool activeRaycast) {
  if (!guide) return DelegateX::InvokeSafely(callback);
  guide->target = nullptr;
  guide->guideBgImage->receivesTouches = activeRaycast;
  guide->showTipHand = guide->bRect = false;
  guide->showOKBtn = showOkBtn;
  guide->immediateFlag = true;
  guide->diameter = 0;
  guide->canHide = canHide;
  guide->SetTipsText(word);
  guideGO->SetActive(true);
  if (callback) guide->SetCallback(std::move(callback));
}
