// The treasure dig on the map: its board, and the sale over it. The rules are in rules/, what the player sees in
// panels/. The gold rush is derived from it (AnniversaryActivity.h).
#pragma once

#include <string>

#include "activities/levelicons/MapConflictActivity.h"
#include "events/treasuredig/rules/DigSite.h"

class TreasureDigGame;

class TreasureDigActivity : public MapConflictActivity<TreasureDigActivity> {
 public:
  static constexpr const char* kName = "TreasureDig";
  enum Skin { kClassic, kSea, kMine };  // at sea the shovels are shells
  int type = kClassic;
  std::string sale = "TreasureDigArchaeologySale";
  HubRow seaRow;
  EventPopups seaPopups;
  FIELDS_ON(LevelIconActivity, type, sale, seaRow, seaPopups)

  // ----- its rules
  virtual const DigRules& Rules() const { return DigRules::TreasureDig(); }
  virtual DigSite Site() const { return DigSite(Rules(), startTime); }
  virtual bool LevelsPay() const { return true; }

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

 protected:
  void FillSale(Object& panel) const;

 private:
  void ReportVisit() const;
  void DestroyPanel();

  std::string Skinned(const std::string& name) const { return type == kClassic ? name + "_Old" : name; }

  Ref<TreasureDigGame> treasureDigPanel;  // while it is open
  bool isImmediateEnterLog = false;       // the welcome was on this map
};
