#include "ui/shell/hub/MenuHub.h"

#include "level/plan/PlayMode.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/guide/Guide.h"

void MenuHub::QueuePlay(const PlayMode::Level& level) {
  QueuePlay([level] { OpenPlay(level); });
}

void MenuHub::QueuePlay(ProcessAction open) {
  ProcessManager::Instance().InsertRegister(ProcessType::OpenPlay, std::move(open), nullptr, false, true);
}

void MenuHub::OpenPlay(const PlayMode::Level& level) { MenuManager::Instance()->OpenPlay(level); }
void MenuHub::OpenPlay(int levelNum) { MenuManager::Instance()->OpenPlay(levelNum); }

// ----- the screen

Object* MenuHub::Root() {
  MenuManager* hub = MenuManager::Instance();
  return hub ? hub->object : nullptr;
}

Object* MenuHub::PopupParent() {
  MenuManager* hub = MenuManager::Instance();
  return hub ? hub->PopupParent() : nullptr;
}

Object* MenuHub::PagesLayer() {
  MenuManager* hub = MenuManager::Instance();
  return hub ? hub->BottomPanelsLayer.Get() : nullptr;
}

void MenuHub::BlockTouches(bool isOn) { MenuManager::BlockTouches(isOn); }

bool MenuHub::AreTouchesBlocked() {
  MenuManager* hub = MenuManager::Instance();
  return TouchHold::IsOn() || (hub && hub->uiCollider && hub->uiCollider->ActiveInHierarchy());
}

void MenuHub::SetBlurOn(double seconds, Object& panel) {
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOn(seconds, &panel);
}

void MenuHub::SetBlurOff(double seconds) {
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOff(seconds);
}

void MenuHub::HideColumns() {
  if (MenuManager* hub = MenuManager::Instance()) hub->ChangeUISidePanelShow(false, true);
}

void MenuHub::ShowColumns() {
  if (MenuManager* hub = MenuManager::Instance()) hub->ChangeUISidePanelShow(true, true);
}

void MenuHub::ForceColumnsIn() {
  if (MenuManager* hub = MenuManager::Instance()) hub->ChangeUISidePanelForceShow();
}

// ----- the guide

Guide* MenuHub::PointAt(Image* target, const std::string& term, GuideLook look, std::function<void()> callback) {
  if (look.yieldsToPlay && TapKeeper::KeepsPlay()) return nullptr;
  MenuManager& hub = *MenuManager::Instance();
  hub.guideParams = {{"showTipHand", look.hand}, {"showOKBtn", look.okButton}, {"bRect", look.isRect}};
  if (look.letsTouchesThrough) hub.guideParams["fullScreenClick"] = true;
  Guide* guide = hub.QuickGuideTrigger(target, term, std::move(callback));
  if (guide) guide->okOnlyGoesOn = true;
  return guide;
}

Ref<Guide> MenuHub::SharedGuide() {
  MenuManager* hub = MenuManager::Instance();
  return hub ? hub->guide : Ref<Guide>();
}

bool MenuHub::IsGuideShown() {
  MenuManager* hub = MenuManager::Instance();
  return hub && hub->guideGO && hub->guideGO->Active();
}

void MenuHub::HideGuide() {
  if (MenuManager* hub = MenuManager::Instance()) hub->HideGuide();
}
