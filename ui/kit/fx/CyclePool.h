// A list or grid of light placeholders, each of which borrows its heavy content only while it is in the pool's
// rectangle. For thousands of rows, which shouldn't even have placeholders, there is the engine's RecyclingList.
#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "engine/objects/Object.h"

class CyclePoolSlot;

class CyclePool : public Component {
 public:
  Ref<Object> originSlot;  // what contents are copied from
  Ref<Object> cycleSlot;   // and placeholders; it has a CyclePoolSlot
  FIELDS(CyclePool, originSlot, cycleSlot)

  std::function<void(Object& content, int order)> instanceProcessAct;  // fills a content for its placeholder
  std::vector<Ref<CyclePoolSlot>> cyclePool;
  std::deque<Ref<Object>> objectPool;  // free contents; they stay where they were

  Object* FillTargetContentWithSlot(Object* parent);  // one more placeholder
  Object* CallInstanceGameObject(int order);
  void ReleaseGameObjectToPool(Object* gameObject);
  Object* GetTargetSlotGameObject(int num) const;  // null when that placeholder has no content now
  void ClearPool();                                // destroys the placeholders, with all that hangs below them

 private:
  friend class CyclePoolSlot;
  // New placeholders all lie at one place until their layout has run, and each would take a content there.
  void Arrange();
  Ref<Object> unarranged_;
};

class CyclePoolSlot : public Component {
 public:
  OptionalRef<CyclePool> superiorPool;
  Vec2 deltaExtendY;  // x keeps the content longer at the bottom, a negative y at the top
  FIELDS(CyclePoolSlot, superiorPool, deltaExtendY)

  int order = 0;

  Object* SubSlot() const { return subSlot.Get(); }
  void ExcuteChange(bool change);  // true: it has come into sight

  void LateFrame() override;

 private:
  Ref<Object> subSlot;
};
