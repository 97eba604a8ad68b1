// Shows what the TurntableControler beside it has decided: the wheel and its turn (TurntableViewer.cpp), the two spin
// buttons (TurntableViewerButtons.cpp), the prize and what follows its claim (TurntableViewerResults.cpp).
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "features/wheel/WheelRules.h"
#include "foundation/plain/ShopItemType.h"

class Button;
class ClaimPanel;
class Image;
class LocalizedText;
class Observers;
class Skeleton;
class TurntableControler;
class TurntableUIPart;
class TurntableUIPart_Normal;

class TurntableViewer : public Component {
 public:
  using Action = std::function<void()>;

  Ref<Object> partsOutputPanel;  // the skins go below it
  Ref<Skeleton> fireBurst;
  Ref<Button> complexButton;  // children: its picture, then a face for each SpinButtonState
  Ref<Button> coinButton;     // children: its picture, the price, the face for no price, a countdown
  Ref<Object> FreeTip, useUpText, Close;
  std::vector<Ref<LocalizedText>> TurnCountByAdsTexts;
  OptionalRef<Object> transformBtn;
  Ref<Object> reward, rewardArea, background, luckySpinCommonEff, targetPosition;
  Ref<ClaimPanel> oldClaimVideo;
  Ref<Image> adsBtnImage;
  int _cyclesNum = 6;
  double _duration = 7;  // seconds of a spin
  FIELDS(TurntableViewer, partsOutputPanel, fireBurst, complexButton, coinButton, FreeTip, useUpText, Close,
         TurnCountByAdsTexts, transformBtn, reward, rewardArea, background, luckySpinCommonEff, targetPosition,
         oldClaimVideo, adsBtnImage, _cyclesNum, _duration)

  Ref<TurntableUIPart> nowPart;

  // ----- the wheel. isActive: the main button shines.
  void InitTurntableNew();
  void CreateNormalTurntable(bool isActive, int targetId);
  void CreateUpgradeTurntableNew(bool isActive, int targetId);
  void CreateActivityTurntable(int partFlag);
  void PlayOpenAnim(bool isNormal);
  void StartRotateTurntableAnim(TurntableType type, int rotNum);
  void TransformToActivitySpin(int turntableId);
  void ResetParts();

  // ----- the buttons
  void SwitchButtonShow(int type, ShopItemType payType, const std::string& purchasePrice);
  void ShowButtonsOf(int id, int type);  // with that wheel's product
  void SetComplexButtonEffect(bool value);
  bool IsHasStorageByType(ShopItemType itemType);  // takes one and spins
  static bool CanUseCoinSpin(TurntableType type) { return type == TurntableType::Advanced_Upgrade; }

  // ----- the prize
  void NormalRotateOver(bool isUpgrade);
  Routine FirstRotateOver(int spinType);  // then it turns into that wheel; 0: into the controller's target
  void SetRewardText(const SubItemData& itemData, int showNum);
  void PrizeClaimBtnClickOver();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  TurntableControler& Controller() const;
  TurntableUIPart_Normal* NormalPart() const;  // null when another skin is shown
  TurntableUIPart* GetPart(int id);            // null without the bundle
  bool Build(int id);                          // false without a skin
  void SwitchImageShowState(int id);
  void InitAllAreaFromJson(int flag, double timeDelay = 0);
  void CheckNormalCreate();
  void PlayFireBurst(const char* animation);
  Routine ExchangeToUpgradeSpinNew(int target);

  void ResetButtons(int type);
  void PlaceButtons(std::initializer_list<const Button*> shown);  // of the main one and the coins'
  void WarnOfRisingPrice();
  void ShowNormalButtons(int type);
  void ShowProductButtons(ShopItemType payType, const std::string& purchasePrice);
  void SellSpin(ShopItemType payType);
  void SetButtonShow(int state);
  void SpinCountChange();
  int GetSpinCoinNum(int type) const;
  void FreeSpin();
  void TurntbaleNormalSpin_Coin(int type);
  void AdvancedCoinSpin();

  void ShowPrize(bool canDouble, Action exitAction);
  void GetRotateReward();
  void CloseAfterClaim();
  void AfterClaim(std::function<void()> next);
  void OfferNextSpin();
  void ShowNormalButtonsAnew();
  void GiveBarPrize(Action next);

  std::vector<Ref<TurntableUIPart>> parts;  // all that were made since the panel opened
  bool isShowVideo = true;                  // this prize may be doubled
};
