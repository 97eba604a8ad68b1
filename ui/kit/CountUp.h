// Lets the number in the text beside it run to a new value, and swell for a moment when it arrives.
#pragma once

#include <string>

#include "engine/objects/Component.h"

class CountUp : public Component {
 public:
  std::string prefix;  // "+", "x"
  double seconds = 0.6;
  FIELDS(CountUp, prefix, seconds)

  void Show(int value);     // at once
  void CountTo(int value);  // from what it shows
  void Finish() { Show(to_); }
  bool IsCounting() const { return shown_ != to_; }

  void Frame() override;

 private:
  void Write(int value);

  int from_ = 0, to_ = 0, shown_ = 0;
  double time_ = 0;
};
