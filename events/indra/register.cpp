#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/TypeRegistry.h"
#include "events/indra/IndraActivity.h"
#include "events/indra/panels/IndraMainPanel.h"
#include "events/indra/panels/IndraStoryPanel.h"
#include "events/indra/panels/RingScrollView.h"
#include "events/indra/rules/ExtraIndraModel.h"
#include "profile/Wardrobe.h"
#include "program/Subsystems.h"

namespace {

constexpr const char* kName = IndraActivity::kName;

void AddItems() {
  using enum TotalItemType;
  EventItems::Add({.item = IndraTaskFrag,
                   .event = kName,
                   .key = "IndraSurplusFrags",
                   .receive = ExtraIndraModel::AddFrags,
                   .room = [] { return ExtraIndraModel::isLastLvComplete() ? 0 : EventItem::kNoLimit; },
                   .coinsWhenOver = 0,
                   .coinsWhenBought = ExtraIndraModel::kCoinsPastTheEnd});
}

void AddPrizes() {
  using enum TotalItemType;
  for (TotalItemType prize : {HeadIcon_33, CharacterIcon_10}) Wardrobe::AddPrize(prize);
  Wardrobe::wayTo.Answer([](int characterId) -> std::function<void()> {
    IndraActivity* event = IndraActivity::instance();
    if (characterId != static_cast<int>(CharacterIcon_10) || !event || !event->GetMapButton()) return nullptr;
    return WhileThere(event, [event] { event->Open(); });
  });
}

}  // namespace

void RegisterIndra(TypeRegistry& types) {
  types.Add<IndraActivity>();
  types.Add<IndraMainPanel>();
  types.Add<IndraStoryPanel>();
  types.Add<RingScrollView>();
  types.Add<ThreeStateTab>();
  Activities::Add({.name = kName,
                   .saves = {"IndraTask*", "IndraStory_Guide", "IndraCurrentLv", "IndraSurplusFrags",
                             "RecordIndraCompleteRewardLv", "LastLvComplete", "HasBuyExtraIndra",
                             "IndraEndExtraDateTimeByBuy", "ExtraTime_IsOpenIndraEnd", "TaskInfo_90*"}});
  AddItems();
  AddPrizes();
  IndraActivity::AddProducts();
}
