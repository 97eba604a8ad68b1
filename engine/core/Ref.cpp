/*
 * Backs each Ref with a table of slots, so that a holder learns that its target has gone without
 * being told. A Referable takes a slot and raises its generation when it is made; Forget clears
 * the slot and frees it for reuse. Target compares the generation it was given with the slot's.
 */
#include "engine/core/Ref.h"

#include <stdexcept>
#include <vector>

#include "engine/core/Str.h"

namespace {

struct Slot {
  Referable* target = nullptr;
  uint32_t generation = 0;
};

struct Slots {
  std::vector<Slot> all{Slot{}};  // slot 0 is never given out
  std::vector<uint32_t> free;
  uint64_t nextId = 1;
};

// Made with the first target; outlives every static that holds a component.
Slots* table = nullptr;

Slots& Table() {
  if (!table) table = new Slots;
  return *table;
}

}  // namespace

Referable* RefBits::Target() const {
  if (!slot) return nullptr;
  const Slot& entry = table->all[slot];
  return entry.generation == generation ? entry.target : nullptr;
}

std::string RefBits::Describe(std::string_view what) const {
  std::string where = Target() ? Target()->Where() : "";
  return Str(where, where.empty() ? "" : ": ", what);
}

void ThrowNone(std::string_view typeName) { throw std::runtime_error(Str("none was used as a ", typeName)); }

Referable::Referable() : id_(Table().nextId++) {
  Slots& slots = Table();
  if (slots.free.empty()) {
    slots.free.push_back(static_cast<uint32_t>(slots.all.size()));
    slots.all.emplace_back();
  }
  bits_.slot = slots.free.back();
  slots.free.pop_back();
  // Fetched only after the table may have grown, which moves its entries.
  Slot& entry = slots.all[bits_.slot];
  entry.target = this;
  // If slot 1 is reused, its generation goes from 1 to 2, and old references holding 1 read none.
  bits_.generation = ++entry.generation;
}

Referable::~Referable() { Forget(); }

void Referable::Forget() {
  // The destructor calls this again; a slot freed twice would go to two targets.
  if (gone_) return;
  gone_ = true;
  Slots& slots = Table();
  slots.all[bits_.slot].target = nullptr;
  slots.free.push_back(bits_.slot);
}
