#include "activities/panels/EventRules.h"

#include "activities/frame/EventPopups.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/PanelTheme.h"
#include "ui/shell/common/CommonSettingPanel.h"

void EventRules::Show(const EventPopups& look) {
  theme->main = look.main;
  theme->second = look.second;
  theme->Apply();
  steps->ShowStepObjs.clear();
  for (size_t i = 0; i < places.size(); ++i) {
    places[i]->SetActive(false);
    if (i >= look.rules.size()) continue;
    steps->ShowStepObjs.push_back(places[i]);
    places[i]->Find("Picture")->Get<Image>()->sprite = Assets::Load<Sprite>(look.rules[i].picture);
    places[i]->Find("Label")->Get<LocalizedText>()->SetTerm(look.rules[i].text);
  }
  if (look.rules.size() % 2 == 1)
    places[look.rules.size() - 1]->Get<UIRect>()->SetAnchoredX(0);  // it has its row to itself
  steps->ShowPanel(true);
}
