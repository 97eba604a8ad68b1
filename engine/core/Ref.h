// How to hold an object or a component for longer than a call: a slot and a generation, copied like a number.
// It reads "none" once its target is destroyed.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

// The name of a type as the code writes it; works for types that are only declared.
template <class T>
constexpr std::string_view TypeName() {
  constexpr std::string_view text = __PRETTY_FUNCTION__;
  constexpr size_t begin = text.find("T = ") + 4;
  return text.substr(begin, text.rfind(']') - begin);
}

class Referable;

struct RefBits {
  uint32_t slot = 0;
  uint32_t generation = 0;
  Referable* Target() const;
  // For messages: `what`, behind the target's path when there is one.
  std::string Describe(std::string_view what) const;
};

[[noreturn]] void ThrowNone(std::string_view typeName);

// What can be held by a Ref.
class Referable {
 public:
  Referable();
  virtual ~Referable();
  Referable(const Referable&) = delete;
  Referable& operator=(const Referable&) = delete;

  // One number for each object and component of this run, rising in the order of creation.
  uint64_t Id() const { return id_; }
  // Destroyed: its references read none, though its memory may last until the frame ends.
  bool IsGone() const { return gone_; }
  RefBits Bits() const { return bits_; }
  // For messages: the path of its object; empty for what has none.
  virtual std::string Where() const { return {}; }

 protected:
  void Forget();

 private:
  RefBits bits_;
  uint64_t id_;
  bool gone_ = false;
};

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) {
    if (target) bits = static_cast<const Referable*>(target)->Bits();
  }
  Ref(T& target) : Ref(&target) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& other) : bits(other.bits) {}

  T* Get() const { return static_cast<T*>(bits.Target()); }
  T* operator->() const {
    T* target = Get();
    if (!target) ThrowNone(TypeName<T>());
    return target;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return bits.Target() != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.bits.Target() == b.bits.Target(); }

  RefBits bits;  // for the field lists
};

// In a component's fields: a reference that a template may leave out. A plain Ref must be filled or said to be null.
template <class T>
class OptionalRef : public Ref<T> {
 public:
  using Ref<T>::Ref;
  OptionalRef(const Ref<T>& other) : Ref<T>(other) {}
};

// What a class answers when it is asked for its one instance: as good as a pointer, but using none throws.
template <class T>
class Single : public Ref<T> {
 public:
  Single(const Ref<T>& one) : Ref<T>(one) {}
  operator T*() const { return this->Get(); }
  friend bool operator==(const Single& a, T* b) { return a.Get() == b; }
};

// For maps and sets whose keys outlive their targets.
template <class T>
struct std::hash<Ref<T>> {
  size_t operator()(const Ref<T>& ref) const { return (uint64_t{ref.bits.slot} << 32) | ref.bits.generation; }
};
