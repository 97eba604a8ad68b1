#include "engine/ui/LayoutGroups.h"

#include <algorithm>
#include <bit>

namespace {

double Of(Vec2 v, int down) { return down ? v.y : v.x; }

// What the object would like to be: its LayoutItem decides, else the largest of its pictures, texts and groups.
double Preferred(const Object& object, int down) {
  auto* item = object.Get<LayoutItem>();
  if (item && item->Enabled() && (down ? item->height : item->width) >= 0) return down ? item->height : item->width;
  double most = -1;
  for (Component* one : object.Components()) {
    auto* measured = one->Enabled() ? dynamic_cast<Measured*>(one) : nullptr;
    if (measured) most = std::max(most, down ? measured->PreferredHeight() : measured->PreferredWidth());
  }
  return item ? std::max<double>(most, down ? item->minHeight : item->minWidth) : most;
}

double Least(const UIRect& item, int down) {
  auto* wishes = item.object->Get<LayoutItem>();
  return !wishes ? 0 : down ? wishes->minHeight : wishes->minWidth;
}

double Stretch(const UIRect& item, int down) {
  auto* wishes = item.object->Get<LayoutItem>();
  return !wishes ? 0 : down ? wishes->stretchesHeight : wishes->stretchesWidth;
}

void SetSizeAlong(UIRect& rect, int down, double size) {
  if (Of(rect.Size(), down) == size) return;
  rect.SetSize(down ? Vec2{rect.Width(), size} : Vec2{size, rect.Height()});
}

class Mixer {
 public:
  template <class... Numbers>
  explicit Mixer(const Numbers&... numbers) {
    (Add(static_cast<double>(numbers)), ...);
  }
  void Add(double number) {
    value_ = (value_ ^ std::bit_cast<uint64_t>(number)) * 0x9e3779b97f4a7c15u;
    value_ ^= value_ >> 29;
  }
  void Add(Vec2 v) {
    Add(v.x);
    Add(v.y);
  }
  uint64_t Value() const { return value_; }

 private:
  uint64_t value_ = 1;
};

}  // namespace

// ----- own size

void FitSize::Arrange(int down) {
  if (!(down ? height : width)) return;
  double wish = Preferred(*object, down);
  if (wish >= 0) SetSizeAlong(object->GetOrAdd<UIRect>(), down, wish);
}

uint64_t FitSize::Inputs() {
  Mixer mixer(width, height);
  mixer.Add(object->GetOrAdd<UIRect>().Size());
  if (width) mixer.Add(Preferred(*object, 0));
  if (height) mixer.Add(Preferred(*object, 1));
  return mixer.Value();
}

// ----- all groups

std::vector<UIRect*> LayoutGroup::Items() const {
  std::vector<UIRect*> items;
  for (Object* child : object->Children()) {
    UIRect* rect = child->Active() ? UIRect::Of(child) : nullptr;
    if (!rect) continue;
    auto* wishes = child->Get<LayoutItem>();
    if (!wishes || !wishes->ignored) items.push_back(rect);
  }
  return items;
}

double LayoutGroup::Room(int down) const {
  Vec2 size = object->GetOrAdd<UIRect>().Size();
  return down ? size.y - padding.top - padding.bottom : size.x - padding.left - padding.right;
}

void LayoutGroup::Put(UIRect& item, int down, double start) const {
  if (down) {
    item.anchorMin.y = item.anchorMax.y = 1;
    item.anchoredPosition.y = -start - item.Height() * (1 - item.pivot.y);
  } else {
    item.anchorMin.x = item.anchorMax.x = 0;
    item.anchoredPosition.x = start + item.Width() * item.pivot.x;
  }
}

// ----- rows and columns

double LineLayout::SizeOf(UIRect& item, int down) const {
  double own = Of(item.Size(), down);
  if (!(down ? sizesHeight : sizesWidth)) return own;
  double wish = Preferred(*item.object, down);
  return wish >= 0 ? wish : own;
}

double LineLayout::Wish(int down) {
  double size = 0;
  std::vector<UIRect*> items = Items();
  for (UIRect* item : items) {
    double one = SizeOf(*item, down);
    size = down == Along() ? size + one : std::max(size, one);
  }
  if (down == Along() && !items.empty()) size += spacing * (items.size() - 1);
  return size + (down ? padding.top + padding.bottom : padding.left + padding.right);
}

namespace {

// What an item takes in one direction.
struct Portion {
  UIRect* item;
  double length, least, stretch;
  double Slack() const { return std::max(0.0, length - least); }
};

// Across the line, where each has the whole room.
void SizeAcross(std::vector<Portion>& portions, double room, bool sizes) {
  for (Portion& one : portions) {
    if (one.stretch > 0) {
      one.length = std::max(room, one.least);
    } else if (sizes) {
      one.length = std::max(std::min(one.length, room), one.least);
    }
  }
}

// Along the line they share what is left of the room, or give way. Returns what is left then: less than 0 when they
// reach out of it.
double SizeAlong(std::vector<Portion>& portions, double room, bool sizes) {
  double left = room, stretch = 0, slack = 0;
  for (const Portion& one : portions) {
    left -= one.length;
    stretch += one.stretch;
    slack += one.Slack();
  }
  if (left > 0 && stretch > 0) {
    for (Portion& one : portions) one.length += left * one.stretch / stretch;
    return 0;
  }
  if (left >= 0 || !sizes || slack == 0) return left;
  double cut = std::min(1.0, -left / slack);
  for (Portion& one : portions) one.length -= cut * one.Slack();
  return std::min(0.0, left + slack);
}

}  // namespace

void LineLayout::Arrange(int down) {
  std::vector<UIRect*> items = Items();
  if (items.empty()) return;
  if (reversed) std::reverse(items.begin(), items.end());
  bool fills = down ? fillsHeight : fillsWidth, sizes = fills || (down ? sizesHeight : sizesWidth);
  std::vector<Portion> portions;
  for (UIRect* item : items) {
    double stretch = Stretch(*item, down);
    portions.push_back({item, SizeOf(*item, down), Least(*item, down), fills ? std::max(1.0, stretch) : stretch});
  }

  double room = Room(down), before = down ? padding.top : padding.left;
  double part = down ? DownPart(alignment) : AcrossPart(alignment);
  bool isAlong = down == Along();
  double left = 0;
  if (isAlong) {
    left = SizeAlong(portions, room - spacing * (items.size() - 1), sizes);
  } else {
    SizeAcross(portions, room, sizes);
  }
  double at = before + left * part;
  for (const Portion& one : portions) {
    SetSizeAlong(*one.item, down, one.length);
    Put(*one.item, down, isAlong ? at : before + (room - one.length) * part);
    at += one.length + spacing;
    one.item->Refresh();
  }
}

uint64_t LineLayout::Inputs() {
  Mixer mixer(padding.left, padding.right, padding.top, padding.bottom, alignment, spacing, reversed, sizesWidth,
              sizesHeight, fillsWidth, fillsHeight);
  mixer.Add(object->GetOrAdd<UIRect>().Size());
  for (UIRect* item : Items()) {
    mixer.Add(static_cast<double>(item->Id()));
    mixer.Add(item->pivot);
    mixer.Add(item->Size());
    for (int down : {0, 1}) {
      mixer.Add(SizeOf(*item, down));
      mixer.Add(Stretch(*item, down));
    }
  }
  return mixer.Value();
}

// ----- grids

GridLayout::Shape GridLayout::ShapeFor(int items) const {
  auto fitting = [&](int down) {
    double step = Of(cellSize, down) + Of(spacing, down);
    return step > 0 ? std::max(1, static_cast<int>((Room(down) + Of(spacing, down) + 0.001) / step)) : 1;
  };
  auto lines = [&](int length) { return (items + length - 1) / length; };
  if (columns > 0) return {columns, rows > 0 ? rows : lines(columns)};
  if (rows > 0) return {lines(rows), rows};
  if (columnsFirst) return {lines(fitting(1)), fitting(1)};
  return {fitting(0), lines(fitting(0))};
}

double GridLayout::Wish(int down) {
  int items = static_cast<int>(Items().size());
  Shape shape = ShapeFor(items);
  // Across, a grid without a number of columns takes what it gets.
  int count = down ? shape.rows : columns > 0 || rows > 0 || columnsFirst ? shape.columns : 1;
  double size = count * (Of(cellSize, down) + Of(spacing, down)) - (count ? Of(spacing, down) : 0);
  return size + (down ? padding.top + padding.bottom : padding.left + padding.right);
}

void GridLayout::Arrange(int down) {
  std::vector<UIRect*> items = Items();
  if (!down) {
    for (UIRect* item : items) item->SetSize(cellSize);
    return;
  }
  int count = static_cast<int>(items.size());
  if (!count) return;
  Shape shape = ShapeFor(count);
  Vec2 step = cellSize + spacing;
  int usedColumns = std::min(shape.columns, columnsFirst ? (count + shape.rows - 1) / shape.rows : count);
  int usedRows = std::min(shape.rows, columnsFirst ? count : (count + shape.columns - 1) / shape.columns);
  Vec2 used{usedColumns * step.x - spacing.x, usedRows * step.y - spacing.y};
  Vec2 start{padding.left + (Room(0) - used.x) * AcrossPart(alignment),
             padding.top + (Room(1) - used.y) * DownPart(alignment)};
  bool fromRight = startCorner == Corner::UpperRight || startCorner == Corner::LowerRight;
  bool fromBottom = startCorner == Corner::LowerLeft || startCorner == Corner::LowerRight;
  for (int i = 0; i < count; ++i) {
    double column = columnsFirst ? i / shape.rows : i % shape.columns;
    int row = columnsFirst ? i % shape.rows : i / shape.columns;
    if (alignment == Alignment::MiddleCenter && !columnsFirst) {
      column += (usedColumns - std::min(usedColumns, count - row * shape.columns)) / 2.0;
    }
    if (fromRight) column = usedColumns - 1 - column;
    if (fromBottom) row = usedRows - 1 - row;
    Put(*items[i], 0, start.x + column * step.x);
    Put(*items[i], 1, start.y + row * step.y);
    items[i]->Refresh();
  }
}

uint64_t GridLayout::Inputs() {
  Mixer mixer(padding.left, padding.right, padding.top, padding.bottom, alignment, startCorner, columnsFirst, columns,
              rows);
  mixer.Add(cellSize);
  mixer.Add(spacing);
  mixer.Add(object->GetOrAdd<UIRect>().Size());
  for (UIRect* item : Items()) {
    mixer.Add(static_cast<double>(item->Id()));
    mixer.Add(item->pivot);
    mixer.Add(item->Size());
  }
  return mixer.Value();
}
