#include "map/LevelsMap.h"

#include <algorithm>

#include "board/LevelModel.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/FireBaseByDay.h"
#include "economy/RetrieveManager.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "foundation/sound/SoundBase.h"
#include "levelflow/AnimationManager.h"
#include "map/MapLevel.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/LoadTimer.h"
#include "ui/shell/ProcessManager.h"

namespace {

// Where the path passes on the first and on the second picture of a chapter, in design pixels.
constexpr int kLevelsOnPicture = 10, kPicturesOfLand = 2;
constexpr double kPictureHeight = 1920, kLowest = 96, kStep = 192, kPictureWidth = 1080;
constexpr double kFoot = 360;                     // of land below the first level, so that the play button covers none
constexpr double kHeroAside = 150, kHeroUp = 40;  // from the newest level
constexpr double kPath[kPicturesOfLand][kLevelsOnPicture] = {{633, 783, 840, 783, 633, 447, 297, 240, 297, 447},
                                                             {627, 646, 430, 256, 386, 694, 824, 650, 434, 453}};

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
  ProcessManager::Instance().LaunchProcess();
}

void LevelsMap::Build() {
  int count = LEVEL_NUM();
  int pages = (count + kLevelsOnPicture - 1) / kLevelsOnPicture;
  view->content->SetPivot({0.5, 0});
  view->content->SetAnchoredPosition({});
  view->content->SetSize({kPictureWidth, kFoot + pages * kPictureHeight});
  for (int page = -1; page < pages; ++page) {
    Object* picture = Instantiate(land, view->content->object);
    picture->Get<UIRect>()->SetAnchoredPosition({0, kFoot + (page + 0.5) * kPictureHeight});
    picture->Get<Image>()->sprite = pictures[std::max(page, 0) % pictures.size()];
    picture->Find("Border")->SetActive(page > 0 && page % kPicturesOfLand == 0);
  }
  for (int level = 1; level <= count; ++level) {
    int page = (level - 1) / kLevelsOnPicture, place = (level - 1) % kLevelsOnPicture;
    Object* button = Instantiate(levelButton, view->content->object);
    button->Get<UIRect>()->SetAnchors({0, 0}, {0, 0});
    button->Get<UIRect>()->SetAnchoredPosition(
        {kPath[page % kPicturesOfLand][place], kFoot + page * kPictureHeight + kLowest + place * kStep});
    auto* mapLevel = button->Get<MapLevel>();
    mapLevel->SetNumber(level);
    mapLevel->UpdateState(CommonModel::Instance().GetLevelStarsCount(level), level > NowLevel());
    levels.push_back(mapLevel);
  }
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
  if (GameLoading::loadingBlock) return;
  GameLoading::loadingBlock = true;
  LevelSelected.Raise(level);
  FireBaseByDay::RecordPlayerDay();
  AnimationManager::LoadLevel(level);
}
