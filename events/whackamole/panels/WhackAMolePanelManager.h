// The garden, where three hammers buy a game. What happens in it is the MoleGame's; each mole's coins are the player's
// as he hits it, and the end only shows their sum.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "activities/page/EventPage.h"
#include "economy/Rewards.h"
#include "events/whackamole/rules/MoleGame.h"

class DelayAppearanceAnimation;
class HammerNumDropControler;
class MoleHoleManager;
class Text;
class ThreeTimeCountDown;
class WhackAMoleTimeSliderControler;

class WhackAMolePanelManager : public EventPage {
 public:
  std::vector<Ref<MoleHoleManager>> moles;
  std::vector<Ref<Object>> idleParts;  // there between games only
  Ref<Object> playingParts;            // there in a game only
  Ref<Object> findMoreText, playText;  // on the start button
  Ref<Text> wonText;
  Ref<ThreeTimeCountDown> threeTimeCountDown;
  Ref<HammerNumDropControler> hammerNumDropControler;
  Ref<WhackAMoleTimeSliderControler> timeSliderControler;
  Ref<DelayAppearanceAnimation> delayAppearanceAnimation;  // points at the start button
  FIELDS_ON(EventPage, moles, idleParts, playingParts, findMoreText, playText, wonText, threeTimeCountDown,
            hammerNumDropControler, timeSliderControler, delayAppearanceAnimation)
  METHODS_ON(WhackAMolePanelManager, EventPage, OnClick, ClickHammerBtn)

  // ----- its buttons
  void OnClick();  // starts a game, or leads to a level that pays hammers
  void ClickHammerBtn();

  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  void Opened() override;
  void Show() override;
  void ShowParts(bool isPlaying);
  void StartGame();
  void HitHole(int hole);
  void ShowGame();
  void CountDownOver();
  Routine ShowSettlementInterface();

  WhackAMoleSetting setting;
  std::optional<MoleGame> game;  // while its time runs
  Grant won;                     // credited, and not yet shown
  std::shared_ptr<void> countersWait;
};
