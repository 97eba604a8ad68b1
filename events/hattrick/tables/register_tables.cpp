#include "content/tables/TableCheck.h"
#include "events/hattrick/tables/HatTrickTables.h"

using namespace Orbis::Config;

namespace {

void CheckHatGame(TableCheck& check) {
  check.ExpectNumbered<HatTrickLevelTemplateManager, HatTrickRetryTemplateManager, HatTrickRewardTemplateManager>(1);
  auto& levels = HatTrickLevelTemplateManager::Instance();
  auto& rewards = HatTrickRewardTemplateManager::Instance();
  for (const HatTrickLevelTemplate& level : levels.Items()) {
    size_t needed = level.UseBelong < 4 ? 4 : 1, there = rewards.GetRewardList(level.UseBelong).size();
    check.Expect<HatTrickLevelTemplate>(there >= needed, level.ID, "UseBelong", Str(there, " rewards"), Str(needed));
  }
  int last = levels.GetLevelsLength();
  check.Expect<HatTrickLevelTemplate>(levels.IsTargetLevelHasChest(last), last, "UseBelong", "no chest",
                                      "one at the end");
}

}  // namespace

void RegisterHatTrickTables() {
  Tables::Add<HatTrickLevelTemplateManager, HatTrickRetryTemplateManager, HatTrickRewardTemplateManager>();
  Tables::AddCheck("the hat game", CheckHatGame);
}
