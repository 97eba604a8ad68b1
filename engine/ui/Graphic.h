// The base of what the interface draws into a rectangle: pictures and texts. It keeps a mesh, which is made anew once a
// frame when something it depends on has changed; just write the fields. Each new mesh passes through the mesh
// modifiers beside it.
#pragma once

#include <vector>

#include "engine/core/Listed.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/ui/UIRect.h"

// A triangle list, counted from the pivot in the rectangle's units. A picture's quads have their six vertices in the
// order bottom left, top left, top right, top right, bottom right, bottom left; a text's characters begin top left.
using UIMesh = std::vector<Vertex>;

// A component beside a graphic that changes each new mesh while it is on; several work in the order of the components.
// It starts from the fresh mesh each time, so nothing adds up.
class MeshModifier : public Component {
 public:
  virtual void ModifyMesh(UIMesh& mesh) = 0;
  // After its own values have changed.
  void MarkMeshChanged();
  void OnEnable() override { MarkMeshChanged(); }
  void OnDisable() override { MarkMeshChanged(); }
};

class Graphic : public Drawable, public Listed<Graphic> {
 public:
  bool receivesTouches = true;
  FIELDS_ON(Drawable, receivesTouches)

  void SetAlpha(double alpha) { color.a = static_cast<float>(alpha); }

  // Its rectangle, on the same object; added when it isn't there.
  UIRect& Rectangle() const;

  // For what the graphic can't see itself.
  void MarkMeshChanged() { stale_ = true; }
  const UIMesh& Mesh() const { return mesh_; }
  // Now, for code that needs the mesh inside a frame.
  void RebuildMesh();
  void RebuildIfChanged();

  Rect LocalBounds() const override;
  bool SortsWithCanvas() const override { return true; }
  void Draw(Painter& painter) override;

  // Is this place of the rectangle's own space a part of it? Asked only inside the rectangle.
  virtual bool IsHit(Vec2) const { return true; }

 protected:
  // The triangles for the present rectangle, in the graphic's colour.
  virtual void BuildMesh(UIMesh& mesh) = 0;
  // Has a field of the derived class changed since its last BuildMesh?
  virtual bool HasChanged() const = 0;
  virtual void DrawMesh(Painter& painter, const UIMesh& mesh) = 0;

 private:
  UIMesh mesh_;
  Rect bounds_;
  bool stale_ = true;
  Color builtColor_;
  Vec2 builtSize_, builtPivot_;
  mutable Ref<UIRect> rect_;
};
