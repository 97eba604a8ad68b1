#include "level/launcher/DottedLine.h"

#include <cmath>

#include "engine/draw/Painter.h"
#include "engine/time/Time.h"

void DottedLine::Draw(Painter& painter) {
  if (!picture || gap <= 0) return;
  if (inWorld) painter.SetPlace({});
  double length = 0;
  for (size_t i = 1; i < points.size(); ++i) length += Distance(points[i - 1], points[i]);

  double next = std::fmod(Time::Now() * speed, gap), passed = 0;
  for (size_t i = 1; i < points.size(); ++i) {
    double part = Distance(points[i - 1], points[i]);
    for (; next < passed + part; next += gap) {
      double visible = Clamp01(std::min(next - startGap, length - endGap - next) / fade);
      double size = Blend(startWidth, endWidth, next / length) * Blend(0.5, 1, visible);
      Vec2 middle = Blend(Vec2(points[i - 1]), Vec2(points[i]), (next - passed) / part);
      painter.Picture(*picture, Rect::Around(middle, {size, size}), color.WithAlpha(color.a * visible));
    }
    passed += part;
  }
}
