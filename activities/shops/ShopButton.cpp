#include "activities/shops/ShopButton.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/BaseActivity.h"
#include "engine/core/WhileThere.h"

void ShopButton::Mount(Activity& event, const std::string& name, DateTime end, Action open, Made made) {
  auto piece = std::ranges::find(event.UIPanels, name, &DependencyUI::uiName);
  if (piece != event.UIPanels.end()) Mount(event, *piece, event.assetBundleName, end, std::move(open), std::move(made));
}

void ShopButton::Mount(Component& owner, const DependencyUI& piece, const std::string& bundle, DateTime end,
                       Action open, Made made) {
  Action retry = WhileThere(&owner, [=, &owner] { Mount(owner, piece, bundle, end, open, made); });
  if (!ActivityManager::TemplateOf(piece, bundle, retry)) return;
  Object* mounted = ActivityManager::InstantiateTargetMountUI(piece, bundle);
  ActivityMapUI& button = mounted->GetOrAdd<ActivityMapUI>();
  button.SetOpenAction(WhileThere(&owner, std::move(open)));
  button.countDownOverAction = [&button] { button.OnClose(); };
  button.Init(end);
  if (made) made(*mounted);
}
