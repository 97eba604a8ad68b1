// A picture, sound, font, text, template or data record from the content. Whoever holds an Asset keeps it alive;
// unloading a bundle only gives up the bundle's own hold.
#pragma once

#include <memory>
#include <string>

#include "engine/core/Ref.h"

// The base of everything that can be loaded by name.
class AssetData {
 public:
  virtual ~AssetData() = default;
  std::string name;    // the file's name without its ending
  std::string origin;  // "bundle/folder/file.ending", for messages
};

struct AssetHold {
  std::shared_ptr<AssetData> data;
};

template <class T>
class Asset : public AssetHold {
 public:
  Asset() = default;
  Asset(std::nullptr_t) {}
  explicit Asset(std::shared_ptr<AssetData> loaded) { data = std::move(loaded); }

  T* Get() const { return static_cast<T*>(data.get()); }
  T* operator->() const {
    if (!data) ThrowNone(TypeName<T>());
    return Get();
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return data != nullptr; }
  friend bool operator==(const Asset& a, const Asset& b) { return a.data == b.data; }
};

// A data record of its own file; all that name it share one object.
template <class T>
class DataAsset : public AssetData {
 public:
  T value;
};
