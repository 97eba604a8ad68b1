#include "activities/shops/ShopButton.h"

#include "activities/frame/Activity.h"
#include "activities/frame/ActivityMapUI.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"

void ShopButton::Mount(Activity& event, const std::string& name, DateTime end, std::function<void()> open) {
  // A bundle that was downloaded takes a moment to open.
  if (!event.GetMapMountUIPrefab(name, [=, &event] { Mount(event, name, end, open); })) return;
  Object* made = event.InstantiateTargetMountUI(name);
  if (!made) return;
  ActivityMapUI& button = made->GetOrAdd<ActivityMapUI>();
  button.SetOpenAction(WhileThere(&event, std::move(open)));
  button.countDownOverAction = [&button] { button.OnClose(); };
  button.Init(end);
}
