// State that outlives a scene. Declared with these, it goes back to its first value when the program restarts in
// place, so that a test keeps nothing but what was saved.
#pragma once

#include <utility>

class ResetNode {
 public:
  ResetNode();
  virtual ~ResetNode();
  ResetNode(const ResetNode&) = delete;
  ResetNode& operator=(const ResetNode&) = delete;
  virtual void Reset() = 0;
  // The latest declared first.
  static void ResetAll();

 private:
  ResetNode* before_;
  ResetNode* after_ = nullptr;
};

// `static inline Static<int> openLevel{1};` reads and writes like an int.
template <class T>
class Static : public ResetNode {
 public:
  Static() = default;
  explicit Static(T first) : first_(first), value_(std::move(first)) {}
  Static& operator=(T value) {
    value_ = std::move(value);
    return *this;
  }
  operator T&() { return value_; }
  operator const T&() const { return value_; }
  T& operator*() { return value_; }
  T* operator->() { return &value_; }
  void Reset() override { value_ = first_; }

 private:
  T first_{};
  T value_{};
};

// An object made at its first use and thrown away at a restart, for what can't be copied: services, managers.
template <class T>
class StaticObject : public ResetNode {
 public:
  T& operator*() {
    if (!value_) value_ = new T;
    return *value_;
  }
  T* operator->() { return &**this; }
  bool Exists() const { return value_; }
  void Reset() override { delete std::exchange(value_, nullptr); }
  ~StaticObject() override { Reset(); }

 private:
  T* value_ = nullptr;
};
