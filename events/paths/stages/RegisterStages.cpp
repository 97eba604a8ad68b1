#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/paths/stages/StagesActivity.h"
#include "events/paths/stages/StagesPanel.h"
#include "foundation/player/ConsoleWords.h"

namespace {

void AddWord(const std::string& word, const std::string& position) {
  ConsoleWords::Add(word, [position](ConsoleCall& call) {
    std::optional<int> won = call.Number(1);
    if (won) Preferences::SetInt(position, *won);
    return won.has_value();
  });
}

}  // namespace

void RegisterStages(TypeRegistry& types) {
  types.Add<StagesPanel>();
  types.Add<EdensGardenActivity>();
  Activities::Add({.name = "EdensGarden",
                   .saves = {"EdensGardenGameNowLevel", "EdensGardenHasWin", "EdensGardenLevelSerials",
                             "EdensGardenRewardHasGet", "EdensGardenToday*"},
                   .lasting = {"Guide_EdenGardenGame_Button"}});
  AddWord("-els", "EdensGardenGameNowLevel");
  PlayMode::ended.Answer([](const PlayMode::Level& level, PlayMode::End end) {
    if (level.owner == "EdensGarden") StagePath::Garden().CountWin(level, end);
  });
}
