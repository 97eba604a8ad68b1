// The 200 rows of a draft, of which only those in sight exist. A finger that goes down on a cell paints all that it
// passes; the bar, the wheel and the rows' numbers scroll.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "engine/ui/Pointers.h"

class EditorSlot;
class RecyclingList;
struct LevelDraft;

class EditorScrollView : public Component {
 public:
  using Painter = std::function<void(int col, int row)>;

  Ref<RecyclingList> mLoopListView;
  FIELDS(EditorScrollView, mLoopListView)

  // The draft outlives the view. Without a painter it can only be looked at.
  void Init(const LevelDraft& draft, Painter paint = {});
  void UpdateGameField();
  void ScrollToTop();
  void BeginStroke() { isStroke_ = true; }

  void LateFrame() override;

 private:
  Object* BuildRow(int row);
  void ChangeGameField(int squareIndex, EditorSlot& slot) const;

  const LevelDraft* draft_ = nullptr;
  Painter paint_;
  bool isStroke_ = false;  // the finger that is held went down on a cell
};

// The cells of a row. They keep a drag from the scroll view.
class GameFieldItemPanel : public Component, public DragHandler {
 public:
  FIELDS(GameFieldItemPanel)

  void OnPressBeforeDrag(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override {}
};
