#include "events/indra/panels/IndraStoryPanel.h"

#include "economy/RewardManager.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "events/indra/panels/IndraMainPanel.h"
#include "events/indra/rules/ExtraIndraModel.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {
constexpr const char* kGuide = "IndraStory_Guide";
constexpr Vec2 kTop = {0, kDesignHeight / 2};
}  // namespace

void IndraStoryPanel::InitPanel(int chapter, IndraMainPanel& mainPanel) {
  using enum ExtraIndraModel::Chapter;
  owner = mainPanel;
  lv = chapter;
  ExtraIndraModel::Chapter state = ExtraIndraModel::StateOf(lv);
  bool isFilled = state == Filled || state == Read;
  title->SetParameter("NUMBER", Str(lv + 1));
  picture->sprite = Assets::Load<Sprite>(Str("indra:Story", lv + 1));
  cover->SetActive(!isFilled);
  story->SetParameter("NUMBER", Str(state == Now ? ExtraIndraModel::lvNeedFrags(lv) : lv), false);
  story->SetTerm(isFilled ? Str("Indra_Story", lv + 1) : state == Now ? "Indra_Gather" : "Indra_NotOpen");
  ItemPackage prize = ExtraIndraModel::RewardPack(lv);
  rewardsUI->InitItemSlotPanel(state == Read ? prize : RewardManager::AsPaidNow(prize));
  rewardsUI->InitAllSoltComplete(state == Read);
  claimBtn->SetActive(state == Filled);
  gotBtn->SetActive(state == Read);
  goBtn->SetActive(state == Now && mainPanel.CanGoToLevel());
  CheckStoryGuide();
}

void IndraStoryPanel::CheckStoryGuide() {
  if (!claimBtn->Active() || Preferences::GetInt(kGuide) != 0) return;
  Preferences::SetInt(kGuide, 1);
  Guide* guide = MenuHub::PointAt(claimBtn->Get<Image>(), "IndraGuide2", {.isRect = true});
  if (guide) guide->tipsPos = kTop;  // beside the button it would lie on the story and its prize
}

void IndraStoryPanel::Claim() {
  owner->Claim(lv);
  CloseObj();
}

void IndraStoryPanel::Go() {
  CloseObj();
  owner->OnGo();
}
