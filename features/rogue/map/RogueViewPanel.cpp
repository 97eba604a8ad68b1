#include "features/rogue/map/RogueViewPanel.h"

#include "activities/panels/EventRules.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/skills/RogueDataModel.h"
#include "features/rogue/tables/RogueTables.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/panels/Panels.h"

void RogueViewPanelPage::Init(int page) {
  for (int i = 0; const Ref<ExtraExtendItemSlot>& slot : slots) {
    int zone = page + i;
    const auto& chapters = Orbis::Config::RogueChapterTemplateManager::Instance();
    slot->TryGetUI<Text>("orderText")->content = Str(zone);
    slot->SetText(Str(chapters.GetTargetBelongChaptersProgress(zone), "/", chapters.GetRogueChapters(zone).size()));
    slot->object->Get<Button>()->SetListener(this, [this, i] { OnFocus(i); });
    Object* enterButton = slot->TryGetUI("enterButton");
    enterButton->SetActive(false);
    enterButton->Get<Button>()->SetListener(this, [this, zone] { OnChapterClick(zone); });
    ++i;
  }
  nowFocus = -1;
  OnFocus(0);
}

void RogueViewPanelPage::OnFocus(int order) {
  if (order == nowFocus) return;
  if (nowFocus >= 0) slots[nowFocus]->TryGetUI("enterButton")->SetActive(false);
  nowFocus = order;
  slots.at(order)->TryGetUI("enterButton")->SetActive(true);
}

void RogueViewPanelPage::OnChapterClick(int zone) {
  if (enterAction) enterAction(zone);
}

void RogueViewPanel::OnEnable() {
  page->Init(1);
  page->enterAction = [this](int zone) { OnChapterClick(zone); };
}

// Also as he buys on the other tab.
void RogueViewPanel::Frame() { talentSign->SetActive(RogueDataModel::HasWaitingTalent()); }

void RogueViewPanel::ShowRules() {
  Panels::Show({.name = "Activities/EventRules",
                .opened = [rules = rules](Object& panel) { panel.Get<EventRules>()->Show(rules); }});
}

void RogueViewPanel::OnChapterClick(int zone) {
  RogueMapUI::instance()->InstantiateMainPanel(zone);
  Close();
}
