#include "features/dungeons/DungeonChestManager.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Button.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "ui/kit/items/BaseItemShow.h"

namespace {

constexpr const char* kSkins[] = {"Wood", "Green", "Blue", "Violet", "Red"};
constexpr double kContentsBeside = 1, kBelowBars = 2.15;  // in the world

}  // namespace

void DungeonChestManager::Place(const std::vector<Vec2>& places) {
  for (size_t chest = 0; chest < places.size() && chest < std::size(kSkins); ++chest) {
    Object* idle = Instantiate(Assets::Load<Template>("Dungeons/Chest"), object);
    idle->SetLocalPosition(places[chest]);
    chestIdleObjects.push_back(idle->Get<Skeleton>());
    chestIdleObjects.back()->skin = kSkins[chest];
    idle->Get<Button>()->SetListener(this, [this, chest] { ShowContents(static_cast<int>(chest) + 1); });
  }
  contents->object->SetAsLastSibling();
  CheckChestIdleShow();
}

void DungeonChestManager::CheckChestIdleShow() {
  DungeonRun run = Ref(object->GetAbove<DungeonChapterBase>())->Run();
  int won = run.IsComplete() ? run.config.totalLevelNum : run.NowLevel() - 1;
  for (int chest = 1; chest <= std::ssize(chestIdleObjects); ++chest) {
    bool isWon = won >= chest * DungeonRun::kLevelsPerChest;
    const char* pose = chest == run.ChestLevel() ? "ready" : isWon ? "opened" : "idle";
    chestIdleObjects[chest - 1]->Play(pose, true);
    chestIdleObjects[chest - 1]->object->Get<Button>()->SetEnabled(!isWon);
  }
}

// Above it, or below one in the upper half of the screen, where coins and gems would cover it.
void DungeonChestManager::ShowContents(int chest) {
  DungeonRun run = Ref(object->GetAbove<DungeonChapterBase>())->Run();
  const Object& tapped = *chestIdleObjects[chest - 1]->object;
  Rect seen = Camera::Main()->WorldRect();
  double y = tapped.Position().y;
  double beside = y > seen.Center().y ? std::min(-kContentsBeside, seen.Top() - kBelowBars - y) : kContentsBeside;
  contents->OnRewardShowBtnClick(run.ContentsOf(chest), tapped, {0, beside, 0});
}
