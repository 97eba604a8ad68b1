#include "engine/ui/Rehearsal.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawRun.h"
#include "engine/draw/Window.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

bool Rehearsal::IsReady(Object& hidden, Vec2 away) {
  Canvas* canvas = Canvas::Above(&hidden);
  Camera* camera = canvas ? canvas->DrawnBy() : nullptr;
  if (!Window::IsOpen() || !camera) return true;
  Rect seen = camera->WorldRect();
  seen = {seen.x + away.x, seen.y + away.y, seen.width, seen.height};
  double pixels = camera->PixelRect().width / seen.width;
  DrawRun run(Purpose::Ahead);
  run.SetView({pixels, 0, 0, pixels, 0, 0}, {});
  hidden.Walk([&](Object& at) {
    if (&at != &hidden && !at.Active()) return false;
    auto* graphic = at.Get<Graphic>();
    if (graphic) graphic->RebuildIfChanged();
    Drawable* picture = graphic ? static_cast<Drawable*>(graphic) : at.Get<Skeleton>();
    if (picture && picture->Enabled() && picture->WorldBounds().Overlaps(seen)) run.Draw(*picture, {});
    return true;
  });
  return PictureStore::Get().FinishDrawn();
}
