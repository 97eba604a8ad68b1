/*
 * Goes through each component of a template, inactive objects included, and looks up the names
 * that its data holds. One ComponentCheck serves one component: it tests the bound calls, then
 * visits the fields for clips, then looks at skeletons and localized texts. Findings go to
 * ContentCheck::Report with the template's origin and the component's place.
 */
#include "engine/assets/TemplateCheck.h"

#include <algorithm>
#include <memory>

#include "engine/assets/ContentCheck.h"
#include "engine/core/Str.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Clip.h"

namespace {

// Makes a sample of each registered type to ask it for the operation; a type without `make` is
// passed over.
bool SomeTypeHas(const std::string& operation) {
  return std::ranges::any_of(TypeRegistry::Get().All(), [&](const auto& one) {
    std::unique_ptr<Component> sample(one.second->make ? one.second->make() : nullptr);
    return sample && WhatOperationTakes(*sample, operation);
  });
}

struct ComponentCheck : FieldVisitor {
  const Template& file;
  Component& component;
  ComponentCheck(const Template& file, Component& component) : file(file), component(component) {}

  void Report(std::string found, std::string expected) {
    ContentCheck::Report(
        {file.origin, Str(component.Where(), ": ", component.Type().name), std::move(found), std::move(expected)});
  }

  void CheckCall(const BoundCall& call) {
    // The costly question comes last: only a call with neither a target nor a receiver from this
    // component is looked for in all types. It passes when just one of them has the operation.
    if (!call.target && !call.ReceiverFor(component) && !SomeTypeHas(call.call))
      Report(Str("the call ", call.call), "an operation of some component");
  }

  void CheckClip(const Clip& clip) {
    for (const BoundCall& call : clip.calls) CheckCall(call);
    for (const auto& [path, frames] : clip.objects) {
      // The path "." means the component's own object, which needs no search.
      if (path != "." && !component.object->Find(path))
        Report(Str("no ", path, " below"), Str("what the clip ", clip.name, " moves"));
    }
  }

  void Field(const char*, void* field, const FieldType& fieldType) override {
    // Also finds clips inside lists, maps and records. The type's name is compared before the
    // cast, since an AssetHold doesn't tell what it holds.
    EachValue(field, fieldType, [&](void* value, const FieldType& type) {
      if (type.kind == FieldKind::Asset && type.name == TypeName<Clip>() && AsAsset(value).data)
        CheckClip(static_cast<Clip&>(*AsAsset(value).data));
    });
  }

  void Run() {
    EachBoundCall(component, [&](const BoundCall& call, bool) { CheckCall(call); });
    component.VisitFields(*this);
    auto* skeleton = dynamic_cast<Skeleton*>(&component);
    // An empty name means that none was chosen, which is no problem.
    if (skeleton && skeleton->data && !skeleton->animation.empty() && !skeleton->HasAnimation(skeleton->animation))
      Report(Str("the animation ", skeleton->animation), Str("one of ", skeleton->data->name));
    auto* text = dynamic_cast<LocalizedText*>(&component);
    if (text && !text->term.empty() && !Localization::HasTerm(text->term))
      Report(Str("the term \"", text->term, "\""), "one that a file of resources/Terms has");
  }
};

}  // namespace

void CheckTemplate(Template& checked) {
  for (Component* component : checked.Original().GetAllBelow<Component>(Inactive::Include))
    ComponentCheck(checked, *component).Run();
}
