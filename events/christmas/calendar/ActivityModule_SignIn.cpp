#include "events/christmas/calendar/ActivityModule_SignIn.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/BaseActivity.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Image.h"
#include "events/christmas/calendar/MenuPanel_SignIn.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char* kGuideLevel = "ChristmasShowGuideLevel_2021";

PlayerPrefLink<DateTime> LastOpened() { return PlayerPrefLink<DateTime>("Christmas_SignIn_Today_CLick"); }

}  // namespace

int ActivityModule_SignIn::GuideShowLevel() { return Preferences::GetInt(kGuideLevel); }

void ActivityModule_SignIn::SetGuideShowLevel(int level) {
  Preferences::SetInt(kGuideLevel, level);
  Preferences::Save();
}

bool ActivityModule_SignIn::IsAnyActive() {
  ActivityManager* events = ActivityManager::Instance().Get();
  return events && std::ranges::any_of(events->object->GetAllBelow<ActivityModule_SignIn>(),
                                       [](auto* calendar) { return calendar->CheckIfNowActive(); });
}

bool ActivityModule_SignIn::InitData() {
  dataModel.startDay = Days().start;
  dataModel.endTime = Days().end;
  RegisterGuide();
  return true;
}

void ActivityModule_SignIn::InstantiatePanel(bool force, Activity::AfterCreate afterCreate) {
  if (!force && (GuideShowLevel() == 0 || dataModel.firstAble() < 0)) return;
  if (force) SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  ActivityModule::InstantiatePanel(force, [=, this](Object& page) {
    auto* calendar = page.Get<MenuPanel_SignIn>();
    calendar->AddCallback(WhileThere(this, [this] {
      CheckRemindImg();
      activity().RenewBadge();
    }));
    calendar->Init(dataModel);
    if (panelAutoRule) panelAutoRule->Notice(true);
    if (afterCreate) afterCreate(page);
  });
}

bool ActivityModule_SignIn::GetRemindImgIsShow() {
  return dataModel.GetFirstSignAgainAble() >= 0 || dataModel.firstAble() >= 0 || dataModel.IsLastRewardDue();
}

// ----- the hint at the button

void ActivityModule_SignIn::RegisterGuide() {
  if (GuideShowLevel() > 0) return;
  auto show = [self = Ref(this)] { return self && self->ShowMapGuide(); };
  ProcessManager::Instance().Register(ProcessType::ChristmasActivityGuide, show, PopupOrder::kNews);
}

bool ActivityModule_SignIn::ShowMapGuide() {
  ActivityMapUI* shown = buttonRef ? buttonRef.Get() : activity().GetMapButton();
  if (!shown || GuideShowLevel() > 0 || !Panels::HasRoom({.isUrgent = true})) return false;  // the next map asks again
  Panels::NoteCome();
  SetGuideShowLevel(1);
  MenuHub::PointAt(shown->object->Get<Image>(), "Christmas_Calendar_Guide1", {.hand = true},
                   ProcessManager::Instance().EndOf(ProcessType::ChristmasActivityGuide));
  return true;
}

// ----- when the page comes by itself

bool ChristmasRule_AutoPop_Signin::CanActivated() {
  bool isFirstLevel = GameInfoManager::Instance().TodayEnterGameCount.GetValue() == 1;
  return InitScript::isGameToMap && isFirstLevel && LastOpened().GetValue() != DateTimeExpend::Now().Date();
}

void ChristmasRule_AutoPop_Signin::Notice(bool hasHappened) {
  if (hasHappened) LastOpened().SetValue(DateTimeExpend::Now().Date());
}
