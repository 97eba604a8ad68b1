#include "events/weeklytrial/panels/WeekEndDungeonMapPanel.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/ScrollView.h"
#include "events/weeklytrial/WeekEndDungeonManager.h"
#include "events/weeklytrial/panels/WeekEndDungeonMap.h"
#include "events/weeklytrial/rules/WeekEndModel.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/TouchHold.h"

namespace {

// Which of the block's five gems he has seen himself stand on, from 1; 0: none of this weekend's.
constexpr const char* kLocalRecordLevel = "RecordWeekEndDungeonLevel";
constexpr const char* kHasEntered = "WeekEndModel_IsFistEnterWeekEnd";

// Seconds.
constexpr double kLooksAround = 0.1, kPreview = 2, kBeforeDescent = 0.2, kDescent = 1.8, kGoesOut = 0.3;
constexpr double kLandsAfter = 0.4, kBeforeStart = 0.4;
constexpr double kBeforeLight = 0.6, kLight = 0.5, kMoves = 0.8, kBeforeNext = 1, kBeforeChest = 1;
constexpr double kHop = 90;  // design pixels

constexpr int kLastGem = WeekEndModel::kBlockLevels - 1;

}  // namespace

void WeekEndDungeonMapPanel::Init(WeekEndDungeonManager& manager) {
  event = &manager;
  theme->main = manager.Look().main;
  theme->second = manager.Look().second;
  theme->Apply();
  WeekEndDungeonManager::NameTrial(*title);
  map->Init(WeekEndModel::ThisWeek().Theme());
  StartRoutine(Enter());
}

Routine WeekEndDungeonMapPanel::Enter() {
  int won = WeekEndModel::LevelFlag();
  bool hasChest = WeekEndModel::WaitingChest() > 0;
  int now = hasChest ? WeekEndModel::kBlockLevels : won % WeekEndModel::kBlockLevels + 1;
  int last = Preferences::GetInt(kLocalRecordLevel);
  bool isFirst = won == 0 && !Preferences::Has(kHasEntered);
  playText->SetParameter("LEVEL_NUM", Str(now));
  playText->object->Parent()->SetActive(!hasChest);
  Preferences::SetInt(kHasEntered, 1);
  Preferences::SetInt(kLocalRecordLevel, now);
  bool goesOn = isFirst || now > std::max(1, last);
  {
    TouchHold hold;
    if (isFirst) {
      co_await FistEnterAnim();
    } else {
      co_await CommonEnterAnim(last, now);
    }
  }
  if (!event) co_return;
  if (hasChest) {
    event->ShowReward();
  } else if (goesOn) {
    co_await BeginUnlessItLeaves(*object, [this] { OnPlayClick(); });
  }
}

// The first time on a weekend: the chest, the gems alight, and down to the first of them, while they go out.
Routine WeekEndDungeonMapPanel::FistEnterAnim() {
  HeadTransform->SetActive(false);
  map->StandBefore(WeekEndModel::kBlockLevels);
  scrollView->Show(*map->chest->object);
  co_await Seconds(kLooksAround);
  ShowReward();
  co_await Seconds(kPreview + kBeforeDescent);
  scrollView->Show(map->Gem(0), kDescent);
  for (int gem = kLastGem; gem > 0; --gem) {
    map->ShowGemState(gem, GemState::OpenToClose);
    co_await Seconds(kGoesOut);
  }
  map->ShowGemState(0, GemState::Opening);
  co_await Seconds(kLandsAfter);
  Stand(0);
  HeadTransform->SetActive(true);
  co_await Seconds(kBeforeStart);
}

Routine WeekEndDungeonMapPanel::CommonEnterAnim(int lastLevel, int nowLevel) {
  int now = std::max(0, nowLevel - 1), last = std::clamp(lastLevel - 1, 0, now);
  scrollView->Show(map->Gem(now));
  Stand(last);
  map->StandBefore(last);
  if (last != now) {
    co_await Seconds(kBeforeLight);
    map->ShowGemState(last, GemState::OpeningToOpen);
    SoundBase::Instance()->PlaySound(AudioKind::StarAppear);
    co_await Seconds(kLight);
    SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_DragonWalk);
    co_await JumpLocalTo(HeadTransform.Get(), map->Gem(now).LocalPosition(), kHop, 1, kMoves);
    map->StandBefore(now);
    co_await Seconds(kBeforeNext);
  } else if (WeekEndModel::WaitingChest() > 0) {
    map->ShowGemState(now, GemState::OpeningToOpen);
    SoundBase::Instance()->PlaySound(AudioKind::StarAppear);
    co_await Seconds(kBeforeChest);
  }
}

void WeekEndDungeonMapPanel::Stand(int gem) { HeadTransform->SetLocalPosition(map->Gem(gem).LocalPosition()); }

void WeekEndDungeonMapPanel::OnPlayClick() {
  if (event) event->OpenNextAbleLevel();
}

void WeekEndDungeonMapPanel::ShowReward() {
  RewardPanel->ShowForAWhile(WeekEndModel::GetChestReward(WeekEndModel::NowBlock()), kPreview);
}

void WeekEndDungeonMapPanel::ShowRules() {
  if (event) event->ShowRules();
}
