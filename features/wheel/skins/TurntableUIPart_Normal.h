// The skin of every day's wheel. Its bar counts the day's spins up to a chest, and is seen only once it is set up.
#pragma once

#include "features/wheel/skins/TurntableUIPart.h"

class Image;
class Text;

class TurntableUIPart_Normal : public TurntableUIPartRunningHorse, public ITurntableTransformPrePare {
 public:
  Ref<Object> bar, complete, chest;
  Ref<Image> fillBar;
  Ref<Text> progress;
  OptionalRef<Object> rewardTip;
  FIELDS_ON(TurntableUIPartRunningHorse, bar, complete, chest, fillBar, progress, rewardTip)
  METHODS(TurntableUIPart_Normal, ShowReward)

  void InitFillBar(int num);  // it fills up to so many spins
  void ShowReward();          // what the chest holds, for a moment

  void TitleTextFollow(Skeleton& sync) override;
  void PrepareTransform() override;
  void Frame() override;

 private:
  void ShowProgress(int spins);
  void PopCompleteMark();

  bool ani = false;  // the bar is filling
  int spinCount = 0;
  float amount = 0;
};
