#include "content/tables/TableCheck.h"

#include <algorithm>
#include <set>

#include "content/bundles/AssetBundleDataManager.h"
#include "content/tables/AllTables.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "features/rogue/RogueTalentType.h"

using namespace Orbis::Config;

namespace {

ContentProblems* found;

// The file of rows, as its author knows it.
template <class Row>
std::string FileOf() {
  return "data/tables/" + Row::FileName() + ".txt";
}

template <class Row, class Found>
void Expect(bool good, int key, const char* column, const Found& value, const std::string& expected) {
  if (!good) found->push_back({FileOf<Row>(), Str("row ", key, ", ", column), Str(value), expected});
}

// ----- rules for all tables

// Every name of an item, wherever it stands in a row.
struct ItemNames : FieldVisitor {
  std::string file;
  void Field(const char* name, void* value, const FieldType& type) override {
    std::string_view called = name;
    bool names = type.kind == FieldKind::Text && (called == "Name" || called == "RewardType");
    if (names && !FromName<TotalItemType>(type.getText(value)))
      found->push_back({file, name, type.getText(value), "a TotalItemType"});
  }
};

bool IsItemRecord(const FieldType& type) {
  static const std::set<std::string_view> records{TypeName<ItemEntry>(), TypeName<RankRewardEntry>(),
                                                  TypeName<SpinTemplate::Reward>(),
                                                  TypeName<RogueChapterTemplate::LineBonus>()};
  return records.contains(type.name);
}

template <class Table>
auto RowsOf() {
  if constexpr (requires { Table::Row::IsSingle; }) {
    return std::vector{Table::Instance().ConfigTemplate};
  } else {
    return Table::Instance().Items();
  }
}

// What reading a table logs as an error is a problem of its file.
template <class Table>
void CheckRows() {
  using Row = typename Table::Row;
  int listener = AddLogListener([](LogLevel level, const std::string& line) {
    if (level == LogLevel::Error) found->push_back({FileOf<Row>(), "", line, "a table that reads without an error"});
  });
  auto rows = RowsOf<Table>();
  RemoveLogListener(listener);
  if (rows.empty()) found->push_back({FileOf<Row>(), "", "no rows", "some"});
  ItemNames names;
  names.file = FileOf<Row>();
  for (Row& row : rows) {
    EachValue(&row, TypeOf<Row>(), [&](void* value, const FieldType& type) {
      if (type.kind == FieldKind::Record && IsItemRecord(type)) type.visit(value, names);
    });
  }
}

// The game counts through these tables.
template <class Table>
void CheckIsNumbered(int first) {
  using Row = typename Table::Row;
  int next = first;
  for (const Row* row : Table::Instance().Indexed()) {
    FieldList fields;
    const_cast<Row*>(row)->VisitFields(fields);
    int key = static_cast<int>(fields.fields[0].type->getInt(fields.fields[0].value));
    Expect<Row>(key == next, key, "number", key, Str(next, ", since they count from ", first, " without gaps"));
    next = key + 1;
  }
}

template <class Named, class Row>
void ExpectNamed(int key, const char* column, const std::string& name) {
  Expect<Row>(FromName<Named>(name).has_value(), key, column, name, Str("a ", TypeName<Named>()));
}

// ----- rules of single tables

template <class Row>
void ExpectBundle(int key, const char* column, const std::string& name) {
  Expect<Row>(AssetBundleDataManager::GetVersionDataByName(name), key, column, name, "a folder of data/bundles");
}

void CheckBundleNames() {
  for (const ChapterTemplate& chapter : ChapterTemplateManager::Instance().Items())
    ExpectBundle<ChapterTemplate>(chapter.Chapter, "Map", chapter.Map);
  for (const CharacterTemplate& figure : CharacterTemplateManager::Instance().Items())
    ExpectBundle<CharacterTemplate>(figure.ID, "ID", CharacterTemplateManager::GetTargetCharacterABName(figure.ID));
}

void CheckLevelCaps() {
  int all = ChapterTemplateManager::Instance().GetAllLevelNum();
  DateTime before;
  for (const MaxLevelTimeLimitTemplate& cap : MaxLevelTimeLimitTemplateManager::Instance().Items()) {
    DateTime end = MaxLevelTimeLimitTemplateManager::GetDateTime(cap);
    Expect<MaxLevelTimeLimitTemplate>(end > before, cap.ID, "Time_Androids", end.Text(), "a later day than before");
    Expect<MaxLevelTimeLimitTemplate>(cap.MaxLevel <= all, cap.ID, "MaxLevel", cap.MaxLevel, Str("at most ", all));
    before = end;
  }
}

void CheckCards() {
  std::set<int> cards;
  for (const Card& card : CardTemplateManager::Instance().GetData()) cards.insert(card.cardId);
  for (const CardSet& set : CardSetTemplateManager::Instance().GetData()) {
    Expect<CardSetTemplate>(set.cardIds.size() == 9, set.id, "Cardss", set.cardIds.size(), "nine");
    Expect<CardSetTemplate>(set.backColor != NormalColor::DEFAULT, set.id, "CardColor", "no known colour", "one");
    for (int card : set.cardIds)
      Expect<CardSetTemplate>(cards.contains(card), set.id, "Cardss", card, "a card of the table");
  }
}

void CheckWheels() {
  auto& products = PurchaseItemTemplateManager::Instance();
  for (const SpinTemplate* wheel : SpinTemplateManager::Instance().GetData()) {
    Expect<SpinTemplate>(wheel->Rewards.size() == 8, wheel->ID, "Rewards", wheel->Rewards.size(), "eight");
    Expect<SpinTemplate>(products.GetItemTemplate(wheel->SpinPurchaseID), wheel->ID, "SpinPurchaseID",
                         wheel->SpinPurchaseID, "a product that is sold");
  }
}

void CheckTowerRuns() {
  auto& stages = RogueStatusTemplateManager::Instance();
  auto& levels = RogueLevelTemplateManager::Instance();
  for (const RogueChapterTemplate& chapter : RogueChapterTemplateManager::Instance().Items())
    Expect<RogueChapterTemplate>(stages.GetItemTemplate(chapter.StatusUse), chapter.ID, "StatusUse", chapter.StatusUse,
                                 "a stage of the table");
  for (const RogueStatusTemplate& stage : stages.Items()) {
    bool bossIsKnown = stage.BossTarget == 0 || RogueBossTemplateManager::Instance().GetItemTemplate(stage.BossTarget);
    Expect<RogueStatusTemplate>(bossIsKnown, stage.ID, "BossTarget", stage.BossTarget, "a boss of the table");
    Expect<RogueStatusTemplate>(stage.Lines % 2 == 0, stage.ID, "Lines", stage.Lines, "an even number");
    for (int i = 0; i < stage.TotalLength; ++i)
      Expect<RogueStatusTemplate>(levels.GetItemTemplate(stage.StartOrder + i), stage.ID, "TotalLength",
                                  stage.StartOrder + i, "a row of the level table");
  }
  for (const RogueTalentTemplate& talent : RogueTalentTemplateManager::Instance().Items())
    ExpectNamed<RogueTalentType, RogueTalentTemplate>(talent.TalentId, "SkillType", talent.SkillType);
}

// Whether some order of the floors lets the hero win; he ends with the power of them all.
bool CanConquer(int power, std::vector<CastleBattleLevelData::CastleBattleFloorData> floors) {
  if (floors.empty()) return true;
  for (size_t i = 0; i < floors.size(); ++i) {
    int left = power;
    bool wins = true;
    for (auto enemy = floors[i].enermy.rbegin(); wins && enemy != floors[i].enermy.rend(); ++enemy) {
      wins = left >= enemy->modelNum;
      left += enemy->modelNum;
    }
    auto rest = floors;
    rest.erase(rest.begin() + i);
    if (wins && CanConquer(left, rest)) return true;
  }
  return false;
}

void CheckCastles() {
  int level = 0, power = 0;
  for (const CastleBattleLevelData& castle : CastleBattleTemplateManager::Instance().GetData()) {
    Expect<CastleBattleTemplate>(castle.activeLevel >= level, castle.id, "ActiveLevel", castle.activeLevel,
                                 Str("at least ", level));
    Expect<CastleBattleTemplate>(castle.reward.has_value(), castle.id, "Rewards", "none", "some");
    if (castle.activeLevel > level) power = castle.basicLife;  // else one more tower of the same castle
    Expect<CastleBattleTemplate>(CanConquer(power, castle.floors), castle.id, "Enermy", "a tower that nobody can win",
                                 "an order of floors that wins");
    for (const auto& floor : castle.floors) {
      for (const auto& enemy : floor.enermy) power += enemy.modelNum;
    }
    level = castle.activeLevel;
  }
}

void CheckHatGame() {
  auto& levels = HatTrickLevelTemplateManager::Instance();
  auto& rewards = HatTrickRewardTemplateManager::Instance();
  for (const HatTrickLevelTemplate& level : levels.Items()) {
    size_t needed = level.UseBelong < 4 ? 4 : 1, there = rewards.GetRewardList(level.UseBelong).size();
    Expect<HatTrickLevelTemplate>(there >= needed, level.ID, "UseBelong", Str(there, " rewards"), Str(needed));
  }
  int last = levels.GetLevelsLength();
  Expect<HatTrickLevelTemplate>(levels.IsTargetLevelHasChest(last), last, "UseBelong", "no chest", "one at the end");
}

}  // namespace

void CheckTables(ContentProblems& problems) {
  found = &problems;
  AllTables::Each([]<class Table> { CheckRows<Table>(); });

  CheckIsNumbered<ChapterTemplateManager>(1);
  CheckIsNumbered<CharacterTemplateManager>(CharacterTemplateManager::CharacterStartFlag);
  CheckIsNumbered<HeadIconTemplateManager>(1401);
  CheckIsNumbered<CardSetTemplateManager>(1);
  CheckIsNumbered<HatTrickLevelTemplateManager>(1);
  CheckIsNumbered<HatTrickRetryTemplateManager>(1);
  CheckIsNumbered<HatTrickRewardTemplateManager>(1);
  CheckIsNumbered<FoodMaterialsTemplateManager>(1);
  CheckIsNumbered<FoodRecipesTemplateManager>(1);
  CheckIsNumbered<FoodRecipes_cardTemplateManager>(1);
  CheckIsNumbered<FoodTasksTemplateManager>(1);
  CheckIsNumbered<EdenLevelSetTemplateManager>(1);
  CheckIsNumbered<EdenLevelSet_CardTemplateManager>(1);
  CheckIsNumbered<EndlessTreasureDatas_0TemplateManager>(1);
  CheckIsNumbered<EndlessTreasureDatas_1TemplateManager>(1);
  CheckIsNumbered<WorldCupTeamTemplateManager>(1);
  CheckIsNumbered<ChristmasPassDataTemplateManager>(1);

  for (const TaskOnceDataTemplate& task : TaskOnceDataTemplateManager::Instance().Items())
    ExpectNamed<RecordType, TaskOnceDataTemplate>(task.TaskId, "TaskType", task.TaskType);
  for (const AdsIdDataTemplate& place : AdsIdDataTemplateManager::Instance().Items())
    ExpectNamed<AdsChannel, AdsIdDataTemplate>(place.ID, "ChannelType", place.ChannelType);
  CheckBundleNames();
  CheckLevelCaps();
  CheckCards();
  CheckWheels();
  CheckTowerRuns();
  CheckCastles();
  CheckHatGame();
}
