/*
 * Turns the JSON text of a template into sleeping objects. Parts parses the file and lists its
 * texts; Read builds a Reader on the same parsed document. The Reader first makes all objects and
 * components, noting for each component which JSON holds its fields, then reads these fields,
 * resolves the references in them and checks the bound calls. Problems are collected along the way
 * and reported at the end, so one bad entry doesn't stop the rest.
 */
#include <algorithm>
#include <array>
#include <cctype>
#include <deque>
#include <set>
#include <stdexcept>

#include "engine/assets/AssetFields.h"
#include "engine/assets/ContentCheck.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Copier.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/objects/World.h"

// The text of a file, parsed once for its parts and for the template.
struct JsonFile {
  Json document;
  ContentProblems problems;
};

namespace {

std::shared_ptr<const JsonFile> Parse(const AssetFile& file) {
  auto parsed = std::make_shared<JsonFile>();
  JsonContext context{.file = file.origin, .problems = &parsed->problems, .reference = {}, .asset = {}};
  parsed->document = ParseJson(file.bytes, &context);
  return parsed;
}

// Goes through values at any depth; the keys of objects are not listed.
void ListTexts(const Json& json, std::vector<std::string>& texts) {
  if (json.is_string()) texts.push_back(json.get<std::string>());
  if (!json.is_structured()) return;
  for (const Json& part : json) ListTexts(part, texts);
}

// Any key of an object that is missing here is taken for a component's name, so a new key has to
// be added to this list as well.
constexpr std::array kObjectKeys{"name",  "active", "tag",      "layer",    "position", "scale",
                                 "angle", "rect",   "children", "template", "changes",  "anchor"};

// Originals lie in a scene of their own, where no search finds them.
class AmongOriginals {
 public:
  AmongOriginals() : before_(World::Get().ActiveScene()) {
    // Made once and not entered among the World's scenes, which are the ones its Find goes
    // through.
    static Scene* originals = new Scene("templates");
    World::Get().SetActiveScene(*originals);
  }
  // Runs on an exception too, so a failed read leaves the former scene active.
  ~AmongOriginals() { World::Get().SetActiveScene(before_); }

 private:
  Scene& before_;
};

// "bottomLeft", "fill", "topWide": the parts of the parent's rectangle that a rectangle is tied to.
bool ReadAnchor(std::string word, Vec2& min, Vec2& max) {
  word = Lowered(word);
  // Cuts a part out of the word and tells whether it was there. "topWide" becomes "topwide", loses
  // "top" (y from 1 to 1) and "wide" (x from 0 to 1) and ends empty, so it is accepted. Letters
  // left at the end mean an unknown word.
  auto take = [&](std::string_view part) {
    size_t at = word.find(part);
    if (at != std::string::npos) word.erase(at, part.size());
    return at != std::string::npos;
  };
  min = max = {0.5, 0.5};
  if (take("bottom")) min.y = max.y = 0;
  if (take("top")) min.y = max.y = 1;
  if (take("left")) min.x = max.x = 0;
  if (take("right")) min.x = max.x = 1;
  take("center");
  bool fill = take("fill");
  // The word is cut before "fill" is looked at; the other way round, "wide" would be left over
  // beside "fill".
  if (take("wide") || fill) min.x = 0, max.x = 1;
  if (take("high") || fill) min.y = 0, max.y = 1;
  return word.empty();
}

// Reads one file, once. Its steps share parts_, the list of components to fill, and own_, the
// objects that the file itself makes as against those copied from nested templates.
class Reader {
 public:
  // Takes over the document that Parts has parsed, if it has, together with the problems found in
  // parsing.
  explicit Reader(const AssetFile& file)
      : file_(file.json ? file.json : Parse(file)), document_(file_->document), problems_(file_->problems) {
    context_.file = file.origin;
    context_.problems = &problems_;
    ReadAssetFields(context_);
    // Called for each reference while fields are read; it relies on current_ being the object
    // those fields belong to.
    context_.reference = [this](const Json& json, RefBits& reference, const FieldType& type, const std::string& path) {
      reference = json.is_null() ? RefBits{} : Named(json, type, path);
    };
    if (!document_.is_object()) throw std::runtime_error("no object stands in the file");
  }

  // All objects and components first, then their fields, which may name any of them.
  Object* Read(const std::string& name) {
    root_ = Make(document_, nullptr, name);
    // A null in "changes" or in a component's place may have destroyed components already listed.
    // Their memory stays until World::FreeMemory, so they can still be asked.
    std::erase_if(parts_, [](const Part& part) { return part.component->IsGone(); });
    for (Part& part : parts_) ReadPart(part);
    // Only now, since a call's target is itself a reference that may have been read last.
    for (Part& part : parts_) CheckCalls(part);
    ContentCheck::Report(problems_);
    return root_;
  }

 private:
  // The pointer to the fields leads into document_ or made_, and both must stay in place until the
  // last part is read.
  struct Part {
    Component* component;
    const Json* fields;
    std::string path;
    bool fresh;  // made by this file, not by a template in it
  };

  void Problem(const Object& at, std::string found, std::string expected) {
    context_.Problem(at.Path(), std::move(found), std::move(expected));
  }

  // Without the key the given value comes back. Callers pass the object's present value, so what a
  // nested template has set stays unless the file mentions it.
  template <class T>
  T Read(const Object& at, const Json& json, const char* key, T value) {
    auto found = json.find(key);
    if (found != json.end()) ReadField(*found, &value, TypeOf<T>(), Str(at.Path(), ": ", key), context_);
    return value;
  }

  // ----- objects

  Object* Make(const Json& json, Object* parent, const std::string& name) {
    // Holds the nested template while its original is being copied.
    AssetHold nested;
    if (json.contains("template"))
      context_.asset(json["template"], nested, TypeOf<Asset<Template>>(),
                     Str(parent ? parent->Path() : name, ": template"));
    Object* object = nullptr;
    if (nested.data) {
      Copier copier;
      object = copier.Copy(static_cast<Template&>(*nested.data).Original(), parent);
      copier.PointInward();
      // The root goes by the file's name. A child made from a template keeps the name it has
      // there, unless "name" changes it.
      if (!parent) object->name = name;
    } else {
      object = Object::CreateAsleep(name, parent);
    }
    if (parent) object->Activate();  // from now on it sleeps because its parent does
    // Only the top object of a nested template is entered, not the parts copied with it; Below and
    // Somewhere tell the two apart by this.
    own_.insert(object);
    Apply(*object, json);
    return object;
  }

  // Serves new objects and those altered by "changes" alike, which is why each value starts from
  // what the object has.
  void Apply(Object& object, const Json& json) {
    object.name = Read(object, json, "name", object.name);
    object.SetActive(Read(object, json, "active", object.Active()));
    object.SetTag(Read(object, json, "tag", object.Tag()));
    ApplyLayer(object, json);
    object.SetLocalPosition(Read(object, json, "position", object.LocalPosition()));
    ApplyScale(object, json);
    ApplyAngle(object, json);
    if (json.contains("rect") || json.contains("anchor")) ApplyRectangle(object, json);
    for (auto& [key, value] : json.items()) {
      if (std::find(kObjectKeys.begin(), kObjectKeys.end(), key) == kObjectKeys.end())
        ApplyComponent(object, key, value);
    }
    // Before the children, so the paths are looked up among what the template has brought and not
    // among objects this file adds here.
    if (json.contains("changes")) ApplyChanges(object, json["changes"]);
    if (!json.contains("children")) return;
    const Json& children = json["children"];
    if (!children.is_array()) return Problem(object, Describe(children), "a list of children");
    for (const Json& child : children) {
      if (child.is_object()) {
        Make(child, &object, "Object");
      } else {
        Problem(object, Describe(child), "a child");
      }
    }
  }

  void ApplyLayer(Object& object, const Json& json) {
    int layer = Read(object, json, "layer", object.layer);
    // The present layer is kept when the number is out of range.
    if (layer < 0 || layer > 31) return Problem(object, Str("the layer ", layer), "one from 0 to 31");
    object.layer = layer;
  }

  void ApplyScale(Object& object, const Json& json) {
    if (json.contains("scale") && json["scale"].is_number()) {
      object.SetLocalScale(json["scale"].get<double>());
    } else {
      object.SetLocalScale(Read(object, json, "scale", object.LocalScale()));
    }
  }

  void ApplyAngle(Object& object, const Json& json) {
    Vec3 angles = object.LocalAngles();
    // A bare number turns about z alone: "angle": 90 leaves x and y as they were. Otherwise all
    // three are read.
    if (json.contains("angle") && json["angle"].is_number()) {
      angles.z = json["angle"].get<double>();
    } else {
      angles = Read(object, json, "angle", angles);
    }
    object.SetLocalAngles(angles);
  }

  // Rewrites the short keys as fields of a UIRect and passes them on like any component's. With
  // "anchor": "topLeft" and "rect": [10, -20, 100, 50], anchorMin and anchorMax are both (0, 1),
  // anchoredPosition is (10, -20) and sizeDelta (100, 50).
  void ApplyRectangle(Object& object, const Json& json) {
    Json fields = Json::object();
    if (json.contains("anchor")) {
      Vec2 min, max;
      if (!ReadAnchor(Read(object, json, "anchor", std::string()), min, max))
        Problem(object, Describe(json["anchor"]), "an anchor such as topLeft, fill or topWide");
      fields["anchorMin"] = {min.x, min.y};
      fields["anchorMax"] = {max.x, max.y};
      // Anchors that span the whole parent get no offset and no extra size, unless a rect below
      // writes over both.
      if (max.x - min.x == 1 && max.y - min.y == 1) fields["anchoredPosition"] = fields["sizeDelta"] = {0, 0};
    }
    if (json.contains("rect")) {
      const Json& rect = json["rect"];
      bool fits = rect.is_array() && rect.size() == 4 &&
                  std::all_of(rect.begin(), rect.end(), [](const Json& number) { return number.is_number(); });
      if (!fits) return Problem(object, Describe(rect), "a rect: [x, y, width, height]");
      fields["anchoredPosition"] = {rect[0], rect[1]};
      fields["sizeDelta"] = {rect[2], rect[3]};
    }
    ApplyComponent(object, "UIRect", made_.emplace_back(std::move(fields)));
  }

  void ApplyChanges(Object& object, const Json& changes) {
    if (!changes.is_object()) return Problem(object, Describe(changes), "changes by path");
    for (auto& [path, change] : changes.items()) {
      // Looked up anew for each entry, since an earlier one may have taken an object away.
      Object* below = object.Find(path);
      if (!below) {
        Problem(object, Str("changes of \"", path, "\""), "an object below this one");
      } else if (change.is_null()) {
        DestroyNow(below);
      } else if (change.is_object()) {
        Apply(*below, change);
      } else {
        Problem(*below, Describe(change), "changes");
      }
    }
  }

  // ----- components

  // The key is a type's name, with a number after a space from the second of that type on.
  void ApplyComponent(Object& object, const std::string& key, const Json& json) {
    // "Shadow 2" splits into the type Shadow and the number 2; "Shadow" alone is number 1. Text
    // after the space that is no number gives 0 and is refused.
    size_t space = key.find(' ');
    int number = space == std::string::npos ? 1 : std::atoi(key.c_str() + space);
    const ComponentType* type = TypeRegistry::Get().Find(key.substr(0, space));
    if (!type || !type->make || number < 1)
      return Problem(object, Str("the key \"", key, "\""), "a registered component or a key of objects");
    std::vector<Component*> same = object.Components();
    std::erase_if(same, [&](Component* one) { return &one->Type() != type; });
    // Counted among the components of exactly this type. With one Shadow present, "Shadow" alters
    // it and "Shadow 2" adds another.
    Component* component = number <= static_cast<int>(same.size()) ? same[number - 1] : nullptr;
    // DestroyNow passes over null, so taking away a component that isn't there does nothing.
    if (json.is_null()) return DestroyNow(component);
    if (!json.is_object()) return Problem(object, Str(key, ": ", Describe(json)), "the component's fields");
    bool fresh = !component;
    if (fresh) component = &object.Add(*type);
    // Noted, not read yet: its references may name objects that are still to be made. A component
    // altered twice is listed twice, and the later entry is read last and wins.
    parts_.push_back({component, &json, Str(object.Path(), ": ", key), fresh});
  }

  void ReadPart(Part& part) {
    if (part.fields->contains("enabled")) {
      part.component->SetEnabled(Read(*part.component->object, *part.fields, "enabled", true));
      // "enabled" is no field of the component, so the fields are read from a copy without it; the
      // document itself is const and may be shared.
      part.fields = &made_.emplace_back(*part.fields);
      made_.back().erase("enabled");
    }
    current_ = part.component->object;
    ReadMembers(
        *part.fields, [&](FieldVisitor& visitor) { part.component->VisitFields(visitor); }, part.path, context_);
    // Components from a nested template are left out, or the references copied with them would be
    // looked up again and lost.
    if (part.fresh) TakeNamed(part);
  }

  // ----- references

  // What the file doesn't mention takes the object below that is called like the field.
  void TakeNamed(const Part& part) {
    struct Taker : FieldVisitor {
      Reader& reader;
      const Part& part;
      Taker(Reader& reader, const Part& part) : reader(reader), part(part) {}
      void Field(const char* name, void* value, const FieldType& type) override {
        // A field that is mentioned is passed over even when it is null, so null keeps a reference
        // empty on purpose.
        if (type.kind == FieldKind::Reference && !part.fields->contains(name))
          AsReference(value) = reader.Below(part, name, type);
      }
    } taker(*this, part);
    part.component->VisitFields(taker);
  }

  // Just the first letter may differ in case: closeButton fits CloseButton but not Closebutton.
  // Field names must not be empty, as substr(1) throws on an empty text.
  static bool SameName(std::string_view field, std::string_view name) {
    return field.size() == name.size() && field.substr(1) == name.substr(1) &&
           std::toupper(static_cast<unsigned char>(field[0])) == std::toupper(static_cast<unsigned char>(name[0]));
  }

  RefBits Below(const Part& part, const std::string& field, const FieldType& type) {
    std::vector<Object*> found;
    part.component->object->Walk([&](Object& at) {
      // The object itself doesn't count, nor do the insides of nested templates.
      if (&at != part.component->object && own_.contains(&at) && SameName(field, at.name)) found.push_back(&at);
    });
    std::string path = Str(part.path, ".", field);
    if (found.size() == 1) return AsTarget(*found[0], type, path);
    if (found.size() > 1) {
      // With several to choose from the reference stays none; none at all is a problem only where
      // the field can't do without.
      context_.Problem(path, Str(found.size(), " objects of that name below"), "one, or a path to the right one");
    } else if (!type.mayBeNone) {
      context_.Problem(path, "no object of that name below", Str("a ", type.name, ", or null"));
    }
    return {};
  }

  // What a text names, as seen from the object whose fields are being read.
  RefBits Named(const Json& json, const FieldType& type, const std::string& path) {
    if (!json.is_string()) {
      context_.Problem(path, Describe(json), Str("the name of an object with a ", type.name));
      return {};
    }
    std::string_view text = json.get_ref<const std::string&>();
    Object* from = current_;
    if (text == ".") text = "";
    // Each round climbs one object and cuts "../", or the last two dots. "../Header" looks for
    // Header from the parent; ".." alone leaves an empty text, which means the parent itself.
    // Climbing past the top gives null and ends the loop.
    while (from && text.starts_with("..")) {
      from = from->Parent();
      text.remove_prefix(std::min<size_t>(3, text.size()));
    }
    Object* found = from && !text.empty() ? from->Find(text) : from;
    // A wider search is for texts that didn't climb: first below this object, then in the whole
    // file. The nearer match wins, so a name may occur again elsewhere in the file.
    if (!found && from == current_) found = Somewhere(*current_, text, path);
    if (!found && from == current_) found = Somewhere(*root_, text, path);
    if (found) return AsTarget(*found, type, path);
    context_.Problem(path, Describe(json), "an object in this file");
    return {};
  }

  // By name, or by a path that begins with a name. What this file makes goes before what lies in its templates.
  Object* Somewhere(Object& within, std::string_view text, const std::string& path) {
    std::vector<Object*> found;
    size_t slash = text.find('/');
    within.Walk([&](Object& at) {
      if (at.name != text.substr(0, slash)) return;
      // For "Header/Title" each object called Header is tried, and those with a Title below them
      // count.
      Object* end = slash == std::string_view::npos ? &at : at.Find(text.substr(slash + 1));
      if (end) found.push_back(end);
    });
    auto inTemplate = std::stable_partition(found.begin(), found.end(), [&](Object* at) { return own_.contains(at); });
    // Objects of the file itself come to the front, and if there are any, only they are counted.
    // One of them and two in templates give 1 and no problem; none and two give 2. The first is
    // taken even when the choice is reported.
    size_t count = inTemplate == found.begin() ? found.size() : inTemplate - found.begin();
    if (count > 1) context_.Problem(path, Str(count, " objects called \"", text, "\""), "one, or a path to it");
    return found.empty() ? nullptr : found[0];
  }

  RefBits AsTarget(Object& object, const FieldType& type, const std::string& path) {
    // A reference to an object needs no component; any other takes the first component that fits.
    if (type.name == TypeName<Object>()) return object.Bits();
    const ComponentType* wanted = TypeRegistry::Get().Find(type.name);
    for (Component* component : object.Components()) {
      // A registered type decides by its own test; one that isn't registered is compared by name.
      if (wanted ? wanted->is(component) : component->Type().name == type.name) return component->Bits();
    }
    context_.Problem(path, Str(object.Path(), " without one"), Str("an object with a ", type.name));
    return {};
  }

  // ----- bound calls

  void CheckCalls(const Part& part) {
    EachBoundCall(*part.component, [&](const BoundCall& call, bool getsValue) { CheckCall(call, getsValue, part); });
  }

  void CheckCall(const BoundCall& call, bool getsValue, const Part& part) {
    Component* receiver = call.ReceiverFor(*part.component);
    // Without a target the receiver may come to lie above the file's objects; the content check asks for its name.
    if (call.target ? call.call == "SetActive" : !receiver) return;
    const std::string& path = part.path;
    std::string_view given = WhatConstantIs(call.Given());
    std::string takes = receiver ? *WhatOperationTakes(*receiver, call.call) : "";
    // A call without a target has returned by now, so call.target can be used here.
    if (!receiver) {
      context_.Problem(path, Str("the call ", call.call), Str("an operation of ", call.target->Path()));
    } else if (!takes.empty() && takes != given && !(getsValue && given.empty())) {
      context_.Problem(path, Str("the call ", call.call, "(", given, ")"), Str(call.call, "(", takes, ")"));
    }
  }

  // Declared before document_, which refers into it and is set up after it.
  std::shared_ptr<const JsonFile> file_;
  const Json& document_;
  // A deque, because parts_ keeps pointers to its elements while more are added.
  std::deque<Json> made_;  // rewritten pieces of the document
  ContentProblems problems_;
  JsonContext context_;
  // Set when Make has returned for the whole file, in time for the references that are searched
  // from here.
  Object* root_ = nullptr;
  Object* current_ = nullptr;
  std::set<const Object*> own_;  // that the file itself makes
  std::vector<Part> parts_;
};

}  // namespace

std::shared_ptr<Template> Template::Read(const AssetFile& file) {
  // Stands before the reader, so that all it makes lands among the originals.
  AmongOriginals among;
  Reader reader(file);
  return std::make_shared<Template>(reader.Read(file.name));
}

std::vector<std::string> Template::Parts(AssetFile& file) {
  // Kept in the file, so that Read needn't parse the text again.
  file.json = Parse(file);
  std::vector<std::string> texts;
  ListTexts(file.json->document, texts);
  return texts;
}
