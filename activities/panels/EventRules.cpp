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
    // Another event's rules, shown before, may have had a last one in the middle.
    bool hasRowToItself = i % 2 == 0 && i + 1 == look.rules.size();
    UIRect::Of(places[i].Get())->SetAnchoredX(hasRowToItself ? 0 : UIRect::Of(places[i % 2].Get())->anchoredPosition.x);
  }
  steps->ShowPanel(true);
}
