#include "events/whackamole/panels/WhackAMolePanelManager.h"

#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "events/whackamole/WhackAMoleActivity.h"
#include "events/whackamole/panels/MoleBars.h"
#include "events/whackamole/panels/MoleHoleManager.h"
#include "events/whackamole/rules/WhackAMoleModel.h"
#include "foundation/plain/CoinText.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/fx/Appearances.h"
#include "ui/kit/timers/ThreeTimeCountDown.h"

namespace {

constexpr double kBeforeGame = 0.3, kBeforeSum = 1;  // seconds
constexpr int kCount = 3;

// Over the sum. Who has won little hears how to win more.
RewardLook LookOf(int coins) {
  constexpr int kSome = 20, kMany = 50;
  if (coins < kSome) return {.title = "WhackAMole_Few", .note = "WhackAMole_FewTip"};
  return {.title = coins < kMany ? "Great!" : "Fantastic!"};
}

}  // namespace

// ----- opening and closing

void WhackAMolePanelManager::Wake() {
  for (int hole = 0; hole < std::ssize(moles); ++hole)
    moles[hole]->object->Get<Button>()->SetListener(this, [this, hole] { HitHole(hole); });
}

void WhackAMolePanelManager::Opened() {
  setting = WhackAMoleSetting::Load();
  ShowParts(false);
}

void WhackAMolePanelManager::OnEnable() { SoundBase::Instance()->TurnOffBgMusic(); }

void WhackAMolePanelManager::OnDisable() {
  SoundBase::Instance()->TurnOnBgMusic();
  Input::SetMultiTouch(false);
}

// ----- between games

void WhackAMolePanelManager::ShowParts(bool isPlaying) {
  for (const Ref<Object>& part : idleParts) part->SetActive(!isPlaying);
  playingParts->SetActive(isPlaying);
  if (!isPlaying) hammerNumDropControler->ChangeDropShow(true);
  Refresh();
}

void WhackAMolePanelManager::Show() {
  bool isIdle = !playingParts->Active(), canPlay = WhackAMoleModel::CanPlay();
  playText->SetActive(canPlay);
  findMoreText->SetActive(!canPlay);
  if (!isIdle) more->SetActive(false);
  delayAppearanceAnimation->HideObject();
  if (isIdle && canPlay) delayAppearanceAnimation->StartCountDown();
}

void WhackAMolePanelManager::ClickHammerBtn() { WhackAMoleActivity::Present()->OpenSources(); }

void WhackAMolePanelManager::OnClick() {
  if (!WhackAMoleModel::CanPlay()) return event->OpenNextCanGetItemLevel();
  ShowParts(true);
  timeSliderControler->object->SetActive(false);
  owned->content = Str(WhackAMoleModel::HammerNum() - WhackAMoleModel::consumeHammerNum);
  hammerNumDropControler->ShowConsumeHammerAnim();
  threeTimeCountDown->StartCountDown(WhileThere(this, [this] { StartGame(); }), kCount);
}

// ----- a game

// It is paid as it begins: who is interrupted while the numbers count keeps his hammers.
void WhackAMolePanelManager::StartGame() {
  hammerNumDropControler->ChangeDropShow(false);
  CallAfter("game", kBeforeGame, [this] {
    if (!WhackAMoleModel::PayGame()) return ShowParts(false);
    Input::SetMultiTouch(true);
    countersWait = RewardManager::Instance().KeepCountersWaiting();
    game.emplace(setting, static_cast<int>(moles.size()), Random::Int(0, INT32_MAX));
    timeSliderControler->object->SetActive(true);
    ShowGame();
  });
}

void WhackAMolePanelManager::Frame() {
  if (!game) return;
  game->Advance(Time::Delta());
  ShowGame();
}

void WhackAMolePanelManager::HitHole(int hole) {
  if (!game) return;
  MoleGame::Hit hit = game->HitObjectFromHole(hole);
  if (hit.type == MoleHoleType::None) return;
  if (hit.coins > 0) won.items = won.items + WhackAMoleModel::PayHit(hit.coins).items;
  moles[hole]->ShowHit(hit, game->Holes()[hole]);
  if (hit.type == MoleHoleType::Clock || hit.type == MoleHoleType::Bomb) timeSliderControler->Punch();
  ShowGame();
}

void WhackAMolePanelManager::ShowGame() {
  for (size_t hole = 0; hole < moles.size(); ++hole) moles[hole]->Show(game->Holes()[hole]);
  timeSliderControler->FreshTimeUI(game->CountDownTime(), setting.totalCountDownTime);
  wonText->content = CoinText(game->CoinsWon());
  if (game->IsOver()) CountDownOver();
}

void WhackAMolePanelManager::CountDownOver() {
  for (const Ref<MoleHoleManager>& mole : moles) mole->GameOver();
  game.reset();
  Input::SetMultiTouch(false);
  StartRoutine(ShowSettlementInterface());
}

Routine WhackAMolePanelManager::ShowSettlementInterface() {
  timeSliderControler->ShowTimeUpAnim();
  co_await Seconds(kBeforeSum);
  ShowParts(false);
  if (int coins = won.items.coinNum(); coins > 0) {
    WhackAMoleModel::ReportGame(coins);
    MenuShop::Instance()->ShowReward(std::exchange(won, {}), LookOf(coins));
  }
  countersWait.reset();
}
