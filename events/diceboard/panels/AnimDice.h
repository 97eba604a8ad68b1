// A die that tumbles over the page. It is a cube of one picture, "Dice", which holds its six faces in two rows.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"

class AnimDice : public Graphic {
 public:
  static constexpr int kFaces = 6;

  Asset<Sprite> faces;
  int result = 1;   // the face that lies on top when it has come to rest
  float turns = 0;  // still to go until then
  FIELDS_ON(Graphic, faces, result, turns)

  // From where its object lies to a place beside it, in two leaps. Over when it lies still.
  Routine StartRoll(int newResult, Vec3 from, Vec3 to);

 protected:
  void BuildMesh(UIMesh& mesh) override;
  bool HasChanged() const override { return builtResult != result || builtTurns != turns; }
  void DrawMesh(Painter& painter, const UIMesh& mesh) override;

 private:
  int builtResult = 0;
  float builtTurns = 0;
};
