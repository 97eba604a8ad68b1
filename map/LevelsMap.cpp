#include "map/LevelsMap.h"

#include <algorithm>

#include "board/LevelModel.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/ScrollView.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "foundation/sound/SoundBase.h"
#include "levelflow/results/StarsFlyControlerManager.h"
#include "map/ChapterLand.h"
#include "map/LandPage.h"
#include "map/MapLevel.h"
#include "ui/shell/LoadTimer.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr double kHeroAside = 150, kHeroUp = 40;  // from the newest level, in design pixels

}  // namespace

int LevelsMap::LEVEL_NUM() { return LevelModel::Instance().LEVEL_NUM(); }
int LevelsMap::CHAPTER_NUM() { return LevelModel::Instance().CHAPTER_NUM(); }
const std::vector<int>& LevelsMap::CHAPTER_LEVEL_ARRAY() { return LevelModel::Instance().ChapterLevels(); }
int LevelsMap::NowLevel() { return std::max(1, CommonModel::Instance().NowLevel()); }

int LevelsMap::GetChapterMaxLevel(int chapter) {
  const auto& sizes = CHAPTER_LEVEL_ARRAY();
  int last = 0;
  for (int i = 0; i < chapter && i < static_cast<int>(sizes.size()); ++i) last += sizes[i];
  return last;
}

bool LevelsMap::IsGameCleared() { return CommonModel::Instance().GetLevelStarsCount(LEVEL_NUM()) > 0; }

int LevelsMap::GetTotalStars() {
  int total = 0;
  for (int level = 1; level <= LEVEL_NUM(); ++level) total += CommonModel::Instance().GetLevelStarsCount(level);
  return total;
}

MapLevel* LevelsMap::GetTargetLevel(int level) {
  return level >= 1 && level <= static_cast<int>(levels.size()) ? levels[level - 1].Get() : nullptr;
}

void LevelsMap::OnStart() {
  LoadTimer::Instance().RecordLoadTime();
  SoundBase::Instance()->SetBgMusic(AudioKind::MapBg);
  Build();
  PlaceNewest();
  nextLevel->SetParameter("LEVEL_NUM", Str(NextLevel()));
  DevicePerformanceManager::SetParticleSystem(object);
  DevicePerformanceManager::SetChapterSkeleton(object);
  AssetBundleManager::Instance().UpdateDownloadQueueInStage();
  AssetBundleManager::Instance().PauseDownloadAssetPackInBackground(false);
  if (std::exchange(*RetrieveManager::needActive, false)) RetrieveManager::Instance().RetrieveItems();
  if (InitScript::isGameToMap)
    MenuManager::ShowCharacterLoading(
        nullptr, [] { return true; }, false);
  auto launch = [] { ProcessManager::Instance().LaunchProcess(); };
  if (!StarsFlyControlerManager::isShowStarChestMap()) return launch();
  StarsFlyControlerManager::Instance()->IsFlyStar(launch);
}

void LevelsMap::Build() {
  view->content->SetPivot({0.5, 0});
  view->content->SetAnchoredPosition({});
  Vec2 size;
  for (const auto& chapter : Orbis::Config::ChapterTemplateManager::Instance().GetAllChapters()) {
    auto record = Assets::LoadRecord<ChapterLand>(chapter.Map + ":Land");
    if (!record) break;
    const ChapterLand& own = record->value;
    double foot = size.y;
    for (const std::string& picture : own.pages) {
      Object* page = Instantiate(land, view->content->object);
      page->Get<UIRect>()->SetSize(own.pageSize);
      page->Get<UIRect>()->SetAnchoredPosition({0, size.y + own.pageSize.y / 2});
      page->Get<LandPage>()->picture = picture;
      page->Find("Border")->SetActive(foot > 0 && size.y == foot);
      size = {own.pageSize.x, size.y + own.pageSize.y};
    }
    for (Vec2 place : own.levels) AddLevel(place + Vec2{size.x / 2, foot});
  }
  view->content->SetSize(size);
}

void LevelsMap::AddLevel(Vec2 place) {
  int level = static_cast<int>(levels.size()) + 1;
  if (level > LEVEL_NUM()) return;
  Object* button = Instantiate(levelButton, view->content->object);
  button->Get<UIRect>()->SetAnchors({0, 0}, {0, 0});
  button->Get<UIRect>()->SetAnchoredPosition(place);
  auto* mapLevel = button->Get<MapLevel>();
  mapLevel->SetNumber(level);
  mapLevel->UpdateState(CommonModel::Instance().GetLevelStarsCount(level), level > NowLevel());
  levels.push_back(mapLevel);
}

void LevelsMap::PlaceNewest() {
  MapLevel* newest = GetNewestLevel();
  newestEffect->SetActive(newest != nullptr);
  MapLevel* shown = newest ? newest : GetTargetLevel(LEVEL_NUM());
  if (!shown) return;
  if (newest) {
    newestEffect->SetParent(newest->object, Place::KeepLocal);
    newestEffect->SetAsFirstSibling();
    newestEffect->Get<UIRect>()->SetAnchoredPosition({});
  }
  hero->SetParent(view->content->object, Place::KeepLocal);
  UIRect& place = *shown->object->Get<UIRect>();
  MapLevel* next = newest ? GetNewestLevel(1) : nullptr;  // the figure doesn't stand on it
  bool isLeft = !next || next->object->Get<UIRect>()->anchoredPosition.x > place.anchoredPosition.x;
  hero->Get<UIRect>()->SetAnchors({0, 0}, {0, 0});
  hero->Get<UIRect>()->SetAnchoredPosition(place.anchoredPosition + Vec2{isLeft ? -kHeroAside : kHeroAside, kHeroUp});
  view->Show(*shown->object);
}

int LevelsMap::NextLevel() { return std::min(NowLevel(), LEVEL_NUM()); }

void LevelsMap::PlayNewestLevel() { OnLevelSelected(NextLevel()); }

void LevelsMap::OnLevelSelected(int level) {
  LevelSelected.Raise(level);
  InitScript::Instance()->OnLevelClicked(level);
}
