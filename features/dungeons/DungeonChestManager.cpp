#include "features/dungeons/DungeonChestManager.h"

#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "features/dungeons/DungeonChapterBase.h"

namespace {
constexpr const char* kSkins[] = {"Wood", "Green", "Blue", "Violet", "Red"};
}

void DungeonChestManager::Place(const std::vector<Vec2>& places) {
  for (size_t chest = 0; chest < places.size() && chest < std::size(kSkins); ++chest) {
    Object* idle = Instantiate(Assets::Load<Template>("Dungeons/Chest"), object);
    idle->SetLocalPosition(places[chest]);
    chestIdleObjects.push_back(idle->Get<Skeleton>());
    chestIdleObjects.back()->skin = kSkins[chest];
  }
  CheckChestIdleShow();
}

void DungeonChestManager::CheckChestIdleShow() {
  DungeonRun run = Ref(object->GetAbove<DungeonChapterBase>())->Run();
  int won = run.IsComplete() ? run.config.totalLevelNum : run.NowLevel() - 1;
  for (int chest = 1; chest <= std::ssize(chestIdleObjects); ++chest) {
    bool isWon = won >= chest * DungeonRun::kLevelsPerChest;
    const char* pose = chest == run.ChestLevel() ? "ready" : isWon ? "opened" : "idle";
    chestIdleObjects[chest - 1]->Play(pose, true);
  }
}
