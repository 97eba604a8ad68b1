// The one road by which granted items reach the player: all is credited and saved at once, and only then shown.
// Features give through Rewards.h, and put here what is special about their own items.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "economy/ItemTypeExpendDic.h"
#include "economy/RewardTargets.h"
#include "economy/Rewards.h"
#include "engine/core/Question.h"
#include "foundation/runtime/Singletons.h"

class Counter;
class RewardGetProcess;

// The object that stands for each item on the screen.
using ItemObjects = std::map<TotalItemType, Ref<Object>>;

class RewardManager : public SingleTon<RewardManager> {
 public:
  using Action = std::function<void()>;
  using SlotTexts = std::vector<std::pair<TotalItemType, std::string>>;
  static constexpr int kItemsOnAPage = 9;

  RewardManager();

  // ----- what features answer, in their register.cpp
  // Credits an item that the wallet doesn't know, inside the save of the grant; true when it was theirs.
  static inline Question<bool(TotalItemType, int num)> creditItem;
  // Does the event run that the item belongs to? For card packs: is the collection open? Else it is exchanged.
  static inline Question<bool(TotalItemType)> isItemInUse;
  // What comes in place of an item that he has already, such as a portrait. None: the item itself.
  static inline Question<std::optional<ItemPackage>(TotalItemType)> insteadOf;
  // The level's button of a prop (0 bomb, 1 wild, 2 straight, 3 line), and that a prop has landed on it.
  static inline Question<Object*(int)> propButton;
  static inline Question<void(Object& button)> punchPropButton;

  // ----- what they register while they run
  ItemTypeExpendDic<IImmediateGet*> immediateProcessDic;
  std::map<TotalItemType, std::function<void(TotalItemType, int)>> dataProcessDic;
  ItemTypeExpendDic<IGetRewardFlyItemAble*> outsideIGetRewardFlyDictionary;
  ItemTypeExpendRangeDic<IGetRewardFlyItemAble*> outsideIGetRewardFlyRangeDictionary;
  // For display processes; the panel has its own. True: the feature has taken the flight over.
  ItemTypeExpendDic<std::function<bool(TotalItemType, int)>> itemFlyActionDic;
  ItemTypeExpendDic<std::function<void(TotalItemType)>> specialItemActionTriggerDic;

  // ----- crediting (RewardManager.cpp). Each call is one save. Unless isConfirm, it takes the package out of the
  // journal. Exchanges items of closed events, draws what is random, opens every chest, and credits it all.
  Grant Credit(const ItemPackage& package, bool isConfirm, Counters counters = Counters::Wait);
  // The entries as they are. Unless isImmediate, the counters wait for a display that begins in this frame.
  void DataChangeApply(const ItemPackage& package, bool isImmediate, bool isConfirm);
  void InstantGet(const ItemPackage& itemPackage) { DataChangeApply(itemPackage, true, false); }

  static ItemPackage& RandomUnpack(ItemPackage& target);
  static SubItemData& SubItemDataVerification(SubItemData& data);  // props for card packs while cards are closed
  static ItemPackage AsPaidNow(const ItemPackage& promised);       // so verified, for whoever shows it before
  static SlotTexts GetUseTypeNameDic(const ItemPackage& package);  // random coins as "x100~600"
  // Of the package's first chest.
  static bool ItemPackageNeedSeparateChest(const ItemPackage& package);
  static ItemPackage SeparateChest(const ItemPackage& package);
  static ItemPackage RemoveChest(const ItemPackage& package, int removeNum);
  static std::string GetTargetChest(const ItemPackage& package);
  static std::string GetTargetChest(TotalItemType type);  // its template's name
  static ItemPackage GetChestData(TotalItemType type);    // empty, with an error line, for one that has no row

  // ----- credited, and flown without the panel (RewardManagerDisplay.cpp)
  RewardGetProcess* RewardItemsHandle(const ItemPackage& data, const ItemObjects& punchItems, double timeDelay,
                                      Action completeAction);
  // Only shows. The coin object is destroyed. flyCoinType: 0 one after another, 1 spread, 2 a single one, 3 three.
  void FlyCoins(Object* targetGoldTop, Object* coinObject, int coinNum, int flyCoinType,
                std::function<Object*(Vec3)> createSubCoin, Action completeAction);
  static int GetCoinSpreadCount(int coinNum);

  // ----- counters that wait for what is on its way
  static int ShownCoins();                    // the balance without that
  void ExpectCoins(int coinNum);              // credited ones, which are about to fly
  void HoldCounterButtons(bool hold = true);  // they lead to no shop meanwhile
  // Each display keeps one. When the last is gone, or the scene, all counters show the truth, whatever has landed.
  [[nodiscard]] std::shared_ptr<void> KeepCountersWaiting();

  // ----- where things fly, in the shop camera's world (RewardManagerTargets.cpp)
  static IFlyTrigger* trigger();  // the latest; null when there is none
  static void RemoveTrigger(Component* value);
  static void SetTrigger(Component* value);  // an IFlyTrigger; null takes the latest away
  static void SelectLevelButtonShake();
  Vec3 extraNormalPosition;  // in place of the next GetMapNormalPosition
  Vec3 GetMapNormalPosition();
  IGetRewardFlyItemAble* GetTargetInterface(TotalItemType type) const;  // null when there is none
  static Vec3 GetGameAvailablePropTargetPositionIn(int gameSceneOrder, Object*& target);
  static Object* TopLifeBar();
  static Object& LifeIconOf(Object& lifeBar);

  // Nothing in the game calls these.
  // Null for an empty package. With isWaitToClaim the caller starts what is answered.
  RewardGetProcess* AchieveAndGetReward(const ItemPackage& packData, bool isWaitToClaim, Action completeAction);
  void HandleNormalCoin(int coinNum, Object* originObject, Action exitAction, bool isPlayGetCoinAudio = true,
                        int flyCoinType = 0);
  void CoinWaitChange(Counter& target, bool value);  // false switches it off; as many true switch it on again
  static Vec3 TopLifeIconPosition();

 private:
  ItemPackage Pay(const ItemPackage& package, bool isImmediate);  // answers the card packs that nobody took
  void PayWallet(const ItemPackage& package, bool isImmediate);
  void Unpack(const ItemPackage& package, Grant& grant, ItemPackage& into, int depth);
  void HoldCounters();
  void ReleaseCounters();

  static inline Static<std::vector<Ref<Component>>> triggers;  // the latest first
  std::vector<std::pair<Ref<Counter>, int>> coinWaits;
  int coinsOnTheirWay = 0;
  bool isHolding = false, buttonsAreHeld = false;
  std::weak_ptr<void> displays;
};
