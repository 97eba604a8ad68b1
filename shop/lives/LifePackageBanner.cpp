#include "shop/lives/LifePackageBanner.h"

#include <algorithm>
#include <cmath>

#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/InitScript.h"
#include "economy/LifeCaps.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/UIRect.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "shop/MenuRelocationText.h"
#include "shop/Purchases.h"
#include "shop/lives/LifeCounters.h"
#include "shop/lives/MenuLifeShopNew.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kBundle = "tarvaskfavor";
constexpr const char* kRank = "LifePackageRank";
constexpr ShopItemType kByRank[] = {ShopItemType::TarvaskFavor, ShopItemType::TarvaskFavor_1,
                                    ShopItemType::TarvaskFavor_2};
constexpr int kHighestRank = 2, kLivesOfFirstRank = 5;
constexpr int kGoldenPassLevel = 50;
constexpr double kPageStep = 1080;   // design pixels
constexpr double kSettle = 0.2;      // of the way, each frame
constexpr double kCloseAfter = 0.3;  // seconds

}  // namespace

bool TarvaskFavorManager::HasOffer() {
  return AssetBundleManager::Instance().CheckAssetPackAvailable(kBundle) &&
         (LifePackageBanner::OffersLives() || LifePackageBanner::OffersGoldenPass());
}

void TarvaskFavorManager::DestroyLifePackage() { Destroy(std::exchange(lifePackage, {})); }

void TarvaskFavorManager::OnEnable() {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (!bundles.CheckAssetPackAvailable(kBundle)) return GameUtils::Log("TarvaskFavor: its bundle is missing");
  int entered = GameInfoManager::Instance().TodayEnterGameCount.GetValue();
  if (lifePackage && std::exchange(entranceGame, entered) == entered && !InitScript::isGameToMap) return;
  if (lifePackage) DestroyNow(lifePackage.Get());
  entranceGame = entered;
  GameUtils::Log(Str("TarvaskFavor: LifePackageBanner ", ToName(panelType)));
  bundles.LoadAssetAsync<Template>(kBundle, "LifePackageBanner", [self = Ref(this)](const Asset<Template>& source) {
    if (!self || self->lifePackage) return;
    self->lifePackage = Instantiate(source, self->object);
    self->lifePackage->Get<LifePackageBanner>()->SetOpenPanelType(self->panelType);
  });
}

bool LifePackageBanner::OffersLives() { return InitScript::GetLife() < 1 && InitScript::GetUnlimitedLifeTime() <= 0; }

bool LifePackageBanner::OffersGoldenPass() {
  bool bringsLives = InitScript::Lifes() < kLifeCapWithPass;
  return InitScript::nowLevel() >= kGoldenPassLevel && Preferences::GetInt("GoldenPassBuyed") != 1 && bringsLives &&
         sellsGoldenPass();
}

int LifePackageBanner::packageRank() { return std::min(Balance::Of(kRank), kHighestRank); }
ShopItemType LifePackageBanner::lifePackageType() { return kByRank[packageRank()]; }

void LifePackageBanner::SetPackageRank(int rank) {
  if (rank < 0 || rank > kHighestRank) return GameUtils::Log(Str("TarvaskFavor: there is no rank ", rank));
  if (panelType != OpenPanelType::MenuPlay) reduceRank = true;
  Balance::Set(kRank, rank);
}

// ----- showing

void LifePackageBanner::SetOpenPanelType(OpenPanelType type) {
  panelType = type;
  InitPanel();
}

void LifePackageBanner::OnEnable() {
  InitLifePackage();
  InitPanel();
}

void LifePackageBanner::OnDisable() {
  if (reduceRank) SetPackageRank(packageRank() - 1);
  if (panelType == OpenPanelType::MenuPlay) reduceRank = true;
}

void LifePackageBanner::InitLifePackage() {
  int rank = packageRank();
  coinNum->content = CoinText(1000 + 500 * rank);
  infinLifeTime->content =
      rank == 0 ? Str(kLivesOfFirstRank) : GameStrings::ConvertMinutesToText(60 * rank, true, true);
  moreText->content = PercentText(100 * (rank + 1));
  life.at(0)->SetActive(rank == 0);
  life.at(1)->SetActive(rank > 0);
  lifePrice->SetType(lifePackageType());
}

void LifePackageBanner::InitPanel() {
  bool lives = OffersLives(), pass = OffersGoldenPass();
  pages.at(0)->object->SetActive(lives);
  pages.at(1)->object->SetActive(pass);
  canMove = lives && pass;
  bottomOrders->SetActive(canMove);
  scrolled = nowFlag = lives ? 0 : 1;
  isDragging = false;
}

// ----- paging. Places are the banner's own, so that in a mirrored panel the pages run the other way.

void LifePackageBanner::ChangeFlagTo(int page) {
  if (canMove) nowFlag = std::clamp(page, 0, static_cast<int>(pages.size()) - 1);
}

void LifePackageBanner::Frame() {
  if (!isDragging) scrolled += (nowFlag - scrolled) * kSettle;
  for (int page = 0; page < static_cast<int>(pages.size()); ++page) {
    pages[page]->SetAnchoredPosition({(page - scrolled) * kPageStep, 0});
    bottomOrders->Child(page)->Child(0)->SetActive(page == nowFlag);
  }
}

void LifePackageBanner::OnBeginDrag(const PointerEvent&) {
  isDragging = canMove;
  dragBegan = Time::RealNow();
  dragBeganOn = nowFlag;
}

void LifePackageBanner::OnDrag(const PointerEvent& event) {
  if (!isDragging) return;
  PointerEvent before = event;
  before.position = event.position - event.delta;
  double moved = dragSensitivity * (event.In(*object).x - before.In(*object).x);
  scrolled = std::clamp(scrolled - moved / kPageStep, 0.0, pages.size() - 1.0);
  ChangeFlagTo(static_cast<int>(std::lround(scrolled)));
}

void LifePackageBanner::OnEndDrag(const PointerEvent&) {
  if (!std::exchange(isDragging, false) || nowFlag != dragBeganOn) return;
  double way = scrolled - nowFlag;
  if (std::abs(way) > instantMoveSensitivity * (Time::RealNow() - dragBegan))
    ChangeFlagTo(nowFlag + (way > 0 ? 1 : -1));
}

// ----- buying

void LifePackageBanner::BuyTarvaskFavor() {
  reduceRank = false;
  Purchases::OnBought(lifePackageType(), [self = Ref(this)](ShopItemType kind) {
    if (self) self->OnLivesBought(kind);
  });
  Purchases::Buy(lifePackageType(), false);
}

void LifePackageBanner::OnLivesBought(ShopItemType kind) {
  if (kind == ShopItemType::TarvaskFavor) LifeChanger::before.Set(InitScript::Lifes() - kLivesOfFirstRank);
  bool isBeforeLevel = panelType == OpenPanelType::MenuPlay;
  FirebaseRecordManager::RecordDataByEvent(isBeforeLevel ? Event::Start_Game_Life_Pack_Purchase
                                                         : Event::Life_Shop_Life_Pack_Purchase);
  if (!isBeforeLevel)
    CoroutineManager::StartDelayedCoroutine(kCloseAfter, [] { MenuLifeShopControler::instance()->RunCloseCallback(); });
  SetPackageRank(packageRank() + 1);
  InitPanel();
}

void LifePackageBanner::OnGoldenPassBought() {
  bool isBeforeLevel = panelType == OpenPanelType::MenuPlay;
  FirebaseRecordManager::RecordDataByEvent(isBeforeLevel ? Event::Start_Game_Golden_Pass_Purchase
                                                         : Event::Life_Shop_Golden_Pass_Purchase);
  InitScript::RestoreLifes();
  InitPanel();
  if (!isBeforeLevel) MenuLifeShopControler::instance()->RunCloseCallback();
}
