// The collection on the map: it fills the bottom bar's page, opens packs, and shows the panels. Its object lives as
// long as one map; the rules are CardCollection's.
#pragma once

#include <map>
#include <span>

#include "activities/frame/BaseActivity.h"
#include "features/cards/CardSet.h"
#include "features/cards/CardSystemTaskModel.h"

class CardPanelManager;
class GameEventMessage;
class Observers;

class CardSystem : public BaseActivity<CardSystem> {
 public:
  static constexpr const char* kName = "CardSystem";
  static constexpr const char* kOpenedKey = "OpenCardSystem";

  bool CardSystemStart = false;          // its bundles are there, whatever the level
  bool isImmediateOpenCardPack = false;  // the next reward's packs open in front of the popup that runs
  CardSystemTaskModel taskModel;

  static bool CanOpenCard();  // else packs turn into props. It holds in levels too
  void Init(DateTime start, DateTime end) override;
  void StartCardSystem();
  void RenewSlotRedPoint();

  // ----- downloads
  void OnCLickCharacterGetBtn();
  static void DownloadAllCardSetAB(Action action);

  // ----- packs (CardSystemPacks.cpp)
  static bool CreditPacks(TotalItemType type, int num);  // inside the save of a reward; false for other items
  void ConsoleOpenPack();

  // ----- what the player does in the book
  void AchieveCompleteReward(const CardSet& set, Action action);
  void UseWildCard(std::span<const int> cardIds);
  void UseOneWildCard(int cardId);

  // ----- panels; they lie over the book, past the popup queue
  void ShowPanel(const std::string& name, AfterCreate opened = nullptr, Action closed = nullptr);
  bool IsPanelOpen() const { return openPanels > 0; }
  void ShowSetTarget(bool isSetPos);
  void ShowTutorial(Action closeAction = nullptr) { ShowPanel("CardTutorialNew", nullptr, std::move(closeAction)); }
  void AutoPopExchangePanel(Action action);
  void RepaintBook();

  void Observe(Observers& on);
  void OnEnable() override;
  void Frame() override;
  void OnDisable() override;

 private:
  // ----- the bar's page
  void PreloadBook();
  Object* LoadPage();
  Object* LoadCardPanel();
  Object* LoadCardUnlockPanel();
  bool OnSlotClick();
  void OpenBook();

  void RecoverCardSystemBtn(const GameEventMessage& message);
  void PopUnlockPanel();
  static void CardSetCollectTaskComplete(int taskId);
  bool PaySetReward(const CardSet& set, Action action);

  // ----- CardSystemPacks.cpp
  void RegisterPackHandlers();
  void RestorePacks();
  bool IsOpeningCardPack(TotalItemType type, int num);
  void QueuePacks(TotalItemType type, int most, bool isImmediate);
  void QueueAllPacks();
  Routine CardPackOpen(TotalItemType type, Action end);
  void OpenCardPack(TotalItemType type, Action exit);

  Ref<CardPanelManager> cardPanel;
  Ref<Object> cardUnlockPanel;
  int openPanels = 0;
  std::map<TotalItemType, int> plannedPacks;  // of the unopened ones: they have their process, or wait for the next map
  bool hasNewPacks = false;
};
