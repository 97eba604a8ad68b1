#include "features/castle/CastleBattleManager.h"

#include <ranges>

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "features/castle/board/CastleBattleMainPanel.h"
#include "foundation/data/EMath.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/CommonModel.h"
#include "map/LevelsMap.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/guide/ScreenWipe.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char* kIconFly = "MiniGame_CastleBattle_IconFly";
constexpr int kIconFlyPriority = PopupOrder::kWinnings - 1;
constexpr int kHubPriority = 10, kHubPriorityWhenAble = 210;

constexpr double kFlightSeconds = 0.4, kFlightHeight = 0.4, kBelowSlot = 0.3, kSlotBurst = 130;

constexpr double kBeforeGate = 0.4, kGateRests = 0.3;

using Event = FirebaseRecordManager::RecordType;

void OnClick(const ExtendMenuPanel& panel, std::string_view part, std::function<void()> action) {
  Button* button = nullptr;
  if (panel.TryGetUI(button, part) && button) button->onClick.Add(&panel, std::move(action));
}

void SetLevelNum(const ExtendMenuPanel& panel, int stage) {
  LocalizedText* title = nullptr;
  if (panel.TryGetUI(title, "Title") && title) title->SetParameter("LEVEL_NUM", Str(stage));
}

// Of several towers the last one pays.
void ShowPrize(const ExtendMenuPanel& panel, int level) {
  ModuleItemSlotPanel* row = nullptr;
  if (!panel.TryGetUI(row, "Rewards") || !row) return;
  for (const CastleBattleLevelData& castle : CastleBattleManager::Levels()) {
    if (castle.activeLevel == level) row->InitItemSlotPanel(castle.reward.value_or(ItemPackage()));
  }
}

}  // namespace

CastleBattleManager* CastleBattleManager::Instance() {
  return PermanentActivityManager::TryGetActivity<CastleBattleManager>();
}

bool CastleBattleManager::IsInActivity() {
  return ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Use_CastleBattle) && !HasCompleteAllLevel();
}

void CastleBattleManager::InitActivity() {
  ProcessManager::Instance().Register(
      kIconFly, [self = Ref(this)] { return self && self->FlyIcon(); }, kIconFlyPriority);
  ActivitiesUIPanelSystem::SubscribeActivityMessage(this);
  LevelsMap& map = *LevelsMap::Instance();
  map.NowChapterSetComplete.Add(this, [this] { SetChapterIcon(); });
  if (map.nowchapter) SetChapterIcon();
}

// ----- the icons

void CastleBattleManager::SetChapterIcon() {
  std::vector<int> waiting;
  for (const CastleBattleLevelData& castle : Levels()) {
    if (IsTargetLevelCanPlay(castle.activeLevel)) waiting.push_back(castle.activeLevel);
  }
  signs.Put(GetMapMountUIPrefab("CastleBattleMapIcon", [this] { SetChapterIcon(); }), waiting);
}

bool CastleBattleManager::FlyIcon() {
  Object* icon = signs.Of(CommonModel::Instance().NowLevel());
  if (!CheckIsTargetLevel() || !icon || !SortingBarSlotPanel::Instance()) return false;
  StartRoutine(FlyIntoHub(icon));
  return true;
}

Routine CastleBattleManager::FlyIntoHub(Ref<Object> icon) {
  auto end = WhileThere(this, ProcessManager::Instance().EndOf(kIconFly));
  Ref<ItemSlot> slot = SortingBarSlotPanel::Instance()->itemSlots[SortingBarSlotPanel::kEvents];
  Vec3 from = icon->Position(), to = slot->object->Position() - Vec3{0, kBelowSlot, 0};
  co_await ValueTo(icon.Get(), 0, 1, kFlightSeconds, [icon, from, to](double part) {
    icon->SetPosition(EMath::Parabola(from, to, kFlightHeight, part));
  }).SetEase(Ease::InSine);
  if (slot) EffectManager::Instance().PunchAnimPlayInTarget(slot->object, kSlotBurst);
  if (icon) Destroy(icon);
  RefreshMapButton(false);
  SortingBarSlotPanel::Instance()->SetSlotRemind(SortingBarSlotPanel::kEvents, true);
  end();
}

void CastleBattleManager::RefreshMapButton(bool isCompleteRefresh) {
  if (isCompleteRefresh && HasCompleteAllLevel()) ShowCompletePanel();
  ActivitiesUIPanelSystem::RefreshActivityView();
}

// ----- the hub

int CastleBattleManager::GetSortingPriority() { return NowAbleLevels() > 0 ? kHubPriorityWhenAble : kHubPriority; }

ActivityTabLook CastleBattleManager::GetTabLook() {
  auto levels = Levels();
  auto next = std::ranges::find_if(levels, IsTargetLevelCanPlay, &CastleBattleLevelData::activeLevel);
  bool isAble = NowAbleLevels() > 0;
  return {.icon = "castlebattle:Helmet",
          .title = "CastleBattle_Title",
          .note = isAble ? "CastleBattle_Waits" : "CastleBattle_Note",
          .button = ActivityTabLook::Button::Go,
          .unlockLevel = next == levels.end() ? 0 : next->activeLevel};
}

// ----- the panels around the board

void CastleBattleManager::OpenNextCanOpenLevel() {
  int newest = CommonModel::Instance().NowLevel();
  for (const CastleBattleLevelData& castle : Levels()) {
    int level = castle.activeLevel;
    if (level > newest) {
      AnnotationController::Instance()->CreateAnnotationToLevel("CastleBattle_PassTip", "LEVEL_NUM", Str(level - 1));
      return;
    }
    if (!IsTargetLevelCanPlay(level)) continue;
    if (!IsNowLevelFailed()) return ShowPreGamePanel(level, castle.id);
    return ShowRetryPanel([this, level] { ShowMiniGamePopAnim(level); }, nullptr, nullptr, castle);
  }
}

void CastleBattleManager::ShowPreGamePanel(int level, int stageNum) {
  Panels::Open({.bundle = kBundle, .name = "CastleBattleStartPanel", .opened = [=, self = Ref(this)](Object& object) {
                  Ref<ExtendMenuPanel> panel = object.Get<ExtendMenuPanel>();
                  SetLevelNum(*panel, stageNum);
                  ShowPrize(*panel, level);
                  OnClick(*panel, "Button", [=] {
                    if (self) self->ShowMiniGamePopAnim(level);
                    panel->Close();
                  });
                }});
}

void CastleBattleManager::ShowRetryPanel(std::function<void()> afterRetry, std::function<void()> afterQuit,
                                         std::function<void()> afterClose, const CastleBattleLevelData& data) {
  PanelRequest request{.bundle = kBundle, .name = "CastleBattleRetryPanel"};
  request.opened = [=, self = Ref(this)](Object& object) {
    Ref<ExtendMenuPanel> panel = object.Get<ExtendMenuPanel>();
    SetLevelNum(*panel, data.id);
    Text* price = nullptr;
    if (panel->TryGetUI(price, "RetryText") && price) {
      price->content = CoinText(data.retryCost);
      price->object->Parent()->SetActive(data.retryCost > 0);
    }
    OnClick(*panel, "ExitButton", [=] {
      panel->CloseObj();
      if (afterClose) afterClose();
    });
    OnClick(*panel, "RetryBtn", [=] {
      auto retry = [=] {
        ForgetFight();  // from here on the price isn't asked again until he has fought
        if (data.retryCost > 0)
          FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend,
                                                   {"Num", data.retryCost, "Source", "CastleBattle"});
        FirebaseRecordManager::RecordDataByEvent(Event::Castle_Battle_Retry, {"LevelNum", data.activeLevel});
        afterRetry();
        panel->CloseObj();
      };
      InitScript::Instance()->TrySpendGems(data.retryCost, retry, [panel] { return static_cast<bool>(panel); });
    });
    OnClick(*panel, "Button", [=] {
      CommonTipsManager& tips = *CommonTipsManager::instance();
      tips.SetTip("CastleBattle_QuitConfirm", nullptr, [=] {
        SkipLevel(data.activeLevel);
        if (panel) panel->CloseObj();
        if (self) self->RefreshMapButton(true);
        if (afterQuit) afterQuit();
      });
      tips.SetButtonText("CastleBattle_ContinueButton", "CastleBattle_SkipBtn");
      tips.WarnOf(tips.RightBtn);
      tips.ShowTips(true);
    });
  };
  // Over the board it stands in the board's own process.
  if (Panels::Find(kBundle, "CastleBattleMainPanel")) return Panels::Show(std::move(request));
  Panels::Open(std::move(request));
}

void CastleBattleManager::ShowTipPanel() { Panels::Show({.bundle = kBundle, .name = "CastleBattleTipPanel"}); }

void CastleBattleManager::ShowCompletePanel() {
  Panels::Open({.bundle = kBundle, .name = "CastleBattleCompletePanel", .turn = PanelRequest::Turn::Next});
}

// ----- the way onto the board

void CastleBattleManager::ShowMiniGamePopAnim(int level) {
  ProcessManager::Instance().ForceInsertRegister(kProcess, [self = Ref(this), level] {
    if (self) self->StartRoutine(self->OpenBattle(level));
    return bool(self);
  });
}

Routine CastleBattleManager::OpenBattle(int level) {
  TouchHold hold;
  co_await Seconds(kBeforeGate);
  Ref<ScreenWipe> gate = ScreenWipe::Make();
  co_await gate->Close();
  co_await Seconds(kGateRests);
  signs.Take(level);
  OpenMiniGameMainPanel(level);
  co_await gate->Open();
}

void CastleBattleManager::OpenMiniGameMainPanel(int level) {
  auto stages = Levels();
  std::erase_if(stages, [level](const CastleBattleLevelData& castle) { return castle.activeLevel != level; });
  Panels::Show(
      {.bundle = kBundle, .name = "CastleBattleMainPanel", .process = kProcess, .opened = [stages](Object& panel) {
         panel.Get<CastleBattleMainPanel>()->Init(stages);
       }});
}
