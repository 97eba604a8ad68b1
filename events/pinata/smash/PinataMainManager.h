// The piñata's yard. A press on the strike button spends a stick, and counts where the pointer is at that moment. What
// a strike pays is the player's at once; all that follows only shows it, and the end shows the sum.
#pragma once

#include <memory>
#include <optional>

#include "activities/frame/EventPopups.h"
#include "economy/RewardTargets.h"
#include "events/pinata/smash/PinataModel.h"
#include "ui/shell/panels/MenuPanel.h"

class Button;
class Image;
class ModuleItemSlotPanel;
class PinataProgressManagr;
class Skeleton;
class Sprite;
class Text;

class PinataMainManager : public MenuPanel, public IFlyTrigger {
 public:
  Ref<PinataProgressManagr> m_pinataProgressManagr;
  Ref<Button> m_strikeBtn;
  Ref<Text> strikeCountText, levelText;
  Ref<Image> hpPanel, lifeBar, lifeBarBehind;  // the one behind follows after a while
  Ref<Skeleton> pinata, effects;
  Ref<Object> hitObject;               // the stick that flies
  Ref<Image> flash;                    // over the yard, before a critical hit
  Ref<ModuleItemSlotPanel> showPanel;  // a preview of what the smash pays
  Ref<Object> drop;                    // what falls out; copied
  std::vector<Asset<Sprite>> sweets;   // that fill it
  EventPopups rules;
  FIELDS_ON(MenuPanel, m_pinataProgressManagr, m_strikeBtn, strikeCountText, levelText, hpPanel, lifeBar, lifeBarBehind,
            pinata, effects, hitObject, flash, showPanel, drop, sweets, rules)
  METHODS_ON(PinataMainManager, MenuPanel, OnStrikePinata, ClosePanel, OnShowPanelButtonClick, ShowQuestionPanel)

  void OpenPanel(int mapLevel, const RoadHogPinataLevelData& data, double animDelayTime);
  int Level() const { return level; }         // of the map
  bool HasEnded() const { return hasEnded; }  // the page may be put away

  // ----- its buttons
  void OnStrikePinata();
  void ClosePanel();
  void OnShowPanelButtonClick();
  void ShowQuestionPanel();

  // ----- for the panel that sells sticks
  void GoOn();   // with sticks the pointer swings again, without any that panel opens
  void Leave();  // the piñata is over, and what its hits have paid is shown

  void RenewShowStrikeCountText();  // how many sticks he has, and so whether he can hit
  void FlyTrigger() override;
  Vec3 GetTargetPosition() override;

  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  void Strike();
  Routine ShowStrike(PinataFight::Strike strike);
  Routine FlashBackground();
  void ShowHit(const PinataFight::Strike& strike);
  Routine ShowSmash(bool isCritical);
  void ThrowDrops(const SubItemData& reward);
  Image& ThrowDrop(Vec2 pixelsASecond);
  void ShowDamage();
  void ShowLife(double seconds);
  void PointAtLife();
  bool TeachAtTheMiddle(double seconds);  // true: the pointer has stopped there
  void ChangeShowPanel(bool isShow);
  void OpenNoSticks();
  void ShowWon();

  int level = 0;
  std::optional<PinataFight> fight;
  bool isPaused = true;  // the pointer stands
  Grant won;             // credited, and not yet shown
  std::shared_ptr<void> countersWait;
  double targetLife = 1;   // as far as it was seen, from 0 to 1
  double behindWaits = 0;  // seconds

  bool hasStruck = false;  // in this visit
  bool isTaught = false;   // the pointer was stopped for him: the next press strikes there
  bool hasPointedAtButton = false, hasPointedAtLife = false;
  bool isPreviewOurs = false;               // the first strike closes it
  bool isAsking = false, hasAsked = false;  // whether he wants to leave
  bool isLeaving = false, hasEnded = false;
};
