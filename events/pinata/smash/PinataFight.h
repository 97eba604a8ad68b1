// A fight with one piñata: the pointer that swings over the bar, and what each strike does. It knows no panel and pays
// nothing, and it draws nothing: the same strikes make the same fight, so a simulated player tries a piñata in no time.
#pragma once

#include "events/pinata/smash/RoadHogPinataLevelData.h"

// Gathers speed towards the middle of the bar, and slows beyond it.
class PinataPointer {
 public:
  explicit PinataPointer(double barsPerSecond) : originalSpeed_(barsPerSecond), speed_(barsPerSecond) {}

  void Advance(double seconds);
  double Place() const { return place_; }  // from 0 to 1
  void StopAt(double place) { place_ = place; }
  bool ReachesTheMiddle(double seconds) const;  // or passes it, in that time

  static constexpr double kMiddle = 0.5;

 private:
  double originalSpeed_, speed_, place_ = 0;
  bool rises_ = true;
};

class PinataFight {
 public:
  static constexpr int kHit = 300, kCriticalHit = 1000;

  struct Strike {
    bool isCritical = false, hasSmashed = false;
    SubItemData reward{};  // of a hit that left it whole
  };

  // `scope`: how far from the middle of the bar a strike is still critical.
  PinataFight(const RoadHogPinataLevelData& pinata, int hitPoints, double scope);

  PinataPointer pointer;
  Strike StrikePinata();  // where the pointer is
  int HitPoints() const { return hitPoints_; }
  double Life() const;  // the part that is left
  bool IsSmashed() const { return hitPoints_ < 1; }
  const RoadHogPinataLevelData& Pinata() const { return pinata_; }

 private:
  bool IsCritical() const;

  RoadHogPinataLevelData pinata_;
  int hitPoints_;
  double scope_;
  int strikes_ = 0;
};
