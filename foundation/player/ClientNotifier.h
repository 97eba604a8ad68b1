// The notification bus: components tell one another what happened without holding references to each other.
//
// A class lists what it observes in one place, and is bound while it is enabled:
//
//   class HammerBar : public Component {
//    public:
//     void Observe(Observers& on) {
//       on(NotifyType::HammerGet, this, &HammerBar::OnHammerGet);
//       on(NotifyType::HammerUsed, this, &HammerBar::OnHammerUsed);
//     }
//     void OnEnable() override { ClientNotifier::Instance().Bind(this); }
//     void OnDisable() override { ClientNotifier::Instance().Unbind(this); }
//
//   ClientNotifier::Instance().NotifyAll(NotifyType::HammerUsed, {construction});
//
// Observers run in the order in which they were bound. Who binds or unbinds during a notification changes the next one.
// Plain classes bind too when they are Referable. What was destroyed is dropped.
#pragma once

#include <map>
#include <typeinfo>
#include <vector>

#include "engine/core/Signal.h"
#include "foundation/NotifyType.h"
#include "foundation/player/GameEventMessage.h"
#include "foundation/runtime/Singletons.h"

class Observers;

class ClientNotifier : public SingleTon<ClientNotifier> {
 public:
  // Null is ignored, and so is who is bound already. A class whose subclasses observe more makes its Observe virtual.
  template <class T>
  void Bind(T* ui);
  void Unbind(const Referable* ui);

  // Without a message each observer gets an empty one of its own; one that is given is shared by all.
  void NotifyAll(NotifyType notifyType) { Raise(notifyType, nullptr, nullptr); }
  void NotifyAll(NotifyType notifyType, GameEventMessage e) { Raise(notifyType, &e, nullptr); }

  // Nothing in the game calls these.

  // Only to observers of just this class.
  template <class T>
  void Notify(NotifyType notifyType, GameEventMessage e = {}) {
    Raise(notifyType, &e, &typeid(T));
  }
  // Those bound that are of this class or one derived from it.
  template <class T>
  std::vector<T*> FindAll() const {
    std::vector<T*> found;
    for (const RefBits& one : bound_) {
      if (T* fits = dynamic_cast<T*>(one.Target())) found.push_back(fits);
    }
    return found;
  }

 private:
  friend class Observers;
  bool Add(const Referable& ui);
  void Raise(NotifyType notifyType, GameEventMessage* e, const std::type_info* only);

  std::map<NotifyType, Signal<GameEventMessage*, const std::type_info*>> observerTable_;
  std::vector<RefBits> bound_;
};

// Takes the list of what a class observes.
class Observers {
 public:
  // The method takes the message or nothing.
  template <class T, class Owner>
  void operator()(NotifyType type, T* ui, void (Owner::*method)(GameEventMessage&)) {
    Put(type, ui, [ui, method](GameEventMessage& e) { (ui->*method)(e); });
  }
  template <class T, class Owner>
  void operator()(NotifyType type, T* ui, void (Owner::*method)(const GameEventMessage&)) {
    Put(type, ui, [ui, method](GameEventMessage& e) { (ui->*method)(e); });
  }
  template <class T, class Owner>
  void operator()(NotifyType type, T* ui, void (Owner::*method)()) {
    Put(type, ui, [ui, method](GameEventMessage&) { (ui->*method)(); });
  }

 private:
  friend class ClientNotifier;
  explicit Observers(ClientNotifier& bus) : bus_(bus) {}
  void Put(NotifyType type, const Referable* ui, std::function<void(GameEventMessage&)> action);
  ClientNotifier& bus_;
};

template <class T>
void ClientNotifier::Bind(T* ui) {
  if (!ui || !Add(*ui)) return;
  Observers on(*this);
  ui->Observe(on);
}
