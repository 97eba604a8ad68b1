// Which chapter is shown, and what stands on it.
#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/core/Utf8.h"
#include "engine/store/Preferences.h"
#include "map/Chapter.h"
#include "map/ChapterLand.h"
#include "map/LevelLocateBtn.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "map/MapFeatures.h"
#include "map/MapLevel.h"
#include "map/NewStars.h"
#include "map/WaypointsMover.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"

namespace {

std::string BundleOf(int chapter) {
  if (chapter < 0) return Lowered(MapFeatures::dungeonNameById(chapter).value_or(""));
  return Orbis::Config::ChapterTemplateManager::Instance().GetChapterABName(chapter);
}

}  // namespace

bool LevelsMap::HasChapter() const { return static_cast<bool>(nowchapter); }

void LevelsMap::EnterChapter(int chapter, Action done) {
  int request = ++chapterRequests;
  chapter = std::max(1, std::min(chapter, CHAPTER_NUM()));
  if (nowchapter && nowchapter->chapternum == chapter) return DelegateX::InvokeSafely(done);

  auto tryLower = [=, self = Ref(this)] {
    if (!self) return;
    if (request == self->chapterRequests) {
      if (chapter > 1) return self->EnterChapter(chapter - 1, done);
      LogError("no chapter of the map can be loaded");
    }
    DelegateX::InvokeSafely(done);
  };
  auto build = [=, self = Ref(this)](const Asset<DataAsset<ChapterLand>>& land) {
    if (!self) return;
    if (request == self->chapterRequests)
      Guarded(Str("chapter ", chapter), [&] { self->BuildChapter(chapter, land->value); });
    DelegateX::InvokeSafely(done);
  };
  AssetBundleManager::Instance().LoadAssetAsync<DataAsset<ChapterLand>>(BundleOf(chapter), "Land", build, tryLower);
}

void LevelsMap::EnterChapterByCloud(int chapter, Action done) {
  GameLoading::loadingBlock = true;
  auto behindClouds = [this, chapter, done](Action part) {
    EnterChapter(chapter, [part, done] {
      GameLoading::loadingBlock = false;
      part();
      DelegateX::InvokeSafely(done);
    });
  };
  StartRoutine(MenuManager::Instance()->PlayCloudSpineAnim(behindClouds, true));
}

void LevelsMap::BuildChapter(int number, const ChapterLand& land) {
  ShowChapter(Chapter::Make(number, land));
  if (number == GetChapterNumByLevel(NewestMapLevel())) {
    openChapterNum = number;
    Preferences::SetInt("OpenChapterNum", number);
    // From another chapter the figure comes in at the foot of this one.
    if (!GetTargetLevel(standLevel)) standLevel = GetChapterMaxLevel(number - 1) + 1;
  }
  waypointsMover->MoveTo(standLevel, true);
  ShowFigure(true);
  MapLevel* start = GetTargetLevel(NewStars::Level());
  if (!start) start = GetTargetLevel(standLevel);
  SetCameraToLevel(start ? start->Number - nowchapter->levels.front()->Number : 0);
  NowChapterSetComplete.Raise();
  OnChapterChange.Raise(number);
}

void LevelsMap::ShowChapter(Chapter& chapter) {
  waypointsMover->Stop();
  int old = nowchapter ? nowchapter->chapternum : 0;
  if (nowchapter) DestroyNow(nowchapter->object);
  nowchapter = Ref(&chapter);
  chapter.object->SetParent(mapCamera->land.Get(), Place::KeepLocal);
  chapter.object->SetAsFirstSibling();
  chapter.object->SetActive(isChapterVisible);
  chapter.LoadLevels(chapter.chapternum < 0);
  waypointsMover->path = chapter.path;
  MapCameraFix();
  RefreshLevels();
  if (old != 0 && old != chapter.chapternum) AfterEnterChapter(old);
}

void LevelsMap::AfterEnterChapter(int old) { AssetBundleManager::Instance().UnloadAssetBundle(BundleOf(old), true); }

void LevelsMap::SetCurChapterVisibility(bool on) {
  LevelsMap* map = Instance();
  if (!map) return;
  map->isChapterVisible = on;
  if (map->nowchapter) map->nowchapter->object->SetActive(on);
}

void LevelsMap::RefreshLevels() {
  if (LevelLocateBtn* play = LevelLocateBtn::Instance()) play->Refresh();
  if (!nowchapter) return;
  nowchapter->UpdateAllLevelState();
  MapLevel* newest = nowchapter->chapternum > 0 ? GetNewestLevel() : nullptr;
  newestEffect->SetActive(newest != nullptr);
  if (newest) newestEffect->SetPosition(newest->object->Position());
}

void LevelsMap::MapCameraFix() {
  if (nowchapter) mapCamera->SetBounds(nowchapter->bounds);
}

void LevelsMap::SetCameraToLevel(int index) {
  if (!nowchapter || nowchapter->levels.empty()) return;
  const auto& levels = nowchapter->levels;
  mapCamera->LookAt(*levels[std::clamp<int>(index, 0, std::ssize(levels) - 1)]->object);
}

void LevelsMap::PlaceCharacterToLastUnlockedLevel(bool flash) {
  if (!nowchapter) return;
  const auto& levels = nowchapter->levels;
  auto last = std::find_if(levels.rbegin(), levels.rend(), [](const Ref<MapLevel>& one) { return !one->IsLocked; });
  if (last == levels.rend()) return;
  waypointsMover->object->SetActive(true);
  waypointsMover->MoveTo((*last)->Number, flash);
}

void LevelsMap::ShowFigure(bool on) {
  waypointsMover->object->SetActive(on && nowchapter && (nowchapter->chapternum < 0 || GetTargetLevel(standLevel)));
}
