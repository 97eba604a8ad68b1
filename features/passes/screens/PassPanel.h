// A pass's page: the bar of the present tier above the list of all, the way to the golden track, the first guides.
// Each pass brings its track and its list.
#pragma once

#include <optional>

#include "engine/time/DateTime.h"
#include "features/passes/track/PassTrack.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class FillBarFollowEffect;
class Guide;
class Image;
class ModuleItemSlotPanel;
class MultiFillBar;
class Observers;
class PassSlot;
class Sprite;
class Text;
class UIRect;
struct PanelRequest;

class PassPanel : public MenuPanel {
 public:
  Ref<UIRect> outputPanel;   // the content of the list
  Ref<UIRect> originPrefab;  // a row, as high as one step of the list
  Ref<MultiFillBar> fillBar;
  Ref<FillBarFollowEffect> Effect;
  Ref<Object> targetLevelIcon;
  Ref<Text> targetLevelText;
  Ref<CountDownBar> countDownBar;
  Ref<Object> buyButton, buyCompleteButton, buyUnlockPanel;
  Ref<Object> guideImageAreaSec;
  Ref<ModuleItemSlotPanel> rewardShowPanel;
  Ref<Object> rewardShowTail;
  std::vector<Asset<Sprite>> setSprites;  // chests, the first being number firstChestId
  int firstChestId = 1;
  std::string guideKey, goldenTip;  // saved once the guides were shown; the term that praises the golden track
  FIELDS_ON(MenuPanel, outputPanel, originPrefab, fillBar, Effect, targetLevelIcon, targetLevelText, countDownBar,
            buyButton, buyCompleteButton, buyUnlockPanel, guideImageAreaSec, rewardShowPanel, rewardShowTail,
            setSprites, firstChestId, guideKey, goldenTip)
  METHODS_ON(PassPanel, MenuPanel, OnBuybuttonClick, OnTutorialButtonClick)

  // As the button's ring comes round, if it is due. Its `opened` notes that it was shown.
  static void OpenByItself(PanelRequest page, std::function<bool()> isDue);

  void OnTutorialButtonClick();  // help waits for the guides of the first visit: it would cover the next one

  // ----- what each pass says
  virtual PassTrack& Track() = 0;
  virtual int NumberOf(int tier) const = 0;                    // as the player reads it
  virtual PassSlot* TryGetTargetGoldenPassSlot(int tier) = 0;  // null while there is no such row
  virtual void LocateSeasonNowState(int state) = 0;
  virtual void SetTopBarToState(int state);
  virtual void OnBuybuttonClick() = 0;
  virtual void ShowHelp() = 0;
  virtual void OnClaimed() = 0;
  // For the replay: a round of the repeating tier is done; and whether more of them count.
  virtual Routine BonusBankFill() { co_return; }
  virtual bool hasFulFillTheBonusBank() const { return false; }

  // ----- for the rows and the replay
  Asset<Sprite> GetChestBoxSprite(int tier, bool isNormal);
  void ShowChestReward(bool isGolden, int rowNumber, Vec3 rowPosition);  // until the next touch
  double ScrollRange() const;
  void SetBuyObjects();
  void RefreshBuyState() { StartRoutine(Celebrate()); }  // the golden track was just bought

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 protected:
  // From where on the screen has not shown the player's progress yet.
  struct Unseen {
    int state = 0, progress = 0;
  };
  void InitPanel(DateTime end, bool isNoBarFillAnim);  // with the rows in place
  virtual Unseen TakeUnseen() = 0;
  virtual void OnReplayed() {}
  virtual void OnLocksOpen() {}

  std::optional<int> tempOldState;  // while a replay runs: the tier at which it began

 private:
  Routine StateCompleteAnim();
  Routine Celebrate();
  Routine HidePreview();
  void GreetTier();  // at the top, when its row celebrates
  void PlayTutorial();
  void BuyTutorial();
  Guide& PointAt(Object& target, const std::string& term, std::optional<Vec2> tipsPos, Action then);

  bool isShowTutorial = false;
};
