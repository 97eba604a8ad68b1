#include "map/MapEntry.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "economy/Rewards.h"
#include "engine/time/Awaited.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "map/MapLevel.h"
#include "map/NewStars.h"
#include "map/WaypointsMover.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/LoadTimer.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

// Priorities in the queue. What he has claimed in the level comes before the progress of events. All that pops up
// belongs to the land that he has just finished: only then he goes to the next. An island's announcement, in the same
// place, comes there, and drops the walk while that still waits.
constexpr int kClouds = 9000, kChallengeReward = 8000;
constexpr int kGuides = PopupOrder::kBeforeOffers, kChangeChapter = PopupOrder::kNextLand, kLast = 0;
// Seconds.
constexpr double kLongestLoad = 10, kLongestCover = 5, kLongestFlight = 3;
constexpr double kChallengeRewardAfter = 0.75, kChallengeRewardStands = 0.5;
constexpr const char* kPassedChallenge = "PassChallengeLevel";

LevelsMap& Map() { return *LevelsMap::Instance(); }
ProcessManager& Queue() { return ProcessManager::Instance(); }

// ----- steps of the queue

void EnterOpenChapter() {
  auto enter = [](const LevelsMap::Action& part) {
    Map().HasChapter() ? part() : Map().EnterChapter(Map().openChapterNum, part);
  };
  MenuManager& hub = *MenuManager::Instance();
  hub.StartRoutine(hub.PlayCloudSpineAnim(enter, false));
}

int NewestChapter() { return LevelsMap::GetChapterNumByLevel(LevelsMap::NewestMapLevel()); }

bool CanChangeChapter() {
  std::string bundle = Orbis::Config::ChapterTemplateManager::Instance().GetChapterABName(NewestChapter());
  return !Map().GetTargetLevel(LevelsMap::NewestMapLevel()) &&
         AssetBundleManager::Instance().CheckAssetPackAvailable(bundle);
}

void ChangeChapter() {
  constexpr double kParting = 1.5;
  Map().EnterChapterByCloud(
      NewestChapter(), [end = Queue().EndOf(ProcessType::ChangeChapter)] { Map().CallAfter("parted", kParting, end); });
}

void GuideAndUserLogin() { Map().GuidePopOrDailyReward(Queue().EndOf(ProcessType::GuideAndUserLogin)); }

// The figure ends the process when it has arrived. Behind another page of the bar it is there at once.
bool MoveCharacter() {
  int newest = LevelsMap::NewestMapLevel();
  if (PlayMode::IsInDungeon() || !Map().GetTargetLevel(newest)) return false;
  bool isSeen = SortingBarSlotPanel::Instance()->FocusFlag() == SortingBarSlotPanel::kMap;
  Map().ShowFigure(true);
  Map().waypointsMover->MoveTo(newest, !isSeen);
  return isSeen;
}

bool TellOfCutLevel() {
  if (LevelNotes::wasCutOff.Take()) AnnotationController::Instance()->CreateAnnotation("Level_Interrupted");
  return false;
}

}  // namespace

// What a routine throws ends that one alone.
Routine MapEntry::Enter() {
  Guarded("preparing the map", [this] { Prepare(); });
  co_await EnterDungeon();
  if (!Map().HasChapter()) co_await EnterLand();
  isBuilt = true;
  Guarded("queueing the map's steps", [this] { InitBlockMapActions(); });
  co_await Until([] { return !MenuManager::IsCharacterLoadingShown(); }, kLongestCover);
  co_await ShowNewStars();
  NewStars::Forget();
  Guarded("showing the map's levels", [] { Map().RefreshLevels(); });
  Launch();
}

void MapEntry::Prepare() {
  LevelEntry::Forget();
  GameLoading::loadingBlock = true;
  MenuManager::BlockTouches(true);
  if (InitScript::isGameToMap || InitScript::isMenuToMap || MenuManager::IsCharacterLoadingShown()) KeepCovered();
  LoadTimer::Instance().RecordLoadTime();
  AssetBundleManager::Instance().UpdateDownloadQueueInStage();
  AssetBundleManager::Instance().PauseDownloadAssetPackInBackground(false);
  LevelsMap::ClearRetryRecord();
  SoundBase::Instance()->SetBgMusic(AudioKind::MapBg);
  Map().LoadStarData(LevelsMap::NowLevel());
  MapFeatures::loadAhead();

  // The figure walks only if a level was played on the way, and not to the one that was. Who went on from a popup has
  // left walks behind: only the last one is still to come.
  int newest = LevelsMap::NewestMapLevel();
  int played = InitScript::isGameToMap ? CommonModel::Instance().OpenLevel() : newest;
  int& stands = *LevelsMap::standLevel;
  if (stands == 0 || played == newest) stands = played;
  stands = std::clamp(stands, std::max(newest - 1, 1), newest);
}

// Takes over the cover that a level or a dungeon has left.
void MapEntry::KeepCovered() {
  MenuManager::ShowCharacterLoading(
      nullptr, [self = Ref(this)] { return !self || self->isBuilt; }, false);
}

Routine MapEntry::EnterDungeon() {
  std::optional<PlayMode::Dungeon> dungeon = PlayMode::dungeon();
  if (!dungeon) co_return;
  Awaited hasFailed;
  bool isEntering = false;
  Guarded("entering " + dungeon->name,
          [&] { isEntering = MapFeatures::enterDungeon(dungeon->name, hasFailed.Call()); });
  if (isEntering) co_await Until([hasFailed] { return hasFailed() || Map().HasChapter(); }, kLongestLoad);
  if (Map().HasChapter()) co_return;
  LogWarning(Str("the dungeon ", dungeon->name, " can't be entered; the map is shown instead"));
  if (MenuManager::IsCharacterLoadingShown()) KeepCovered();
  MapFeatures::forgetDungeon();
}

Routine MapEntry::EnterLand() {
  isNewLevelReached = LevelsMap::NewestMapLevel() > LevelsMap::standLevel;
  if (!InitScript::isGameToMap) NewStars::Forget();  // of a win before the last start
  int shown = NewStars::Level() != 0 ? NewStars::Level() : *LevelsMap::standLevel;
  Awaited stands;
  Map().EnterChapter(LevelsMap::GetChapterNumByLevel(shown), stands.Call());
  co_await Until(stands, kLongestLoad);
}

Routine MapEntry::ShowNewStars() {
  if (PlayMode::IsInDungeon() || NewStars::Level() == 0) co_return;
  int level = NewStars::Level(), before = NewStars::Before();
  if (NewStars::Fly()) {
    Awaited landed;
    NewStars::StartFlight(landed.Call());
    co_await Until(landed, kLongestFlight);
  }
  if (Map().GetTargetLevel(level)) co_await Map().GetTargetLevel(level)->PlayUpgrade(before);
}

void MapEntry::InitBlockMapActions() {
  if (!PlayMode::IsInDungeon()) {
    Queue().Register(ProcessType::CloudAnimation, EnterOpenChapter, kClouds);
    if (isNewLevelReached && CanChangeChapter())
      Queue().Register(ProcessType::ChangeChapter, ChangeChapter, kChangeChapter, false, true);
    Queue().Register(ProcessType::GuideAndUserLogin, GuideAndUserLogin, kGuides);
  }
  LevelNotes::wasCutOff.Set(LevelEntry::SettleCutLevel());
  if (LevelNotes::wasCutOff.Get()) Queue().Register("LevelInterrupted", TellOfCutLevel, kLast);
  MapFeatures::blockMapActions();  // first, so that events take their items out of the journal
  if (std::exchange(*RetrieveManager::needActive, false)) RetrieveManager::Instance().RetrieveItems();
  if (Preferences::GetInt(kPassedChallenge) == 1) {
    constexpr const char* kName = "ChallengeLevelReward";
    auto pay = [this] { StartRoutine(PayChallenge(Queue().EndOf(kName))); };
    Queue().Register(kName, pay, kChallengeReward);
  }
}

Routine MapEntry::PayChallenge(std::function<void()> end) {
  co_await Seconds(kChallengeRewardAfter);
  auto mark = [] {
    Preferences::SetInt(kPassedChallenge, 0);
    LevelModel::Instance().ClearChallengeLevelReward();
  };
  // He has tapped CLAIM in the level.
  RewardLook look{.quickGet = kChallengeRewardStands, .done = end};
  auto give = [&] { Rewards::Give(LevelModel::Instance().AwardChallengeLevelReward(), mark, look); };
  if (!Guarded("the reward of a challenge", give)) end();
}

void MapEntry::Launch() {
  // Only now: the end of the stars' flight would drop a walk that waits.
  if (isNewLevelReached) Queue().Register(ProcessType::MoveCharacter, MoveCharacter, PopupOrder::kWalk, false, true);
  GameLoading::loadingBlock = false;
  MenuManager::BlockTouches(false);
  Queue().LaunchProcess();
  if (InitScript::isGameToMap) MapFeatures::uploadProgress();
}
