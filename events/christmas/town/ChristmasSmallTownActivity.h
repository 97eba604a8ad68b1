// The Christmas town: five tasks of three stages, of which each brings a hammer, and a snowy square that they build.
// Hard levels count more, and the turn of the year and a pack that is sold double all.
#pragma once

#include "activities/tasks/ChainEvent.h"
#include "events/christmas/TreeAndTown.h"
#include "events/christmas/town/SmallTown.h"

class ChristmasSmallTownActivity : public ChainEvent<ChristmasSmallTownActivity> {
 public:
  static constexpr const char* kName = "Christmas_SmallTown";
  static constexpr DoublePack kDouble{kName,
                                      TotalItemType::ChristmasTownExtraRate,
                                      ShopItemType::ChristmasSmallTown_DoubleBuff,
                                      "Christmas_Town_Double",
                                      "CHRISTMAS_DOUBLE_BUFF",
                                      "ChristmasTownDoublePack"};

  DataModel_Decorate decorate;
  std::vector<SubItemData> townPrize;  // when all is built
  FIELDS_ON(TaskChainActivity, decorate, townPrize)

  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  float Factor() override { return kDouble.Factor(chain); }
  ItemPackage ClaimLeft() override;
  void ActivityShutDown() override;
  int CountOnButton() override;
  bool HasMoreToDo() override { return ChainEvent::HasMoreToDo() || CountOnButton() > 0; }
  PanelRequest RequestForPage() override;

  void GiveTownPrize(Action done);  // out of its chest, when it is due
  void CheckResult();               // to the analytics
};
