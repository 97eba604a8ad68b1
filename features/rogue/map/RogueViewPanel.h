// The menu of the tower runs. One tab has the zones, the other the talents (RogueTalentPanel.h).
#pragma once

#include <functional>
#include <vector>

#include "activities/frame/EventPopups.h"
#include "ui/shell/panels/MenuPanel.h"

class ExtraExtendItemSlot;

// The zones on one page. The first tap on a tower shows its way in.
class RogueViewPanelPage : public Component {
 public:
  std::vector<Ref<ExtraExtendItemSlot>> slots;
  FIELDS(RogueViewPanelPage, slots)

  std::function<void(int zone)> enterAction;

  void Init(int page);  // the first slot's zone
  using Component::OnFocus;

 private:
  void OnFocus(int order);
  void OnChapterClick(int zone);

  int nowFocus = -1;
};

class RogueViewPanel : public MenuPanel {
 public:
  Ref<RogueViewPanelPage> page;
  Ref<Object> talentSign;  // one can be bought
  EventPopups rules;
  FIELDS_ON(MenuPanel, page, talentSign, rules)
  METHODS_ON(RogueViewPanel, MenuPanel, ShowRules)

  void OnEnable() override;
  void Frame() override;
  void ShowRules();

 private:
  void OnChapterClick(int zone);
};
