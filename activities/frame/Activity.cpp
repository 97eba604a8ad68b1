#include "activities/frame/Activity.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/EventReminder.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/core/Log.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

// The pop rule asks again on each day, so its button needn't call: he may have opened the event since.
void LetWait(PanelRequest& request, const PopCounts& counts) {
  if (counts.empty()) return;
  request.mayWait = true;
  request.postponed = nullptr;
}

template <class Fits>
const DependencyUI* First(const std::vector<DependencyUI>& pieces, Fits fits) {
  auto found = std::ranges::find_if(pieces, fits);
  return found == pieces.end() ? nullptr : &*found;
}

}  // namespace

const DependencyUI* Activity::PieceAt(PanelPosition position) const {
  return First(UIPanels, [&](const DependencyUI& piece) { return piece.panelPosition == position; });
}

const DependencyUI* Activity::GetMapButtonPrefab() const { return First(UIPanels, &DependencyUI::IsMapButton); }

DependencyUI Activity::Piece(const std::string& name) const {
  auto found = std::ranges::find(UIPanels, name, &DependencyUI::uiName);
  return found == UIPanels.end() ? DependencyUI{name} : *found;
}

Asset<Template> Activity::GetMapMountUIPrefab(const std::string& name, Action retry) {
  return ActivityManager::TemplateOf(Piece(name), assetBundleName, [self = Ref(this), retry] {
    if (self && retry) retry();
  });
}

Object* Activity::InstantiateTargetMountUI(const std::string& name, Object* parent) {
  return ActivityManager::InstantiateTargetMountUI(Piece(name), assetBundleName, parent);
}

ActivityMapUI* Activity::MountMapButton(DateTime end, Action open, Action mounted) {
  const DependencyUI* piece = GetMapButtonPrefab();
  if (!piece) return nullptr;
  if (!mapButton) {
    if (!GetMapMountUIPrefab(piece->uiName, [=, this] { MountMapButton(end, open, mounted); })) return nullptr;
    Object* made = InstantiateTargetMountUI(piece->uiName);
    mapButton = made->GetOrAdd<ActivityMapUI>();
  }
  mapButton->SetOpenAction(WhileThere(this, open));
  mapButton->Init(end);
  if (mounted) mounted();
  return mapButton.Get();
}

ActivityMapUI* Activity::GetMapButton() const { return mapButton.Get(); }

void Activity::RemoveMapButton() {
  if (mapButton) Destroy(mapButton->object);
  mapButton = {};
}

PanelRequest Activity::RequestFor(const std::string& name, AfterCreate afterCreate, Action closed) {
  PanelRequest request = ActivityManager::RequestFor(Piece(name), assetBundleName);
  hasQueuedWelcome |= isWelcoming;
  auto wasShown = std::make_shared<bool>(false);
  request.wanted = [self = Ref(this)] { return static_cast<bool>(self); };
  request.mayWait = isWelcoming;
  // What finds no room calls from the button, until he sees something of the event, wherever he taps for it: an offer
  // that isn't behind that button doesn't call again on the same day.
  auto call = [self = Ref(this)](bool isOn) {
    if (ActivityMapUI* button = self ? self->GetMapButton() : nullptr) button->Call(isOn);
  };
  request.postponed = [call, event = activityName] {
    if (!EventReminder::WasShownToday(event)) call(true);
  };
  request.opened = [self = Ref(this), afterCreate, wasShown, call, name = request.process](Object& panel) {
    call(false);
    OfferGate::Forget(name);
    if (self && afterCreate) afterCreate(panel);
    *wasShown = true;
  };
  request.closed = [self = Ref(this), closed, wasShown, isWelcome = isWelcoming] {
    if (self && closed) closed();
    if (self && isWelcome && *wasShown) self->MarkUpdateShown();
  };
  return request;
}

bool Activity::AutoPopMountUI(const PopCounts& counts, int importance, const std::string& name, AfterCreate afterCreate,
                              Action closed) {
  PanelRequest request = RequestFor(name, afterCreate, closed);
  LetWait(request, counts);
  return ActivityManager::AutoPopMountUI(std::move(request), counts, importance);
}

bool Activity::AutoPopMountUILimited(const PopCounts& counts, int importance, const std::string& name,
                                     AfterCreate afterCreate, Action closed) {
  PanelRequest request = RequestFor(name, afterCreate, closed);
  LetWait(request, counts);
  return ActivityManager::AutoPopMountLimitedUI(std::move(request), counts, importance);
}

bool Activity::AutoPopTargetPositionPanel(PanelPosition position, const PopCounts& counts, int importance,
                                          AfterCreate afterCreate, Action closed) {
  const DependencyUI* piece = PieceAt(position);
  return piece && AutoPopMountUI(counts, importance, piece->uiName, afterCreate, closed);
}

bool Activity::PopMountUI(const std::string& name, AfterCreate afterCreate, Action closed, InsertMode insertMode) {
  PanelRequest request = RequestFor(name, afterCreate, closed);
  request.turn = insertMode == InsertMode::Front ? PanelRequest::Turn::Now : PanelRequest::Turn::Next;
  return Panels::Open(std::move(request));
}

bool Activity::InstantiatePanel(const std::string& name, bool registPop, AfterCreate afterCreate) {
  return registPop && !FindPanel(name) ? AutoPopMountUI({}, PopupOrder::kNews, name, afterCreate)
                                       : PopMountUI(name, afterCreate);
}

Object* Activity::FindPanel(const std::string& name) const {
  PanelRequest request = ActivityManager::RequestFor(Piece(name), assetBundleName);
  return Panels::Find(request.bundle, request.name);
}

void Activity::UnloadAssetBundle(bool all) {
  if (!assetBundleName.empty()) AssetBundleManager::Instance().UnloadAssetBundle(assetBundleName, all);
}

bool Activity::IsUpdateShown() const { return Preferences::GetInt(ActivityRun::WelcomeKey(activityName)) == 1; }

void Activity::MarkUpdateShown() {
  Preferences::Together save;
  Preferences::SetInt(ActivityRun::WelcomeKey(activityName), 1);
}

void Activity::Welcome() {
  if (IsUpdateShown()) return;
  isWelcoming = true;
  hasQueuedWelcome = false;
  bool isRegistered = false;
  Guarded(Str("the welcome of ", activityName), [&] { isRegistered = RegisterShowUpdate(); });
  isWelcoming = false;
  if (isRegistered && !hasQueuedWelcome) MarkUpdateShown();
}

// ----- nothing in the game calls these

bool Activity::IsContainsDependencyUI(const std::string& name) const {
  return std::ranges::count(UIPanels, name, &DependencyUI::uiName) > 0;
}

Object* Activity::GetTargetMountTargetPanel(const std::string& name) const {
  return ActivityManager::TargetPanel(Piece(name).panelPosition);
}
