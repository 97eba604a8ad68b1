// The layer over the map: counters at the top, two columns of entrances at the sides, buttons at the bottom. Features
// bring their own pieces (MapMounts.h).
#pragma once

#include <map>
#include <string>
#include <vector>

#include "foundation/runtime/Singletons.h"
#include "ui/shell/hub/UIPositionUnit.h"

class MainMenu : public ComponentSingleton<MainMenu> {  // none outside the map
 public:
  using Keys = std::vector<std::string>;

  Ref<Object> top, bottomPanel, leftPanel, rightPanel;
  int maxEntranceNum = 6;        // a column that holds so many is smaller on a short screen
  double outsideTimeWait = 0.3;  // seconds that they stay out at least
  double moveTime = 0.2;
  FIELDS(MainMenu, top, bottomPanel, leftPanel, rightPanel, maxEntranceNum, outsideTimeWait, moveTime)
  METHODS(MainMenu, OnRestoreUIUnitClick, OnRestoreUIBuyButtonsClick)

  // Each is none until the feature that mounts it has put it here.
  Ref<Object> spinBtnGO, settingBtnGO, setInfoBtn, chapterSelectBtnGO, levelLocateButton, addGemButton;
  Ref<Object> turntableRemindImg, dailyRewardRemindImg;  // red dots

  // ----- the side columns. A plain way in waits for a slide's end, a plain way out does nothing during one.
  void MoveOutUI(bool isForce);
  void MoveInUI();
  void ForceMoveInUI();

  // ----- red dots
  void HideDailyRewardRemindImg() { SetActive(dailyRewardRemindImg, false); }

  // ----- units: all children of "Top", and "LevelButton", "SetInfoGuideBtn", "RightBottom". See MainMenuUnits.cpp.
  // Keys without a unit are skipped; with `combine` nothing happens then.
  static inline const Keys kCounters{"Gems", "Lifes"};
  static bool AddUIUnit(Object& target);  // false when its name is taken
  static UIPositionUnit* GetUnit(const std::string& key);
  static std::vector<UIPositionUnit*> GetUnits(const Keys& keys, bool combine);  // null for a missing one
  static bool SetUIUnitRestore(const std::string& key) { return SetMulUIUnitRestore({key}, true); }
  static bool SetMulUIUnitRestore(const Keys& keys, bool combine);
  static bool TopUIRestore();
  static bool SetUIUnitAnchoredPosition(const std::string& key, Object& target);
  static bool SetMultiUIUnitToTarget(const Keys& keys, Object& target, bool combine);
  static void SetAddGemButton(bool flag);
  static void SetAddLifeButton(bool flag);
  static void GiveCountersBack();  // both go home, and their buttons work again
  void OnRestoreUIUnitClick(const std::string& restoreName) { SetUIUnitRestore(restoreName); }
  void OnRestoreUIBuyButtonsClick(bool flag);

  void Wake() override;
  void OnStart() override;
  void Frame() override;

  // Nothing in the game calls these.
  bool IsOut() const { return isOut; }  // the columns
  void HideTurntableRemindImg() { ShowTurntableRemindImg(false); }
  Routine ShowRemindImg();
  static bool SetMulUIAboveAll(const Keys& keys, bool combine);  // returns them home too, but answers false
  static bool SetUIAboveAll(const std::string& key) { return SetUIUnitRestore(key); }
  // Onto the first object at or below the target that has a T.
  template <class T>
  static bool SetMultiUIUnitBySearchComponent(const Keys& keys, Object& target, bool combine) {
    return LiftOnto(keys, target.GetBelow<T>(), combine);
  }
  static bool SetUIUnitPosition(const std::string& key, Object& target, Vec2 position);
  static bool SetUIUnitShow(const std::string& key, bool flag);
  void ShowTurntableRemindImg(bool isShow) { SetActive(turntableRemindImg, isShow); }

 private:
  static bool LiftOnto(const Keys& keys, Component* found, bool combine);
  void RegisterUnits();
  void Slide(double outwards, double seconds, double rest);
  void EndSlide();
  void FitColumns();

  static inline Static<std::map<std::string, UIPositionUnit>> UIUnit;
  Ref<Object> pointedAt;  // by a guide
  bool isOut = false, isMoving = false, mustReturn = false;
};
