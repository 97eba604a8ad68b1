#include "events/worldcup/WorldCupActivity.h"

#include "content/FirebaseRecordManager.h"
#include "content/network/NetworkReflect.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "events/worldcup/panels/WorldCupEndPanels.h"
#include "events/worldcup/panels/WorldCupMainPanel.h"
#include "events/worldcup/panels/WorldCupSelectTeamPanel.h"
#include "events/worldcup/rules/WorldCupFan.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "foundation/data/DateTimeExpend.h"
#include "shop/Products.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

using enum ShopItemType;
using Record = FirebaseRecordManager::RecordType;

constexpr const char *kChoice = "WorldCupSelectTeamPanel", *kShop = "WorldCupShopPanel", *kEnd = "WorldCupEndPanel",
                     *kWin = "WorldCupWinPanel";
constexpr double kPrizeWaits = 7;  // days
constexpr int kEndImportance = 180;

// The reward panel with something of ours above the items: design pixels.
constexpr double kOutOfSight = 10000, kItemsY = -400, kClaimY = -730, kDisplayY = 160;

}  // namespace

void WorldCupActivity::AddProducts() {
  for (auto [kind, picture] : {std::pair{WorldCup_2022_1, "worldcup:SmallTime"}, {WorldCup_2022_2, "worldcup:BigTime"}})
    Products::Add({.kind = kind, .source = kName, .name = "WorldCup_Double", .picture = picture});
}

void WorldCupActivity::Init(DateTime start, DateTime end) {
  MapConflictActivity::Init(start, end);
  NetworkReflect::Instance().TryGetTime();
  FirebaseRecordManager::RecordDataByEventOnce(Record::World_Cup_Active);
}

void WorldCupActivity::Open() {
  if (WorldCupFan::JoinedTeam() == 0)
    return (void)PopMountUI(kChoice, [this](Object& panel) { panel.Get<WorldCupSelectTeamPanel>()->Init(*this); });
  PopMountUI(opens, [this](Object& panel) { panel.Get<WorldCupMainPanel>()->Init(*this); });
}

void WorldCupActivity::Join(int teamId) {
  WorldCupFan::Join(teamId);
  FirebaseRecordManager::RecordDataByEventOnce(Record::World_Cup_Join, {"TeamId", teamId});
  RenewBadge();
  Open();
}

void WorldCupActivity::OpenShop(Action closed) {
  auto show = [this](Object& panel) { panel.GetBelow<CountDownBar>()->CountTo(endTime); };
  PopShop(kShop, show, [=, this] {
    RenewBadge();
    closed();
  });
}

// ----- footballs

int WorldCupActivity::ItemsOfWin(const PlayMode::Level& level) {
  return WorldCupFan::JoinedTeam() == 0 ? 0 : MapConflictActivity::ItemsOfWin(level);
}

// ----- the end

void WorldCupActivity::ActivityShutDown() {
  bool isOwed = WorldCupFan::JoinedTeam() != 0 && (DateTimeExpend::Now() - endTime).TotalDays() < kPrizeWaits;
  if (!isOwed) return MapConflictActivity::ActivityShutDown();
  KeepEnding();  // until he has seen it
  AutoPopMountUI({}, kEndImportance, kEnd, [this](Object& panel) {
    panel.Get<WorldCupEndPanel>()->Init(Days());
    panel.Get<WorldCupEndPanel>()->AddCallback([this] { ShowPrize(); });
  });
}

void WorldCupActivity::ShowPrize() {
  WorldCupMatch match(Days());
  int team = WorldCupFan::JoinedTeam();
  WorldCupFan::Prize prize = WorldCupFan::PrizeOf(match, endTime);
  Grant grant = WorldCupFan::Pay(prize);
  auto show = [=, this, counters = RewardManager::Instance().KeepCountersWaiting()] {
    const char* name = prize.isChampion ? "WorldCupChampion" : "WorldCupParticipate";
    MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
    panel.bannerHeightDelta = kOutOfSight;
    panel.SetMidAndClaimYoffset(kItemsY, kClaimY);
    if (Object* display = InstantiateTargetMountUI(name, MenuHub::Root())) {
      display->Get<WorldCupRewardPanel>()->Init(WorldCupMatch(Days()).Team(team));
      panel.AddExtraTempUIObject(*display, {0, kDisplayY});
    }
    MenuShop::Instance()->ShowReward(grant, {.done = ProcessManager::Instance().EndOf(ProcessType::ReachItemPackage)});
  };
  auto queue = [show] { ProcessManager::Instance().ForceInsertRegister(ProcessType::ReachItemPackage, show); };
  if (!prize.isChampion) return queue();
  auto celebrate = [=](Object& panel) {
    panel.Get<WorldCupWinPanel>()->Init(match.Team(team));
    panel.Get<WorldCupWinPanel>()->AddCallback(queue);
  };
  PopMountUI(kWin, celebrate, nullptr, InsertMode::Next);
}
