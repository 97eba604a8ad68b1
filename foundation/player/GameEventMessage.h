// What a notification tells: arguments of any type, in the order in which the sender puts them.
#pragma once

#include <vector>

#include "foundation/player/AnyValue.h"

class GameEventMessage {
 public:
  GameEventMessage() = default;
  template <class First, class... Others>
    requires(!std::is_same_v<std::remove_cvref_t<First>, GameEventMessage>)
  GameEventMessage(First&& first, Others&&... others) {
    addArgs(std::forward<First>(first));
    (addArgs(std::forward<Others>(others)), ...);
  }

  template <class T>
  void addArgs(T&& argument) {
    args.push_back(ToAny(std::forward<T>(argument)));
  }
  // Throws when there is no such argument or it is of another type.
  template <class T>
  const T& Get(size_t index) const {
    return FromAny<T>(args.at(index), Str("argument ", index));
  }
  // For arguments that may be left out.
  template <class T>
  T Get(size_t index, T absent) const {
    return index < args.size() ? Get<T>(index) : absent;
  }

  std::vector<std::any> args;

  // Nothing in the game calls these.
  std::vector<std::any> getArgs() const { return args; }
};
