// An event's listeners, in the order they were added. Raising it runs those present when it began, also those removed
// meanwhile. What one throws is logged; the others run. A listener may name an owner: once that is destroyed it is
// dropped, so it may capture `this`. Without an owner it must capture Refs and test them.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Ref.h"

using ListenerToken = uint64_t;
ListenerToken NextListenerToken();

template <class... Arguments>
class Signal {
 public:
  using Call = std::function<void(Arguments...)>;

  ListenerToken Add(Call call) { return Put({NextListenerToken(), {}, false, std::move(call)}); }
  ListenerToken Add(const Referable* owner, Call call) {
    return Put({NextListenerToken(), owner->Bits(), true, std::move(call)});
  }
  void Remove(ListenerToken token) {
    std::erase_if(listeners_, [&](auto& one) { return one->token == token; });
  }
  void RemoveOwner(const Referable* owner) {
    std::erase_if(listeners_, [&](auto& one) { return one->owned && one->owner.Target() == owner; });
  }
  void Clear() { listeners_.clear(); }
  bool HasListeners() const { return Count() > 0; }
  size_t Count() const {
    size_t count = 0;
    for (auto& one : listeners_) count += !one->IsOrphan();
    return count;
  }

  void Raise(Arguments... arguments) {
    auto present = listeners_;
    bool someGone = false;
    for (auto& one : present) {
      if (one->IsOrphan()) {
        someGone = true;
        continue;
      }
      try {
        one->call(arguments...);
      } catch (...) {
        LogError(one->owner.Describe("a listener threw: " + CurrentExceptionText()));
      }
    }
    if (someGone) std::erase_if(listeners_, [](auto& one) { return one->IsOrphan(); });
  }
  // Runs those present and forgets them: for one-shot lists.
  void RaiseOnce(Arguments... arguments) {
    Signal present = std::exchange(*this, {});
    present.Raise(arguments...);
  }

 private:
  struct Listener {
    ListenerToken token;
    RefBits owner;
    bool owned;
    Call call;
    bool IsOrphan() const { return owned && !owner.Target(); }
  };
  ListenerToken Put(Listener listener) {
    ListenerToken token = listener.token;
    listeners_.push_back(std::make_shared<Listener>(std::move(listener)));
    return token;
  }
  std::vector<std::shared_ptr<Listener>> listeners_;
};
