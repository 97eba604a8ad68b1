// How the pieces of an event come onto the map.
#include "activities/frame/ActivityManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/objects/Template.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

Object* ActivityManager::TargetPanel(PanelPosition position) {
  MainMenu* menu = MainMenu::Instance();
  if (position == PanelPosition::LEFT_UP) return menu ? menu->leftPanel.Get() : nullptr;
  if (position == PanelPosition::RIGHT_UP) return menu ? menu->rightPanel.Get() : nullptr;
  return MenuHub::PopupParent();
}

PanelRequest ActivityManager::RequestFor(const DependencyUI& piece, const std::string& bundle) {
  if (piece.needMountUI.empty()) return {.bundle = bundle, .name = piece.uiName, .process = piece.uiName};
  size_t colon = piece.needMountUI.find(':');
  return {.bundle = colon == std::string::npos ? "" : piece.needMountUI.substr(0, colon),
          .name = piece.needMountUI.substr(colon + 1),
          .process = piece.uiName};
}

Asset<Template> ActivityManager::TemplateOf(const DependencyUI& piece, const std::string& bundle, Action retry) {
  PanelRequest source = RequestFor(piece, bundle);
  if (source.bundle.empty()) return Assets::Load<Template>(source.name);
  return AssetBundleManager::Instance().LoadAsset<Template>(source.bundle, source.name, retry);
}

Object* ActivityManager::InstantiateTargetMountUI(const DependencyUI& piece, const std::string& bundle,
                                                  Object* parent) {
  Asset<Template> source = TemplateOf(piece, bundle);
  if (!source) {
    LogError(Str(piece.uiName, " Failed"));
    return nullptr;
  }
  Ref<Object> made = InstantiateAsleep(&source->Original(), parent ? parent : TargetPanel(piece.panelPosition));
  made->name = piece.uiName.substr(piece.uiName.rfind('/') + 1);
  made->Activate();
  return made.Get();
}

bool ActivityManager::AutoPopMountUI(PanelRequest request, const PopCounts& counts, int importance) {
  if (request.process.empty()) request.process = request.name;
  if (!PopRule::CheckIfAutoPopQulified(counts, request.process)) return false;
  request.priority = importance;
  request.wanted = [count = PopRule::HoldUntilShown(counts, request.process), wanted = request.wanted] {
    if (wanted && !wanted()) return false;
    count();
    return true;
  };
  return Panels::Open(std::move(request));
}

bool ActivityManager::AutoPopMountLimitedUI(PanelRequest request, const PopCounts& counts, int importance) {
  if (PopRule::IsLimitedAble()) return false;
  // Who is postponed takes nobody's place.
  request.wanted = [wanted = request.wanted] {
    if (PopRule::IsLimitedAble() || (wanted && !wanted())) return false;
    PopRule::AddLimited();
    return true;
  };
  return AutoPopMountUI(std::move(request), counts, importance);
}
