#include "level/plan/LevelData.h"

#include <algorithm>
#include <array>
#include <limits>

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/Debuger.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelCheck.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kRandomColorItem = 7, kRandomPairItem = 29;
constexpr int kOldItem = 54, kNewItem = 56;  // from a day on one stands for the other
constexpr float kElfChance = 0.03f;
constexpr std::array kAllProps{1, 1, 1, 1};

constexpr ItemColor kColors[] = {ItemColor::RED, ItemColor::YELLOW, ItemColor::GREEN, ItemColor::BLUE,
                                 ItemColor::VIOLET};  // as RANDOMCOLOR has them

void AddOnce(std::vector<ItemColor>& colors, ItemColor color) {
  if (std::ranges::find(colors, color) == colors.end()) colors.push_back(color);
}

std::vector<int> WithItemsOfToday(std::vector<int> map) {
  bool isNew = DateTimeExpend::Now() > DateTime(2023, 11, 6);
  std::ranges::replace(map, isNew ? kOldItem : kNewItem, isNew ? kNewItem : kOldItem);
  return map;
}

// Whether the launcher may be asked for a bubble's colour.
bool GivesColor(const ItemKind& kind) {
  switch (kind.itemType) {
    case ItemTypes::Simple:
    case ItemTypes::Cub:
    case ItemTypes::Elf:
    case ItemTypes::iron:
    case ItemTypes::Bat:
      return kind.color < ItemColor::random;
    default:
      return false;
  }
}

std::vector<ItemColor> ColorsInPlay(const LevelText& level) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  std::vector<ItemColor> colors;
  for (int item : level.map) {
    if (level.target == TargetType::Boss) {
      while (item >= 10) item /= 10;  // such levels name a colour by the first digit
    }
    ItemKindRef kind = catalogue.Item(item);
    if (!kind || !GivesColor(*kind)) continue;
    AddOnce(colors, kind->color);
    if (!kind->HasOneColor()) AddOnce(colors, kind->othercolor);
  }
  for (ItemColor color : LevelData::GetRandomColor(level.randomcolor)) AddOnce(colors, color);
  if (colors.size() > 1) return colors;
  for (int i = 1; i < catalogue.ItemCount(); ++i) {
    ItemKindRef kind = catalogue.Item(i);
    if (kind && kind->itemType == ItemTypes::Elf) colors.push_back(kind->color);
  }
  return colors;
}

int FleeTarget(const std::vector<int>& map) {
  for (int cell = LevelText::kCells - 1; cell > 0; --cell) {
    if (map[cell]) return cell / LevelText::kColumns;
  }
  return 0;
}

int CountTarget(const LevelText& level) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  auto count = [&](auto counts) {
    return static_cast<int>(std::ranges::count_if(level.map, [&](int item) {
      ItemKindRef kind = catalogue.Item(item);
      return kind && counts(*kind);
    }));
  };
  switch (level.target) {
    case TargetType::AllEliminate:
      return count([](const ItemKind& kind) {
        return kind.itemType != ItemTypes::Simple || kind.color != ItemColor::Unbreakable;
      });
    case TargetType::RescuePets:
      return count([](const ItemKind& kind) { return kind.itemType == ItemTypes::Cub; });
    case TargetType::Flee:
      return FleeTarget(level.map);
    default:
      return 0;
  }
}

LevelTextResult Read(std::string_view text, const LevelText& before = {}) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  LevelTextResult result = ReadLevelText(text, catalogue.ItemCount(), catalogue.AttachmentCount(), before);
  if (result.error.empty()) result.level.map = WithItemsOfToday(std::move(result.level.map));
  return result;
}

// Empty when it can be won and lost. Such a text can still be read, as a draft or for its rows.
std::string WhyUnplayable(std::string_view text, const LevelText& level) {
  if (level.target == TargetType::Round || level.target == TargetType::Boss)
    return FaultInLine(text, "MODE ", "a kind of target that can be played: 0, 2 or 4");
  if (level.limitAmount < 1) return FaultInLine(text, "LIMIT ", "at least one move");
  if (std::ranges::count(level.map, 0) == LevelText::kCells) return FaultInLine(text, {}, "a row with a bubble");
  if (level.target != TargetType::Flee && CountTarget(level) == 0)
    return FaultInLine(text, "MODE ", "a kind of target that is on the board");
  return {};
}

std::string TextOf(const std::string& name) {
  Asset<TextAsset> asset = AssetBundleManager::Instance().LoadLevelAsset(name);
  return asset ? asset->text : "";
}

bool Missing(std::string_view line) {
  LogError(line);
  Debuger::Log("CrashBecauseOfmapTextisntExisted");
  return false;
}

}  // namespace

std::string WhyLevelCantBePlayed(std::string_view text) {
  LevelTextResult result = Read(text);
  return result.error.empty() ? WhyUnplayable(text, result.level) : result.error;
}

// ----- reading

void LevelData::Apply(const LevelText& level) {
  map = level.map;
  attachMap = level.attachMap;
  SetLimitAmount(static_cast<float>(level.limitAmount));
  OriginLimitAmount = LimitAmount();
  colorsDict = ColorsInPlay(level);
  colors = level.colors;
  star1 = level.stars[0];
  star2 = level.stars[1];
  star3 = level.stars[2];
  maxCols = level.maxCols;
  maxRows = level.maxRows;
  // A dungeon's boards are those of early levels, but its players bring all props along.
  difficult = PlayMode::IsInDungeon() ? LevelDifficult::NORMAL : level.difficult;
  powerups = PlayMode::IsInDungeon() ? kAllProps : level.powerups;
  randomcolor = level.randomcolor;
  WebProperty = level.WebProperty;
  orderColors = level.orderColors;
  IsUseEnergy = level.IsUseEnergy;
  SetTarget(level.target);
  SetTotalTargetCount(CountTarget(level));
}

// What a text keeps of the one before, if it doesn't say otherwise.
LevelText LevelData::Before() {
  LevelText before;
  before.colors = colors;
  before.stars = {star1, star2, star3};
  before.powerups = powerups;
  before.randomcolor = randomcolor;
  return before;
}

bool LevelData::ProcessGameDataFromString(std::string_view text, int level) {
  LevelTextResult result = Read(text, Before());
  if (!result.error.empty()) {
    LogError(Str("level ", level, " can't be read: ", result.error));
    return false;
  }
  if (std::string why = WhyUnplayable(text, result.level); !why.empty()) {
    LogError(Str("level ", level, " can't be played: ", why));
    return false;
  }
  Apply(result.level);
  return true;
}

bool LevelData::LoadLevel(const std::function<void(int rows, int columns)>& loaded, int level) {
  int open = std::max(1, CommonModel::Instance().OpenLevel());
  mainscript::Instance()->currentLevel = open;
  if (!LoadDataFromLocal(level ? level : open)) return false;
  if (level) powerups = Read(GetLevelstring(open), Before()).level.powerups;  // a borrowed board brings no props
  played = {open, {difficult, (*targetManager)->GetTarget(), (*targetManager)->GetTotalTargetCount()}};
  loaded(maxRows, maxCols);
  return true;
}

bool LevelData::LoadDataFromLocal(int level) {
  std::string text = LoadLevelData(level);
  return text.empty() ? Missing(Str("MapTest=null, CurrentLevel:", level)) : ProcessGameDataFromString(text, level);
}

bool LevelData::LoadLevel(int level) { return LoadDataFromLocal(level); }

std::string LevelData::LoadLevelData(int level) {
  int designated = GetDesignatedTestLevel(level);
  if (designated < 1) return GetLevelstring(level);
  GameInfoManager::Instance().currentTestLevelNum = designated;
  return GetLevelstring(designated);
}

std::string LevelData::GetLevelstring(const std::string& name) {
  auto known = recordLevelDict->find(name);
  if (known != recordLevelDict->end()) return known->second;
  bool isTest = ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_Open_Level_Test);
  std::string first = isTest ? name + "_test" : name;
  std::string text = TextOf(first);
  if (text.empty() && isTest) text = TextOf(name);
  if (text.empty()) LogError(Str("Don't find target Level ", first, " or ", name));
  return recordLevelDict->emplace(name, text).first->second;
}

int LevelData::GetDesignatedTestLevel(int level) {
  std::string setting = ConfigManager::Instance().GetValue_string(RemoteConfigType::IF_USE_DESIGNATED_LEVEL);
  std::vector<std::string_view> sides = Split(setting, "_");
  if (sides.size() != 2) return 0;
  std::optional<int> origin = ToNumber<int>(sides[0]), test = ToNumber<int>(sides[1]);
  return test && origin == level ? *test : 0;
}

std::vector<ItemColor> LevelData::GetRandomColor(const std::array<int, 5>& allowed) {
  std::vector<ItemColor> found;
  for (size_t i = 0; i < allowed.size(); ++i) {
    if (allowed[i] == 1) found.push_back(kColors[i]);
  }
  return found;
}

void LevelData::MakeEndless() {
  limitAmount = std::numeric_limits<float>::max();
  OriginLimitAmount = 0;
  powerups = kAllProps;
  orderColors = std::vector<ItemColor>();
  SetTarget(TargetType::Rogue);
  played = {played->first, {difficult, TargetType::Rogue, 0}};
}

// ----- for those who make levels

std::string LevelData::LevelPath() { return Files::In(Files::Folder::Data, "Res/Levels/").string(); }

std::vector<TestLevelMap> LevelData::GetTestLevels() {
  constexpr const char* resource = "TestLevelMapsData";
  TestLevelMaps maps;
  bool isOn = ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_TEST_LEVEL);
  if (isOn && Assets::Exists<TextAsset>(resource)) FromJson(Assets::Load<TextAsset>(resource)->text, maps);
  return maps.testLevelMapList;
}

// ----- single rows, with their random bubbles drawn

std::pair<std::vector<int>, std::vector<int>> LevelData::LoadLevelLines(int level, int lines) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  std::string text = GetLevelstring(level);
  if (text.empty()) return {};
  LevelTextResult result = ReadLevelText(text, catalogue.ItemCount(), catalogue.AttachmentCount(), Before());
  if (!result.error.empty()) {
    LogError(Str("level ", level, " can't be read: ", result.error));
    return {};
  }
  randomcolor = result.level.randomcolor;
  colorsDict = GetRandomColor(randomcolor);
  std::vector<int>& items = result.level.map;
  items.resize(lines * LevelText::kColumns);
  result.level.attachMap.resize(items.size());
  for (int& item : items) {
    if (item == kRandomPairItem) item = GetDoubleColorFromRandom();
    if (item == kRandomColorItem) item = GetColorFromRandom();
  }
  return {std::move(items), std::move(result.level.attachMap)};
}

int LevelData::GetColorFromRandom() {
  std::vector<ItemColor> colors = GetRandomColor(randomcolor);
  if (colors.empty()) return 1;
  ItemColor color = chance.Pick(colors);
  ItemTypes type = TimeNumArrayUtil::CheckChance(kElfChance, chance) ? ItemTypes::Elf : ItemTypes::Simple;
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  return catalogue.IndexOf(catalogue.FindItem(color, type));
}

int LevelData::GetDoubleColorFromRandom() {
  std::vector<ItemColor> colors = GetRandomColor(randomcolor);
  if (colors.size() < 2) return GetColorFromRandom();
  int count = static_cast<int>(colors.size());
  int one = chance.Int(0, count), other = chance.Int(0, count - 1);
  if (other >= one) ++other;
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  return catalogue.IndexOf(catalogue.FindPair(colors[one], colors[other]));
}

// ----- the goal of the level in play

void LevelData::AddTargetCount(int increment) {
  if (*targetManager) (*targetManager)->AddTargetCount(increment);
}
void LevelData::SetTargetCount(int value) {
  if (*targetManager) (*targetManager)->SetTargetCount(value);
}
void LevelData::SetTotalTargetCount(int value) {
  if (*targetManager) (*targetManager)->SetTotalTargetCount(value);
}
int LevelData::GetTargetCount() { return *targetManager ? (*targetManager)->GetTargetCount() : 0; }
bool LevelData::CheckTargetComplete() { return *targetManager && (*targetManager)->CheckTargetComplete(); }
int LevelData::CheckTargetDelta() { return *targetManager ? (*targetManager)->CheckTargetDelta() : 0; }

// ----- summaries

std::map<int, TemporaryLevelData>& LevelData::Summaries() {
  if (temporaryLevelDataDict.Exists()) return *temporaryLevelDataDict;
  constexpr const char* resource = "TemporaryLevelDatas";
  if (!Assets::Exists<TextAsset>(resource)) {
    LogError("TemporaryLevelDataDict Text is Null");
    return *temporaryLevelDataDict;
  }
  auto read = SerializeTools::DicFromJson<std::map<int, TemporaryLevelData>>(Assets::Load<TextAsset>(resource)->text);
  if (read) *temporaryLevelDataDict = std::move(*read);
  return *temporaryLevelDataDict;
}

TemporaryLevelData LevelData::Summarize(const LevelText& level) {
  return {level.difficult, level.target, CountTarget(level)};
}

const TemporaryLevelData* LevelData::GetTemporaryLevelData(int level) {
  level = std::max(1, level);
  if (level == played->first && mainscript::Instance()) return &played->second;
  auto& summaries = Summaries();
  auto known = summaries.find(level);
  if (known != summaries.end()) return &known->second;
  std::string text = LoadLevelData(level);
  if (!text.empty()) {
    LevelTextResult result = Read(text);
    if (result.error.empty()) return &(summaries[level] = Summarize(result.level));
    LogError(Str("level ", level, " can't be read: ", result.error));
    (*recordLevelDict)[std::to_string(level)].clear();  // from now on there is none
  }
  GameUtils::LogError(Str("TemporaryLevelDataDict is Contain levelNum:", level));
  return nullptr;
}

TargetType LevelData::GetTarget() { return GetTargetOnLevel(CommonModel::Instance().OpenLevel()); }

int LevelData::GetTotalTargetCount() {
  const TemporaryLevelData* summary = GetTemporaryLevelData(CommonModel::Instance().OpenLevel());
  return summary ? summary->TotalTargetCount : 0;
}

TargetType LevelData::GetTargetOnLevel(int level) {
  const TemporaryLevelData* summary = GetTemporaryLevelData(level);
  return summary ? summary->TargetType : TargetType::AllEliminate;
}

LevelDifficult LevelData::GetDifficult() { return GetDiffcultyOnLevel_NoDeal(CommonModel::Instance().OpenLevel()); }

LevelDifficult LevelData::GetDiffcultyOnLevel_NoDeal(int level) {
  if (PlayMode::IsInDungeon()) return LevelDifficult::NORMAL;
  const TemporaryLevelData* summary = GetTemporaryLevelData(level);
  return summary ? summary->LevelDifficult : LevelDifficult::NORMAL;
}

LevelDifficult LevelData::GetDifficultyOnLevel(int level) {
  LevelDifficult stored = GetDiffcultyOnLevel_NoDeal(level);
  bool isTry =
      stored != LevelDifficult::CHALLENGE || LevelModel::Instance().IsFirstChallengeLevel(false, true, false, level);
  return isTry ? stored : LevelDifficult::NORMAL;
}

void LevelData::ClearTemporaryLevelDataDict() { Summaries().clear(); }

// ----- nothing in the game calls these

void LevelData::LoadLineData(std::string_view text, const std::function<void(int, std::string_view)>& action,
                             int most) {
  int index = 0;
  for (std::string_view piece : Split(text, "/")) {
    if (index == most) return;
    if (!piece.empty()) action(index++, piece);
  }
}

int LevelData::GetFleeTarget() { return FleeTarget(map); }

bool LevelData::IsLevelType(TargetType type, int level) {
  const TemporaryLevelData* summary = GetTemporaryLevelData(level);
  return summary && summary->TargetType == type;
}

std::vector<int> LevelData::GetLevelList() {
  std::vector<int> levels;
  for (std::string_view name : Files::List(LevelPath())) {
    if (name.ends_with(".txt")) name.remove_suffix(4);
    if (std::optional<int> level = ToNumber<int>(name)) levels.push_back(*level);
  }
  std::ranges::sort(levels);
  return levels;
}

bool LevelData::IsTargetCubs() { return GetTarget() == TargetType::RescuePets; }

bool LevelData::IsHardOrSurpHardLevel(int level) {
  LevelDifficult stored = GetDiffcultyOnLevel_NoDeal(level);
  return stored == LevelDifficult::HARD || stored == LevelDifficult::HEROIC;
}
