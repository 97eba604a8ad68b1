/*
 * Keeps two records of who is bound: bound_ stops a second binding, and observerTable_ holds the
 * actions by notification type. Unbind has to clear both, or the observer could not bind again.
 */
#include "foundation/player/ClientNotifier.h"

// False tells Bind to skip Observe, which would otherwise register each method twice.
bool ClientNotifier::Add(const Referable& ui) {
  std::erase_if(bound_, [](const RefBits& one) { return !one.Target(); });
  for (const RefBits& one : bound_) {
    if (one.Target() == &ui) return false;
  }
  bound_.push_back(ui.Bits());
  return true;
}

void ClientNotifier::Unbind(const Referable* ui) {
  if (!ui) return;
  for (auto& [type, observers] : observerTable_) observers.RemoveOwner(ui);
  std::erase_if(bound_, [&](const RefBits& one) { return one.Target() == ui; });
}

void ClientNotifier::Raise(NotifyType notifyType, GameEventMessage* e, const std::type_info* only) {
  auto observers = observerTable_.find(notifyType);
  if (observers != observerTable_.end()) observers->second.Raise(e, only);
}

void Observers::Put(NotifyType type, const Referable* ui, std::function<void(GameEventMessage&)> action) {
  bus_.observerTable_[type].Add(ui, [ui, action](GameEventMessage* e, const std::type_info* only) {
    // Compares the exact class, so an observer of a derived class is passed over.
    if (only && typeid(*ui) != *only) return;
    // Made anew in each call, so what one observer writes into it doesn't reach the next.
    GameEventMessage empty;
    action(e ? *e : empty);
  });
}
