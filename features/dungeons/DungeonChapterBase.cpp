#include "features/dungeons/DungeonChapterBase.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Awaited.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/dungeons/DungeonActivityBannerControler.h"
#include "features/dungeons/DungeonChestManager.h"
#include "features/dungeons/DungeonLifeManager.h"
#include "features/dungeons/panels/DungeonPanelManager.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "map/ChapterLand.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/CloudCover.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr const char *kClearProcess = "WaitToClearDungoen", *kQuitGuide = "Guide_Dungeon_Quit", *kWay = "ToIsland";
constexpr double kLongestCover = 10, kBeforeFog = 0.3, kFogLifts = 1, kMapRests = 2;  // seconds
constexpr double kQuitGuideLasts = 5;
// Design pixels: how far apart the pieces of a bank lie, and the middle of one above its foot.
constexpr double kFogStep = 440, kFogMiddle = 300;

MenuManager& Hub() { return *MenuManager::Instance(); }
ProcessManager& Queue() { return ProcessManager::Instance(); }

Routine EndWhen(Awaited isOver, std::function<void()> end) {
  co_await Until(isOver);
  end();
}

}  // namespace

FafnirDungeonChapter::FafnirDungeonChapter() : DungeonChapterBase(DungeonSystem::kFafnir) {}
MunarvagrDungeonChapter::MunarvagrDungeonChapter() : DungeonChapterBase(DungeonSystem::kMunarvagr) {}
CrackenDungeonChapter::CrackenDungeonChapter() : DungeonChapterBase(DungeonSystem::kCracken) {}

Ref<DungeonChapterBase> DungeonChapterBase::Shown() {
  LevelsMap* map = LevelsMap::Instance();
  return map && map->nowchapter ? dynamic_cast<DungeonChapterBase*>(map->nowchapter.Get()) : nullptr;
}

// ----- the way there and back

void DungeonChapterBase::EnterDungeon(const std::string& dungeonName, bool withCutScene, std::function<void()> failed) {
  DungeonRun(dungeonName).Renew();
  Awaited isOver;
  auto enter = [=, map = Ref(LevelsMap::Instance().Get()), island = DungeonSystem::ConfigOf(dungeonName)] {
    auto show = [=](const Asset<DataAsset<ChapterLand>>& land) {
      if (!map) return;
      Chapter& chapter = Make(island.chapterNum, land->value,
                              {.root = Str(island.Bundle(), ":", dungeonName), .levelButton = "Dungeons/LevelButton"});
      DungeonSystem::Config = island;
      dynamic_cast<DungeonChapterBase&>(chapter).Furnish(land->value);
      map->ShowChapter(chapter);
      map->PlaceCharacterToLastUnlockedLevel(true);
      map->SetCameraToLevel(DungeonRun(dungeonName).OpenLevel() - 1);
      ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::ENTER_DUNGEON});
      isOver.Call()();
    };
    auto stay = [=] {
      isOver.Call()();
      if (failed) failed();
    };
    AssetBundleManager::Instance().LoadAssetAsync<DataAsset<ChapterLand>>(island.Bundle(), "Land", show, stay);
  };
  if (!withCutScene) return enter();
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kMap, true);
  // What the map had still to show comes on its next visit, as after a level.
  Queue().UnAllRegister();
  auto go = [=] {
    MenuManager::ShowCharacterLoading(nullptr, isOver, true);
    LevelsMap::Instance()->CallAfter("island", CloudCover::kClosedAt, enter);
    LevelsMap::Instance()->StartRoutine(EndWhen(isOver, Queue().EndOf(kWay)));
  };
  Queue().ForceInsertRegister(kWay, go, nullptr, false, true);
}

void DungeonChapterBase::QuitDungeon(std::function<void()> arrived) {
  Ref<DungeonChapterBase> island = Shown();
  if (!island || !DungeonSystem::IsInDungeon()) return;
  island->Run().Mark(island->name + "HasBackToMap");
  DungeonSystem::Config.Reset();
  DelegateX::InvokeSafely(island->endStep);  // its ceremony goes with the island, and would never tell
  MenuManager::IsBlockSidePanelMove = true;
  MapCamera::PauseRenewIsOnUI(kMapRests);
  SetActive(Hub().menuPlay, false);
  LevelsMap& map = *LevelsMap::Instance();
  map.EnterChapterByCloud(map.openChapterNum, std::move(arrived));
}

// ----- what stands on it

void DungeonChapterBase::Wake() {
  banner = Instantiate(Assets::Load<Template>("Dungeons/Banner"), MainMenu::Instance()->object)
               ->Get<DungeonActivityBannerControler>();
}

void DungeonChapterBase::OnDestroy() {
  if (banner) Destroy(banner->object);
}

// Each bank lies over the road from the first level behind it to the next bank. The goal rises out of the last one.
void DungeonChapterBase::Furnish(const ChapterLand& land) {
  DungeonRun run = Run();
  Asset<Template> piece = Assets::Load<Template>("Dungeons/Fog");
  const std::vector<int>& lifts = run.config.cloudInt;
  auto foot = [&](int level) { return (land.levels.at(level - 1).y + land.levels.at(level).y) / 2; };
  for (size_t bank = 0; bank < lifts.size(); ++bank) {
    double top = bank + 1 < lifts.size() ? foot(lifts[bank + 1]) : land.levels.back().y;
    clouds.push_back(Object::Create(Str("Bank", bank), fog.Get()));
    clouds.back()->SetAsFirstSibling();
    for (double y = foot(lifts[bank]); y < top; y += kFogStep) {
      Object* part = Instantiate(piece, clouds.back().Get());
      part->SetAsFirstSibling();
      part->SetLocalPosition({0, y + kFogMiddle, 0});
      part->Get<Skeleton>()->skin = name;
    }
  }
  fog->SetAsLastSibling();
  chests->object->SetAsLastSibling();
  chests->Place(land.chests);
  int newest = run.NowLevel();
  CloudsDisable(run.IsMarked(Str("isAlreadyWalk_", name, newest)) ? newest - 1 : newest - 2);
}

void DungeonChapterBase::CloudsDisable(int level) {
  const std::vector<int> lifts = Run().config.cloudInt;
  for (size_t bank = 0; bank < lifts.size() && lifts[bank] <= level; ++bank) clouds[bank]->SetActive(false);
}

// ----- the arrival

void DungeonChapterBase::OnStart() {
  Chapter::OnStart();
  StartRoutine(Arrive());
}

Routine DungeonChapterBase::Arrive() {
  co_await Until([] { return !GameLoading::loadingBlock && !MenuManager::IsCharacterLoadingShown(); }, kLongestCover);
  auto queue = [this](const ProcessName& process, int priority, bool (DungeonChapterBase::*step)()) {
    auto show = [self = Ref(this), process, step] {
      if (!self || !DungeonSystem::IsInDungeon()) return false;  // or he is on his way back to the map
      self->endStep = Queue().EndOf(process);
      return (self.Get()->*step)();
    };
    Queue().Register(process, show, priority, true);
  };
  using Island = DungeonChapterBase;
  queue("ShowDungeonStartDialog", 100, &Island::CheckIfShowStartDialog);
  queue("ShowDungeonFailDialog", 100, &Island::CheckIfShowFailDialog);
  queue(name + "Chest", 9, &Island::CheckGetChest);
  queue("ShowLifeConsumeAnim", 2, &Island::CheckLifeConsume);
  queue(name + "DisapearCloud", 2, &Island::LiftFog);
  queue(kClearProcess, 2, &Island::CheckIfClearDungeon);
  queue(kQuitGuide, 2, &Island::QuitGuide);
  queue(ProcessType::OpenPlay, 1, &Island::PopLastUnlockLevel);
}

bool DungeonChapterBase::CheckIfShowStartDialog() {
  DungeonRun run = Run();
  if (run.IsMarked(run.config.guideKey)) return false;
  run.Mark(run.config.guideKey);
  auto end = Queue().EndOf("ShowDungeonStartDialog");
  banner->lives->ShowDungeonLifeGuide(run.config.lifeGuide, [self = Ref(this), end] {
    if (!self) return end();
    self->banner->lives->ShowDungeonLifeGuide(self->Run().config.lossGuide, end);
  });
  return true;
}

// Once a run for each level with a chest, and for the last but one.
bool DungeonChapterBase::CheckIfShowFailDialog() {
  enum { kNone, kFailed, kTold };
  DungeonRun run = Run();
  int level = run.OpenLevel();
  std::string key = Str(name, "ChestLevelFirstFail", level);
  if (run.IsOver() || Preferences::GetInt(key) != kFailed) return false;
  Preferences::SetInt(key, kTold);
  bool isNearTheEnd = level >= run.config.totalLevelNum - 1;
  Hub().ShowVidirDialog(
      isNearTheEnd ? "Victory is in sight! Go for it!" : "The last few trials to success! You can make it!", true,
      false, Queue().EndOf("ShowDungeonFailDialog"), true);
  return true;
}

bool DungeonChapterBase::CheckGetChest() {
  if (Run().ChestLevel() == 0) return false;
  Run().GiveChest([self = Ref(this), end = Queue().EndOf(name + "Chest")] {
    if (self) self->chests->CheckChestIdleShow();
    end();
  });
  return true;
}

bool DungeonChapterBase::CheckLifeConsume() {
  return banner->lives->CheckLifeConsume(Queue().EndOf("ShowLifeConsumeAnim"));
}

bool DungeonChapterBase::LiftFog() {
  DungeonRun run = Run();
  int newest = run.NowLevel();
  std::string key = Str("isAlreadyWalk_", name, newest);
  if (run.IsMarked(key)) return false;
  run.Mark(key);
  auto lifted = std::ranges::find(run.config.cloudInt, newest - 1);
  if (lifted == run.config.cloudInt.end()) return false;
  StartRoutine(PlayCloudDisapearAnim(static_cast<int>(lifted - run.config.cloudInt.begin())));
  return true;
}

Routine DungeonChapterBase::PlayCloudDisapearAnim(int bank) {
  auto end = Queue().EndOf(name + "DisapearCloud");
  {
    TouchHold hold;
    co_await Seconds(kBeforeFog);
    SoundBase::Instance()->PlaySound(AudioKind::CloudBlow);
    for (Skeleton* piece : clouds.at(bank)->GetAllBelow<Skeleton>()) piece->Play("lift");
    co_await Seconds(kFogLifts);
  }
  if (bank > 0) co_return end();
  Hub().ShowVidirDialog("Look! The gem is glowing and the fog is dispersing! Keep moving on!", true, false, end, true);
}

bool DungeonChapterBase::CheckIfClearDungeon() {
  if (!Run().IsOver()) return false;
  DungeonPanelManager::TellOfEnd(name, kClearProcess);
  return true;
}

// Not at the first visit, which has explained enough.
bool DungeonChapterBase::QuitGuide() {
  DungeonRun run = Run();
  if (run.IsMarked(name + "HasBackToMap") || run.NowLevel() == 1) return false;
  run.Mark(name + "HasBackToMap");
  Guide* guide = MenuHub::PointAt(banner->quitBtn->object->Get<Image>(), kQuitGuide, {.letsTouchesThrough = true},
                                  Queue().EndOf(kQuitGuide));
  guide->selfDestoryCountDown = kQuitGuideLasts;
  return true;
}

bool DungeonChapterBase::PopLastUnlockLevel() {
  DungeonRun run = Run();
  int newest = run.NowLevel();
  if (run.IsOver() || run.CheckIsDungeonLevelClear(newest)) return false;
  Hub().OpenPlay(run.LevelAt(newest));
  return true;
}

void DungeonChapterBase::Play(int level) {
  DungeonRun run = Run();
  if (run.Status() != DungeonStatus::Open) return;
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  Queue().UnRegister(ProcessType::OpenPlay);  // the next stage would still open by itself, once he has closed this one
  MenuHub::QueuePlay(run.LevelAt(level));
}
