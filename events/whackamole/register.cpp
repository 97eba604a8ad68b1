#include "activities/frame/Activities.h"
#include "ads/RewardedVideo.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/whackamole/WhackAMoleActivity.h"
#include "events/whackamole/panels/HammerSources.h"
#include "events/whackamole/panels/MoleBars.h"
#include "events/whackamole/panels/MoleHoleManager.h"
#include "events/whackamole/panels/WhackAMolePanelManager.h"
#include "events/whackamole/rules/WhackAMoleModel.h"
#include "program/Subsystems.h"
#include "shop/Products.h"

namespace {

constexpr const char* kName = WhackAMoleActivity::kName;

void AddHammers() {
  EventItems::Add({.item = TotalItemType::MoleHammer,
                   .event = kName,
                   .key = WhackAMoleModel::kPieces,
                   .piecesOfOne = WhackAMoleModel::ExchangeHammerRatio,
                   .receive = WhackAMoleModel::AddHammer,
                   .coinsWhenOver = 0,
                   .coinsWhenLate = 50,
                   .doubledAtFirstTry = true,
                   .order = 1});
  EventItems::Add({.item = TotalItemType::MoleHammerPieceNum,
                   .event = kName,
                   .key = WhackAMoleModel::kPieces,
                   .receive = WhackAMoleModel::AddHammerPiece,
                   .coinsWhenOver = 0,
                   .coinsWhenBought = 1});
}

}  // namespace

void RegisterWhackamole(TypeRegistry& types) {
  types.Add<HammerNumDropControler>();
  types.Add<HammerPanel>();
  types.Add<HammerSources>();
  types.Add<MoleHoleManager>();
  types.Add<WhackAMoleActivity>();
  types.Add<WhackAMolePanelManager>();
  types.Add<WhackAMoleTimeSliderControler>();
  Activities::Add({.name = kName, .saves = {"FreeMoleHammerEndTime"}});
  Products::Add({.kind = ShopItemType::WhackAmole_New_Pack, .name = "WhackAMole_Pack", .picture = "whackamole:Mallet"});
  AddHammers();
  RewardedVideo::Payout(RewardType::GetFreeHammer).Answer([](RewardedVideo*) { WhackAMoleModel::GiveFreeHammer(); });
}
