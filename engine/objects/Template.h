// An object with its components and children, ready to be copied, read from a JSON file of the content.
//
//   {
//     "name": "MenuQuit", "layer": 5,
//     "MenuQuit": {"delay": 0.2, "title": "Header/Title"},
//     "children": [
//       {"template": "UI/CloseButton", "name": "Close", "position": [400, 700],
//        "Button": {"clicked": [{"call": "Close"}]},
//        "changes": {"Icon": {"active": false}, "Badge": null}},
//       {"name": "Header", "children": [{"name": "Title", "Text": {"content": "Quit?"}}]}
//     ]
//   }
//
// Keys of an object: name, active, tag, layer, position, scale, angle, children; any other names a component, with its
// fields. A second component of one type is called "Shadow 2". "enabled": false switches a component off.
// Rectangles of the interface are written short: "rect": [x, y, width, height] counts from the middle of the parent, or
// from the "anchor": top, bottomLeft... "fill" spans the parent, "topWide" or "leftHigh" one of its sides; the size is
// then what the rectangle has more than that: nothing when "fill" stands alone.
// With "template" the object begins as that one; then "changes" alters what is below it by path, and null takes a
// component or an object away.
//
// A reference names an object: "." is this one, ".." the one above, else a path or a name below this object, or else
// anywhere in the file. One that isn't mentioned takes the object below that has the field's name, outside nested
// templates: closeButton finds CloseButton. null leaves it none. Assets go by their names.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/objects/Object.h"

class Template : public AssetData {
 public:
  explicit Template(Object* original);
  ~Template() override;
  // What is copied. It never wakes.
  Object& Original() const { return *original_; }

  // Problems are reported; what can be read is there all the same. Throws when the text is no JSON object.
  static std::shared_ptr<Template> Read(const AssetFile& file);
  static std::vector<std::string> Parts(AssetFile& file);  // all its texts: any may name a template

 private:
  Ref<Object> original_;
};

// A copy named with "(Clone)", with the source's present values; references inside it point at its own parts. All of it
// wakes, then all is enabled, before the call ends. KeepWorld puts it where the source is in the world.
Object* Instantiate(const Asset<Template>& source, Object* parent = nullptr, Place place = Place::KeepLocal);
Object* Instantiate(Object* source, Object* parent = nullptr, Place place = Place::KeepLocal);
// The same, but it sleeps until its Activate is called: to fill fields first that its Wake reads.
Object* InstantiateAsleep(Object* source, Object* parent = nullptr, Place place = Place::KeepLocal);
