#include "events/paths/stages/StagePath.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/Log.h"
#include "engine/store/Preferences.h"
#include "events/paths/tables/EdenLevelSetTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/player/CommonModel.h"

using namespace Orbis::Config;

namespace {

constexpr int kFirstLevel = 100076;   // of the pool
constexpr int kLastLevelForAll = 49;  // of the map: who is further on also wins cards

bool HasBundle(const std::string& name) { return AssetBundleManager::Instance().CheckAssetPackAvailable(name); }

bool CollectsCards() { return CommonModel::Instance().NowLevel() > kLastLevelForAll && HasBundle("cardsystem"); }

bool HasAnyCards() { return HasBundle("cardsetdata_0") || HasBundle("cardsetdata_1") || HasBundle("cardsetdata_2"); }

template <class Table>
void TakeStages(StagePath& path) {
  path.stages = Table::Instance().GetLevelUse();
  path.blocks = Table::Instance().GetLevelRange();
}

template <class Table>
ItemPackage PrizeOf(int stage) {
  return Table::Instance().GetReward(stage + 1);
}

}  // namespace

StagePath StagePath::Garden() {
  StagePath path;
  path.owner = "EdensGarden";
  path.positionKey = "EdensGardenGameNowLevel";
  path.freshKey = "EdensGardenHasWin";
  path.paidKey = "EdensGardenRewardHasGet";
  path.levelsKey = "EdensGardenLevelSerials";
  bool withCards = CollectsCards();
  withCards ? TakeStages<EdenLevelSet_CardTemplateManager>(path) : TakeStages<EdenLevelSetTemplateManager>(path);
  path.prize =
      withCards && HasAnyCards() ? PrizeOf<EdenLevelSet_CardTemplateManager> : PrizeOf<EdenLevelSetTemplateManager>;
  path.manner = {.modular = "EdensGarden", .scenery = "BattleScene_Eden1"};
  return path;
}

StagePath StagePath::Halloween() {
  StagePath path;
  path.owner = "Halloween";
  path.positionKey = "HalloweenNowLevel";
  path.freshKey = "HalloweenHasWin";
  path.paidKey = "HalloweenRewardHasGet";
  path.levelsKey = "HalloweenLevelSerials";
  TakeStages<EdenLevelSetTemplateManager>(path);
  path.prize = PrizeOf<EdenLevelSetTemplateManager>;
  path.manner = {.modular = "EdensGarden",
                 .scenery = "BattleScene_Halloween",
                 .music = AudioKind::HALLOWEEN_GAME,
                 .winPanel = {"gameui", "HalloweenWinPanel"},
                 .showsScore = false,
                 .paysCoins = false};
  bool counts = ConfigManager::Instance().GetValue_bool(RemoteConfigType::Is_Open_Halloween_Task);
  path.manner.ownCounts = PlayMode::Counts{.wins = counts, .tasks = counts};
  path.dress = LevelLocalBtnType::Halloween;
  return path;
}

std::vector<int> StagePath::Levels() const {
  PlayerPrefLink<std::vector<int>> saved(levelsKey);
  std::vector<int> levels = saved.GetValue();
  if (std::ssize(levels) < Length()) {
    if (!levels.empty()) LogError("WrongDataFix");
    levels = Draw();
    saved.SetValue(levels);
  }
  return levels;
}

PlayMode::Level StagePath::NextLevel() const {
  std::vector<int> levels = Levels();
  PlayMode::Level level = manner, next = Next(kFirstLevel + levels.at(std::min<size_t>(Won(), levels.size() - 1)));
  level.number = next.number;
  level.owner = next.owner;
  level.shownNumber = next.shownNumber;
  return level;
}

// The pool's first level always begins the path.
std::vector<int> StagePath::Draw() const {
  std::vector<int> levels{0};
  for (int stage = 0, before = 0; stage < std::ssize(stages); before += blocks[stage++]) {
    int isFirst = stage == 0;
    for (int level : TimeNumArrayUtil::GetRandomArray(blocks[stage] - isFirst, stages[stage] - isFirst, true))
      levels.push_back(before + isFirst + level);
  }
  return levels;
}

bool StagePath::HasNews() const { return Preferences::GetInt(freshKey) == 1 || StageDue().has_value(); }
