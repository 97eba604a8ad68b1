// The treasure dig on the map: its board, and the sale over it. The rules are in rules/, what the player sees in
// panels/.
#pragma once

#include <string>

#include "activities/levelicons/MapConflictActivity.h"

class TreasureDigGame;

class TreasureDigActivity : public MapConflictActivity<TreasureDigActivity> {
 public:
  static constexpr const char* kName = "TreasureDig";
  enum Skin { kClassic, kSea };  // at sea the shovels are shells
  int type = kClassic;
  HubRow seaRow;
  EventPopups seaPopups;
  FIELDS_ON(LevelIconActivity, type, seaRow, seaPopups)

  // ----- its life
  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;

  // ----- its panels
  void Open() override;
  void OpenTreasureSalePanel();

  // ----- shovels
  static std::string ShovelIcon();  // in any scene
  Object* ItemCounter() override;
  void ShowArrived(int count) override;

  void Wake() override;

 private:
  void ReportVisit() const;
  void DestroyPanel();

  std::string Skinned(const std::string& name) const { return type == kSea ? name : name + "_Old"; }

  Ref<TreasureDigGame> treasureDigPanel;  // while it is open
  bool isImmediateEnterLog = false;       // the welcome was on this map
};
