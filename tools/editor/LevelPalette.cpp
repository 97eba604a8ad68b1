/*
 * Fills two panels with one button for each kind and writes the chosen pair of kinds into a
 * draft's cell. A brush is a slot number that serves both as index into the list of kinds and as
 * the button's position in its panel. The two agree because index 0 gets no button. Build has to
 * run before SetType, which looks up the list that Build makes.
 */
#include "tools/editor/LevelPalette.h"

#include <algorithm>
#include <numeric>

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "level/plan/LevelEditorBase.h"
#include "tools/editor/EditorSlot.h"
#include "tools/editor/LevelDraft.h"

namespace {

// The first slots; all other kinds follow as the catalogue has them.
constexpr int kFirstItems[] = {0,  1,  2,  3,  4,  5,  7,  11, 12, 13, 14, 15, 38, 23, 41, 40,
                               39, 22, 6,  43, 10, 16, 26, 25, 27, 42, 17, 33, 18, 19, 20, 34,
                               35, 36, 37, 21, 29, 30, 31, 32, 44, 45, 46, 49, 50, 51, 52};

void MarkSlot(const Object& panel, int brush) {
  int slot = 0;
  // The count goes up before it is compared, so the first child is slot 1 and brush 0 marks none.
  for (Object* child : panel.Children()) child->Get<EditorSlot>()->chosen->SetActive(++slot == brush);
}

}  // namespace

std::vector<int> LevelPalette::UsingDictionaryKindList(int itemCount) {
  std::vector<int> order(std::begin(kFirstItems), std::end(kFirstItems));
  // Drops kinds that a smaller catalogue doesn't have. With 10 items the result is 0, 1, 2, 3, 4,
  // 5, 7, 6 and then, from the loop below, 8, 9.
  std::erase_if(order, [&](int item) { return item >= itemCount; });
  for (int item = 0; item < itemCount; ++item) {
    if (std::ranges::find(kFirstItems, item) == std::end(kFirstItems)) order.push_back(item);
  }
  return order;
}

void LevelPalette::Build() {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  changedItemList_ = UsingDictionaryKindList(catalogue.ItemCount());
  ShowSelectElementPanel(BallSpriteType::BasicSprite, changedItemList_, outPutPanel.Get(), brush);
  std::vector<int> attachments(catalogue.AttachmentCount());
  std::iota(attachments.begin(), attachments.end(), 0);
  ShowSelectElementPanel(BallSpriteType::AttachSprite, attachments, outPutPanelAttachment.Get(), attachmentBrush);
}

void LevelPalette::ShowSelectElementPanel(BallSpriteType type, const std::vector<int>& kinds, Object* panel,
                                          int& itsBrush) {
  // Index 0 is what brush 0 writes, the erased state, so it needs no button.
  for (int slot = 1; slot < std::ssize(kinds); ++slot) {
    Asset<Sprite> picture = LeveLEditorSpriteData::GetSprite(type, kinds[slot]);
    std::string name = Str(type == BallSpriteType::BasicSprite ? "Item " : "Attachment ", kinds[slot]);
    // The slot and picture are copied, but the brush is held by reference. That outlives this call
    // because Build passes members of this component.
    EditorSlot& button = EditorSlot::Make(panel, name, [=, this, &itsBrush] {
      // A second tap on the chosen slot drops the brush, and a kind without a picture can't be
      // chosen.
      if (picture) itsBrush = itsBrush == slot ? 0 : slot;
      CheckColor();
    });
    button.Show(picture);
    button.caption->content = Str(kinds[slot]);
  }
}

void LevelPalette::CheckColor() {
  MarkSlot(*outPutPanel, brush);
  MarkSlot(*outPutPanelAttachment, attachmentBrush);
}

void LevelPalette::DropBrushes() {
  brush = attachmentBrush = 0;
  CheckColor();
}

void LevelPalette::SetType(LevelDraft& draft, int col, int row) const {
  // Items go through the reordered list: with the full table, brush 6 writes kind 7. Attachments
  // stand in plain order, so their slot is the kind. Both values are overwritten, even when only
  // one brush is set.
  draft.levelSquares[LevelDraft::Cell(col, row)] = changedItemList_[brush];
  draft.levelAttachSquares[LevelDraft::Cell(col, row)] = attachmentBrush;
}
