#include "events/weeklytrial/rules/WeekEndModel.h"

#include <algorithm>

#include "activities/frame/ActivityRun.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"

namespace {

constexpr const char *kFlag = "WeekEndDungeonLevelFlag", *kChest = "WeekEndDungeonNeedGetChestFlag";
constexpr int kFirstLevel = 90001, kChoices = 3;  // each place of the path has so many levels
const DateTime kFirstFriday(2023, 2, 17);

bool HasCards() {
  return std::ranges::all_of(AssetBundleDataManager::GetAllCardABs(), [](const std::string& bundle) {
    return AssetBundleManager::Instance().CheckAssetPackAvailable(bundle);
  });
}

}  // namespace

// ----- the weekend

std::vector<int> WeekEndModel::Week::Levels() const {
  RandomSource source(index);
  std::vector<int> levels;
  for (int place = 0; place < kLevels; ++place)
    levels.push_back(kFirstLevel + place + kLevels * source.Int(0, kChoices));
  return levels;
}

// The number changes on Wednesdays, so a weekend has one.
WeekEndModel::Week WeekEndModel::WeekOf(DateTime firstDay) {
  constexpr int kFromWednesday = 2, kDays = 7;
  int days = (firstDay - kFirstFriday).Days();
  return {std::max(1, std::abs((days + kFromWednesday) / kDays) + 1)};
}

WeekEndModel::Week WeekEndModel::ThisWeek() {
  std::optional<ActivityRun> run = ActivityRun::Load(kEvent);
  return WeekOf(run ? run->start : DateTimeExpend::Now());
}

// ----- his way

int WeekEndModel::LevelFlag() { return std::clamp(Preferences::GetInt(kFlag), 0, kLevels); }
bool WeekEndModel::IsComplete() { return LevelFlag() == kLevels; }
int WeekEndModel::WaitingChest() { return std::clamp(Preferences::GetInt(kChest), 0, kBlocks); }

int WeekEndModel::NowBlock() {
  int next = std::min(LevelFlag() / kBlockLevels, kBlocks - 1) + 1;
  return WaitingChest() > 0 ? WaitingChest() : next;
}

PlayMode::Level WeekEndModel::NextLevel() {
  int place = std::min(LevelFlag(), kLevels - 1);
  PlayMode::Level level{.number = ThisWeek().Levels()[place], .owner = kEvent, .shownNumber = place % kBlockLevels + 1};
  level.modular = "WeekendDungeon";
  level.reports = "Snowpeak";
  level.scenery = "BattleScene27";
  level.winPanel = {"gameui", "DungeonWinPanel"};
  level.lossTip = {"weekenddungeon", "WeekEndDungeonTipsPanel"};
  level.showsScore = level.mayRestart = level.hasLossPanel = level.offersAdvertMoves = false;
  level.paysCoins = false;
  return level;
}

// So a level that is left in any way is lost, and its block with it.
void WeekEndModel::BeginLevel() { Preferences::SetInt(kFlag, LevelFlag() / kBlockLevels * kBlockLevels); }

void WeekEndModel::CountLevel(const PlayMode::Level& level, PlayMode::End end) {
  if (level.owner != kEvent || end != PlayMode::End::Won) return;
  Preferences::Together together;
  int won = LevelFlag() / kBlockLevels * kBlockLevels + level.shownNumber;
  Preferences::SetInt(kFlag, won);
  if (won % kBlockLevels == 0) Preferences::SetInt(kChest, won / kBlockLevels);
}

// ----- chests

// Who has no cards yet gets a booster in place of a pack of them.
ItemPackage WeekEndModel::GetChestReward(int block) {
  using enum TotalItemType;
  bool hasCards = HasCards();
  if (block == 1) return {{hasCards ? RarePack : MoreMovesBoost, 1}, {BombBallBoost, 1}, {InfiniteLife, 30}};
  if (block == 2)
    return {{hasCards ? EpicPack : ElfBoost, 1}, {WildCardBall, 1}, {LineEliminationBall, 1}, {InfiniteLife, 30}};
  return {
      {WildCard, 1},     {BombBallBoost, 1}, {WildCardBall, 1}, {StraightShockBalllBoost, 1}, {LineEliminationBall, 1},
      {InfiniteLife, 60}};
}

bool WeekEndModel::GiveChest(RewardLook look) {
  int chest = WaitingChest();
  if (chest == 0) return false;
  look.source = kEvent;
  look.chest = Str("Chest_Weekend", ThisWeek().Theme());
  Rewards::Give(
      GetChestReward(chest), [] { Preferences::Delete(kChest); }, std::move(look));
  return true;
}
