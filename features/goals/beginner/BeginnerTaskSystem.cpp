#include "features/goals/beginner/BeginnerTaskSystem.h"

#include <algorithm>

#include "activities/frame/ActivityMapUI.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/goals/beginner/BeginnerTaskDataManager.h"
#include "features/goals/beginner/BeginnerTaskPanel.h"
#include "ui/shell/panels/Panels.h"

using Ladder = BeginnerTaskDataManager;

bool BeginnerTaskSystem::IsInActivity() { return Ladder::Instance().CheckActivity(); }

void BeginnerTaskSystem::InitMapBtn() {
  auto mounted = [this] {
    GetMapButton()->SetRemindImg(Ladder::Instance().CanClaimAny());
    InitMapBtnProgress();
  };
  MountMapButton(
      DateTime(), [this] { ShowBeginnerTaskPanel(); }, mounted);
}

void BeginnerTaskSystem::InitMapBtnProgress() {
  if (!GetMapButton()) return LogError("entranceBtn is null");
  const Ladder& ladder = Ladder::Instance();
  // A full bar calls for a claim. While that has to wait for another day, the next goal shows.
  int goal = ladder.CanClaimAny() ? Ladder::ClaimCount() : ladder.CompleteLevel();
  int target = ladder.GetRewardForDays(std::min(goal, Ladder::kGoals - 1)).LevelTarget;
  int level = std::max(1, std::min(Ladder::NowLevel(), target));
  Object& slider = *GetMapButton()->object->Find("Slider");
  slider.Find("Image")->Get<Image>()->fillAmount = static_cast<float>(level) / static_cast<float>(target);
  slider.GetBelow<Text>(Inactive::Include)->content = Str(level, " / ", target);
}

void BeginnerTaskSystem::ShowBeginnerTaskPanel() {
  GetMapButton()->SetRemindImg(false);
  PanelRequest request =
      RequestFor("BeginnerTaskPanel", [](Object& panel) { panel.Get<BeginnerTaskPanel>()->ShowPanel(); });
  request.process = "BenginnerTask";
  request.mayHide = true;
  Panels::Open(std::move(request));
}
