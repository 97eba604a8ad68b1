// Buttons of features whose content may still be missing.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "content/bundle_ui/AssetBundleModuleType.h"
#include "engine/core/Math.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"

class Button;
class GameEventMessage;
class Observers;

// Shows a grey button in place of the real one until all bundles are there. The grey one offers the first that is
// missing.
class AssetBundleBtnController : public Component {
 public:
  Ref<Button> Btn;
  OptionalRef<Object> NormalGameObject;
  OptionalRef<Button> GrayBtn;
  std::vector<AssetBundleModuleType> DependModuleTypes;  // those that are still missing, once it is grey
  FIELDS(AssetBundleBtnController, Btn, NormalGameObject, GrayBtn, DependModuleTypes)
  // Set by the feature, to open itself: runs when the download that the grey button offered has come.
  std::function<void()> DownloadCompleteCallback;

  bool isGray() const;
  void ShowGameObject(bool isGray);

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OfferDownload();
  void AssetBundle_LoadSuccess(const GameEventMessage& message);
};

// Makes sure that bundles are there before its button does what it is for.
class AssetBundleCheckButton : public Component {
 public:
  std::string assetBundleName;
  std::vector<std::string> assetBundleNames;
  std::vector<BoundCall> buttonCallback;
  FIELDS(AssetBundleCheckButton, assetBundleName, assetBundleNames, buttonCallback)
  METHODS(AssetBundleCheckButton, TriggerButton, CheckTargetAssetBundle)

  void TriggerButton();
  // From that place of the list down to the first.
  void CheckTargetAssetBundle(int flag);
};

// Looks grey until its bundle is there; it can be pressed all the same.
class AssetBundleGrayButton : public Component {
 public:
  std::string targetABName;
  Color effectColor;  // of the outlines and shadows of its texts
  FIELDS(AssetBundleGrayButton, targetABName, effectColor)

  bool GetAble() const;
  void SetGray(bool value);

  void OnStart() override;
  void Frame() override;

 private:
  bool needCheck = false;
  double countDown = 0.3;  // seconds until it begins to look
};
