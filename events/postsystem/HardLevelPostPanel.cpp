#include "events/postsystem/HardLevelPostPanel.h"

#include "content/FirebaseRecordManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelData.h"
#include "level/road/start/MenuPlay.h"
#include "shop/Buyer.h"
#include "shop/ProductCard.h"

void HardLevelPostPanel::OnEnable() {
  OfferPanel::OnEnable();
  // As high as the panel in which he has just tapped PLAY: in that place lies PLAY again, and never the price.
  if (MenuPlay* before = MenuPlay::OfHub())
    UIRect::Of(object)->SetAnchoredY(UIRect::Of(before->object)->anchoredPosition.y);
  isHard = LevelData::GetDifficultyOnLevel(CommonModel::Instance().OpenLevel()) == LevelDifficult::HARD;
  hardLevelArea->SetActive(isHard);
  heroicLevelArea->SetActive(!isHard);
  tipText->SetTerm(isHard ? "Shop.HardLevelPushTitle_1" : "Shop.HardLevelPushTitle_2");
  FirebaseRecordManager::RecordDataByEvent(isHard ? "Hard_Level_Package_Show" : "Super_Level_Package_Show");

  using enum ShopItemType;
  bool isBuyer = Buyer::Rank() > 0;
  ShopItemType forBuyers[] = {HardLevelPush_2, HardLevelPush_3, HardLevelPush_4};
  object->Get<ProductCard>()->Show(isBuyer ? Random::Pick(forBuyers) : HardLevelPush_1);
  discountText->SetParameter("NUMBER", isBuyer ? "50" : "30");
}

void HardLevelPostPanel::OnBought() {
  int type = static_cast<int>(object->Get<ProductCard>()->kind) - 200;
  FirebaseRecordManager::RecordDataByEvent(isHard ? "Hard_Level_Package_Purchase" : "Super_Level_Package_Purchase",
                                           {"BuyType", type});
  OfferPanel::OnBought();
}
