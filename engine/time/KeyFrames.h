// Key frames as a short text, for clips and skeletons: "0:1 0.2:1.3 0.5:1" is a time and a value each, joined smoothly,
// with rests at the turning points. A key with "!" is a corner: the value reaches and leaves it at speed, so that
// "0:0! 0.3:80 0.6:0!" is a jump and "0:0! 2:360!" an even turn.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "engine/time/Curve.h"

class KeyFrames {
 public:
  bool IsEmpty() const { return keys_.empty(); }
  double At(double time) const { return curve_.At(time); }
  // Joins the last key to the first, for what repeats after that many seconds: no key need stand at 0 or at the end.
  void GoRound(double seconds);

  std::string FieldText() const;
  bool ReadFieldText(std::string_view text);

 private:
  struct Key {
    double time, value;
    bool corner;
  };
  void Join(const std::vector<Key>& keys);
  std::vector<Key> keys_;
  Curve curve_;
};

// How a part of something moves. Places and angles add to what it has at rest, scales multiply it.
struct MotionFrames {
  KeyFrames x, y, angle, scale, scaleX, scaleY;
  FIELDS(MotionFrames, x, y, angle, scale, scaleX, scaleY)

  void GoRound(double seconds);
};

// Words that hold until the next: "0:eyesOpen 2.1:eyesClosed 2.2:eyesOpen".
class WordFrames {
 public:
  bool IsEmpty() const { return keys_.empty(); }
  // Null before the first.
  const std::string* At(double time) const;

  std::string FieldText() const;
  bool ReadFieldText(std::string_view text);

 private:
  struct Key {
    double time;
    std::string word;
  };
  std::vector<Key> keys_;
};

// Colours, blended evenly: "0:#ffffff 0.3:#ff0000".
class ColorFrames {
 public:
  bool IsEmpty() const { return keys_.empty(); }
  Color At(double time) const;

  std::string FieldText() const;
  bool ReadFieldText(std::string_view text);

 private:
  struct Key {
    double time;
    Color color;
  };
  std::vector<Key> keys_;
};
