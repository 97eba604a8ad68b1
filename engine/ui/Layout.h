// Gives every rectangle of the interface its place: canvases fit the screen, then rows, columns, grids and fitted
// rectangles arrange themselves, then the meshes of pictures and texts are made anew where something has changed.
#pragma once

class Object;

// What knows how large it would like to be: texts, pictures, rows, columns. Widths are asked first; heights may depend
// on the width that the rectangle then has. Negative: no wish.
class Measured {
 public:
  virtual ~Measured() = default;
  virtual double PreferredWidth() = 0;
  virtual double PreferredHeight() = 0;
};

namespace Layout {
// Once a frame, after all updates and before drawing; what didn't change costs nothing.
void Step();
// For this object and all below it, now: for code that needs sizes inside a frame.
void RebuildNow(Object& object);
inline void RebuildNow(Object* object) {
  if (object) RebuildNow(*object);
}
}  // namespace Layout
