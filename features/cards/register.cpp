/*
 * Connects the card collection to the rest of the program. RegisterCards is the way in: it adds
 * the types, tables, saved keys and cloud fields, then answers the questions that other modules
 * ask without knowing this feature. The answers are functions, so they look at the state when
 * asked and not at registration. Several depend on HasStarted.
 */
#include "activities/frame/Activities.h"
#include "activities/tasks/RecordWays.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "ads/LocalAdverts.h"
#include "economy/CardQuestions.h"
#include "economy/EventItems.h"
#include "economy/RewardManager.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "features/cards/CardCloud.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardPackDrop.h"
#include "features/cards/CardSystem.h"
#include "features/cards/book/CardPanelManager.h"
#include "features/cards/book/CardSetTile.h"
#include "features/cards/panels/CardExchangePanel.h"
#include "features/cards/panels/CardSetDetailPanel.h"
#include "features/cards/panels/CardSetProgress.h"
#include "features/cards/panels/CardSetTargetPanel.h"
#include "features/cards/panels/CardSetWildExchangePanel.h"
#include "features/cards/panels/CardUnlockPanel.h"
#include "features/cards/panels/CardUnpackPanel.h"
#include "features/cards/panels/CardView.h"
#include "features/cards/panels/CardWildChangePanel.h"
#include "features/cards/panels/CardWildFragmentPanel.h"
#include "features/cards/panels/CardWildRemindManager.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"
#include "shop/Purchases.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

// Defined beside the table checks and declared here by hand, so both signatures must agree.
void RegisterCardsTables();

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<CardExchangeChestBar>();
  types.Add<CardExchangePanel>();
  types.Add<CardPackGameScene>();
  types.Add<CardPanelManager>();
  types.Add<CardSetDetailPanel>();
  types.Add<CardSetProgress>();
  types.Add<CardSetTargetPanel>();
  types.Add<CardSetTargetSlot>();
  types.Add<CardSetTile>();
  types.Add<CardSetWildExchangePanel>();
  types.Add<CardSystem>();
  types.Add<CardUnlockPanel>();
  types.Add<CardUnpackPanel>();
  types.Add<CardView>();
  types.Add<CardWildAnnoPanel>();
  types.Add<CardWildChangePanel>();
  types.Add<CardWildChangeSlot>();
  types.Add<CardWildFragmentPanel>();
  types.Add<CardWildRemindManager>();
  // A record of the assets and not a component, hence the other registry.
  Assets::AddRecord<CardSystemUIData>();
}

// The instance is tested first, as the question may come before the system exists.
// CheckLevelActive being true means the level still locks the collection, hence the negation.
bool HasStarted() {
  return CardSystem::instance() && CardSystem::instance()->CardSystemStart && !CardCollection::CheckLevelActive();
}

void AnswerQuestions() {
  for (TotalItemType item : {TotalItemType::WildCard, TotalItemType::WildCardCoin}) EventItems::Add({.item = item});
  RewardManager::creditItem.Answer(CardSystem::CreditPacks);
  // A pack counts as in use only once cards can be opened; before that, a player below the level
  // gets props in its place.
  RewardManager::isItemInUse.Answer(
      [](TotalItemType type) { return kCardPackItems.Holds(type) && CardSystem::CanOpenCard(); });
  // The kind of purchase doesn't matter: whatever is bought can bring the chance of a missing
  // card, provided that cards can be opened.
  Purchases::granted.Answer([](ShopItemType) {
    if (CardSystem::CanOpenCard()) CardCollection::CheckGetAdditionalGetCardChance();
  });
  TaskOnceSystem::cardSetCompleteNum.Answer(CardCollection::GetCardSetCompleteNum);
  LocalAdverts::isYetToOpen.Answer(
      [](const std::string& title) { return title == "Card_Collection" && CardCollection::CheckLevelActive(); });
  Cards::hasStarted.Answer(HasStarted);
  // Before the start the wish is dropped, not kept for later.
  Cards::openNextPacksAtOnce.Answer([] {
    if (HasStarted()) CardSystem::instance()->isImmediateOpenCardPack = true;
  });
  // Before the start the player gets a notice with the unlock level in place of the goals.
  Cards::showSetTargets.Answer([] {
    if (HasStarted()) return CardSystem::instance()->ShowSetTarget(true);
    AnnotationController::Instance()->CreateLevelLimitAnnotation(CardCollection::unLocklevel());
  });

  using enum RecordType;
  // isOpen and opensAt are handed over uncalled, so a level gained later counts without
  // registering again.
  RecordWays::Add({.records = {ENTER_CARDSYSTEM, CARD_PACK_OPEN, CARD_GET, CARD_SET_COMPLETE, CARDSET_COLLECT},
                   .isOpen = HasStarted,
                   .opensAt = CardCollection::unLocklevel,
                   .barSlot = SortingBarSlotPanel::kCard});
}

void AddConsoleWords() {
  // The assignment both asks for the map to be entered again and yields the true that is returned.
  ConsoleWords::Add("-cdi", [](ConsoleCall& call) {
    CardCollection::ConsoleInit();
    return call.needReInMap = true;
  });
  ConsoleWords::Add("-cff", [](ConsoleCall& call) {
    call.print("增加卡牌内容量");  // "cards added"
    CardCollection::TestLessOneCards();
    return call.needReInMap = true;
  });
  // Returns false while the collection hasn't started, as then no pack was opened.
  ConsoleWords::Add("-cop", [](ConsoleCall&) {
    if (HasStarted()) CardSystem::instance()->ConsoleOpenPack();
    return HasStarted();
  });
}

}  // namespace

void RegisterCards(TypeRegistry& types) {
  AddTypes(types);
  RegisterCardsTables();
  Activities::Add(
      {.name = CardSystem::kName,
       .lasting = {"Card*", "WildCard*", "OldWIldCardCoinNum", "FinishedCollectCardId", CardSystem::kOpenedKey}});
  CardCloud::AddFields();
  AnswerQuestions();
  AddConsoleWords();
}
