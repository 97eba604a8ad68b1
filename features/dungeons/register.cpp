#include "activities/frame/Activities.h"
#include "activities/tasks/RecordWays.h"
#include "ads/LocalAdverts.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/core/Log.h"
#include "engine/objects/TypeRegistry.h"
#include "features/dungeons/DungeonActivityBannerControler.h"
#include "features/dungeons/DungeonBtnManager.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "features/dungeons/DungeonChestManager.h"
#include "features/dungeons/DungeonDisableObject.h"
#include "features/dungeons/DungeonLevel.h"
#include "features/dungeons/DungeonLifeManager.h"
#include "features/dungeons/GeneralDungeonManager.h"
#include "features/dungeons/panels/DungeonDialog.h"
#include "features/dungeons/panels/DungeonPanelManager.h"
#include "features/dungeons/rules/DungeonLevelTable.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/player/ConsoleWords.h"
#include "map/MapFeatures.h"
#include "profile/Wardrobe.h"
#include "program/Subsystems.h"
#include "ui/kit/PriceLabel.h"
#include "ui/shell/hub/MapMounts.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<CrackenDungeonChapter>();
  types.Add<CrackenDungeonManager>();
  types.Add<DungeonActivityBannerControler>();
  types.Add<DungeonBtnManager>();
  types.Add<DungeonChestManager>();
  types.Add<DungeonCrackenPanelManager>();
  types.Add<DungeonDialog>();
  types.Add<DungeonDisableObject>();
  types.Add<DungeonFafnirPanelManager>();
  types.Add<DungeonLevel>();
  types.Add<DungeonLifeManager>();
  types.Add<DungeonMunarvagrPanelManager>();
  types.Add<FafnirDungeonChapter>();
  types.Add<FafnirDungeonManager>();
  types.Add<MunarvagrDungeonChapter>();
  types.Add<MunarvagrDungeonManager>();
}

// What the map, the hub and a level ask of the island that is entered.
void AnswerTheMap() {
  PlayMode::dungeon.Answer(DungeonSystem::Played);
  MapFeatures::enterDungeon.Answer([](const std::string& name, const std::function<void()>& failed) {
    DungeonChapterBase::EnterDungeon(name, false, failed);
    return true;
  });
  MapFeatures::forgetDungeon.Answer([] { DungeonSystem::Config.Reset(); });
  MapFeatures::quitDungeon.Answer(DungeonChapterBase::QuitDungeon);
  MapFeatures::dungeonNameById.Answer(DungeonSystem::GetDungeonNameById);
  MapFeatures::levelOfDungeonLevel.Answer(
      [](int level) { return DungeonRun(DungeonSystem::IncomingDungeonName()).LevelAt(level); });
  HubFeatures::showsNormalChapter.Answer([] { return !DungeonChapterBase::Shown(); });
  HubFeatures::showDungeonText.Answer(
      [](Object& panel, DungeonPanelTextType type) { panel.Get<DungeonPanelManager>()->ShowPanelText(type); });
}

template <class Island>
void EnterFromMap() {
  if (auto* island = PermanentActivityManager::TryGetActivity<Island>()) island->EnterActivity();
}

template <class Island>
void AddIsland(const char* name, std::vector<RecordType> records) {
  // All their names begin with the first one's.
  Activities::Add(
      {.name = name,
       .kind = Activities::Kind::Permanent,
       .lasting = {"Dungeon*", "IsDungeon*", "HaveShowDungeon*", "IfShowDungeon*", "isAlreadyWalk_Dungeon*"}});
  LocalAdverts::isYetToOpen.Answer([name](const std::string& title) {
    return title == DungeonSystem::ConfigOf(name).title && !DungeonRun(name).IsOpenForPlayer();
  });
  if (records.empty()) return;
  RecordWays::Add({.records = std::move(records),
                   .isOpen = [name] { return DungeonRun(name).IsOpenForPlayer(); },
                   .opensAt = [name] { return DungeonSystem::ConfigOf(name).openLevel + 1; },
                   .step = EnterFromMap<Island>});
}

// "C", "F" or "M": that island's last level is open.
bool OpenAllLevels(ConsoleCall& call) {
  for (const char* name : DungeonSystem::kNames) {
    std::string initial = name == DungeonSystem::kCracken ? "C" : name == DungeonSystem::kFafnir ? "F" : "M";
    if (call.Has(1) && call.tokens[1] == initial) DungeonRun(name).OpenDungeonAllLevel();
  }
  return true;
}

}  // namespace

void RegisterDungeons(TypeRegistry& types) {
  AddTypes(types);
  Assets::AddRecord<DungeonChapterConfig>();
  ContentCheck::Add("islands", DungeonLevelTable::Check);
  AnswerTheMap();
  MapMounts::Add({MapPlace::RightColumn, 40, "", "Dungeons/DungeonButton"});
  PriceLabel::Add("IslandRun", DungeonRun::kNewRunCost);
  AddIsland<MunarvagrDungeonManager>(DungeonSystem::kMunarvagr,
                                     {RecordType::ENTER_DUNGEON, RecordType::PLAY_DUNGEON, RecordType::DUNGEON_PASS});
  AddIsland<FafnirDungeonManager>(DungeonSystem::kFafnir, {RecordType::PLAY_DUNGEON_F, RecordType::DUNGEON_PASS_F});
  AddIsland<CrackenDungeonManager>(DungeonSystem::kCracken, {});
  Wardrobe::hasGiver.Answer([](TotalItemType prize) {
    return prize == TotalItemType::CharacterIcon_2 || prize == TotalItemType::HeadIcon_28;
  });
  Wardrobe::wayTo.Answer([](int characterId) -> std::function<void()> {
    bool isThere = PermanentActivityManager::TryGetActivity<MunarvagrDungeonManager>() &&
                   DungeonRun(DungeonSystem::kMunarvagr).IsOpenForPlayer();
    if (characterId != static_cast<int>(TotalItemType::CharacterIcon_2) || !isThere) return nullptr;
    return EnterFromMap<MunarvagrDungeonManager>;
  });
  ConsoleWords::Add("-odal", OpenAllLevels);
}
