#include "activities/hub/ActivitiesPanel.h"

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "activities/hub/EntranceRow.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UIRect.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/CommonModel.h"
#include "ui/kit/Tabs.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Numbness.h"

namespace {

constexpr size_t kFewRows = 2;
constexpr double kScroll = 0.25;     // seconds
constexpr double kTitleAlone = -14;  // its height in a row where nothing stands below it

bool Sells(const Ref<Component>& entry) {
  auto* waiting = dynamic_cast<EntranceRow*>(entry.Get());
  return waiting && waiting->Sells();
}

bool IsLocked(const ActivityTabLook& look) { return CommonModel::Instance().NowLevel() < look.unlockLevel; }

}  // namespace

void ActivityTab::Wake() { titleHeight = UIRect::Of(title->object)->anchoredPosition.y; }

void ActivityTab::SetUIData(Ref<Component> message) {
  using enum ActivityTabLook::Button;
  entry = message;
  IActivityMessage& event = AsMessage(entry);
  ActivityTabLook look = event.GetTabLook();
  bool isLocked = IsLocked(look);
  icon->sprite = look.picture ? look.picture : Assets::Load<Sprite>(look.icon);
  isLocked ? UIGray::SetUIGray(icon.Get()) : UIGray::Recovery(icon.Get());
  title->SetParameter("X", "", false);  // the block of a weekly trial
  title->SetTerm(look.title);
  if (!look.note.empty()) note->SetTerm(look.note);
  note->object->SetActive(!look.progress && !look.note.empty());
  bar->object->SetActive(look.progress.has_value());
  UIRect::Of(title->object)->SetAnchoredY(look.note.empty() && !look.progress ? kTitleAlone : titleHeight);
  if (look.progress) bar->SetFillBarShow(look.progress->done, look.progress->all);
  enter->SetActive(!isLocked && look.button == Enter);
  enter->GetBelow<LocalizedText>(Inactive::Include)->SetTerm(look.enterTerm.empty() ? "Hub_Enter" : look.enterTerm);
  claim->SetActive(!isLocked && look.button == Claim);
  go->SetActive(!isLocked && look.button == Go);
  lockNote->object->SetActive(isLocked);
  lockNote->SetParameter("NUMBER", Str(look.unlockLevel));
  // What only his button beside the map marks is marked here, too. EVENTS itself it would light nearly always.
  auto* entrance = ActivitiesUIPanelSystem::ButtonOf(*entry)->Get<MapEntrance>();
  badge->SetActive(ActivitiesUIPanelSystem::Reminds(entry) || (entrance && entrance->IsClaimable()));
  ShowEnd(event.ActivityEndTime());
}

void ActivityTab::ShowEnd(DateTime end) {
  countdown->object->SetActive(end > DateTimeExpend::Now());
  if (!countdown->object->Active()) return;
  countdown->attachAction = ActivitiesUIPanelSystem::RefreshActivityView;
  countdown->CountTo(end);
}

void ActivityTab::EnterActivity() {
  if (!entry) return;
  ActivityTabLook look = AsMessage(entry).GetTabLook();
  if (IsLocked(look)) return AnnotationController::Instance()->CreateLevelLimitAnnotation(look.unlockLevel);
  ActivitiesUIPanelSystem& hub = *ActivitiesUIPanelSystem::Instance();
  hub.ComeBackAfterwards(std::ranges::count(hub.Dungeons(), entry) > 0);
  AsMessage(entry).EnterActivity();
}

void ActivitiesPanel::Wake() {
  eventsTab->onclick = [this] { ShowTab(false); };
  dungeonsTab->onclick = [this] { ShowTab(true); };
  SortingBarSlotPanel::SetSlotBtnEvent(SortingBarSlotPanel::kEvents, [self = Ref(this)] {
    if (!self) return true;
    // The page stays as it is while another one shows.
    if (keepsPlace.Take()) {
      self->StartRoutine(self->ComeBack());
    } else {
      self->content->GetAbove<ScrollView>()->SetVerticalPart(1);
      ActivitiesUIPanelSystem::Instance()->SortAnew();
    }
    self->Begin(false);
    return true;
  });
  ActivitiesUIPanelSystem::Instance()->refreshed.Add(this, [this] {
    if (IsOn()) Begin(showsDungeons);
  });
}

void ActivitiesPanel::OnEnable() {
  ActivitiesUIPanelSystem::Instance()->SortAnew();
  Begin(false);
}

// The map's button leads to the dungeons also when the page is there already. A small phone then shows them all at
// once.
void ActivitiesPanel::Begin(bool atDungeons) {
  bool isLedHere = beginsAtDungeons.Take();
  ShowTab(isLedHere || atDungeons);
  if (isLedHere && showsDungeons) StartRoutine(ScrollToEnd());
}

void ActivitiesPanel::ShowTab(bool ofDungeons) {
  ActivitiesUIPanelSystem& hub = *ActivitiesUIPanelSystem::Instance();
  tabs->SetActive(!hub.Dungeons().empty());
  showsDungeons = ofDungeons && tabs->Active();
  eventsTab->SetSelect(!showsDungeons);
  dungeonsTab->SetSelect(showsDungeons);

  std::vector<Object*> listed;
  bool hasOffers = false;
  for (const Ref<Component>& entry : showsDungeons ? hub.Dungeons() : hub.Events()) {
    if (Sells(entry) && !std::exchange(hasOffers, true)) offers->SetAsLastSibling();
    ActivityTab& row = RowOf(AsMessage(entry).GetActivityName());
    row.object->SetActive(true);
    row.object->SetAsLastSibling();
    row.SetUIData(entry);
    row.StandAt(listed.size());
    listed.push_back(row.object);
  }
  for (const auto& [name, row] : rows) row->object->SetActive(std::ranges::count(listed, row->object) > 0);
  offers->SetActive(hasOffers);
  empty->SetActive(listed.empty());
  more->SetActive(!tabs->Active() && !listed.empty() && listed.size() <= kFewRows);
  more->SetAsLastSibling();
}

// A finger on its way to the map mustn't open a row that comes in under it, nor as it goes up after that.
Routine ActivitiesPanel::ComeBack() {
  Numbness numb(*object);
  co_await Until([] { return !SortingBarSlotPanel::Instance()->Moving() && !Input::PointerHeld(); });
}

Routine ActivitiesPanel::ScrollToEnd() {
  co_await NextFrame();  // the rows have their places
  content->GetAbove<ScrollView>()->Show(*content->Children().back(), kScroll);
}

ActivityTab& ActivitiesPanel::RowOf(const std::string& name) {
  Ref<ActivityTab>& row = rows[name];
  if (!row) {
    std::string common = "activitiespanel:ActivityTab", own = Str(common, "_", name);
    row = Instantiate(Assets::Load<Template>(Assets::Exists<Template>(own) ? own : common), content.Get())
              ->Get<ActivityTab>();
    row->object->name = "ActivityTab_" + name;
  }
  return *row;
}
