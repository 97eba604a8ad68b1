// The garden, where three hammers buy a game. What happens in it is the MoleGame's; each mole's coins are the player's
// as he hits it, and the end only shows their sum.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "events/whackamole/rules/MoleGame.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class DelayAppearanceAnimation;
class HammerNumDropControler;
class MoleHoleManager;
class Observers;
class Text;
class ThreeTimeCountDown;
class WhackAMoleActivity;
class WhackAMoleTimeSliderControler;

class WhackAMolePanelManager : public MenuPanel {
 public:
  std::vector<Ref<MoleHoleManager>> moles;
  std::vector<Ref<Object>> idleParts;  // there between games only
  Ref<Object> playingParts;            // there in a game only
  Ref<Object> findMoreText, playText;  // on the start button
  Ref<Object> HammerBtn;               // to the ways to more
  Ref<Text> wonText;
  Ref<CountDownBar> countDown;  // of the event
  Ref<ThreeTimeCountDown> threeTimeCountDown;
  Ref<HammerNumDropControler> hammerNumDropControler;
  Ref<WhackAMoleTimeSliderControler> timeSliderControler;
  Ref<DelayAppearanceAnimation> delayAppearanceAnimation;  // points at the start button
  FIELDS_ON(MenuPanel, moles, idleParts, playingParts, findMoreText, playText, HammerBtn, wonText, countDown,
            threeTimeCountDown, hammerNumDropControler, timeSliderControler, delayAppearanceAnimation)
  METHODS_ON(WhackAMolePanelManager, MenuPanel, OnClick, ClickHammerBtn, ClickHowToPlay)

  void InitSelf(WhackAMoleActivity& moleEvent);

  // ----- its buttons
  void OnClick();  // starts a game, or leads to a level that pays hammers
  void ClickHammerBtn();
  void ClickHowToPlay();

  void Observe(Observers& on);
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  void ShowParts(bool isPlaying);
  void CheckStartButtonState();
  void StartGame();
  void HitHole(int hole);
  void ShowGame();
  void CountDownOver();
  Routine ShowSettlementInterface();

  Ref<WhackAMoleActivity> activity;
  WhackAMoleSetting setting;
  std::optional<MoleGame> game;  // while its time runs
  Grant won;                     // credited, and not yet shown
  std::shared_ptr<void> countersWait;
};
