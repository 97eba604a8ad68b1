/*
 * Draws a draft's rows in a recycling list and lets a finger paint the cells. Rows are filled on
 * demand from the draft that Init was given, so a change made elsewhere shows only after
 * UpdateGameField. A stroke begins when GameFieldItemPanel reports a press on a row's cells, and
 * LateFrame ends it once the pointer is no longer held.
 */
#include "tools/editor/EditorScrollView.h"

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/RecyclingList.h"
#include "tools/editor/EditorSlot.h"
#include "tools/editor/LeveLEditorSpriteData.h"
#include "tools/editor/LevelDraft.h"
#include "ui/kit/fx/Dragging.h"

namespace {

// A boss level's codes name their bubble by the first digit.
int ShownItem(int code, TargetType target) {
  constexpr int kClearBubble = 24;
  // In a boss level 312 is cut to 31 and then to 3, while 24 stays whole; elsewhere a code is its
  // own item.
  if (target != TargetType::Boss || code == kClearBubble) return code;
  while (code > 9) code /= 10;
  return code;
}

}  // namespace

void EditorScrollView::Init(const LevelDraft& draft, Painter paint) {
  draft_ = &draft;
  paint_ = std::move(paint);
  mLoopListView->Init(LevelDraft::maxRows, [this](RecyclingList&, int row) { return BuildRow(row); });
}

void EditorScrollView::UpdateGameField() { mLoopListView->RefreshRows(); }

void EditorScrollView::ScrollToTop() { mLoopListView->MoveToRow(0); }

void EditorScrollView::LateFrame() { isStroke_ = isStroke_ && Input::PointerHeld(); }

Object* EditorScrollView::BuildRow(int row) {
  Object* line = mLoopListView->NewRow(row % 2 ? "Line2" : "Line1");
  line->Find("Num")->Get<Text>()->content = Str(row + 1);
  Object* cells = line->Find("Cells");
  for (int col = 0; col < BoardRules::Width(row); ++col) {
    // Cells that a line already has are used again, and only missing ones are made.
    if (col == cells->ChildCount()) EditorSlot::Make(cells, "Cell");
    Object& cell = *cells->Child(col);
    cell.name = Str("Cell ", row, ",", col);
    EditorSlot* slot = cell.Get<EditorSlot>();
    ChangeGameField(LevelDraft::Cell(col, row), *slot);
    if (!paint_) continue;
    cell.GetOrAdd<DragSetButton>().target = cell.Get<Button>();
    // Set at every build, because a cell used again must paint its present column and row, not
    // those captured for an earlier row.
    cell.Get<Button>()->SetListener(this, [=, this] {
      if (DragSetButton::dragSetActive && !isStroke_) return;  // a finger that has slipped off a bar
      paint_(col, row);
      ChangeGameField(LevelDraft::Cell(col, row), *slot);
    });
  }
  return line;
}

void EditorScrollView::ChangeGameField(int squareIndex, EditorSlot& slot) const {
  int item = ShownItem(draft_->levelSquares[squareIndex], draft_->target);
  // An attachment shows only on an item: with item 0 none is drawn, though the draft keeps its
  // number.
  int attachment = item ? draft_->levelAttachSquares[squareIndex] : 0;
  slot.Show(LeveLEditorSpriteData::GetSprite(BallSpriteType::BasicSprite, item),
            LeveLEditorSpriteData::GetSprite(BallSpriteType::AttachSprite, attachment));
}

void GameFieldItemPanel::OnPressBeforeDrag(const PointerEvent&) {
  if (auto* view = object->GetAbove<EditorScrollView>()) view->BeginStroke();
}
