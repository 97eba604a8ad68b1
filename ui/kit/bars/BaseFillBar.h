// Progress as a filled picture and "3 / 20". A gain first flies in as icons, where the bar has one to copy, then the
// bar fills. Hiding the bar doesn't stop the icons, but it fills only while it is shown.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"

class Image;
class Sprite;
class Text;

class BaseFillBar : public Component {
 public:
  using Action = std::function<void()>;

  Ref<Image> targetFillImage;
  OptionalRef<Text> targetFillText;
  OptionalRef<Image> targetIcon;  // where icons fly to
  OptionalRef<Image> flyObject;   // hidden, where they start; needs a targetIcon
  float fillSpeed = 1;            // whole bars a second; negative for a bar that empties
  FIELDS(BaseFillBar, targetFillImage, targetFillText, targetIcon, flyObject, fillSpeed)

  Action callback;  // runs once, shortly after the bar has arrived
  bool playing = false;
  int nowNum = 0, targetNum = 0, maxNum = 1;

  // ----- at once
  void SetFillBarShow(int now, int max);
  void InitFillBar(int old, int now, int max);
  void InitFillBar(double old, double now);  // as parts of the whole; the text stays

  // ----- in motion
  // Without an icon the target keeps its own.
  void PlayBarFillAnim(Asset<Sprite> icon, int oldProgress, int nowProgress, int maxProgress,
                       Action callback = nullptr);
  void PlayBarFillAnim(double oldProgress, double nowProgress, Action callback = nullptr);
  // From what it shows, as soon as it is shown. finishCallback runs when filling begins, unless the bar gets full.
  void PlayBarQuickFill(int nowProgress, Action callback = nullptr, Action finishCallback = nullptr);
  void PlayContinousFillAnim(int targetNum);  // on to there, without icons
  void OnAnimComplete();

  void Frame() override;

 protected:
  virtual float GetTargetFill() const;
  virtual void FillComplete() { OnAnimComplete(); }
  virtual Routine PrepareAnim() { co_return; }  // between the icons and the filling
  virtual Routine UpdateProcess(Ref<Image> taskIcon, Asset<Sprite> icon, Action callback);
  virtual void SetPlaying(double) { playing = true; }
  virtual int GetDeltaNum() const;  // how many icons fly

  Routine BeginFilling(Action callback);
  void ShowText(int now);

 private:
  void StartProcess(Asset<Sprite> icon, Action callback);
  Routine FlyIcons(Ref<Image> taskIcon, Asset<Sprite> icon);
};

// Fills several stages in a row. After each but the last it stands full until FillNextBar.
class MultiFillBar : public BaseFillBar {
 public:
  Action completeNowBar;
  std::vector<int> rounds;  // the maximum of each stage that is left, the present one first

  void FillNextBar();

 protected:
  float GetTargetFill() const override { return rounds.size() >= 2 ? 1 : BaseFillBar::GetTargetFill(); }
  void FillComplete() override;
  Routine UpdateProcess(Ref<Image>, Asset<Sprite>, Action callback) override { return BeginFilling(callback); }
};
