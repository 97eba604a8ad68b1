// How events change the panel before a level, and the start of that level. The names are used as MenuPlay's.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Enum.h"
#include "engine/core/Question.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "foundation/plain/ItemData.h"

class Object;
class Template;

ENUM(LevelLocalBtnType, None, Normal, PeakRank, Person, Halloween, Christmas, Rogue, HalloweenNormal, Valentine)

// An event that shows an icon over levels of the map.
class IMenuPlayIcon {
 public:
  virtual ~IMenuPlayIcon() = default;
  virtual bool CanShowIcon() = 0;
  virtual TotalItemType GetIconType() = 0;
  virtual int GetIconCount() = 0;
  virtual void StartPlay() = 0;
};

class MenuPlayHooks {
 public:
  // ----- answered once, in a register.cpp
  static inline Question<std::optional<SubItemData>()> activityReward;  // the event item that this level pays
  static inline Question<bool()> hasFirstReward;                        // it doubles at a first try
  static inline Question<bool()> isChristmas, isHalloween;              // such an event runs
  static inline Question<bool(std::function<void()> closed)> opensHardLevelNotice;  // before the newest level

  // ----- joined on every map: a start empties the first two, closing the panel the third
  static inline Static<Signal<int>> openPanelCheck;
  static inline Static<Signal<>> startGameCheck, closeEvent;
  static inline Static<std::vector<Asset<Template>>> tempLevelPrefab;  // beside the play button; add in openPanelCheck
  static void RegisterMapIconCheck(const Referable* owner, IMenuPlayIcon* icon);  // until the next map, or its end
  static void ClearMapIconChecks() { levelStarts->Clear(); }
  static void CheckActivityStartGame() { levelStarts->Raise(); }

  // ----- set right before the panel opens; all but the kind go when it hides
  struct BundlePicture {
    std::string bundle, name;
  };
  static inline Static<::LevelLocalBtnType> LevelLocalBtnType{::LevelLocalBtnType::Normal};
  static inline Static<std::function<bool()>> extraStartGameCheck;  // takes its own price in place of a life
  static inline Static<std::function<Asset<Template>()>> extraGetTarget, extraButton;
  static inline Static<BundlePicture> extraTitleFromAB, extraBaseUIFromAB, extraHeadFromAB;
  static inline Static<std::function<Object*(Object*)>> secondaryShow;  // when the panel is made

  // ----- the level's event item
  static void SetTabItems(TotalItemType type, int num);  // of several, the highest type stays
  static SubItemData TabItem();                          // None where no event has set one
  static void ClearAddItems();
  static TotalItemType TargetItemType() { return targetItem->type; }  // of the last showing
  static int TargetItemCount() { return targetItem->num; }

  // Nothing in the game calls these.
  static bool CheckIsNewestLevelFlag();  // of the level that is played

 protected:
  static void ClearShowingHooks();
  static inline Static<SubItemData> targetItem;

 private:
  static inline Static<Signal<>> levelStarts;
};

// A start and a closing joined together, by somebody who may be gone before either comes.
class MenuPlayJoin {
 public:
  // In place of what was joined before.
  void Set(std::function<void()> started, std::function<void()> closed) {
    Clear();
    start_ = MenuPlayHooks::startGameCheck->Add(std::move(started));
    close_ = MenuPlayHooks::closeEvent->Add(std::move(closed));
  }
  void Clear() {
    MenuPlayHooks::startGameCheck->Remove(start_);
    MenuPlayHooks::closeEvent->Remove(close_);
  }

 private:
  ListenerToken start_ = 0, close_ = 0;
};
