// The one screen on which granted items are shown, and from which they fly. It is reached through the shop, whose
// entries load it; who wants more on it decorates it right after that call, and the display's end undoes that.
#pragma once

#include <deque>
#include <string>

#include "economy/display/RewardFlights.h"

class Button;
class Image;
class LocalizedText;

class MenuShopRewardPanel : public RewardFlights {
 public:
  Ref<Object> coin, rotatingCoin;  // hidden, to be copied
  Ref<Object> bannerGameObject, claimBtn, doubleClaimPanel, closeBtn, secondaryTextGameObject;
  Ref<Object> backGround, midPanel, applauseEffect;
  Ref<Image> backGroundImage;
  Ref<Button> doubleClaimBtn;
  Ref<LocalizedText> TitleText;
  std::vector<Ref<Object>> positions;      // for one item, then for two, for three...
  std::vector<Ref<Object>> subPositions;   // of the banner, over one row and over more
  std::vector<Ref<Object>> needRemoveGOs;  // fade at the claim; the third is the banner
  FIELDS(MenuShopRewardPanel, coin, rotatingCoin, bannerGameObject, claimBtn, doubleClaimPanel, closeBtn,
         secondaryTextGameObject, backGround, midPanel, applauseEffect, backGroundImage, doubleClaimBtn, TitleText,
         positions, subPositions, needRemoveGOs)
  METHODS(MenuShopRewardPanel, OnClaimClick, OnCloseClick, OnWatchVideoClick)

  // ----- what features register. True: they have taken the display of a single item over, or an item's flight.
  ItemTypeExpendDic<std::function<bool(TotalItemType, int)>> singleItemHandleDic, itemFlyActionDic;
  ItemTypeExpendDic<std::function<void(TotalItemType)>> specialItemActionTriggerDic;  // when it has landed

  // ----- one display
  // Now, or when those before it are over. Who doesn't load it at once keeps it with Reserve.
  void WhenFree(Action display);
  void Reserve(bool isReserved) { isTaken = isReserved; }
  void ChangeReward(const ItemPackage& data, Action action);
  void Show(bool usingOutSide = false, const Targets& itemTypePos = {});  // the targets count without a button only
  void OnClaimClick();
  void OnCloseClick();       // claims, too, but what has to be opened stays closed
  void OnWatchVideoClick();  // doubles what is shown, not what is credited, and claims
  double waitTime = -1;      // above 0: it claims by itself after that
  double itemSpeed = 1;
  Action claimAction, exitAction;
  void LetTouchesThrough();  // for coins that fly on their own: play goes on below
  void AppendExitAction(Action action);

  // ----- shortcuts. They credit, unless the package is credited already.
  // Takes the caller's objects over, where they are on the screen, and flies them.
  void RewardItemsHandle(const ItemPackage& data, const ItemObjects& punchItems, double timeDelay, Action exitAction);
  // These only show.
  void FlyNormalCoin(int coinNum, Object* originObject, Action exitAction, bool isPlayGetCoinAudio, int flyCoinType);
  void FlyItem(TotalItemType type, Object& origin, Object* targetPunchPos, double wait, Action callback);
  void LifeBarItemFly(Object& origin, double wait, Action finishEvent);

  // ----- decoration (MenuShopRewardPanelDecoration.cpp)
  double bannerHeightDelta = 0;  // not 0: where the banner stands
  void SetTitle(const std::string& key);
  void SetBannerTextI2(const std::string& title);  // also before the package is loaded
  void ReSetBannerImage();
  void SetSecondaryText(const std::string& title);
  void AddExtraTempUIObject(Object& UIobject, Vec2 deltaPosition, std::string objectName = "");
  void SetMidAndClaimYoffset(double midYoffset, double claimYoffset);
  void SetDoubleClaimShow(bool isDouble, Action doubleAction);
  void StopApplauseOnce() { isNextApplauseStop = true; }
  void ItemsPositionShrink(double xDelta, double yDelta);
  void DoubleItems();

  // ----- for others who show items
  bool IsBusy() const { return isTaken; }
  bool IsPutOff() const { return isPutOff; }  // he has closed it with its X
  bool IsNeedExpendRewardPanel() const { return totalItemCount > kItemsInTwoRows; }
  std::map<TotalItemType, int> GetRewardDic() const;
  Object* GetOriginPanel() const { return coin->Parent(); }
  Object* CreateSubCoin(Vec3 bornPosition);
  std::function<Object*(Vec3)> SubCoinMaker();
  static int FirstAnchorFor(int items) { return items * (items - 1) / 2; }
  static double ScaleFor(int items) { return items == 1 ? 1.3 : items == 10 ? 0.7 : 0.8; }

  void OnMade() override { ownFadeList = needRemoveGOs.size(); }
  void OnEnable() override;

  // Nothing in the game calls these.
  void SetAutoGetRewardWaitTime(double waitSeconds) { waitTime = waitSeconds; }
  void HandleNormalCoin(int coinNum, Object* originObject, Action exitAction, bool isPlayGetCoinAudio, int flyCoinType);
  void SetBannerImage(Object& newBanner);
  void SetUI(bool isShow);  // false: there, but bare; true: hidden, and whole again
  Object* SetOutSideGameObjectDisplay(int totalNum, int flag, TotalItemType type, int num);  // null beyond the anchors

 private:
  static constexpr int kItemsInTwoRows = 6;

  void InitFlyPreparation() override;
  void FlyItemsAllComplete() override;
  bool TakesFlightOver(TotalItemType type, int num) override;
  std::function<void(TotalItemType)> TriggerOf(TotalItemType type) override;
  double Speed() const override { return itemSpeed; }

  Object* MakeSlot(Object& parent, int totalNum, int flag, SubItemData entry);
  void BeginGetting();
  Routine BeSeen();
  void HandleShow();
  void TakeTouches();
  bool SwitchToHandleSingleItem();
  void Close();
  void NextInLine();
  void PlaceBanner();
  void VanishUI(double time);
  void VanishTexts(double time);
  void ShowDecoration();
  void InitAllData();
  bool CanChangeItems() const { return !itemObjects.empty() && totalItemCount >= std::ssize(itemObjects); }

  bool isTaken = false, isCoinsOnly = false, isPutOff = false;
  bool isGetting = false, isDoubleGetting = false, isNextApplauseStop = false, hasOwnTitle = false;
  std::deque<Action> waiting;
  std::map<std::string, Ref<Object>> extraShowItem;
  size_t ownFadeList = 0;
};
