// A zone: how far its chapters are, the chests of all chapters, and the way into the next run.
#pragma once

#include <vector>

#include "features/rogue/RogueChapter.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseItemShow;
class ItemSlot;
class LocalizedText;
class RecyclingList;
class RogueZoneMap;

class RogueMainPanel : public MenuPanel {
 public:
  Ref<RecyclingList> loopListView;  // a row for each chest
  Ref<Object> targetZoneParent;
  Ref<BaseItemShow> preview;
  Ref<LocalizedText> needs;  // beside it: the rows that open the chest
  FIELDS_ON(MenuPanel, loopListView, targetZoneParent, preview, needs)
  METHODS_ON(RogueMainPanel, MenuPanel, OnStartGameClick)

  void Init(int targetId);  // a zone
  void OnStartGameClick();

 private:
  int maxLength() const { return static_cast<int>(nowChapters.size()) * RogueChapter::kChests; }
  int LastNotOpenChest() const;
  const RogueChapter& GetLastAbleChapter() const;
  void CheckEpisodePlayRequire();
  void ShowZone(int zone);
  Object* OnGetItemByIndex(RecyclingList& list, int index);
  void ShowChest(ItemSlot& slot, const RogueChapter& chapter, int chest);
  void OnChestClick(Ref<ItemSlot> slot, const RogueChapter& chapter, int chest);
  void OpenTargetChest(ItemSlot& slot, const RogueChapter& chapter, int chest);

  std::vector<RogueChapter> nowChapters;  // of all zones
  Ref<RogueZoneMap> showMap;
};
