#include "features/rogue/run/RogueBossHpBar.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "features/rogue/run/RogueSystem.h"
#include "ui/kit/bars/BaseFillBar.h"

void RogueBossHpBar::OnStart() {
  RogueSystem* system = RogueSystem::Instance();
  if (!system) return object->SetActive(false);
  const RogueRun& run = system->run;
  if (size_t boss = run.bossTarget - 1; boss < heads.size()) headIcon->sprite = heads[boss];
  fillBar->SetFillBarShow(std::max(0, run.boss.hp), run.boss.maxHp);
  system->bossChanged.Add(this, [this, &run] { fillBar->PlayContinousFillAnim(std::max(0, run.boss.hp)); });
}
