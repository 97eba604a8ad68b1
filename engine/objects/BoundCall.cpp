#include "engine/objects/BoundCall.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Object.h"

std::optional<std::string> WhatOperationTakes(Component& component, std::string_view name) {
  struct Finder : MethodVisitor {
    std::string_view wanted;
    std::optional<std::string> takes;
    void Method(std::string_view name, std::string_view given, std::function<void(const Constant&)>) override {
      if (name == wanted) takes = given;
    }
  } finder;
  finder.wanted = name;
  component.VisitMethods(finder);
  return finder.takes;
}

std::string_view WhatConstantIs(const Constant& given) {
  static constexpr std::string_view kKinds[] = {"", "number", "bool", "text", "object"};
  if (auto* record = std::get_if<GivenRecord>(&given)) return record->type;
  return kKinds[given.index()];
}

Constant BoundCall::Given() const {
  if (number) return *number;
  if (flag) return *flag;
  if (text) return *text;
  if (object) return Ref<Object>(*object);
  return {};
}

Component* BoundCall::ReceiverFor(const Component& caller) const {
  for (Object* at = target ? target.Get() : caller.object; at; at = target ? nullptr : at->Parent()) {
    for (Component* component : at->Components()) {
      if (WhatOperationTakes(*component, call)) return component;
    }
  }
  return nullptr;
}

void BoundCall::Run(Component& caller, const Constant& given) const {
  if (target.bits.slot && !target) return;  // it has gone
  if (target && call == "SetActive") {
    auto* active = std::get_if<bool>(&given);
    return target->SetActive(!active || *active);
  }
  if (Component* receiver = ReceiverFor(caller)) {
    receiver->CallMethod(call, given);
  } else {
    LogError(Str(caller.object->Path(), ": nothing here has the operation ", call));
  }
}

void RunCalls(const std::vector<BoundCall>& calls, Component& caller) {
  Ref<Component> held = caller;
  for (const BoundCall& call : std::vector(calls)) {  // one of them may destroy the caller with its list
    if (held) call.Run(caller);
  }
}

void RunCalls(const std::vector<ValueCall>& calls, Component& caller, const Constant& value) {
  Ref<Component> held = caller;
  for (const ValueCall& call : std::vector(calls)) {
    Constant own = call.Given();
    if (held) call.Run(caller, own.index() ? own : value);
  }
}

void EachBoundCall(Component& component, const std::function<void(const BoundCall&, bool getsValue)>& visit) {
  FieldList list;
  component.VisitFields(list);
  for (auto& field : list.fields) {
    EachValue(field.value, *field.type, [&](void* value, const FieldType& type) {
      bool getsValue = type.name == TypeName<ValueCall>();
      if (type.kind == FieldKind::Record && (getsValue || type.name == TypeName<BoundCall>()))
        visit(*static_cast<BoundCall*>(value), getsValue);
    });
  }
}
