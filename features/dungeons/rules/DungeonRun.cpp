#include "features/dungeons/rules/DungeonRun.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/JsonUtil.h"
#include "economy/Rewards.h"
#include "features/dungeons/rules/DungeonLevelTable.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/ItemData.h"
#include "foundation/player/CommonModel.h"
#include "profile/Wardrobe.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kAllStars = 3;

DateTime NextMidnight() { return DateTimeExpend::Now().Date().AddDays(1); }

}  // namespace

DungeonRun::DungeonRun(const std::string& dungeonName) : config(DungeonSystem::ConfigOf(dungeonName)) {}

// ----- its days

bool DungeonRun::IsOpenForPlayer() const {
  return IsMarked(config.Key("Active")) || CommonModel::Instance().NowLevel() > config.openLevel;
}

DungeonStatus DungeonRun::Status() const {
  if (!IsOpenForPlayer()) return DungeonStatus::LevelLimit;
  if (!AssetBundleManager::Instance().CheckAssetPackAvailable(config.Bundle()))
    return DungeonStatus::AssetBundleUnAvailable;
  return IsMarked(Str("Is", config.dungeonName, "Clear")) ? DungeonStatus::Clear : DungeonStatus::Open;
}

// A run whose last jewel was lost before midnight, and whose end nobody was there to see, is over as well.
bool DungeonRun::Renew() {
  DungeonStatus status = Status();
  if (status != DungeonStatus::Open && status != DungeonStatus::Clear) return false;
  bool isUnderWay = status == DungeonStatus::Open && IsMarked(config.Key("Active"));
  if (isUnderWay && (!IsFailed() || IsComplete())) return false;
  if (isUnderWay || status == DungeonStatus::Clear) {
    // The clock may have been turned back.
    if (SavedCloseTime() > NextMidnight()) PlayerPrefLink<DateTime>(config.Key("CloseTime")).SetValue(NextMidnight());
    if (SavedCloseTime() > DateTimeExpend::Now()) return false;
  }
  ResetDungeon();
  return true;
}

void DungeonRun::ResetDungeon() {
  Preferences::Together together;
  Preferences::SetInt(config.Key("Active"), 1);
  Preferences::Delete(Str("Is", config.dungeonName, "Clear"));
  Preferences::Delete(config.Key("CloseTime"));
  Preferences::SetInt(config.Key("LifeNum"), kJewels);
  Preferences::SetInt(config.Key("NowLevel"), 1);
  Preferences::SetInt(config.Key("OpenLevel"), 1);
  DungeonLevelTable table = DungeonLevelTable::Load(config.levelTable);
  for (int level = 1; level <= config.totalLevelNum; ++level) {
    Preferences::SetInt(config.GetPointLevelKey(level), table.Draw(level));
    Preferences::Delete(config.GetLevelKey(level));
    Preferences::Delete(config.Key(Str("ChestLevelFirstFail", level)));
    Preferences::Delete(Str("isAlreadyWalk_", config.dungeonName, level));
  }
}

void DungeonRun::Close() {
  Preferences::Together together;
  Mark(Str("Is", config.dungeonName, "Clear"));
  Preferences::Delete(config.Key("Active"));
  PlayerPrefLink<DateTime>(config.Key("CloseTime")).SetValue(NextMidnight());
}

DateTime DungeonRun::SavedCloseTime() const { return PlayerPrefLink<DateTime>(config.Key("CloseTime")).GetValue(); }

DateTime DungeonRun::CloseTime() const {
  return IsMarked(Str("Is", config.dungeonName, "Clear")) ? SavedCloseTime() : DateTime();
}

// ----- its levels

int DungeonRun::NowLevel() const {
  return std::clamp(Preferences::GetInt(config.Key("NowLevel"), 1), 1, config.totalLevelNum);
}

int DungeonRun::OpenLevel() const {
  return std::clamp(Preferences::GetInt(config.Key("OpenLevel"), 1), 1, config.totalLevelNum);
}

void DungeonRun::SetOpenLevel(int level) { Preferences::SetInt(config.Key("OpenLevel"), level); }

bool DungeonRun::CheckIsDungeonLevelClear(int level) const {
  return Preferences::GetInt(config.GetLevelKey(level)) > 0;
}

int DungeonRun::LoadLevelNumCount(int level) const { return Preferences::GetInt(config.GetPointLevelKey(level)); }

PlayMode::Level DungeonRun::LevelAt(int level) const {
  return {.number = LoadLevelNumCount(level), .dungeonLevel = level};
}

bool DungeonRun::IsFailed() const { return config.dungeonLifeType != DungeonLifeType::NormalLife && LifeNum() < 1; }

void DungeonRun::OpenDungeonAllLevel() {
  Preferences::Together together;
  for (int level = 1; level < config.totalLevelNum; ++level) Preferences::SetInt(config.GetLevelKey(level), kAllStars);
  Preferences::SetInt(config.Key("NowLevel"), config.totalLevelNum);
  SetOpenLevel(config.totalLevelNum);
}

// ----- its jewels and chests

int DungeonRun::LifeNum() const { return Balance::Of(config.Key("LifeNum")); }

int DungeonRun::ChestLevel() const {
  return std::clamp(Preferences::GetInt(config.Key("ChestLevel")), 0, config.totalLevelNum / kLevelsPerChest);
}

ItemPackage DungeonRun::ContentsOf(int chest) const {
  if (auto prize = Wardrobe::GetDungeonReward(config.dungeonName, chest)) return *prize;
  auto list = JsonUtil::LoadRemoteAbleJson<ItemDataChestList>(Str("Dungeons/", config.dungeonName, "Chests"));
  return ItemPackage::Promised(list.value().itemDataChests.at(chest - 1));
}

void DungeonRun::GiveChest(std::function<void()> done) {
  int chest = ChestLevel();
  auto mark = [this] {
    Preferences::Delete(config.Key("ChestLevel"));
    if (IsComplete()) Close();
  };
  Rewards::Give(GetChestReward(), mark,
                {.source = config.Key("Chest"), .chest = Str("DungeonChest", chest), .done = std::move(done)});
  FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Get_Chest,
                                           {"ChestLevel", chest, "LevelNum", LoadLevelNumCount(OpenLevel())});
}

// ----- marks

bool DungeonRun::IsMarked(const std::string& key) const { return Preferences::GetInt(key) == 1; }
void DungeonRun::Mark(const std::string& key) { Preferences::SetInt(key, 1); }
