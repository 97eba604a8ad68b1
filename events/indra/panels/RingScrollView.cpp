#include "events/indra/panels/RingScrollView.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "events/indra/panels/IndraMainPanel.h"
#include "events/indra/rules/ExtraIndraModel.h"
#include "ui/shell/TouchHold.h"

namespace {

constexpr int kMiddle = 2;
constexpr double kMiddleScale = 1.5, kAniTime = 0.5, kPunch = 0.15;

int Around(int lv) { return (lv + ExtraIndraModel::chapterCount) % ExtraIndraModel::chapterCount; }

}  // namespace

void ThreeStateTab::Show(int chapter) {
  using enum ExtraIndraModel::Chapter;
  lv = chapter;
  ExtraIndraModel::Chapter state = ExtraIndraModel::StateOf(lv);
  passShow->SetActive(state == Read);
  nowShow->SetActive(state == Now || state == Filled);
  lockShow->SetActive(state == Locked);
  remindObject->SetActive(state == Filled);
  number->content = Str(lv + 1);
}

void ThreeStateTab::OnObjectClick() { object->GetAbove<RingScrollView>()->OnTabClick(*this); }

void RingScrollView::InitChild(int index) {
  curChooseIndex = index;
  if (aniPoint.empty()) {
    for (const Ref<ThreeStateTab>& tab : tabs) aniPoint.push_back(tab->object->LocalPosition());
  }
  for (int k = 0; k < std::ssize(tabs); ++k) {
    Object& place = *tabs[k]->object;
    KillTweens(&place);
    place.SetLocalPosition(aniPoint[k]);
    place.SetLocalScale(k == kMiddle ? kMiddleScale : 1);
    tabs[k]->Show(Around(index + k - kMiddle));
  }
}

// The one that leaves the ring shrinks; the next takes its place at the other end.
Routine RingScrollView::Turn(int by) {
  TouchHold hold;
  for (int k = 0; k < std::ssize(tabs); ++k) {
    Object* tab = tabs[k]->object;
    int to = k - by;
    bool leaves = to < 0 || to >= std::ssize(tabs);
    if (!leaves) MoveLocalTo(tab, aniPoint[to], kAniTime);
    ScaleTo(tab, leaves ? 0 : to == kMiddle ? kMiddleScale : 1, kAniTime);
  }
  co_await Seconds(kAniTime);
  InitChild(Around(curChooseIndex + by));
}

void RingScrollView::OnTabClick(ThreeStateTab& tab) {
  auto place = std::ranges::find(tabs, &tab, &Ref<ThreeStateTab>::Get) - tabs.begin();
  StartRoutine(TurnAndOpen(place < kMiddle ? -1 : place > kMiddle ? 1 : 0, tab.lv));
}

Routine RingScrollView::TurnAndOpen(int by, int lv) {
  TouchHold hold;
  if (by != 0) {
    co_await Turn(by);
  } else {
    PunchScale(tabs[kMiddle]->object, {kPunch, kPunch, 0}, kAniTime, 2);
    co_await Seconds(kAniTime);
  }
  object->GetAbove<IndraMainPanel>()->OpenStoryPanel(lv);
}
