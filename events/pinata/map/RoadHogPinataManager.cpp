#include "events/pinata/map/RoadHogPinataManager.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "events/pinata/map/PinataLevels.h"
#include "events/pinata/smash/PinataMainManager.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/guide/ScreenWipe.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kPriority = PopupOrder::kWinnings - 2;      // behind the castle's icon
constexpr double kBeforeWipe = 0.3, kBeforeDropIn = 0.5;  // seconds

}  // namespace

RoadHogPinataManager* RoadHogPinataManager::Instance() {
  return PermanentActivityManager::TryGetActivity<RoadHogPinataManager>();
}

PinataMainManager* RoadHogPinataManager::PinataGameManager() const { return pinataGameManager.Get(); }

bool RoadHogPinataManager::IsInActivity() {
  return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_ROADHOGPINATA);
}

void RoadHogPinataManager::InitActivity() {
  ProcessManager::Instance().Register(
      ProcessType::RoadHogPinata, [self = Ref(this)] { return self && self->RoadHogPinata(); }, kPriority);
  LevelsMap& map = *LevelsMap::Instance();
  map.NowChapterSetComplete.Add(this, [this] { SetPinataToLevel(); });
  if (map.nowchapter) SetPinataToLevel();
  auto& targets = RewardManager::Instance().outsideIGetRewardFlyDictionary;
  if (!targets.ReachItem(TotalItemType::Stick)) targets.RegistItemTypeConection(this, {TotalItemType::Stick});
}

void RoadHogPinataManager::SetPinataToLevel() {
  int next = PinataLevels::NextLevel();
  if (next == 0) return;
  signs.Put(GetMapMountUIPrefab("PinataMapIcon", [this] { SetPinataToLevel(); }),
            PinataLevels::GetTargetLevels(next, LevelsMap::LEVEL_NUM()));
}

// ----- a visit

bool RoadHogPinataManager::RoadHogPinata() {
  if (PlayMode::IsInDungeon() || !PinataLevels::IsTargetLevel() ||
      !AssetBundleManager::Instance().CheckAssetPackAvailable(assetBundleName))
    return false;
  Panels::NoteCome();
  StartRoutine(VisitPinata(LevelsMap::NowLevel()));
  return true;
}

Routine RoadHogPinataManager::VisitPinata(int level) {
  auto end = WhileThere(this, ProcessManager::Instance().EndOf(ProcessType::RoadHogPinata));
  auto isReady = std::make_shared<bool>(false);
  const char* greeting = PinataModel::HasBegun(level) ? "RoadPinataAgainPanel" : "RoadPinataStartPanel";
  Panels::Show({.bundle = assetBundleName, .name = greeting, .closed = [isReady] { *isReady = true; }});
  co_await Until([isReady] { return *isReady; });
  auto isClosed = std::make_shared<bool>(false);
  {
    TouchHold hold;
    co_await Seconds(kBeforeWipe);
    Ref<ScreenWipe> wipe = ScreenWipe::Make();
    co_await wipe->Close();
    signs.Take(level);
    OpenPinataMainPanel(level, isClosed);
    co_await wipe->Open();
  }
  co_await Until([this, isClosed] { return *isClosed || (pinataGameManager && pinataGameManager->HasEnded()); });
  if (pinataGameManager) {
    TouchHold hold;
    Ref<ScreenWipe> wipe = ScreenWipe::Make();
    co_await wipe->Close();
    if (pinataGameManager) Destroy(pinataGameManager->object);
    UnloadAssetBundle(true);
    co_await wipe->Open();
  }
  end();
}

void RoadHogPinataManager::OpenPinataMainPanel(int level, const std::shared_ptr<bool>& isClosed) {
  auto open = [this, level](Object& panel) {
    pinataGameManager = panel.Get<PinataMainManager>();
    pinataGameManager->OpenPanel(level, PinataLevels::DataOf(level), kBeforeDropIn);
  };
  Panels::Show({.bundle = assetBundleName, .name = "PinataActivityPanel", .opened = open, .closed = [isClosed] {
                  *isClosed = true;
                }});
}

// ----- sticks

Vec3 RoadHogPinataManager::GetFlyItemTarget() {
  return pinataGameManager ? MenuShop::PlaceOf(*pinataGameManager->strikeCountText->object)
                           : RewardManager::Instance().GetMapNormalPosition();
}

std::function<void()> RoadHogPinataManager::GetFlyItemAction(int) {
  return WhileThere(this, [this] {
    if (!pinataGameManager) return;
    EffectManager::Instance().PunchAnimPlayInTarget(pinataGameManager->strikeCountText->object);
    pinataGameManager->RenewShowStrikeCountText();
  });
}
