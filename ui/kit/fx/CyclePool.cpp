#include "ui/kit/fx/CyclePool.h"

#include "engine/objects/Template.h"
#include "engine/ui/Layout.h"
#include "ui/shell/fit/ViewportClipping.h"

Object* CyclePool::FillTargetContentWithSlot(Object* parent) {
  Object* placeholder = Instantiate(cycleSlot.Get(), parent);
  Ref<CyclePoolSlot> slot = placeholder->Get<CyclePoolSlot>();
  slot->superiorPool = this;
  slot->order = static_cast<int>(cyclePool.size());
  cyclePool.push_back(slot);
  placeholder->SetActive(true);
  unarranged_ = parent;
  return placeholder;
}

void CyclePool::Arrange() { Layout::RebuildNow(std::exchange(unarranged_, {}).Get()); }

Object* CyclePool::CallInstanceGameObject(int order) {
  Ref<Object> content;
  for (; !content && !objectPool.empty(); objectPool.pop_front()) content = objectPool.front();
  if (!content) content = Instantiate(originSlot.Get(), object);
  content->SetActive(true);
  if (instanceProcessAct) instanceProcessAct(*content, order);
  return content.Get();
}

void CyclePool::ReleaseGameObjectToPool(Object* gameObject) {
  if (gameObject) objectPool.push_back(gameObject);
}

Object* CyclePool::GetTargetSlotGameObject(int num) const {
  auto index = static_cast<size_t>(num);
  return index < cyclePool.size() && cyclePool[index] ? cyclePool[index]->SubSlot() : nullptr;
}

void CyclePool::ClearPool() {
  for (const Ref<CyclePoolSlot>& slot : std::exchange(cyclePool, {})) {
    if (!slot) continue;
    slot->SetEnabled(false);
    Destroy(slot->object);
  }
}

void CyclePoolSlot::LateFrame() {
  if (!superiorPool) return;
  superiorPool->Arrange();
  ExcuteChange(ReachesIntoView(object->GetOrAdd<UIRect>(), superiorPool->object->GetOrAdd<UIRect>(), deltaExtendY));
}

void CyclePoolSlot::ExcuteChange(bool change) {
  if (!change) return superiorPool->ReleaseGameObjectToPool(std::exchange(subSlot, {}).Get());
  if (subSlot) return;
  subSlot = superiorPool->CallInstanceGameObject(order);
  if (!subSlot) return;
  subSlot->SetParent(object, Place::KeepLocal);
  subSlot->SetLocalPosition({});
}
