#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/paths/stages/HalloweenModel.h"
#include "events/paths/stages/HalloweenPieces.h"
#include "events/paths/stages/StagesActivity.h"
#include "events/paths/stages/StagesPanel.h"
#include "foundation/player/ConsoleWords.h"
#include "level/road/start/MenuPlayHooks.h"
#include "shop/ShopDoors.h"

namespace {

constexpr const char* kHalloweenPosition = "HalloweenNowLevel";

void AddWord(const std::string& word, const std::string& position) {
  ConsoleWords::Add(word, [position](ConsoleCall& call) {
    std::optional<int> won = call.Number(1);
    if (won) Preferences::SetInt(position, *won);
    return won.has_value();
  });
}

void RegisterHalloween(TypeRegistry& types) {
  types.Add<HalloweenActivity>();
  types.Add<HalloweenShopBody>();
  types.Add<HalloweenWinPanel>();
  types.Add<HalloweenChestSpine>();
  Activities::Add({.name = "Halloween",
                   .saves = {kHalloweenPosition, "HalloweenHasWin", "HalloweenLevelSerials", "HalloweenRewardHasGet",
                             "HalloweenToday*"},
                   .lasting = {"Guide_HalloweenGame_Button"}});
  HalloweenModel::AddProducts();
  MenuPlayHooks::isHalloween.Answer(
      [] { return Activities::IsRunning("Halloween") || Activities::IsRunning("HalloweenClimb"); });
  ShopDoors::GetShopBodyName.Answer([] {
    return HalloweenModel::IsCanOpenShop() ? std::optional(ShopDoors::BodyName{"halloween", "ShopBody_Halloween"})
                                           : std::nullopt;
  });
  AddWord("-hlc", kHalloweenPosition);
  ConsoleWords::Add("-phl", [](ConsoleCall& call) {
    std::optional<int> more = call.Number(1);
    if (!more) return false;
    int won = Preferences::GetInt(kHalloweenPosition) + *more;
    Preferences::SetInt(kHalloweenPosition, won);
    // "Halloween: so many more levels passed, so many in all"
    call.print(Str("万圣节增加通过关卡数", *more, "，总的通过关卡数 ", won));
    return true;
  });
}

}  // namespace

void RegisterStages(TypeRegistry& types) {
  types.Add<StagesPanel>();
  types.Add<EdensGardenActivity>();
  Activities::Add({.name = "EdensGarden",
                   .saves = {"EdensGardenGameNowLevel", "EdensGardenHasWin", "EdensGardenLevelSerials",
                             "EdensGardenRewardHasGet", "EdensGardenFirebaseRecord", "EdensGardenToday*"},
                   .lasting = {"Guide_EdenGardenGame_Button"}});
  AddWord("-els", "EdensGardenGameNowLevel");
  RegisterHalloween(types);
  PlayMode::ended.Answer([](const PlayMode::Level& level, PlayMode::End end) {
    if (level.owner == "EdensGarden") StagePath::Garden().CountWin(level, end);
    if (level.owner == "Halloween") StagePath::Halloween().CountWin(level, end);
  });
}
