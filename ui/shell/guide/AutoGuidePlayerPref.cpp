#include "ui/shell/guide/AutoGuidePlayerPref.h"

#include "engine/store/Preferences.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

void AutoGuidePlayerPref::OnEnable() {
  Ref<Guide> shared = MenuHub::SharedGuide();
  if (!shared || isShown || prefKey.empty() || Preferences::GetInt(prefKey) != showValue) return;
  isShown = true;
  Guide& guide = *shared;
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
