// Operations that a template may bind to a button, a toggle or an animation event: METHODS(Panel, Close, ShowTab).
// Each takes none or one constant: a number, a bool, a text or an object; or the record that an event hands on. A bound
// name has no overloads.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/core/Ref.h"

class Object;

// What an event tells, by its type's name. It lives as long as the call.
struct GivenRecord {
  std::string_view type;
  const void* record;
};

using Constant = std::variant<std::monostate, double, bool, std::string, Ref<Object>, GivenRecord>;

class MethodVisitor {
 public:
  virtual ~MethodVisitor() = default;
  // What the operation takes is one of "", "number", "bool", "text", "object", or a record's name.
  virtual void Method(std::string_view name, std::string_view takes, std::function<void(const Constant&)> call) = 0;
};

namespace method_lists {

template <class Argument>
void Put(MethodVisitor& visitor, std::string_view name, std::function<void(Argument)> call) {
  using A = std::remove_cvref_t<Argument>;
  if constexpr (std::is_same_v<A, bool>) {
    visitor.Method(name, "bool", [call](const Constant& c) { call(std::get<bool>(c)); });
  } else if constexpr (std::is_arithmetic_v<A> || std::is_enum_v<A>) {
    visitor.Method(name, "number", [call](const Constant& c) { call(static_cast<A>(std::get<double>(c))); });
  } else if constexpr (std::is_same_v<A, std::string> || std::is_same_v<A, std::string_view>) {
    visitor.Method(name, "text", [call](const Constant& c) { call(std::get<std::string>(c)); });
  } else if constexpr (!std::is_constructible_v<A, Ref<Object>>) {
    visitor.Method(name, TypeName<A>(),
                   [call](const Constant& c) { call(*static_cast<const A*>(std::get<GivenRecord>(c).record)); });
  } else {
    visitor.Method(name, "object", [call](const Constant& c) { call(std::get<Ref<Object>>(c)); });
  }
}
template <class T, class Owner, class Result>
void Bind(MethodVisitor& visitor, std::string_view name, T* self, Result (Owner::*method)()) {
  visitor.Method(name, "", [self, method](const Constant&) { (void)(self->*method)(); });
}
template <class T, class Owner, class Result, class Argument>
void Bind(MethodVisitor& visitor, std::string_view name, T* self, Result (Owner::*method)(Argument)) {
  Put<Argument>(visitor, name, [self, method](Argument a) { (void)(self->*method)(a); });
}

}  // namespace method_lists

#define METHODS_EXPAND(...) METHODS_EXPAND2(METHODS_EXPAND2(METHODS_EXPAND2(__VA_ARGS__)))
#define METHODS_EXPAND2(...) METHODS_EXPAND1(METHODS_EXPAND1(METHODS_EXPAND1(__VA_ARGS__)))
#define METHODS_EXPAND1(...) METHODS_EXPAND0(METHODS_EXPAND0(METHODS_EXPAND0(__VA_ARGS__)))
#define METHODS_EXPAND0(...) __VA_ARGS__
#define METHODS_PARENS ()
#define METHODS_ONE(Type, name, ...)                     \
  method_lists::Bind(visitor, #name, this, &Type::name); \
  __VA_OPT__(METHODS_AGAIN METHODS_PARENS(Type, __VA_ARGS__))
#define METHODS_AGAIN() METHODS_ONE
// In a component; those of its base count too when it uses METHODS_ON(Type, Base, ...).
#define METHODS(Type, ...) \
  void VisitMethods(MethodVisitor& visitor) override { METHODS_EXPAND(METHODS_ONE(Type, __VA_ARGS__)) }
#define METHODS_ON(Type, Base, ...)                    \
  void VisitMethods(MethodVisitor& visitor) override { \
    Base::VisitMethods(visitor);                       \
    METHODS_EXPAND(METHODS_ONE(Type, __VA_ARGS__))     \
  }
