// The two palettes, of bubbles and of what sits on them, and the brush of each. Without any brush it erases.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "tools/editor/LeveLEditorSpriteData.h"

struct LevelDraft;

class LevelPalette : public Component {
 public:
  Ref<Object> outPutPanel, outPutPanelAttachment;
  FIELDS(LevelPalette, outPutPanel, outPutPanelAttachment)
  METHODS(LevelPalette, DropBrushes)

  int brush = 0, attachmentBrush = 0;  // slots, counted from 1; 0: none

  // The catalogue's place for each slot: kinds that belong together stand together.
  static std::vector<int> UsingDictionaryKindList(int itemCount);

  void Build();
  void DropBrushes();
  void SetType(LevelDraft& draft, int col, int row) const;

 private:
  void ShowSelectElementPanel(BallSpriteType type, const std::vector<int>& kinds, Object* panel, int& itsBrush);
  void CheckColor();

  std::vector<int> changedItemList_;
};
