#include "features/goals/sevenday/SevenDayTaskMainPanel.h"

#include <algorithm>

#include "activities/tasks/RecordManager.h"
#include "ads/AdsSDKManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/UIRect.h"
#include "features/goals/GoalSounds.h"
#include "features/goals/sevenday/SevenDayTaskActivity.h"
#include "features/goals/sevenday/SevenDayTaskBar.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/Tabs.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

using Challenge = SevenDayTaskActivity;

namespace {

constexpr const char* kGuidesShown = "SevenDayTask_Guide";
constexpr int kLockOfTab = 4;     // its child
constexpr double kAtOnce = 0.01;  // seconds

struct TabInk {
  const char *text, *outline;
};
constexpr TabInk kChosenInk{"#B13D00", "#F3DD17"}, kOtherInk{"#D3A64E", "#793F21"};

Color ColorOf(const char* html) {
  Color color;
  color.ReadFieldText(html);
  return color;
}

}  // namespace

void SevenDayTaskMainPanel::Init(int targetDay, int lastOpenDay) {
  maxDay = lastOpenDay;
  targetDay = std::clamp(targetDay, 1, Challenge::kDays);
  if (nowTarget == 0) nowTarget = targetDay;
  timeBar->CountTo(Challenge::LastMoment());
  UpdateListShow();
  RenewRewardsUI();
  InitSelectArea();
  for (Object* tab : selectArea->Children()) tab->Child(kLockOfTab)->SetActive(tab->SiblingIndex() >= targetDay);
  InitFillBar();
  CheckGuide(0);
}

void SevenDayTaskMainPanel::OnSelect(int flag) {
  if (std::exchange(nowTarget, flag + 1) == flag + 1) return;
  outputParent->Get<UIRect>()->SetAnchoredPosition({});
  UpdateListShow();
  InitSelectArea();
}

void SevenDayTaskMainPanel::InitSelectArea() {
  for (int i = 0; i < selectArea->ChildCount(); ++i) {
    SelectTab& tab = *selectArea->Child(i)->Get<SelectTab>();
    bool isChosen = i + 1 == nowTarget;
    tab.isReminding = Challenge::instance()->CheckIfNeedRemind(i + 1);
    tab.SetSelect(isChosen);
    tab.onclick = [this, i] { OnSelect(i); };
    TabInk ink = isChosen ? kChosenInk : kOtherInk;
    tab.showText->content = Str(i + 1);
    tab.showText->color = ColorOf(ink.text);
    GameUtils::ChangeTextOutline(*tab.showText, ColorOf(ink.outline));
  }
}

// What can be claimed stands first, what has been claimed last.
void SevenDayTaskMainPanel::UpdateListShow() {
  std::vector<TaskOnceData> tasks = Challenge::GetTargetDayTasks(nowTarget);
  while (bars.size() < tasks.size()) bars.push_back(Instantiate(originBar, outputParent.Get())->Get<SevenDayTaskBar>());
  for (size_t j = 0; j < bars.size(); ++j) {
    bars[j]->object->SetActive(j < tasks.size());
    bars[j]->object->SetAsLastSibling();
    if (j < tasks.size()) InitBar(*bars[j], tasks[j]);
  }
  for (size_t j = 0; j < tasks.size(); ++j) {
    if (Challenge::CheckTargetTaskRewardHasGet(tasks[j].taskID)) {
      bars[j]->object->SetAsLastSibling();
    } else if (tasks[j].isComplete()) {
      bars[j]->object->SetAsFirstSibling();
    }
  }
}

void SevenDayTaskMainPanel::InitBar(SevenDayTaskBar& bar, const TaskOnceData& task) {
  bar.title->SetParameter("DAY", Str(nowTarget), false);  // a missed day's visit stays open
  bar.Init(task);
  bar.SetBtnInteractive(nowTarget <= maxDay);
  bar.SetGetRewardBtn([this, &bar, task] { GetReward(bar, task); });
  bar.SetTransmitBtn([this, record = task.taskTarget] {
    RecordManager::Instance().ActiveQuickTurnTo(record, WhileThere(this, [this] { CloseObj(); }));
  });
  bar.SetLockBtn([days = nowTarget - maxDay] {
    AnnotationController::Instance()->CreateAnnotationToLevel("SDC_Lock_Tip", "Num", Str(days));
  });
  bar.SetAdsBtnCallback([this, &bar, task] {
    bar.ConsoleComplete();
    GetReward(bar, task);
  });
}

void SevenDayTaskMainPanel::GetReward(SevenDayTaskBar& bar, const TaskOnceData& task) {
  if (!task.isComplete() || Challenge::CheckTargetTaskRewardHasGet(task.taskID)) return;
  auto mark = [&] { Challenge::TryGetTargetTaskReward(task.taskID); };
  Grant grant = Rewards::Credit(ItemPackage(task.rewards), mark, Challenge::kName);
  bar.UpdateBtn(task);
  auto punch = WhileThere(this, [this] {
    SoundBase::Instance()->PlaySound(GoalSounds::kFeatherLands);
    EffectManager::Instance().PunchAnimPlayInTarget(featherHitArea.Get());
  });
  MenuShop::Instance()->ShowReward(
      grant, {.quickGet = kAtOnce, .done = WhileThere(this, [this] { HasGetTargetTaskReward(); })},
      {{TotalItemType::Feather, {MenuShop::PlaceOf(*featherHitArea), punch}}});
}

// The first guide points at a task, the second, after the first claim, at the rewards.
void SevenDayTaskMainPanel::CheckGuide(int flag) {
  if (Preferences::GetInt(kGuidesShown) != flag || bars.empty() || !object->Active()) return;
  Preferences::SetInt(kGuidesShown, flag + 1);
  if (flag == 0) {
    Guide* guide = MenuHub::PointAt(outputParent->Child(0)->GetBelow<Image>(), "SDC_Guide_1", {.isRect = true});
    if (guide) guide->useSecondaryTip = true;  // below the row, also on a long screen
  } else {
    MenuHub::PointAt(guideImage.Get(), "SDC_Guide_2", {.isRect = true, .letsTouchesThrough = true});
  }
}

void SevenDayTaskMainPanel::OpenShop() { Challenge::instance()->OpenShop(); }

void SevenDayTaskMainPanel::DestroyEvent() {
  Destroy(object);
  Challenge::instance()->UnloadAssetBundle(false);
}
