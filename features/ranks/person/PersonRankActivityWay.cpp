// Where the go button of a task about medals leads.
#include "activities/frame/ActivityManager.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/tasks/RecordWays.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/network/NetworkPingManager.h"
#include "features/ranks/person/PersonRankActivity.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

using Rank = PersonRankActivity;

constexpr double kButtonIsThere = 0.4;  // seconds after a late start

void Note(const char* term) { AnnotationController::Instance()->CreateAnnotation(term); }

bool HasButton() { return Rank::instance() && Rank::instance()->GetMapButton(); }

void StartLate(const RecordWay::Action& go) {
  int level = BaseLaunchCondition::Of(Rank::kName)->UnlockLevel();
  if (CommonModel::Instance().NowLevel() < level)
    return AnnotationController::Instance()->CreateLevelLimitAnnotation(level);
  if (!Rank::instance() && !NetworkPingManager::IsContectNet()) return Note("Please check your internet connection.");
  auto failed = [] {
    GameUtils::Log("FailToLoad PersonRank");
    Note("download_block");
  };
  if (AssetBundleManager::Instance().WaitUntilLoaded(
          "personrank", [go] { StartLate(go); }, failed, true))
    return;
  if (!ActivityManager::TryInitTargetActivity(Rank::kName) && Rank::instance()) Rank::instance()->StartUp();
  CoroutineManager::StartDelayedCoroutine(kButtonIsThere, [go] { HasButton() ? go() : Note("PersonRank_Closed"); });
}

}  // namespace

void PersonRankActivity::AddWayOfTasks() {
  auto click = [] {
    if (instance()) instance()->ClickMapButton();
  };
  RecordWays::Add({.records = {RecordType::ARROW_GAIN, RecordType::PLAY_PERSON_RANK, RecordType::PERSON_RANK},
                   .isOpen = HasButton,
                   .whenClosed = StartLate,
                   .step = click});
}
