// An operation of a component (see METHODS) that a template binds to a button, a toggle or an animation event:
// {"target": "MenuQuit", "call": "ShowTab", "number": 2}. Listeners that code adds or removes leave it alone.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Methods.h"

class Component;

struct BoundCall {
  // Without one: the nearest object above the caller (itself included) that has the operation.
  OptionalRef<Object> target;
  std::string call;  // every object also has "SetActive", which takes a flag
  std::optional<double> number;
  std::optional<bool> flag;
  std::optional<std::string> text;
  std::optional<OptionalRef<Object>> object;
  FIELDS(BoundCall, target, call, number, flag, text, object)

  void Run(Component& caller) const { Run(caller, Given()); }
  void Run(Component& caller, const Constant& given) const;
  // The component that has the operation; null when none does.
  Component* ReceiverFor(const Component& caller) const;
  Constant Given() const;
};

// Of a widget that has a value, or an event that tells something: the call gets it, unless it names a constant.
struct ValueCall : BoundCall {
  FIELDS_ON(BoundCall)
};

// "number", "bool", "text", "object", a record's name or nothing; none when the component has no such operation.
std::optional<std::string> WhatOperationTakes(Component& component, std::string_view name);
// By the same words.
std::string_view WhatConstantIs(const Constant& given);

// One after the other, as long as the caller exists.
void RunCalls(const std::vector<BoundCall>& calls, Component& caller);
void RunCalls(const std::vector<ValueCall>& calls, Component& caller, const Constant& value);

// All that a component has among its fields.
void EachBoundCall(Component& component, const std::function<void(const BoundCall&, bool getsValue)>& visit);
