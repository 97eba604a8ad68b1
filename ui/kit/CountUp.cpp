/*
 * While counting, each frame writes the next number until the rounded one equals to_, which can be
 * before seconds have passed.
 */
#include "ui/kit/CountUp.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Str.h"
#include "engine/objects/Object.h"
#include "engine/text/Text.h"
#include "engine/time/Animator.h"
#include "engine/time/Time.h"

void CountUp::Show(int value) {
  to_ = value;
  Write(value);
}

void CountUp::CountTo(int value) {
  from_ = shown_;
  to_ = value;
  time_ = 0;
  Write(from_);
}

void CountUp::Frame() {
  if (!IsCounting()) return;
  time_ += Time::Delta();
  // Squared, so the run slows towards its end: from 0 to 100, half way in time, left is 0.5 and 75
  // shows.
  double left = seconds > 0 ? std::max(0.0, 1 - time_ / seconds) : 0;
  Write(static_cast<int>(std::lround(to_ + (static_cast<double>(from_) - to_) * left * left)));
  Animator* animator = object->Get<Animator>();
  if (!IsCounting() && animator && animator->triggers.contains("arrive")) animator->SetTrigger("arrive");
}

void CountUp::Write(int value) {
  shown_ = value;
  object->GetOrAdd<Text>().content = Str(prefix, value);
}
