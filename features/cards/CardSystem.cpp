#include "features/cards/CardSystem.h"

#include "account/review/PlayerReviewSystem.h"
#include "activities/frame/Activities.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardLooks.h"
#include "features/cards/CardPackDrop.h"
#include "features/cards/book/CardPanelManager.h"
#include "features/cards/panels/CardRewards.h"
#include "features/cards/panels/CardSetTargetPanel.h"
#include "features/cards/panels/CardUnlockPanel.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/SystemInfoManager.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using Bar = SortingBarSlotPanel;

constexpr int kWonWithBoughtMoves = 2;

AssetBundleManager& Bundles() { return AssetBundleManager::Instance(); }
Image* SlotIcon() { return Bar::Instance()->itemSlots[Bar::kCard]->infinityImage.Get(); }
bool AreBundlesThere() {
  return Bundles().CheckAssetPackAvailable(AssetBundleManager::Names{kCardBundle, kCoverBundle});
}

}  // namespace

bool CardSystem::CanOpenCard() {
  return Activities::IsRunning(kName) && !CardCollection::GetNowAvaliableCardSets().empty();
}

// ----- the start

void CardSystem::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  Bar::SetMoveInTrigger(Bar::kCard, [self = Ref(this)] { return self ? self->LoadPage() : nullptr; });
  Bar::SetSlotBtnEvent(Bar::kCard, [self = Ref(this)] { return !self || self->OnSlotClick(); });
  CardPackDrop::Forget();
  MenuPlayHooks::startGameCheck->Add(this, [] {
    if (PlayMode::Played().counts.cards) CardPackDrop::Instance().CheckGameStart();
  });
  UIGray::SetUIGray(SlotIcon());
  if (AreBundlesThere()) StartCardSystem();
}

void CardSystem::StartCardSystem() {
  auto again = [self = Ref(this)] {
    if (self) self->StartCardSystem();
  };
  if (Bundles().WaitUntilLoaded(AssetBundleManager::Names{kCardBundle, kCoverBundle}, again, nullptr)) return;
  if (std::exchange(CardSystemStart, true)) return;

  taskModel.Init();
  TaskOnceSystem::Instance().taskCompleteCallbackDic[CardSystemTaskModel::kGroup] = CardSetCollectTaskComplete;
  RenewSlotRedPoint();
  UIGray::Recovery(SlotIcon());
  if (cardUnlockPanel) {
    DestroyNow(cardUnlockPanel.Get());
    Bar::Instance()->InstantiateTargetPanel(Bar::kCard, Bar::kCard - Bar::Instance()->FocusFlag());
    Bar::Instance()->LayoutRevert();
  }
  PreloadBook();
  PopUnlockPanel();
  RestorePacks();
  if (LevelNotes::boughtMoves.Take() == kWonWithBoughtMoves) CardCollection::CheckGetAdditionalGetCardChance();
}

void CardSystem::PopUnlockPanel() {
  if (Preferences::GetInt(kOpenedKey) != 0 || CardCollection::Level() != CardCollection::unLocklevel()) return;
  AutoPopMountUI({}, PopupOrder::kNews, "CardUnlock", [this](Object&) {
    Preferences::Together save;
    Preferences::SetInt(kOpenedKey, 1);
    CardCollection::ChangeUnopenedPacks(TotalItemType::CommonPack, 1);
    QueuePacks(TotalItemType::CommonPack, 1, false);
  });
}

void CardSystem::CardSetCollectTaskComplete(int taskId) {
  if (!instance()) return;
  instance()->taskModel.NewTaskComplete(taskId);
  instance()->RenewSlotRedPoint();
}

void CardSystem::RenewSlotRedPoint() {
  if (Bar* bar = Bar::Instance()) bar->SetSlotRemind(Bar::kCard, taskModel.needRedPoint());
}

// ----- downloads

void CardSystem::Observe(Observers& on) {
  on(NotifyType::AssetPack_DownloadSuccess, this, &CardSystem::RecoverCardSystemBtn);
}

void CardSystem::OnEnable() { ClientNotifier::Instance().Bind(this); }
void CardSystem::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void CardSystem::RecoverCardSystemBtn(const GameEventMessage& message) {
  if (!message.Get<std::string>(0, "").starts_with("card") || CardCollection::CheckLevelActive()) return;
  if (Bundles().CheckCardAssetPacksAllDownloaded()) StartCardSystem();
}

void CardSystem::OnCLickCharacterGetBtn() {
  auto start = [self = Ref(this)] {
    if (self) self->StartCardSystem();
  };
  if (Bundles().CheckCardAssetPacksAllDownloaded(start, true, true)) start();
}

void CardSystem::DownloadAllCardSetAB(Action action) {
  AssetBundleManager::Names names;
  for (const CardSet& set : CardCollection::cardSetData()) names.push_back(set.abSetName());
  Bundles().CheckAssetPackBatchDownloaded(names, true, std::move(action));
}

// ----- the bar's page

void CardSystem::PreloadBook() {
  if (cardPanel || CardCollection::CheckLevelActive() || SystemInfoManager::IsLowPerformanceMachine()) return;
  Bundles().LoadAssetAsync<Template>(kCardBundle, "CardPanel", [](const Asset<Template>&) {});
}

Object* CardSystem::LoadPage() { return CardSystemStart ? LoadCardPanel() : LoadCardUnlockPanel(); }

Object* CardSystem::LoadCardUnlockPanel() {
  cardUnlockPanel = Bundles().LoadObject("mapui", "CardUnlockPanel", MenuHub::PagesLayer());
  return cardUnlockPanel.Get();
}

Object* CardSystem::LoadCardPanel() {
  Object* book = InstantiateTargetMountUI("CardPanel", MenuHub::PagesLayer());
  if (!book) return nullptr;
  cardPanel = book->Get<CardPanelManager>();
  OpenBook();
  return book;
}

// The bar makes the page once; each later visit opens it here.
bool CardSystem::OnSlotClick() {
  if (!CardSystemStart && !CardCollection::CheckLevelActive()) OnCLickCharacterGetBtn();
  if (cardPanel && Bar::Instance()->FocusFlag() != Bar::kCard) OpenBook();
  return true;
}

void CardSystem::OpenBook() { CardCollection::CheckLevelActive() ? cardPanel->ShowWaitLevelPass() : cardPanel->Init(); }

void CardSystem::RepaintBook() {
  if (cardPanel) cardPanel->Reload();
}

// ----- what the player does in the book

void CardSystem::AchieveCompleteReward(const CardSet& set, Action action) {
  if (!set.CanClaim()) return;
  ProcessManager::Instance().ForceInsertRegister(ProcessType::ReachItemPackage, [self = Ref(this), set, action] {
    return self && self->PaySetReward(set, action);
  });
}

bool CardSystem::PaySetReward(const CardSet& set, Action action) {
  if (!set.CanClaim()) return false;  // it was tapped twice while the queue was busy
  auto mark = [&] {
    set.SetIsGetReward(true);
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::CARD_SET_COMPLETE});
  };
  Grant grant = Rewards::Credit(ItemPackage(set.completeRewards), mark, "CardSystem");
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Card_Set_Collect,
                                           {"LevelNum", CardCollection::Level(), "SetName", set.setName});
  RepaintBook();
  CardRewards::ShowForSet(set, grant, [action, end = ProcessManager::Instance().EndOf(ProcessType::ReachItemPackage)] {
    end();
    PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::CARD_SET);
    if (action) action();
  });
  return true;
}

void CardSystem::UseWildCard(std::span<const int> cardIds) {
  if (CardCollection::SpendWildCards(cardIds) && cardPanel)
    cardPanel->PlayUseWildCardAnim({cardIds.begin(), cardIds.end()});
}

void CardSystem::UseOneWildCard(int cardId) {
  if (CardCollection::SpendWildCards({&cardId, 1}) && cardPanel) cardPanel->PlayUseOneWildCardAnim(cardId);
}

// ----- panels

void CardSystem::ShowPanel(const std::string& name, AfterCreate opened, Action closed) {
  ++openPanels;
  PanelRequest request = RequestFor(name, std::move(opened), [this, closed] {
    --openPanels;
    if (closed) closed();
  });
  request.process = "";
  Panels::Show(std::move(request));
}

void CardSystem::ShowSetTarget(bool isSetPos) {
  ShowPanel("CardSetTargetPanel", [isSetPos](Object& panel) {
    if (isSetPos) panel.Get<CardSetTargetPanel>()->SetContentPos();
  });
}

void CardSystem::AutoPopExchangePanel(Action action) {
  AutoPopMountUI({}, PopupOrder::kNotice, "CardSetWildExchangePanel", nullptr, std::move(action));
}
