#include "content/bundle_ui/AssetBundleTipPanel.h"

#include <cmath>

#include "content/bundle_ui/PopupTurns.h"
#include "content/bundle_ui/RecordDownloadData.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/objects/Scenes.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/WidgetHelpers.h"

namespace {

const PlayerPrefLink<RecordDownloadData> downloadData("AssetBundleTipPanel_DownloadData");

struct Look {
  const char *title, *button;
  bool isHappy, isUsable, canClose;
};
Look LookOf(AssetBundleTipState state) {
  switch (state) {
    case AssetBundleTipState::Downloading:
      return {"Download", "Downloading", true, false, false};
    case AssetBundleTipState::DownloadFailed:
      return {"Download_failed", "download_retry", false, true, true};
    case AssetBundleTipState::DownloadSuccess:
      return {"download_success", "OK", true, true, false};
    default:
      return {"Download Data", "Download", false, true, true};
  }
}

// "6", "6.5"
std::string Short(float megabytes) { return Str(std::round(megabytes * 10) / 10); }

}  // namespace

void AssetBundleTipPanel::ShowTip(const std::vector<std::string>& bundles, AssetBundleTipState state,
                                  std::function<void()> btnAction, std::function<void()> closeAction) {
  float size = AssetBundleManager::Instance().GetTotalLoadABSize(bundles);
  closeBtnAction = std::move(closeAction);
  if (size <= 0) return OnCloseBtnClick();
  abList = bundles;
  SetNeedDownloadSize(size);
  if (Scenes::ActiveName() == "menu") return;
  SetCurrentState(state);
  GameUtils::SetBtnEvent(startBtn.Get(), this, [this, btnAction] { OnMainButton(btnAction); });
  panel->SetActive(true);
}

void AssetBundleTipPanel::SetNeedDownloadSize(float size) {
  if (size <= 0) return;
  assetPackSizeMB = size;
  std::string rounded = Short(size);
  describeSizeText->SetParameter("SIZE", DecimalText(rounded.find('.') == rounded.npos ? rounded + ".0" : rounded));
  describeSizeText->object->SetActive(currentState == AssetBundleTipState::ShowNeedDownload);
}

void AssetBundleTipPanel::OnMainButton(const std::function<void()>& btnAction) {
  std::vector<std::string> bundles = abList;
  if (currentState == AssetBundleTipState::DownloadSuccess ||
      AssetBundleManager::Instance().GetTotalLoadABSize(bundles) <= 0)
    return OnCloseBtnClick();
  DelegateX::InvokeSafely(btnAction);
  RecordDownloadData record = downloadData.GetValue();
  record.RecordTimeOut(bundles.front());
  PlayerPrefLink(downloadData).SetValue(record);
}

void AssetBundleTipPanel::SetCurrentState(AssetBundleTipState state) {
  currentState = state;
  bool isIdle = state == AssetBundleTipState::None;
  AssetBundleManager::Instance().PauseDownloadAssetPackInBackground(!isIdle);
  Look look = LookOf(state);
  sadGirl->SetActive(!look.isHappy);
  happyGirl->SetActive(look.isHappy);
  downloadingPanel->SetActive(state == AssetBundleTipState::Downloading);
  downloadSuccessPanel->SetActive(state == AssetBundleTipState::DownloadSuccess);
  downloadFailPanel->SetActive(state == AssetBundleTipState::DownloadFailed);
  bool isQuestion = state == AssetBundleTipState::ShowNeedDownload;
  describeText->object->SetActive(isIdle || isQuestion);
  describeSizeText->object->SetActive(false);
  startBtn->interactive = look.isUsable;
  for (TextEffect* effect : btnText->object->GetAll<TextEffect>()) effect->SetEnabled(look.isUsable);
  if (isIdle) {
    startBtn->onClick.Clear();
    closeBtnAction = nullptr;
    panel->SetActive(false);
    return;
  }
  titleText->SetTerm(look.title);
  btnText->SetTerm(look.button);
  closeBtn->SetActive(look.canClose);
  HandleDownloadProcess(0);
  if (isQuestion) loadingText->content.clear();
}

void AssetBundleTipPanel::HandleDownloadProcess(float value) {
  downloadSlider->fillAmount = value;
  if (assetPackSizeMB > 0)
    loadingText->content =
        Str(DecimalText(Short(value * assetPackSizeMB)), "/", DecimalText(Short(assetPackSizeMB)), " MB");
  if (value == 1) assetPackSizeMB = 0;
}

void AssetBundleTipPanel::OnClose() {
  SetCurrentState(AssetBundleTipState::None);
  PopupTurns::end(PopupTurns::kTipPanel);
}

void AssetBundleTipPanel::OnCloseBtnClick() {
  auto action = std::exchange(closeBtnAction, nullptr);
  OnClose();  // first: the action may open the dialog anew
  DelegateX::InvokeSafely(action);
}

void AssetBundleTipPanel::AssetPack_DownloadSuccess() {
  if (abList.empty() || !panel->Active() || !AssetBundleManager::Instance().CheckAssetPackAvailable(abList)) return;
  abList.clear();
  // Its own download tells who waits; when the background brought them, nobody else would.
  if (currentState == AssetBundleTipState::Downloading) return OnClose();
  OnCloseBtnClick();
}

void AssetBundleTipPanel::Observe(Observers& on) {
  on(NotifyType::AssetPack_DownloadSuccess, this, &AssetBundleTipPanel::AssetPack_DownloadSuccess);
}
void AssetBundleTipPanel::OnEnable() { ClientNotifier::Instance().Bind(this); }
void AssetBundleTipPanel::OnDisable() { ClientNotifier::Instance().Unbind(this); }
