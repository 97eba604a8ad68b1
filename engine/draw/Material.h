// How a picture is drawn when not plainly: the name of an effect and its named values. Each picture has its own copy,
// whose values may be animated by name. An effect that the drawing doesn't know draws plain. These are known, with
// their values; lengths are in the drawn object's units:
//
// "UI/ImageGreyShader"              without colours.
// "Additive"                        adds light to what is behind: sparks, glows.
// "Game Shaders/UI/TestOutline"     a line around the shape: _OutlineColor, _OutlineWidth, and a glow as wide as
//                                   _OutGrowWidth beyond it.
// "Shiny"                           a band of light that sweeps over the shape: location (0 to 1, from before it to
//                                   behind it), width (part of the way), rotation (degrees), brightness.
// "Hole"                            leaves a hole in the picture: vector _Center, number _Silder (radius) or vector
//                                   _HalfSize (a rectangle), number _Silder2 (how wide its rim fades).
//
// On a camera, by a PictureEffect:
// "CameraPlay/Shake"                moves the whole picture: _TimeX and _Value (how far and how fast the time runs),
//                                   _Value2 and _Value3 (how far it goes, in parts of its width and height).
// "Unlit/DoFShader"                 blurs the picture: DownSampleNum, BlurSpreadSize, BlurIterations.
// "Game Shaders/BombWaves"          a shock wave runs through all but the interface: _BombTime (since the blast),
//                                   _Speed (heights a second), _Params (the picture's width by height), _Position and
//                                   _Radius (in heights), and its form over a second, _GradTex0 to _GradTex199 (0.5: at
//                                   rest).
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/Fields.h"

class Material {
 public:
  std::string effect;  // empty: plain
  std::map<std::string, double> numbers;
  std::map<std::string, Color> colors;
  std::map<std::string, Vec3> vectors;
  FIELDS(Material, effect, numbers, colors, vectors)

  bool IsPlain() const { return effect.empty(); }
  double Number(const std::string& name, double otherwise = 0) const;
  Color ColorOf(const std::string& name, Color otherwise = {}) const;
  Vec3 Vector(const std::string& name, Vec3 otherwise = {}) const;

  static Material Grey();
};
