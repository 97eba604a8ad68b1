#include "level/road/results/PreFailedBanner.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/AppsFlyerManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/ExtraMoreMoveControl.h"
#include "level/around/VidirAimControl.h"
#include "level/around/props/PropsTips.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/GoingOn.h"
#include "level/road/results/ICanPrefailLoad.h"
#include "level/road/results/LostItems.h"
#include "level/turn/mainscript.h"

namespace {

using Records = FirebaseRecordManager;
using PrefailType = PrefailedBannerTipsPanel::PrefailType;

constexpr double kItemsGrowIn = 0.5;  // seconds
constexpr int kWatchedLevel = 30;

int OpenLevel() { return CommonModel::Instance().OpenLevel(); }

bool IsSet(RemoteConfigType setting) { return ConfigManager::Instance().GetValue_bool(setting); }

// True the first time ever.
bool MarkOnce(const char* key) {
  if (Preferences::GetInt(key) != 0) return false;
  Preferences::SetInt(key, 1);
  return true;
}

PrefailType DungeonStake() {
  auto dungeon = PlayMode::dungeon();
  if (!dungeon || !dungeon->hasGemLives) return PrefailType::Life;
  return dungeon->areGemsBlue ? PrefailType::GemBlue : PrefailType::Gem;
}

void RecordAnswer(bool goesOn) {
  int sawCard = LevelNotes::hasShownPack.Take();
  Records::RecordDataByEvent("Continue_With_Card_Record",
                             {"LevelNum", OpenLevel(), "CardPanelShowed", sawCard, "Active", goesOn ? 1 : 0});
}

}  // namespace

PrefailType PrefailedBannerTipsPanel::Stake() {
  const PlayMode::Level& level = PlayMode::Played();
  if (!level.costsLife || !level.lossTip.name.empty()) return PrefailType::None;
  return level.lifeKey.empty() ? DungeonStake() : PrefailType::Gem;
}

void PrefailedBannerTipsPanel::OnOpen() {
  PrefailType stake = Stake();
  loseLifeTipText->SetActive(stake == PrefailType::Life && InitScript::GetUnlimitedLifeTime() <= 0);
  lostGemTipText->SetActive(stake == PrefailType::Gem);
  lostGemBlueTipText->SetActive(stake == PrefailType::GemBlue);
  object->SetActive(true);
}

// ----- the offer

bool PreFailedBanner::isChallengeLevel() {
  return LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel();
}

int PreFailedBanner::Price() const { return GoingOn::PriceAfter(coinBuyStepsTime); }

void PreFailedBanner::Wake() {
  MenuAnimationPanel::Wake();
  addOffers(*offerHolder);
}

void PreFailedBanner::OnEnable() {
  ShowNormalFailPanel();
  ShowOffer();
  SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
}

void PreFailedBanner::ShowOffer() {
  if (showsPost(*offerHolder)) return;
  if (auto* own = offerHolder->Get<ICanPrefailLoad>()) own->Active();
}

void PreFailedBanner::OnDisable() {
  buyBallsImg->SetLocalScale(1);
  IsHasShowSpecialPanel = false;
}

void PreFailedBanner::Show() {
  if (!winningStreakPanel && *winningStreakLoad) {
    if (Asset<Template> source = (*winningStreakLoad)())
      winningStreakPanel = Instantiate(source, targetPanel->object->Parent());
  }
  SetActive(winningStreakPanel, false);
  if (extraTipPanel) DestroyNow(extraTipPanel.Get());
  MarkOnce(SELECTCONNECT_FIRST_FAILED);
  OfferAdvert();
  object->SetActive(true);
  coinCostText->content = CoinText(Price());
  if (IsSet(RemoteConfigType::IF_USE_BUY_MORE_STEPS_COIN_RISE) && coinBuyStepsTime >= 1) {
    ShowRisenPrice();
  } else if (winningStreakPanel && LostItems::winningStreak() > 0) {
    targetPanel->object->SetActive(false);
    winningStreakPanel->SetActive(true);
  }
  if (OpenLevel() == kWatchedLevel && MarkOnce("LevelThirty_FailRecord")) {
    Records::RecordDataByEvent("LevelThirty_Fail");
    AppsFlyerManager::SendEvent("LevelThirty_Fail");
  }
}

// An offer may count though nobody takes it.
void PreFailedBanner::OfferAdvert() {
  videoImg->SetActive(false);
  ConfigManager& settings = ConfigManager::Instance();
  int today = ExtraMoreControlModel::Instance().TodayContinousCount.GetValue();
  if (IsSet(RemoteConfigType::IF_OUT_MOVE_NONUSE_WHATCH_VIDEO)) --canWatchVideo;
  if (today >= settings.GetValue_int(RemoteConfigType::Ads_MoreStep_MaxLimit)) canWatchVideo = 0;
  bool isAllowed =
      today > settings.GetValue_int(RemoteConfigType::TodayContinousLevel_Count) || ExtraMoreMoveControl::CanUseAds();
  bool isReady = RewardedVideo::GetRewardedAdsReady() && RewardedVideo::CanWatchMoreMoveAds() && canWatchVideo > 0;
  if (!isAllowed || !isReady) return;
  bool isHidden = IsSet(RemoteConfigType::IF_First_Failed_Hide_VideoBtn) ? MarkOnce("First_Failed_Hide_VideoBtn")
                                                                         : DungeonStake() != PrefailType::Life;
  if (isHidden || !PlayMode::Played().offersAdvertMoves) return;
  videoImg->SetActive(true);
  Records::RecordDataByEvent("Ads_For_Moremove_Show");
}

void PreFailedBanner::ShowRisenPrice() {
  for (const Ref<Object>& part : {moreMoveIcon, character, videoImg}) part->SetActive(false);
  describeObj->SetLocalPosition({});
  newCoinBuyPanel->SetActive(coinBuyStepsTime == 1);
  secondNewCoinBuyPanel->SetActive(coinBuyStepsTime > 1);
}

void PreFailedBanner::ShowNormalFailPanel() {
  targetPanel->OnOpen();
  character->SetActive(true);
  SpecialText->SetActive(false);
  challengeText->SetActive(false);
  if (!mainscript::Instance()) return;
  panelTitleImage->sprite = titleSprite.at(isChallengeLevel());
  constexpr TargetType kPictured[] = {TargetType::Flee, TargetType::RescuePets, TargetType::AllEliminate};
  for (size_t i = 0; i < std::size(kPictured); ++i) {
    if (LevelData::GetTarget() == kPictured[i]) failImage->sprite = pictures.at(i);
  }
}

// ----- going on

void PreFailedBanner::OnWatchVideoClick() {
  --canWatchVideo;
  ExtraMoreControlModel::Instance().AddContinousLevelCount();
  Records::RecordDataByEvent("Ads_Out_Move_Whatch_Video");
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::WATCH_MOREMOVE_AD});
}

void PreFailedBanner::OnRestartGameClick() {
  SoundBase::Instance()->PlaySound(AudioKind::GameStart);
  coinBar->SetActive(false);
  PropsTips::HideSelectPropEffect();
  if (VidirAimControl* hero = mainscript::Instance()->vidirControl.Get()) hero->PlayCharacterBackFromLose();
  auto bought = [self = Ref(this)] {
    if (self) self->OnContinueBought();
  };
  AnimationManager::Instance()->RestartPlay(Price(), bought, [bar = coinBar] { SetActive(bar, true); });
}

void PreFailedBanner::OnContinueBought() {
  int level = GameEvent::Instance()->currentLevel;
  Records::RecordDataByEvent("Get_More_Moves_Start_Coins", {"LevelNum", level});
  LevelNotes::boughtMoves.Set(1);
  object->SetActive(false);
  coinBar->SetActive(true);
  RecordAnswer(true);
  if (isChallengeLevel()) Records::RecordDataByEvent("Challenge_Level_Out_Move_On_Coin", {"LevelNum", level});
  Balance::Change("MoreMoveCount", 1);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::USE_COIN_MOREMOVE});
  if (const std::string& own = PlayMode::Played().reports; !own.empty())
    Records::RecordDataByEvent(own + "_Rush_Get_Extra_Moves", {"LevelNum", OpenLevel()});
}

// ----- giving up

void PreFailedBanner::OnCloseClick() {
  if (!GameEvent::IsUndecided()) return;  // the panel stays while an interstitial may come
  if (!IsHasShowSpecialPanel && ShowSpecialFailPanel()) {
    IsHasShowSpecialPanel = true;
    warnedAt = Time::RealNow();
    return;
  }
  if (IsHasShowSpecialPanel && Time::RealNow() - warnedAt < Input::kDoubleTap) return;  // he hasn't seen it yet
  DelegateX::InvokeSafely(std::exchange(*failAction, nullptr));
  {
    Preferences::Together together;
    RecordFailedCount();
    if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE) {
      LevelModel::Instance().SetChallengeLevelResult(LevelModel::GivenUp);
      LevelModel::Instance().ClearChallengeLevelReward();
    }
  }
  RecordAnswer(false);
  GameEvent::Instance()->GameEnded();
  AnimationManager::Instance()->StartPreGameOver(object);
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
}

void PreFailedBanner::RecordFailedCount() {
  LostTries::Add(OpenLevel());
  Records::RecordDataByEvent("Out_Move_Spend_Coin_Get_ExtraMoremove");
}

ItemPackage PreFailedBanner::GetSpecialData() { return LostItems::Collect(); }

bool PreFailedBanner::ShowSpecialFailPanel() {
  if (ShowExtraTip()) return true;
  std::vector<SubItemData> items = GetSpecialData().GetItems();
  if (items.empty() && !isChallengeLevel()) return false;
  HideOffers();
  character->SetActive(true);
  if (isChallengeLevel()) {
    challengeText->SetActive(true);
    LostItems::ShowChallengeItems(*challengeItemParent);
  } else {
    if (items.size() > Max_CanShow_ItemNum) items.resize(Max_CanShow_ItemNum);
    SpecialText->SetActive(true);
    LostItems::Show(*SpecialItemParent, items);
  }
  Object* grid = (isChallengeLevel() ? challengeItemParent : SpecialItemParent).Get();
  grid->SetLocalScale(0.1);
  ScaleTo(grid, 1, kItemsGrowIn).SetEase(Ease::OutBack);
  return true;
}

bool PreFailedBanner::ShowExtraTip() {
  const PlayMode::Piece& source = PlayMode::Played().lossTip;
  if (source.name.empty()) return false;
  auto come = [self = Ref(this)](Object& tip) {
    tip.SetLocalPosition({});
    if (self) self->extraTipPanel = &tip;
  };
  AssetBundleManager::Instance().LoadObjectAsync(source.bundle, source.name, come, nullptr,
                                                 targetPanel->object->Parent());
  HideOffers();
  character->SetActive(false);
  return true;
}

void PreFailedBanner::HideOffers() {
  targetPanel->object->SetActive(false);
  for (const Ref<Object>& part : {newCoinBuyPanel, secondNewCoinBuyPanel, winningStreakPanel}) SetActive(part, false);
}
