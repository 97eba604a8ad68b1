#include "features/goals/beginner/BeginnerTaskItemPanel.h"

#include <algorithm>

#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "features/goals/beginner/BeginnerTaskPanel.h"
#include "foundation/plain/UIGray.h"
#include "map/LevelsMap.h"
#include "ui/kit/Lettering.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/common/AnnotationController.h"

using Ladder = BeginnerTaskDataManager;

void BeginnerTaskItemPanel::InitPanel(const BeginnerTaskTarget& row) {
  goal = row;
  InitIcon();
  TargetText->SetParameter("BEAT_LEVELS", Str(row.LevelTarget));
  NowDayText->SetParameter("DAY_NUMBER", Str(row.LoginDays + 1));
  NowDayText->object->SetActive(Ladder::Instance().LoginDays() < row.LoginDays);
  bool isClaimed = Ladder::IsClaimed(row.LoginDays);
  int level = std::min(Ladder::NowLevel(), row.LevelTarget);
  std::string shown = level < row.LevelTarget ? Str("<color=#FF0000>", level, "</color>") : Str(level);
  ProgressText->content = Str("(", shown, "/", row.LevelTarget, ")");
  CompleteObj->SetActive(isClaimed);
  ButtonsInit();
}

void BeginnerTaskItemPanel::InitIcon() { Icon->QuickSet(goal.Reward()); }

void BeginnerTaskItemPanel::ButtonsInit() {
  const Ladder& ladder = Ladder::Instance();
  bool isClaimed = Ladder::IsClaimed(goal.LoginDays), hasLevel = Ladder::NowLevel() >= goal.LevelTarget;
  bool isNext = ladder.CompleteLevel() == goal.LoginDays;
  ClaimBtn->object->SetActive(!isClaimed && hasLevel);
  SetBtnColor(!ladder.IsComplete(goal.LoginDays), *ClaimBtn);
  PlayBtn->object->SetActive(!isClaimed && !hasLevel);
  SetBtnColor(!isNext, *PlayBtn);
  PlayBtn->SetEnabled(isNext);
  if (isClaimed) UIGray::SetUIGray(TargetImg.Get());
}

void BeginnerTaskItemPanel::SetBtnColor(bool isGray, Button& button) {
  if (!isGray) return;
  UIGray::SetUIGray(button.object->Get<Image>());
  Lettering& label = *button.object->GetBelow<Lettering>(Inactive::Include);
  label.on = Palette::Grey;
  label.Apply();
}

void BeginnerTaskItemPanel::OnClaimClick() {
  if (Ladder::Instance().IsComplete(goal.LoginDays))
    return object->GetAbove<BeginnerTaskPanel>()->ClaimTargetReward(goal);
  AnnotationController::Instance()->CreateAnnotation("Come back tomorrow to claim your reward!");
}

void BeginnerTaskItemPanel::OnLevelBtnClick() {
  object->GetAbove<BeginnerTaskPanel>()->ClosePanel();
  LevelsMap::PlayOn();
}
