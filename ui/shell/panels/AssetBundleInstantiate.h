// Puts a template out of a bundle in place, and gives bundles back when a screen closes.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"

class AssetBundleInstantiate : public Component {
 public:
  bool isAuto = false;  // when the bundle is there at the start
  std::string assetBundleName, prefabName;
  OptionalRef<Object> targetParent;
  int parentAbove = 0;                       // without a parent: how many levels above this object
  std::vector<BoundCall> loadCompleteEvent;  // each time it is shown
  OptionalRef<Object> target;                // the copy once it is made; or one to show in its place
  bool isProcess = false;                    // it waits for its turn among the popups
  FIELDS(AssetBundleInstantiate, isAuto, assetBundleName, prefabName, targetParent, parentAbove, loadCompleteEvent,
         target, isProcess)
  METHODS(AssetBundleInstantiate, ActiveInstantiate)

  void ActiveInstantiate();
  void OnStart() override;

  // Nothing in the game reads these.
  Ref<Object> objMe;  // the copy; none until it is made

 private:
  void PrepareParent();
  bool Show();  // false when there was nothing to do
  void Shown();
  bool isLoading = false;
};

// Closes bundles when its object is destroyed.
class ClearABControl : public Component {
 public:
  std::vector<std::string> ABNames;
  FIELDS(ClearABControl, ABNames)
  void OnDestroy() override;
};
