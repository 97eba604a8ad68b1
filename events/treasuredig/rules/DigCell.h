// What lies under one card, as it is saved: an even number, which digging raises by one.
#pragma once

struct DigCell {
  static constexpr int kEmpty = 0, kGold = 10;
  static constexpr int OfPart(int part) { return 2 * part; }  // 1 to 4

  int value = kEmpty;

  bool IsDug() const { return value % 2 == 1; }
  bool IsGold() const { return value >= kGold; }
  int Part() const { return IsGold() ? 0 : value / 2; }  // 0: none
};
