#include "map/guide/AutoGuidePlayerPref.h"

#include "engine/store/Preferences.h"
#include "map/guide/Guide.h"
#include "ui/shell/MenuManager.h"

void AutoGuidePlayerPref::OnEnable() {
  MenuManager* hub = MenuManager::Instance();
  if (!hub || !hub->guide || isShown || prefKey.empty() || Preferences::GetInt(prefKey) != showValue) return;
  isShown = true;
  Guide& guide = *hub->guide;
  guide.target = target ? target.Get() : object;
  guide.bRect = bRect;
  guide.showOKBtn = showOKBtn;
  guide.showTipHand = showTipHand;
  guide.canHide = canHide;
  guide.SetTipsText(term);
  guide.SetCallback([self = Ref(this), key = prefKey, next = nextValue] {
    if (self) self->isShown = false;
    Preferences::SetInt(key, next);
    Preferences::Save();
  });
  guide.Show();
}
