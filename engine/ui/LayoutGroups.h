// Components that give the rectangles below them, or their own, a place and a size. They work once a frame when what
// they depend on has changed, and on Layout::RebuildNow.
#pragma once

#include "engine/core/Listed.h"
#include "engine/ui/Alignment.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UIRect.h"

// What an object asks of the layout around it, where its pictures and texts should not decide. Negative: no wish.
class LayoutItem : public Component {
 public:
  bool ignored = false;  // stays where it is
  float width = -1, height = -1;
  float minWidth = 0, minHeight = 0;              // no group makes it smaller
  float stretchesWidth = 0, stretchesHeight = 0;  // its share of the room that is left
  FIELDS(LayoutItem, ignored, width, height, minWidth, minHeight, stretchesWidth, stretchesHeight)
};

class LayoutController : public Component, public Listed<LayoutController> {
 public:
  // Across first, then down; `down` is 0 or 1.
  virtual void Arrange(int down) = 0;
  // Its own rectangle is arranged before those below it.
  virtual bool ArrangesItself() const { return false; }
  // A number that changes with everything that Arrange depends on.
  virtual uint64_t Inputs() = 0;

 private:
  friend struct LayoutRun;
  uint64_t seen_ = 0;
};

// Makes its own rectangle as large as its texts, pictures or rows would like it.
class FitSize : public LayoutController {
 public:
  bool width = true, height = true;
  FIELDS(FitSize, width, height)

  void Arrange(int down) override;
  bool ArrangesItself() const override { return true; }
  uint64_t Inputs() override;
};

struct Padding {
  float left = 0, bottom = 0, right = 0, top = 0;
  FIELDS(Padding, left, bottom, right, top)
};

class LayoutGroup : public LayoutController, public Measured {
 public:
  Padding padding;
  Alignment alignment = Alignment::UpperLeft;
  FIELDS(LayoutGroup, padding, alignment)

  double PreferredWidth() override { return Wish(0); }
  double PreferredHeight() override { return Wish(1); }

 protected:
  virtual double Wish(int down) = 0;
  // Shown ones that take part, in their order.
  std::vector<UIRect*> Items() const;
  // The size without the padding.
  double Room(int down) const;
  // From the left or the top edge, in the group's units.
  void Put(UIRect& item, int down, double start) const;
};

// One after the other.
class LineLayout : public LayoutGroup {
 public:
  float spacing = 0;
  bool reversed = false;
  // Gives children the size they would like; else they keep their own.
  bool sizesWidth = false, sizesHeight = false;
  // Shares the room that is left among all of them.
  bool fillsWidth = false, fillsHeight = false;
  FIELDS_ON(LayoutGroup, spacing, reversed, sizesWidth, sizesHeight, fillsWidth, fillsHeight)

  void Arrange(int down) override;
  uint64_t Inputs() override;

 protected:
  virtual int Along() const = 0;
  double Wish(int down) override;
  double SizeOf(UIRect& item, int down) const;
};
class RowLayout : public LineLayout {
  int Along() const override { return 0; }
};
class ColumnLayout : public LineLayout {
  int Along() const override { return 1; }
};

// Cells of one size. In the middle, a last row that isn't full stands there, too.
class GridLayout : public LayoutGroup {
 public:
  ENUM_IN_CLASS(Corner, UpperLeft, UpperRight, LowerLeft, LowerRight)

  Vec2 cellSize{100, 100};
  Vec2 spacing;
  Corner startCorner = Corner::UpperLeft;
  bool columnsFirst = false;  // fills a column before it begins the next
  int columns = 0, rows = 0;  // 0: as many as there is room for
  FIELDS_ON(LayoutGroup, cellSize, spacing, startCorner, columnsFirst, columns, rows)

  void Arrange(int down) override;
  uint64_t Inputs() override;

 protected:
  double Wish(int down) override;

 private:
  struct Shape {
    int columns, rows;
  };
  Shape ShapeFor(int items) const;
};
