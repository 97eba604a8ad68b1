// The board: the hero's small tower on the left, the enemies' on the right. The player drags the hero onto a floor; who
// is at least as strong as an enemy beats him and takes his power. It is about the order of the floors.
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "features/castle/CastleBattleLevelData.h"
#include "features/castle/board/CastleBattleTower.h"
#include "ui/shell/panels/MenuPanel.h"

class CastleBattleDragablePlayer;
class CastleBattleFloor;
class ExtraExtendItemSlot;
class Image;
class ModuleItemSlotPanel;

class CastleBattleMainPanel : public MenuPanel {
 public:
  Ref<ExtraExtendItemSlot> playerObject;  // the hero; his text is his power
  Asset<Template> playerTowerPrefab, enermyTowerPrefab;
  std::vector<Ref<Object>> towerPositions;  // of the hero's tower, of the enemies', and where the next one waits
  Ref<Image> guideImage;
  Ref<Object> rewardPrefab;
  Ref<ModuleItemSlotPanel> rewardItems;
  FIELDS_ON(MenuPanel, playerObject, playerTowerPrefab, enermyTowerPrefab, towerPositions, guideImage, rewardPrefab,
            rewardItems)
  METHODS_ON(CastleBattleMainPanel, MenuPanel, OnCloseBtnClick, OnInfoClick, ClaimReward)

  void Init(const std::vector<CastleBattleLevelData>& stages);  // the castle's towers, in their order
  void OnCloseBtnClick();
  void OnInfoClick();
  void ClosePanel();
  void ClaimReward();

  void Frame() override;

 private:
  const CastleBattleLevelData& MainData() const { return allData.front(); }
  CastleBattleTower& MakeTower(const Asset<Template>& tower, Vec3 position);
  void FillTower(CastleBattleTower& tower, const CastleBattleLevelData& stage);
  void InsertEnermyFloor(const CastleBattleLevelData::CastleBattleFloorData& data);
  void ShowGuide();
  void ShowPower(bool isPunched);

  void StartDrag();
  void EndDrag();
  void TryActiveFocus(CastleBattleFloor* floor);
  CastleBattleDragablePlayer& Hero() const;  // he can be dragged between two fights

  void StartBattle(CastleBattleFloor& floor);
  void LeaveFloor(CastleBattleFloor& next);
  void EndBattle(bool hasWon);
  void CheckWin();
  Routine EndStage();
  Routine TurnToNextStage();
  void ShowReward();
  void GameFail();
  void GameReset();

  std::vector<CastleBattleLevelData> allData;
  size_t flag = 0;  // the present one of them
  int playerNum = 0;
  bool isDragging = false;
  Ref<CastleBattleFloor> lastActive;      // under the finger
  Ref<CastleBattleFloor> nowEnermyFloor;  // where the hero stands
  Ref<CastleBattleTower> nowEnermyTower, nowPlayerTower;
  Grant grant;
};
