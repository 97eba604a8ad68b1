#include "features/goals/streak/WinningStreakPanels.h"

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "features/goals/streak/WinningStreakSystem.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelNotes.h"
#include "level/road/start/MenuPlay.h"
#include "map/LevelsMap.h"
#include "ui/kit/fx/Floating.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr const char* kComeBack = "BackToMenuPlay";
constexpr double kLift = 30;  // design pixels

void LetFloat(Object& chest) {
  if (chest.Get<RandomFloatImage>()) return;
  auto& motion = chest.Add<RandomFloatImage>();
  motion.radius = 0.4f;
  motion.randomAreaLength = 10;
  motion.speed = 6;
  motion.Play();
}

}  // namespace

void WinningStreakMenuPlaySwitch::SetOriginPanel(Object* panel) {
  originPanel = panel;
  CheckActive();
}

void WinningStreakMenuPlaySwitch::CheckActive() {
  if (!originPanel) return;
  WinningStreakSystem* event = WinningStreakSystem::instance();
  int count = WinningStreakSystem::GetWinningStreakCount();
  bool runs = event && event->IsInTime() && event->CheckLevelActive() && count >= 1 &&
              CommonModel::Instance().OpenLevel() == LevelsMap::NowLevel();
  originPanel->SetActive(!runs);
  replacePanel->SetActive(runs);
  if (runs) RenewState(count);
}

void WinningStreakMenuPlaySwitch::RenewState(int count) {
  for (int i = 0; i < std::ssize(slots); ++i) slots[i]->SetActive(i + 1 == count);
  fillText->content = Str(count, "/", LevelNotes::kLongestStreak);
  fillImage->fillAmount = static_cast<float>(count) / LevelNotes::kLongestStreak;
}

void WinningStreakMenuPlaySwitch::OnButtonClick() {
  Ref<Object> menuPlay = MenuPlay::OfHub()->object;
  ProcessManager::Instance().InsertRegisterFront(kComeBack, [menuPlay, state = GameEvent::State()] {
    ProcessManager::Instance().SetProcessState(kComeBack, ProcessState::End);
    GameEvent::Instance()->gameStatus = state;
    SetActive(menuPlay, true);
  });
  menuPlay->SetActive(false);
  WinningStreakSystem::instance()->ShowProgressPanel();
}

void WinningStreakPanel::Init(int state) {
  for (int i = 0; i < std::min<int>(state, std::ssize(chests)); ++i) {
    Object& chest = *chests[i];
    bool isPresent = i + 1 == state;
    chest.Get<UIRect>()->SetAnchoredY(abovePosition.at(i) + (isPresent ? kLift : 0));
    isPresent ? LetFloat(chest) : Destroy(chest.Find("Items"));
  }
}
