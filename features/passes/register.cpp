#include "activities/frame/Activities.h"
#include "activities/tasks/RecordWays.h"
#include "activities/tasks/TaskSystem.h"
#include "economy/RewardManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/WhileThere.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/TypeRegistry.h"
#include "features/passes/christmas/GoldenPass_ChristmasPanel.h"
#include "features/passes/christmas/GoldenPass_ChristmasSystem.h"
#include "features/passes/screens/PassDialogs.h"
#include "features/passes/screens/PassReplay.h"
#include "features/passes/screens/PassRewardSlot.h"
#include "features/passes/season/BonusBankPanel.h"
#include "features/passes/season/GoldenPassPanel.h"
#include "features/passes/season/GoldenPassPieces.h"
#include "features/passes/season/GoldenPassPreFail.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "features/passes/season/SeasonSettlement.h"
#include "level/road/results/PreFailedBanner.h"
#include "profile/Wardrobe.h"
#include "program/Subsystems.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/lives/LifePackageBanner.h"

void RegisterPassesTables();
void AddPassWords();
void AddSeasonCloudFields();

namespace {

using Christmas = GoldenPass_ChristmasSystem;
using ChristmasModel = GoldenPass_ChristmasModel;

void AddTypes(TypeRegistry& types) {
  types.Add<BonusBankPanel>();
  types.Add<BonusBankRow>();
  types.Add<GoldenPassIconSwitch>();
  types.Add<GoldenPassPanel>();
  types.Add<GoldenPassPreFailLoad>();
  types.Add<GoldenPassPreFailSubPanel>();
  types.Add<GoldenPassPrefab>();
  types.Add<GoldenPassSlot>();
  types.Add<GoldenPassSpineChest>();
  types.Add<GoldenPassSprite>();
  types.Add<GoldenPassSubZeroSlot>();
  types.Add<GoldenPassSystem>();
  types.Add<GoldenPassUpsidePanel>();
  types.Add<GoldenPassUpsidePanel_Christmas>();
  types.Add<GoldenPass_ChristmasPanel>();
  types.Add<GoldenPass_ChristmasSlot>();
  types.Add<GoldenPass_ChristmasSystem>();
  types.Add<PassReplay>();
  types.Add<PassRewardSlot>();
  types.Add<FigurePerk>();
  types.Add<PassShopPanel>();
  types.Add<PassTutorialPanel>();
  types.Add<SeasonSettlement>();
}

void AddProducts() {
  for (ShopItemType kind : {ShopItemType::GoldenPass, ShopItemType::GoldenPass_Champion}) {
    Products::Add({.kind = kind,
                   .afterPurchase = SeasonLedger::OnBuyComplete,
                   .name = "GoldenPass_Golden",
                   .picture = "Icons/SeasonPass"});
  }
  Products::Add({.kind = ShopItemType::Christmas_TarvaskPass,
                 .afterPurchase = [] { ChristmasModel::Get().OnBuyComplete(); },
                 .name = "GoldenPass_Christmas_Title",
                 .picture = "Icons/SeasonPass"});
  Purchases::granted.Answer([](ShopItemType) {
    if (auto* pass = GoldenPassSystem::Running()) pass->CheckRefreshButtonRemind();
    if (auto* pass = Christmas::instance()) pass->CheckRefreshButtonRemind();
  });
}

void OfferWithLives(LifePackageBanner& banner) {
  GoldenPassSystem::GetBuyPanel(*banner.object, [banner = Ref(banner)](Object& panel) {
    panel.Get<PassShopPanel>()->ShowFreeTip(Assets::Load<Sprite>("Icons/MaxLife"));
    panel.Get<PassShopPanel>()->bought = [banner] {
      if (banner) banner->OnGoldenPassBought();
    };
  });
}

// To the pass that has the figure among its rewards.
std::function<void()> WayToFigure(int characterId) {
  auto holds = [figure = static_cast<TotalItemType>(characterId)](const PassTrack& track, int tier) {
    return track.GetRewardByLevel(tier, true).Contains(figure) || track.GetRewardByLevel(tier, false).Contains(figure);
  };
  if (auto* pass = GoldenPassSystem::Running(); pass && holds(*pass->nowSeason, 0))
    return WhileThere(pass, [pass] { pass->OnUIClick(); });
  if (auto* pass = Christmas::instance(); pass && holds(ChristmasModel::Get(), ChristmasModel::Get().TierCount() - 1))
    return WhileThere(pass, [pass] { pass->OnMapBtnClick(); });
  return nullptr;
}

void AnswerTheGame() {
  TaskSystem::taskMul.Answer(SeasonLedger::GetTaskMul);
  TaskSystem::keptFraction.Answer(SeasonLedger::KeptFraction);
  TaskSystem::keepFraction.Answer(SeasonLedger::KeepFraction);
  TaskSystem::taskMul.Answer(ChristmasModel::GetTaskMul);
  RewardManager::creditItem.Answer([](TotalItemType type, int num) {
    if (type == TotalItemType::GoldenPassTaskAcc) SeasonLedger::GoldenPassTaskAccAdd(num);
    return type == TotalItemType::GoldenPassTaskAcc;
  });
  RewardManager::isItemInUse.Answer([](TotalItemType type) { return type == TotalItemType::GoldenPassTaskAcc; });
  LifePackageBanner::sellsGoldenPass.Answer(GoldenPassSystem::IsOnSale);
  LifePackageBanner::offerGoldenPass.Answer(OfferWithLives);
  PreFailedBanner::addOffers.Answer([](Object& holder) { holder.Add<GoldenPassPreFailLoad>(); });
  Wardrobe::wayTo.Answer(WayToFigure);
  RecordWays::Add(
      {.records = {RecordType::ENTER_GOLDENPASS, RecordType::GOLDENPASS_UNLOCK, RecordType::GAIN_GOLDENPASS},
       .isOpen = [] { return GoldenPassSystem::instance() != nullptr; },
       .opensAt = GoldenPassSystem::UnlockLevel,
       .step = [] { GoldenPassSystem::instance()->OnUIClick(); }});
}

}  // namespace

void RegisterPasses(TypeRegistry& types) {
  RegisterPassesTables();
  AddTypes(types);
  Activities::Add({.name = GoldenPassSystem::kName, .lasting = {"GoldenPass*", "TaskInfo_*"}});
  Activities::Add({.name = ChristmasModel::kActivityName,
                   .saves = {"GOLDENPASS_CHRISTMAS_*", Str("TaskInfo_", ChristmasModel::kFirstTaskId / 10, "*")},
                   .lasting = {"GoldenPass_Christmas_*"}});
  AddProducts();
  AnswerTheGame();
  AddPassWords();
  AddSeasonCloudFields();
}
