#include "features/cards/book/CardPanelManager.h"

#include "content/bundles/AssetBundleManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardSystem.h"
#include "features/cards/book/CardSetTile.h"
#include "features/cards/panels/CardExchangePanel.h"
#include "features/cards/panels/CardSetDetailPanel.h"
#include "features/cards/panels/CardWildChangePanel.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/ConsoleManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using Bar = SortingBarSlotPanel;

constexpr double kBeforeSetGuide = 0.5;  // seconds
constexpr int kTapsForAPack = 4;

CardSystem& System() { return *Ref(CardSystem::instance()); }
int SetCount() { return static_cast<int>(CardCollection::cardSetData().size()); }

}  // namespace

void CardPanelManager::Observe(Observers& on) {
  on(NotifyType::CardTask_GetReward, this, &CardPanelManager::UpdateTaskReminder);
}

void CardPanelManager::OnEnable() { ClientNotifier::Instance().Bind(this); }
void CardPanelManager::OnDisable() { ClientNotifier::Instance().Unbind(this); }

std::function<void()> CardPanelManager::Later(std::function<void()> call) {
  return [self = Ref(this), call] {
    if (self) call();
  };
}

// ----- opening

void CardPanelManager::ShowWaitLevelPass() {
  for (const Ref<Object>& part : needWaitObjects) part->SetActive(false);
  waitLevelPage->SetActive(true);
}

void CardPanelManager::Init() {
  if (!loopListView->IsInit()) {
    loopListView->Init(RowOf(SetCount()) + 1, [this](RecyclingList& list, int index) {
      Object* row = list.NewRow("CardSet_Origin");
      FillRow(*row, index);
      return row;
    });
  }
  Reload();
  ScrollToNews();
  Bar::SetMoveCompleteAction(Bar::kCard, Later([this] { OnArrived(); }));
}

void CardPanelManager::ScrollToNews() {
  if (int finished = CardCollection::FinishedCardId(); finished != 0) {
    loopListView->MoveToRow(RowOf(finished));
    CardCollection::SetFinishedCardId(0);
    rewardCardId = 0;
  } else if (rewardCardId == -1) {
    rewardCardId = CardCollection::GetMinCardReward();
    if (rewardCardId > 0) loopListView->MoveToRow(RowOf(rewardCardId));
  }
}

void CardPanelManager::OnArrived() {
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::ENTER_CARDSYSTEM});
  auto goOn = Later([this] {
    Reload();
    if (!hold) guiding.Stop();
    if (guiding.IsOver()) guiding = StartRoutine(Guides());
  });
  // Who has just bought a chest, and is led back, knows of his surplus.
  bool offersFragments = !CardCollection::GetExchangeCardList().empty() && !System().IsPanelOpen();
  offersFragments ? System().AutoPopExchangePanel(goOn) : goOn();
}

bool CardPanelManager::IsAtRest() const {
  Bar* bar = Bar::Instance();
  return !hold && bar && bar->FocusFlag() == Bar::kCard && !bar->Moving() && !System().IsPanelOpen() &&
         !ProcessManager::Instance().IsHaveProcess() && !MenuShop::CanMenuShop() && !MenuHub::IsGuideShown();
}

void CardPanelManager::SetBusy(bool busy) {
  hold.reset();
  if (busy) hold.emplace();
}

// ----- painting

void CardPanelManager::Reload() {
  if (!loopListView->IsInit()) return;
  alldownloadButton->SetActive(CardCollection::IsNeedDownload());
  exchangeButton->SetActive(!CardCollection::GetExchangeCardList().empty());
  exchangeReminder->SetActive(ExchangeChest::IsHaveCanGetFill());
  ShowWildCards(CardCollection::WildCards());
  UpdateTaskReminder();
  for (int index = 0; index < loopListView->Count(); ++index) {
    if (Object* row = loopListView->ShownRow(index)) FillRow(*row, index);
  }
  FillBarUpdate();
}

void CardPanelManager::FillRow(Object& row, int index) {
  int place = 2 * index;
  for (Object* tile : row.Children()) {
    tile->SetActive(place < SetCount());
    if (place >= SetCount()) continue;
    const CardSet* set = &CardCollection::cardSetData()[place++];
    tile->Get<CardSetTile>()->Show(*set);
    for (Button* button : tile->GetAllBelow<Button>(Inactive::Include))
      button->SetListener(this, [this, set] { OnTileClick(*set); });
  }
}

void CardPanelManager::UpdateTaskReminder() {
  taskReminder->SetActive(System().taskModel.needRedPoint());
  System().RenewSlotRedPoint();
}

void CardPanelManager::ShowWildCards(int count) {
  shownWildCards = count;
  wildCardCountText->content = Str(count);
  wildCardCountText->object->Parent()->SetActive(count > 0);
}

// ----- taps

void CardPanelManager::OnTileClick(const CardSet& set) {
  if (set.IsUnlock() && set.CanClaim()) {
    System().AchieveCompleteReward(set, Later([this, set] {
                                     Reload();
                                     OpenCardSet(set);
                                   }));
  } else if (!set.HaveLocalSetData()) {
    AssetBundleManager::Instance().GetAssetBundle(set.abSetName(), Later([this] { Reload(); }), nullptr, true);
  } else if (set.IsUnlock()) {
    OpenCardSet(set);
  }
}

void CardPanelManager::OpenCardSet(const CardSet& cardSet) {
  if (!cardSet.HaveLocalSetData()) {
    auto again = Later([this, cardSet] { OpenCardSet(cardSet); });
    AssetBundleManager::Instance().CheckCardAssetPacksAllDownloaded(again, true, true);
    return;
  }
  auto fill = [cardSet](Object& panel) { panel.Get<CardSetDetailPanel>()->Init(cardSet); };
  System().ShowPanel("CardSetDetailPanel", fill, EndIntro);
  CallAfter("guide", kBeforeSetGuide, [this] { SecondTutorial(); });
}

void CardPanelManager::OnWildCardClick() {
  if (CardCollection::WildCards() < 1) return System().ShowPanel("CardSetWildTipPanel");
  System().ShowPanel("CardWildChangePanel", [](Object& panel) { panel.Get<CardWildChangePanel>()->Init(); });
}

void CardPanelManager::OnExchangePanelOnClick() {
  System().ShowPanel("CardExchangePanel", [](Object& panel) { panel.Get<CardExchangePanel>()->InitShowChoosePanel(); });
}

void CardPanelManager::OnSetTargetClick() { System().ShowSetTarget(false); }
void CardPanelManager::OnTutorialButtonClick() { System().ShowTutorial(); }

void CardPanelManager::OnAllDownloadButtonClick() {
  CardSystem::DownloadAllCardSetAB(Later([this] { Reload(); }));
}

void CardPanelManager::OnGetCardPack() {
  if (ConsoleManager::HasOpenConsole() && ++clickNum % kTapsForAPack == 0)
    Rewards::Give({{TotalItemType::EpicPack, 1}}, nullptr);
}
