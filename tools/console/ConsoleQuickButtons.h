// The buttons below the console's output, for what is needed most often.
#pragma once

#include "engine/objects/Object.h"

class ConsoleQuickButtons : public Component {
 public:
  METHODS(ConsoleQuickButtons, MightyVidir, PoorVidir, OpenAllLevel, ClearAllLevel, ResetGame, AdmobOpenAdInspector)

  void MightyVidir() { SetWallet(9999999, 99, 999); }
  void PoorVidir() { SetWallet(0, 0, 0); }
  void OpenAllLevel();
  void ClearAllLevel() { GoToLevel(1); }
  void ResetGame();  // forgets the player, signs out and ends the program
  void AdmobOpenAdInspector();

 private:
  void SetWallet(int coins, int lives, int propsAndBoosters);
  void GoToLevel(int level);
};
