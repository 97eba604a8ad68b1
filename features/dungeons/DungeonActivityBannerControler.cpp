#include "features/dungeons/DungeonActivityBannerControler.h"

#include "engine/text/LocalizedText.h"
#include "engine/ui/AlphaGroup.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

// They stay where they are, unseen, so that nothing that looks for them misses them.
void ShowMapControls(bool on) {
  MainMenu* menu = MainMenu::Instance();
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (!menu || !bar) return;
  for (Object* part : {menu->leftPanel.Get(), menu->rightPanel.Get(), menu->bottomPanel.Get(), bar->object}) {
    AlphaGroup& group = part->GetOrAdd<AlphaGroup>();
    group.alpha = on ? 1 : 0;
    group.interactive = group.receivesTouches = on;
  }
}

}  // namespace

void DungeonActivityBannerControler::OnStart() {
  ShowMapControls(false);
  SetText(DungeonChapterBase::Shown()->Run().NowLevel());
}

void DungeonActivityBannerControler::OnDestroy() { ShowMapControls(true); }

void DungeonActivityBannerControler::SetText(int level) { textParams->SetParameter("LEVEL_NUM", Str(level)); }
void DungeonActivityBannerControler::QuitDungeon() { DungeonChapterBase::QuitDungeon(); }

void DungeonActivityBannerControler::PlayLevel() {
  Ref<DungeonChapterBase> island = DungeonChapterBase::Shown();
  if (island && !island->Run().IsOver()) island->Play(island->Run().NowLevel());
}
