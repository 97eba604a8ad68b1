// Copies objects with all below them, asleep. References among what one copier has copied point at the copies.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/core/Ref.h"

class Object;

class Copier {
 public:
  Object* Copy(Object& source, Object* parent);
  // After the last copy, before anything else happens.
  void PointInward();

 private:
  struct Moved {
    uint32_t generation;
    RefBits copy;
  };
  void Fill(Object& copy, Object& source);
  void Note(const Referable& source, const Referable& copy);

  std::unordered_map<uint32_t, Moved> moved_;  // by the slot of the source
  std::vector<RefBits*> references_;
  const Object* making_ = nullptr;  // it may hang below its own source
};
