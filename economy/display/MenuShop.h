// The layer above the map and the level, with a camera of its own: the shop's page stands on it, and every reward of
// the game is shown there. It is made at its first use in a scene.
#pragma once

#include <functional>
#include <string>

#include "economy/Rewards.h"
#include "economy/display/RewardFlights.h"
#include "engine/core/Question.h"
#include "engine/objects/Object.h"

class Camera;
class MenuShopRewardPanel;
class Text;
class UIPositionUnit;
enum class ShopItemType : int;

// How a reward comes out of a chest.
struct ChestLook {
  std::string chestPath{};    // a template of "Prefabs/UI/"; without such a one, the plain chest
  Ref<Object> chest{};        // or this object, which the popup takes over
  double waitTimeToShow = 0;  // 0: the items wait for the claim button; else they stand that long, a second at least
  bool useShineImage = true;
  int layerChange = 0;
  double chestScale = 1;
  std::string title{};              // a term, on a ribbon above the items
  std::function<void()> claimed{};  // before the items fly
};

// How copies of a slot rise from it: design pixels and seconds.
struct SlotRise {
  double bornYDelta = 0, moveYDelta = 150;
  double waitTime = 0, showTime = 0.8, fadeTime = 0.3;
  std::function<void(Object&)> afterCreate = nullptr;
};

class MenuShop : public Component {
 public:
  using Action = std::function<void()>;
  using ItemType = ShopItemType;
  static constexpr int kLayer = 19;

  static MenuShop* Instance();
  static bool Exists() { return bool(*instance); }

  // From the back to the front.
  Ref<Object> showRewardGo;  // unseen; takes the touches while things fly
  Ref<Object> popupPanel;    // the reward panel and chests
  Ref<Object> top;           // "Gems" and "Lifes", for where the map's aren't
  Ref<Object> liftPanel;     // the map's counters, while things fly to them
  Ref<Object> outsidePanel;  // what flies
  Ref<Object> lifeImg, flyLifeImg, flyInfiniteLifeImg;
  Ref<Text> lifeText, addLifeNumText;
  FIELDS(MenuShop, showRewardGo, popupPanel, top, liftPanel, outsidePanel, lifeImg, flyLifeImg, flyInfiniteLifeImg,
         lifeText, addLifeNumText)

  // ----- places in its camera's world (MenuShop.cpp)
  Camera& ShopCamera() const;
  static Vec3 PlaceOf(const Object& object);  // where that is on the screen, whichever camera draws it
  static Vec3 FromMainCamera(Vec3 position);
  static void Adopt(Object& object, Object& parent);  // below one of its own, as it stands on the screen

  MenuShopRewardPanel& RewardPanel();
  static int CoinsOnDisplay();
  // The counters "Gems" and "Lifes".
  static UIPositionUnit* MapCounter(const char* name);  // null outside the map, and while nothing is mounted there
  Object* SeenCounter(const char* name) const;          // the map's, else the top bar's
  void ShowTopCounter(const char* name);
  void HideTopCounters();
  void OnCloseBuySuccess();  // a display has ended

  // ----- buying and the page, for the features (MenuShopBuying.cpp). They need no object.
  static void BuyItem(ItemType kind, bool isVip = false);
  static void OnBuyItemSuccess(ItemType kind);  // of what doesn't come from the store: a refill, a stored spin
  // The prize wheel answers: it is open, this is its spin, and it turns. Else the Product's step stores the spin.
  static inline Question<bool(ItemType)> TurntableRotate;
  static bool CanMenuShop();  // the page or a reward is on display
  static void ShowSubscriptionPanel(Action afterShown = nullptr, Action closed = nullptr);

  // ----- rewards (MenuShopRewards.cpp). To give one, see economy/Rewards.h.
  // These only show what is credited. While another is on display they wait.
  void ShowReward(const Grant& grant, RewardLook look = {}, const RewardFlights::Targets& itemTypePos = {});
  void ShowInChest(const Grant& grant, const ChestLook& look, Action action);
  void ShowChests(std::vector<Grant::OpenedChest> chests, Action action);
  // At once, from a place of this camera's world; to the map's counter or the top bar unless a TopCoin is named.
  void FlyNormalCoin(Vec3 coinPosition, int coinNum, Object* targetGem = nullptr, Action action = nullptr,
                     bool isPlayGetCoinAudio = true, int flyCoinType = 0);

  // Credits the entries as they are, and then copies of the slot rise from it with them.
  void AchieveAndGetRewardBySlot(Object& origin, const ItemPackage& package, const SlotRise& rise, Action callback);
  void SetApplauseStopOnce();

  void Wake() override;

  // Nothing in the game calls these.
  static void SetNormalCrashPosition(Vec3 position);  // where the next display's boosters land
  static bool HasBuyItem() { return GetUserBuyerRank() > 0; }
  static void ShopCloseAction();
  static void InstantGetReward(const ItemPackage& package, const Action& action = nullptr);
  // Right before each BuyItem: every result forgets them. They credit nothing; that is the Product's part.
  static void RegistOnBuyItemSuccessEvent(ItemType kind, std::function<void(ItemType)> action);
  static void RegistOnBuyItemSuccessEvent(std::function<void(ItemType)> action);
  static int GetUserBuyerRank();
  static void SetCallBack(Action closed);
  static void ShowNoConnection();
  void FlyItem(TotalItemType type, Object* origin, Object* targetPos, double waitTime, Action callback);
  void AchieveNormalCoin(Vec3 coinPosition, int coinNum, Object* targetGem = nullptr, Action action = nullptr,
                         bool isPlayGetCoinAudio = true, int flyCoinType = 0);
  Object* CreateModelRewardPanel() { return nullptr; }  // this shop has no other reward screen
  // These credit in the call, and then show. Unless isConfirm they take the package out of the journal: one without an
  // id takes from what any feature has written there by type.
  void AchieveAndGetReward(const ItemPackage& packData, double quickGet, Action action, bool isConfirm = false);
  // Nothing is drawn or exchanged.
  void AchieveAndGetReward(const ItemPackage& packData, double quickGet, const RewardFlights::Targets& itemTypePos,
                           Action action, bool isConfirm = false);
  void AchieveAndGetReward(ShopItemType kind, double quickGet);  // a product's contents, without a purchase
  // What afterDataApply saves is saved with the items.
  void AchieveAndGetRewardByChest(const ItemPackage& packData, Action action, const ChestLook& look = {},
                                  const Action& afterDataApply = nullptr);
  void ReachItemPackage(const ItemPackage& package, double quickGet, Action action);  // the body of that process

 private:
  void ShowPages(std::vector<ItemPackage> pages, RewardLook look, RewardFlights::Targets itemTypePos);
  Routine RiseFromSlot(Ref<Object> origin, std::vector<SubItemData> items, SlotRise rise, Action callback);

  static inline Static<Ref<MenuShop>> instance;
  Ref<MenuShopRewardPanel> showRewardPanel;
};
