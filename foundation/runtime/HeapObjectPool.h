// Short-lived plain records, used again in place of new ones.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/Static.h"

class IHeapObjectInterface {
 public:
  virtual ~IHeapObjectInterface() = default;
  virtual void OnInit() = 0;  // once, when the pool makes it
  virtual void OnPop() = 0;   // each time it leaves the pool
  virtual void OnPush() = 0;  // each time it goes back
};

template <class T>
class HeapObjectPool {
 public:
  // Nothing in the game calls these.
  static std::unique_ptr<T> GetObject() {
    std::unique_ptr<T> object;
    if (s_pool->empty()) {
      object = std::make_unique<T>();
      if constexpr (std::is_base_of_v<IHeapObjectInterface, T>) object->OnInit();
    } else {
      object = std::move(s_pool->back());
      s_pool->pop_back();
    }
    if constexpr (std::is_base_of_v<IHeapObjectInterface, T>) object->OnPop();
    return object;
  }
  static void PutObject(std::unique_ptr<T> object) {
    if constexpr (std::is_base_of_v<IHeapObjectInterface, T>) object->OnPush();
    s_pool->push_back(std::move(object));
  }
  static int GetCount() { return static_cast<int>(s_pool->size()); }

 private:
  static inline StaticObject<std::vector<std::unique_ptr<T>>> s_pool;
};
