#include "events/eggsmash/rules/EggPlaces.h"

#include "activities/frame/ActivityRun.h"
#include "engine/store/Files.h"
#include "events/eggsmash/EggSmashActivity.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "map/LevelsMap.h"

namespace {

constexpr std::string_view kUtf8Mark = "\xEF\xBB\xBF";
constexpr int kNoEgg = -1;

struct EasterActivityData {
  std::vector<int> chapterLevelNum;
  FIELDS(EasterActivityData, chapterLevelNum)
};

PlayerPrefLink<ActivityLevelData> Saved() {
  return PlayerPrefLink<ActivityLevelData>(ActivityRun::LevelIconsKey(EggSmashActivity::kName));
}

std::filesystem::path File() { return Files::In(Files::Folder::Data, "EasterDate.json"); }

// Calls for each place that the pattern has, with the last level before its chapter.
template <class Call>
void ForEachPlace(const ActivityLevelData::Pattern& pattern, const Call& call) {
  for (int chapter = 1; chapter <= LevelsMap::CHAPTER_NUM(); ++chapter) {
    int eggs = pattern[std::min<size_t>(chapter, pattern.size()) - 1];
    for (int egg = 0; egg < eggs; ++egg) call(chapter, egg, LevelsMap::GetChapterMaxLevel(chapter - 1));
  }
}

}  // namespace

void EggPlaces::Restore(const ActivityLevelData::Pattern& pattern) {
  if (Saved().HasKey()) return;
  std::string text = Files::Read(File()).value_or("");
  if (text.starts_with(kUtf8Mark)) text.erase(0, kUtf8Mark.size());
  EasterActivityData file;
  if (text.empty() || !FromJson(text, file)) return;
  ActivityLevelData data{.drawnOn = DateTimeExpend::Now().Date()};
  size_t place = 0;
  ForEachPlace(pattern, [&](int, int, int before) {
    int inChapter = place < file.chapterLevelNum.size() ? file.chapterLevelNum[place] : kNoEgg;
    ++place;
    if (inChapter >= 0 && before + inChapter + 1 < LevelsMap::NowLevel())
      data.icons.push_back({before + inChapter + 1});
  });
  if (place != file.chapterLevelNum.size()) return;  // of another map
  std::ranges::sort(data.icons, {}, &ActivityLevelData::Icon::level);
  Saved().SetValue(data);
}

void EggPlaces::Write(const ActivityLevelData::Pattern& pattern) {
  EasterActivityData file;
  std::vector<ActivityLevelData::Icon> icons = Saved().GetValue().icons;
  ForEachPlace(pattern, [&](int chapter, int egg, int before) {
    auto isHere = [&](const ActivityLevelData::Icon& icon) {
      return icon.level > before && icon.level <= LevelsMap::GetChapterMaxLevel(chapter) && egg-- == 0;
    };
    auto icon = std::ranges::find_if(icons, isHere);
    bool lies = icon != icons.end() && !icon->isUsed;
    file.chapterLevelNum.push_back(lies ? icon->level - before - 1 : kNoEgg);
  });
  Files::Write(File(), Str(kUtf8Mark, ToJson(file, true), "\n"));
}

void EggPlaces::Forget() { Files::Delete(File()); }
