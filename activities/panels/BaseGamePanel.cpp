#include "activities/panels/BaseGamePanel.h"

#include <algorithm>
#include <numeric>

#include "engine/objects/Object.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void BaseGamePanel::Init(const std::string& checkNamePref, int outsideStartLevel, std::vector<int> outsideLevels) {
  if (!outsideLevels.empty()) levels = std::move(outsideLevels);
  if (outsideStartLevel != 0) startLevel = outsideStartLevel;
  winLevelName = checkNamePref;
  nowLevel = Preferences::GetInt(gamePanelName + "NowLevel");
  int left = nowLevel - (Preferences::GetInt(winLevelName) == 1);
  nowState = -1;
  for (int stage = 0; stage < std::ssize(levels); ++stage) {
    if (left >= levels[stage]) nowState = stage;
    left -= levels[stage];
  }
  InitStageButton(nullptr);
}

void BaseGamePanel::InitStageButton(const std::function<void(Object&, int)>& extra) {
  for (int stage = 0; stage < stagePanel->ChildCount(); ++stage) {
    Ref<Button> button = stagePanel->Child(stage)->Get<Button>();
    button->onClick.Clear();
    button->onClick.Add(this, [this, stage, button] { OnStageClick(stage, *button->object); });
    if (extra) extra(*button->object, stage);
  }
}

void BaseGamePanel::OnStageClick(int stage, Object& position) {
  if (!GetPackageFunction) return;
  Object& side = *sideSlotPanel->object;
  if (side.Active() && stage == shownStage) return OnBackGroundClick();
  shownStage = stage;
  side.SetActive(true);
  side.SetPosition(position.Position());
  side.SetLocalPosition({deltaStagePanel.x, side.LocalPosition().y + deltaStagePanel.y, 0});
  sideSlotPanel->InitItemSlotPanel(GetPackageFunction(stage));
  int size = levels.at(stage), before = std::accumulate(levels.begin(), levels.begin() + stage, 0);
  sideSlotPanel->FillBarImmediate(std::clamp(nowLevel - before, 0, size), size);
}

void BaseGamePanel::OnBackGroundClick() { sideSlotPanel->object->SetActive(false); }

void BaseGamePanel::CheckWinAnimate() {
  if (winLevelName.empty() || Preferences::GetInt(winLevelName) != 1) return;
  Preferences::SetInt(winLevelName, 0);
  PlayWinAnimate();
}

// ----- nothing in the game calls these

int BaseGamePanel::GetLastLevel() const { return std::accumulate(levels.begin(), levels.end(), 0); }

Object* ActivityTopBottomReward::QuickButtonLocate(Object& panel) {
  auto* bar = panel.GetBelow<ActivityTopBottomReward>(Inactive::Include);
  return bar ? bar->bottomButton->object : nullptr;
}
