// Asks the player whether to download what is missing, shows how far it has come, and offers another try when it
// failed.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Button;
class Image;
class LocalizedText;
class Observers;
class Text;

ENUM(AssetBundleTipState, None, ShowNeedDownload, Downloading, DownloadFailed, DownloadSuccess)

class AssetBundleTipPanel : public Component {
 public:
  Ref<Object> panel, sadGirl, happyGirl, downloadingPanel, downloadSuccessPanel, downloadFailPanel;
  Ref<LocalizedText> titleText, describeSizeText, btnText;
  Ref<Text> describeText, loadingText;
  Ref<Button> startBtn;
  Ref<Object> closeBtn;
  Ref<Image> downloadSlider;
  FIELDS(AssetBundleTipPanel, panel, sadGirl, happyGirl, downloadingPanel, downloadSuccessPanel, downloadFailPanel,
         titleText, describeSizeText, btnText, describeText, loadingText, startBtn, closeBtn, downloadSlider)
  METHODS(AssetBundleTipPanel, OnCloseBtnClick)

  // Once nothing of the bundles is missing it closes, as by its button unless it has downloaded them itself.
  void ShowTip(const std::vector<std::string>& bundles, AssetBundleTipState state, std::function<void()> btnAction,
               std::function<void()> closeAction);
  void SetCurrentState(AssetBundleTipState state);
  void SetNeedDownloadSize(float size);     // in megabytes
  void HandleDownloadProcess(float value);  // 0 to 1
  bool IsCanUse() const { return currentState == AssetBundleTipState::None; }

  void OnClose();
  void CloseIfShown() {
    if (!IsCanUse()) OnClose();
  }
  void OnCloseBtnClick();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnMainButton(const std::function<void()>& btnAction);
  void AssetPack_DownloadSuccess();

  std::function<void()> closeBtnAction;
  float assetPackSizeMB = 0;
  std::vector<std::string> abList;
  AssetBundleTipState currentState = AssetBundleTipState::None;
};
