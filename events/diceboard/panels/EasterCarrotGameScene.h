// In a level that pays dice: some of its bubbles hide a carrot, which flies into this counter when they pop or fall. It
// never shows more than the win will pay, and the win fills the rest.
#pragma once

#include <vector>

#include "level/around/DisappearAfterVictory.h"

class GameEventMessage;
class Observers;
class Text;

class EasterCarrotGameScene : public DisappearAfterVictory {
 public:
  Ref<Text> CarrotNumText;
  Ref<Object> CarrotIcon, CarrotAnimPrefab;  // the second is hidden, to be copied
  FIELDS_ON(DisappearAfterVictory, CarrotNumText, CarrotIcon, CarrotAnimPrefab)

  // The level that starts now has one, and so has each that follows without the map.
  static void ComeWithLevel();
  // Of the cells that hold a bubble, spread over the rows; a cell may come twice.
  static std::vector<int> RandomCarrot(const std::vector<int>& map);

  void PlayUIAnim(int carrots);

  void Observe(Observers& on);
  void OnEnable() override;
  void OnStart() override;
  void OnDisable() override;

 private:
  void BallFall(const GameEventMessage& message);
  void FillUp();

  std::vector<int> randomLevelBall;  // cells that still hide one
  int recordNum = 0, most = 0, ofOne = 1;
};
