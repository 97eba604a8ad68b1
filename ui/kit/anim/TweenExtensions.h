// How a reward pops up. Its own animator stands still meanwhile.
#pragma once

class Object;

class TweenExtensions {
 public:
  // From small to its size.
  static void GetRewardNormalAnim(Object* target);
  // Beyond its size and back, so many times faster. Answers the seconds that takes, also without a target.
  static double GetRewardNormalAnim(Object* target, double shortenMultiple);

  // Nothing for a missing target, or one without an animator.
  static void SetAnimatorEnabled(Object* target, bool enabled);
};
