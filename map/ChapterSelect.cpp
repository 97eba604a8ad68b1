#include "map/ChapterSelect.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/PlayMode.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

constexpr int kStarsOfLevel = 3;

int FirstLevelOf(int chapter) { return LevelsMap::GetChapterMaxLevel(chapter - 1) + 1; }
bool IsLocked(int chapter) { return LevelsMap::IsLevelLocked(FirstLevelOf(chapter)); }

int ShownChapter() {
  LevelsMap* map = LevelsMap::Instance();
  return map && map->nowchapter ? map->nowchapter->chapternum : 0;
}

}  // namespace

void ChapterSelectBtn::Wake() {
  if (MainMenu* menu = MainMenu::Instance()) menu->chapterSelectBtnGO = object;
}

void ChapterSelectBtn::OnClick() { MenuManager::Instance()->OnLevelSelectClick(); }

void ChapterSelectManager::OnDisable() { DelegateX::InvokeSafely(std::exchange(closeCallback, nullptr)); }

void ChapterRow::Show(int chapter, bool isShownOnMap) {
  const auto& row = *Orbis::Config::ChapterTemplateManager::Instance().GetChapterData(chapter);
  AssetBundleManager::Instance().LoadAssetAsync<Sprite>(row.Map, row.Texture, [image = picture](Asset<Sprite> land) {
    if (image) image->sprite = std::move(land);
  });
  title->SetParameter("CHAPTER_NUM", Str(chapter));
  chapterName->SetTerm(row.ChapterName);
  int first = FirstLevelOf(chapter), last = LevelsMap::GetChapterMaxLevel(chapter), won = 0;
  for (int level = first; level <= last; ++level) won += CommonModel::Instance().GetLevelStarsCount(level);
  starCount->content = Str(won, "/", (last - first + 1) * kStarsOfLevel);
  opensAt->SetParameter("BEAT_LEVELS", Str(first));
  lock->SetActive(IsLocked(chapter));
  stars->SetActive(!IsLocked(chapter));
  here->SetActive(isShownOnMap);
}

void ChapterUIManager::ShowChapters() {
  for (int chapter = 1; chapter <= LevelsMap::CHAPTER_NUM(); ++chapter) {
    if (chapter > std::ssize(rows)) {
      Object* copy = Instantiate(row.Get(), row->Parent());
      copy->name = Str("Chapter", chapter);
      copy->SetActive(true);
      copy->Get<Button>()->onClick.Add(this, [this, chapter] { Choose(chapter); });
      rows.push_back(copy->Get<ChapterRow>());
    }
    rows[chapter - 1]->Show(chapter, chapter == ShownChapter());
  }
  Layout::RebuildNow(*list->content->object);
  if (ShownChapter() > 0) list->Show(*rows.at(ShownChapter() - 1)->object);
}

void ChapterUIManager::Choose(int chapter) {
  if (IsLocked(chapter) && !PlayMode::IsInDungeon()) {
    return AnnotationController::Instance()->CreateAnnotationToLevel("Unlock_at_Level_X", "BEAT_LEVELS",
                                                                     Str(FirstLevelOf(chapter)));
  }
  object->Get<ChapterSelectManager>()->Close();
  if (PlayMode::IsInDungeon()) {
    MapFeatures::quitDungeon(nullptr);
  } else if (chapter != ShownChapter()) {
    LevelsMap::Instance()->EnterChapterByCloud(chapter);
  }
}
