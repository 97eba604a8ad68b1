// What the book explains, each thing once: its sets, a set's cards, fragments, wild cards.
#include "engine/draw/Screen.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardSystem.h"
#include "features/cards/book/CardPanelManager.h"
#include "features/cards/panels/CardSetDetailPanel.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr const char* kIntro = "CardSystemTutorialLevel";
constexpr const char* kSetGuide = "CardSystem_Tutorial_3";
constexpr const char* kFragmentGuide = "WildCardFragmentTutorial";
constexpr const char* kWildCardGuide = "WildCardTutorial";
constexpr double kContentTime = 2.5, kAfterIntro = 0.6;  // seconds
constexpr Vec2 kTop = {0, kDesignHeight / 2};

bool IsDone(const char* key) { return Preferences::GetInt(key) != 0; }

// With words, or else with a hand that waits for the tap.
Guide& PointAt(Object* target, const std::string& term, bool isRect) {
  Guide& guide = *MenuHub::SharedGuide();
  guide.target = target;
  guide.bRect = isRect;
  guide.showTip = guide.canHide = !term.empty();
  guide.showTipHand = term.empty();
  if (guide.showTip) guide.SetTipsText(term);
  guide.Show();
  return guide;
}

}  // namespace

bool CardPanelManager::IsIntroOver() { return IsDone(kIntro); }
void CardPanelManager::EndIntro() { Preferences::SetInt(kIntro, 1); }
bool CardPanelManager::IsFragmentGuideOver() { return IsDone(kFragmentGuide); }

Routine CardPanelManager::Guides() {
  co_await EnterCardSystemTutorial();
  co_await WildCardFragmentTutorial();
  co_await WildCardTutorial();
}

Routine CardPanelManager::EnterCardSystemTutorial() {
  if (Preferences::GetInt(CardSystem::kOpenedKey) != 1) EndIntro();
  if (IsIntroOver()) co_return;
  while (!IsAtRest()) co_await NextFrame();
  SetBusy(true);
  co_await ValueTo(this, 0, 1, kContentTime, [this](double part) { loopListView->Scroll().SetVerticalPart(part); });
  SetBusy(false);
  while (!IsAtRest()) co_await NextFrame();
  PointAt(loopListView->ShownRow(0)->Child(0), "CardSystem_Tutorial_Sec", false).SetCallback(Later([this] {
    CallAfter("intro", kAfterIntro, [] {
      if (!CardSystem::instance()->IsPanelOpen()) EndIntro();
    });
  }));
  co_await Until(IsIntroOver);
}

void CardPanelManager::SecondTutorial() {
  Object* panel = CardSystem::instance()->FindPanel("CardSetDetailPanel");
  if (IsDone(kSetGuide) || !panel || !panel->Active()) return;
  Preferences::SetInt(kSetGuide, 1);
  Guide& guide = PointAt(panel->Get<CardSetDetailPanel>()->tutorialArea.Get(), "CardSystem_Tutorial_Thr", true);
  guide.showOKBtn = guide.okOnlyGoesOn = true;
  guide.tipsPos = kTop;  // clear of the nine cards, and on a long screen of the set's name
}

Routine CardPanelManager::WildCardFragmentTutorial() {
  if (CardCollection::Fragments() < 1 || IsFragmentGuideOver()) co_return;
  co_await Until([this] { return IsAtRest(); });
  isFragmentGuideShown = true;
  PointAt(fragmentButton.Get(), "", true);
  co_await Until(IsFragmentGuideOver);
}

void CardPanelManager::OnWildCardProgressClick() {
  CardSystem::instance()->ShowPanel("CardWildFragmentPanel", nullptr, Later([this] {
                                      if (isFragmentGuideShown) Preferences::SetInt(kFragmentGuide, 1);
                                    }));
}

Routine CardPanelManager::WildCardTutorial() {
  auto isDue = [] { return CardCollection::WildCards() > 0 && !IsDone(kWildCardGuide); };
  if (!isDue()) co_return;
  co_await Until([this] { return IsIntroOver() && IsAtRest(); });
  if (!isDue()) co_return;
  Preferences::SetInt(kWildCardGuide, 1);
  PointAt(wildCardButton.Get(), "", false);
}
