// When the moves have run out: more of them, or the end. And the purchases that a level's panels offer.
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/services/Adverts.h"
#include "engine/ui/Button.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/VidirAimControl.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/props/PropKinds.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/GoingOn.h"
#include "level/road/start/CoinPrice.h"
#include "level/road/start/LevelEntry.h"
#include "level/turn/mainscript.h"
#include "shop/Purchases.h"
#include "shop/lives/MenuLifeShopNew.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/TouchHold.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kBoughtMoves = 5, kAdvertMoves = 3, kGiftMoves = 3;
constexpr int kPlainPurchases = 2;  // in a level, before a booster comes with the moves
constexpr int kRefillPrice = MenuLifeShopNew::kRefillPrice;
constexpr double kAdvertPause = 0.5, kButtonRests = 1;  // seconds

bool DoesPriceRise() {
  return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_BUY_MORE_STEPS_COIN_RISE);
}

// How often the offer was bought in this level.
int* PurchasesBefore() {
  MenuManager* hub = MenuManager::Instance();
  return hub && hub->preFailedBanner ? AnimationManager::coinBuyStepsOf(*hub->preFailedBanner) : nullptr;
}

// What comes for nothing with the pass brings the moves alone.
bool BringsBooster(int price) {
  const int* before = PurchasesBefore();
  return price > 0 && before && *before >= kPlainPurchases && DoesPriceRise();
}

void ShowLamp() {
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(false);
}

void CheerUp() {
  mainscript* level = mainscript::Instance();
  if (level && level->vidirControl) level->vidirControl->PlayCharacterBackFromLose();
}

void KeepOverUndo(int moves) {
  if (TurnbackClockManager* undo = TurnbackClockManager::Instance()) undo->limitAmount += static_cast<float>(moves);
}

// What was paid for isn't lost with an arrival that fails.
void GrantAtOnce(int moves) {
  LevelData::SetLimitAmount(LevelData::LimitAmount() + static_cast<float>(moves));
  GameEvent::Instance()->SetGameStatus(GameState::Playing);
  ShowLamp();
}

void ReportContinue(int price) {
  FirebaseRecordManager::Arguments spent{"Num", price, "Source", "MoreMove"};
  if (PlayMode::isLavaQuestOpen() && !InitScript::Instance()->IsInDungeon())
    spent.insert(spent.end(), {"LavaQuest", 1});
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, spent);
  if (PlayMode::IsInDungeon()) {
    FirebaseRecordManager::RecordDataByEvent(
        Event::Dungeon_Get_Extra_Moves,
        {"LevelNum", CommonModel::Instance().OpenLevel(), "DungeonLevelNum", LevelEntry::DungeonLevel()});
  }
  FirebaseInit::RecordEventSpendVirtualCurrency("OutOfMove_Addmoves", price, "COIN");
}

void BringBoughtMoves(int price) {
  bool bringsBooster = BringsBooster(price);
  bool areComing = Guarded("the bought moves", [bringsBooster] {
    ShowLamp();
    if (!bringsBooster) return mainscript::Instance()->ShowBonus(kBoughtMoves);
    FirebaseRecordManager::RecordDataByEvent("OutOfMove_Addmoves_Success");
    (*InitScript::bUseBoost)[InitScript::kFiveMovesBoost] = true;
    mainscript::Instance()->ShowRandomBoost();
  });
  int moves = kBoughtMoves + (!areComing && bringsBooster ? kGiftMoves : 0);
  KeepOverUndo(moves);
  if (!areComing) GrantAtOnce(moves);
}

// The next purchase costs more; from the second one on a prop comes with it.
void RaisePrice() {
  int* steps = PurchasesBefore();
  if (!steps) return;
  if (*steps >= 1) MenuAddProp::Instance()->SetDisposableProp(chance.Pick(PropKind::all).type);
  *steps = std::min(*steps + 1, GoingOn::kRises);
}

void PutOfferAway(Object* offer) {
  if (!offer) return;
  AnimationManager::advertUsedOn(*offer);
  offer->SetActive(false);
}

bool MayShowFailAdvert() {
  ConfigManager& settings = ConfigManager::Instance();
  bool hasPlayed = LevelData::LimitAmount() < LevelData::OriginLimitAmount;
  return hasPlayed && !AdsSDKManager::IsNoAds() && settings.GetValue_bool(RemoteConfigType::IF_SHOW_FAIL_INTERSTIAL) &&
         LevelData::LimitAmount() <= settings.GetValue_int(RemoteConfigType::SHOW_FAIL_ADS_LEFT_STEPS);
}

Routine EndLevel(Ref<Object> panelToHide, bool toMap) {
  std::optional<TouchHold> hold(std::in_place);
  co_await EndOfFrame();
  if (MayShowFailAdvert()) {
    GameEvent::Instance()->SetGameStatus(GameState::PreGameOver);
    co_await NextFrame();
    if (Adverts::OnShow()) SetActive(panelToHide, false);  // answered, it doesn't come up again behind the advert
    co_await Seconds(kAdvertPause - PanelMotion::kCloseSeconds);
    if (panelToHide && panelToHide->Active()) PanelMotion::Close(*panelToHide);
    co_await Seconds(PanelMotion::kCloseSeconds);
  }
  hold.reset();
  if (toMap) {
    AnimationManager::Instance()->FailAndGoToMap();
  } else {
    GameEvent::Instance()->SetGameStatus(GameState::GameOver);
  }
  SetActive(panelToHide, false);
}

}  // namespace

// ----- more moves

void AnimationManager::RestartPlay(int price, Action complete, Action shopClosed) {
  if (!GameEvent::IsUndecided()) return;
  if (InitScript::Gems() < price) {
    return CoinPrice::OpenShopFor("MoreMove", [price, complete, shopClosed] {
      DelegateX::InvokeSafely(shopClosed);
      if (InitScript::Gems() >= price) Instance()->RestartPlay(price, complete);
    });
  }
  {
    Preferences::Together save;
    if (!InitScript::Instance()->SpendGems(price)) return;
    LevelNotes::unusedPrice.SetValue(price);
  }
  Ref<GameEvent> game = GameEvent::Instance().Get();
  game->hasPlayerDecided = true;
  CoroutineManager::StartWaitUntil([] { return GameEvent::State() != GameState::PreFailed; },
                                   [game] {
                                     if (game) game->hasPlayerDecided = false;
                                   });
  ReportContinue(price);
  BringBoughtMoves(price);
  DelegateX::InvokeSafely(complete);
  if (DoesPriceRise()) RaisePrice();
}

void AnimationManager::GoOnFailed(Object* panel) {
  PutOfferAway(panel);
  bool areComing = Guarded("the moves for an advert", [] {
    ShowLamp();
    mainscript::Instance()->ShowBonus(kAdvertMoves);
  });
  KeepOverUndo(kAdvertMoves);
  if (!areComing) GrantAtOnce(kAdvertMoves);
  CheerUp();
}

void AnimationManager::GetEnergy(Object* panel) {
  PutOfferAway(panel);
  ShowLamp();
  mainscript::Instance()->ShowEnergyBonus();
  KeepOverUndo(1);
  CheerUp();
}

// ----- the end

void AnimationManager::StartPreGameOver(Ref<Object> panel) { PreGameOver(panel.Get(), PlayMode::IsInGemDungeon()); }

void AnimationManager::GameOver() { PreGameOver(nullptr, PlayMode::IsInGemDungeon()); }

void AnimationManager::GameOverAndGoToMap() {
  if (!GameEvent::IsUndecided()) return;
  GameEvent::Instance()->GameFailed();
  PreGameOver(nullptr, true);
}

void AnimationManager::PreGameOver(Object* panelToHide, bool toMap) {
  if (!GameEvent::IsUndecided()) return;
  GameEvent::Instance()->hasPlayerDecided = true;
  CoroutineManager::GetInstance()->StartRoutine(EndLevel(panelToHide, toMap));  // this one's panel may be hidden
}

void AnimationManager::ShowGameOver() {
  SoundBase::Instance()->PlaySound(AudioKind::GameOver);
  object->SetActive(false);
  MenuManager::Instance()->ShowGameFailedMenu();
}

// ----- purchases

void AnimationManager::BuyLife(Ref<Object> button) {
  if (InitScript::GetLife() >= InitScript::CapOfLife() || InitScript::GetUnlimitedLifeTime() > 0) return;
  if (Ref<Button> pressed = button ? button->Get<Button>() : nullptr) {
    pressed->interactive = false;
    CoroutineManager::StartDelayedCoroutine(pressed.Get(), kButtonRests, [pressed] { pressed->interactive = true; });
  }
  FirebaseRecordManager::RecordDataByEvent(Event::Life_Shop_Buy, {"ItemName", "3000coins_start"});
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  if (InitScript::Gems() < kRefillPrice) {
    MenuManager::Instance()->openType = "LifeClick";
    return CoinPrice::OpenShopFor("Life");
  }
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", kRefillPrice, "Source", "BuyLife"});
  InitScript::Instance()->TrySpendGems(kRefillPrice, [] { Purchases::GrantWithoutStore(ShopItemType::RefillLives); });
  FirebaseRecordManager::RecordDataByEvent(Event::Life_Shop_Buy, {"ItemName", "3000coins_successful"});
  FirebaseInit::RecordEventSpendVirtualCurrency("RefillLives", kRefillPrice, "COIN");
}

void AnimationManager::BuyGems() { InitScript::Instance()->BuyGems(); }

void AnimationManager::BuyLifeShop() { MenuManager::Instance()->OnLifeShopClick(); }
