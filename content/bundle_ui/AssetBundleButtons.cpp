#include "content/bundle_ui/AssetBundleButtons.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/core/Utf8.h"
#include "engine/text/TextEffect.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/WidgetHelpers.h"

using AssetBundleModuleTypeExtensions::BundleOf;
using AssetBundleModuleTypeExtensions::GetListStr;

std::string AssetBundleModuleTypeExtensions::BundleOf(AssetBundleModuleType type) { return Lowered(ToName(type)); }

std::vector<std::string> AssetBundleModuleTypeExtensions::GetListStr(const std::vector<AssetBundleModuleType>& types) {
  std::vector<std::string> names;
  for (AssetBundleModuleType type : types) names.push_back(BundleOf(type));
  return names;
}

bool AssetBundleBtnController::isGray() const {
  return !AssetBundleManager::Instance().CheckAssetPackAvailable(GetListStr(DependModuleTypes));
}

void AssetBundleBtnController::OnEnable() {
  bool gray = isGray();
  if (gray) ClientNotifier::Instance().Bind(this);
  ShowGameObject(gray);
}
void AssetBundleBtnController::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void AssetBundleBtnController::Observe(Observers& on) {
  on(NotifyType::AssetPack_DownloadSuccess, this, &AssetBundleBtnController::AssetBundle_LoadSuccess);
}

void AssetBundleBtnController::ShowGameObject(bool isGray) {
  Btn->SetEnabled(!isGray);
  if (NormalGameObject) NormalGameObject->SetActive(!isGray);
  if (!GrayBtn) return;
  GrayBtn->object->SetActive(isGray);
  GrayBtn->onClick.Clear();
  if (isGray) GameUtils::SetBtnEvent(GrayBtn.Get(), this, [this] { OfferDownload(); });
}

void AssetBundleBtnController::OfferDownload() {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  std::vector<std::string> missing = bundles.GetNeedDownLoadABs(GetListStr(DependModuleTypes));
  auto opened = [self = Ref(this)] {
    if (self) DelegateX::InvokeSafely(self->DownloadCompleteCallback);
  };
  if (!missing.empty()) bundles.GetAssetBundle(missing.front(), opened, nullptr, true);
}

void AssetBundleBtnController::AssetBundle_LoadSuccess(const GameEventMessage& message) {
  if (message.args.empty()) return;
  std::string bundle = message.Get<std::string>(0);
  std::erase_if(DependModuleTypes, [&](AssetBundleModuleType type) { return BundleOf(type) == bundle; });
  if (isGray()) return;
  ShowGameObject(false);
  ClientNotifier::Instance().Unbind(this);
}

void AssetBundleCheckButton::TriggerButton() {
  auto go = [self = Ref(this)] {
    if (self) RunCalls(self->buttonCallback, *self);
  };
  AssetBundleManager::Instance().GetAssetBundle(assetBundleName, go, nullptr, true);
}

void AssetBundleCheckButton::CheckTargetAssetBundle(int flag) {
  auto goOn = [self = Ref(this), flag] {
    if (!self) return;
    if (flag > 0) return self->CheckTargetAssetBundle(flag - 1);
    RunCalls(self->buttonCallback, *self);
  };
  AssetBundleManager::Instance().GetAssetBundle(assetBundleNames.at(flag), goOn, nullptr, true);
}

bool AssetBundleGrayButton::GetAble() const {
  return AssetBundleManager::Instance().CheckAssetPackAvailable(targetABName);
}

void AssetBundleGrayButton::OnStart() {
  needCheck = !GetAble();
  if (needCheck) SetGray(true);
}

void AssetBundleGrayButton::Frame() {
  if (!needCheck || (countDown -= Time::Delta()) > 0) return;
  needCheck = !GetAble();
  if (!needCheck) SetGray(false);
}

void AssetBundleGrayButton::SetGray(bool value) {
  for (Image* image : object->GetAllBelow<Image>(Inactive::Include)) {
    if (value) {
      UIGray::SetUIGray(image);
    } else {
      UIGray::Recovery(image);
    }
  }
  for (TextEffect* effect : object->GetAllBelow<TextEffect>(Inactive::Include))
    effect->color = value ? Color{0.5f, 0.5f, 0.5f, 1} : effectColor;
}
