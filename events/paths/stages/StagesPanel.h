// The page of a path of stages: a tall place through which the path winds upwards. After a win something flies to the
// present stage and fills it by one; a full one opens its chest, and then the next level is offered.
#pragma once

#include "activities/panels/BaseGamePanel.h"
#include "engine/core/Asset.h"
#include "events/paths/stages/StagePath.h"
#include "foundation/AudioKind.h"

class CountDownBar;
class ScrollRectActive;
class Sprite;
class StagesActivity;

class StagesPanel : public BaseGamePanel {
 public:
  struct Look {
    Asset<Sprite> later, present, won;
    FIELDS(Look, later, present, won)
  };
  std::vector<Look> looks;  // of each stage's button
  Ref<ScrollRectActive> view;
  Ref<Object> marker;  // stands above the present stage; its copy is what flies
  Ref<Object> startButton;
  Ref<CountDownBar> countDown;
  bool lightsPresentStage = false;  // else it looks as later ones do until its first win
  std::string guideKey, guideTerm;  // once, at the start button
  std::string progressEvent;        // for the analytics; empty: they don't hear of it
  std::string chest;                // out of which the prizes come; empty: the plain one
  AudioKind music = AudioKind::MapBg;
  FIELDS_ON(BaseGamePanel, looks, lightsPresentStage, view, marker, startButton, countDown, guideKey, guideTerm,
            progressEvent, chest, music)
  METHODS_ON(StagesPanel, BaseGamePanel, OnStartButtonClick, OnInfoClick)

  void Show(StagesActivity& event);
  void InitStageButton(const std::function<void(Object& button, int stage)>& extra) override;
  void PlayWinAnimate() override;

  void OnStartButtonClick();
  void OnInfoClick();

  void OnEnable() override;
  void OnDisable() override;

 private:
  int PresentStage() const;
  void PlaceMarker();
  Routine ShowWin();
  Routine FlyTo(Ref<Object> stage);
  void GetStageReward();
  void GoOn();
  void ReportJoining();
  void ReportProgress(int stages);
  void CheckGuide();

  Ref<StagesActivity> event;
  StagePath path;
  int shownWins = 0;  // one less than he has, until the last is shown
};
