// What a sequence waits for while somebody else is at work, who may never answer:
//
//   Awaited landed;
//   stars->Fly(landed.Call());
//   co_await Until(landed, kLongestFlight);
#pragma once

#include <functional>
#include <memory>

#include "engine/time/Routine.h"
#include "engine/time/Time.h"

// A call for somebody else to make, and whether he has.
class Awaited {
 public:
  std::function<void()> Call() const {
    return [hasCome = hasCome_] { *hasCome = true; };
  }
  bool operator()() const { return *hasCome_; }

 private:
  std::shared_ptr<bool> hasCome_ = std::make_shared<bool>(false);
};

// Like the Until without an end, but for so many scaled seconds at most.
inline RoutineWait Until(std::function<bool()> condition, double longest) {
  return Until([condition = std::move(condition), end = Time::Now() + longest] {
    return condition() || Time::Now() >= end;
  });
}
