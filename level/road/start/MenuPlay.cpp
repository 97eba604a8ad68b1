#include "level/road/start/MenuPlay.h"

#include <algorithm>

#include "ads/AdsSDKManager.h"
#include "ads/RewardedVideo.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/time/Tween.h"
#include "engine/ui/UIRect.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/around/EnergySupple.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlayFirstTip.h"
#include "shop/lives/LifePackageBanner.h"
#include "ui/kit/PanelMotion.h"
#include "ui/kit/PanelTheme.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr double kBlurFades = 0.1;  // seconds
constexpr int kFirstAdvertLevel = 27, kLastDungeonAdvertLevel = 9;
// Design pixels by which the panel makes room for the life package, which itself keeps clear of the banner advert.
constexpr double kLift = 200, kLiftOverAdvert = 210;
constexpr double kTop = 800;           // design pixels from the panel's origin up to its ribbon's edge
constexpr double kHeadFoot = 444;      // the same up to the foot of the picture above the panel
constexpr double kSinksSeconds = 0.3;  // when the package has been bought

// The picture above the panel, as large as the screen has room for it.
double HeadScale(const UIRect& panel, const Object& head, double lift) {
  return std::min(1.0, (panel.Height() / 2 - lift - kHeadFoot) / UIRect::Of(&head)->Height());
}

bool IsInLevel() { return Scenes::ActiveName() == "game"; }
int Setting(RemoteConfigType name) { return ConfigManager::Instance().GetValue_int(name); }

bool OffersAdvertStart() {
  if (InitScript::nowLevel() < kFirstAdvertLevel || !RewardedVideo::GetRewardedAdsReady()) return false;
  if (auto dungeon = PlayMode::dungeon()) {
    GameUtils::Log(Str(dungeon->name, "OpenLevel:", PlayMode::DungeonLevel()));
    if (PlayMode::DungeonLevel() > kLastDungeonAdvertLevel) return false;
  }
  return InitScript::nowLevel() > Setting(RemoteConfigType::SHOW_ADS_BOOST_ON_MAP_LEVEL);
}

bool HasRoomForStrip(LevelLocalBtnType kind) {
  using enum LevelLocalBtnType;
  return !PlayMode::IsInDungeon() && (kind == None || kind == Normal || kind == Person);
}

bool OffersLifePackage() {
  return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_Start_Game_Life_Pack_Show) &&
         CommonModel::Instance().OpenLevel() == InitScript::nowLevel() && TarvaskFavorManager::HasOffer();
}

}  // namespace

MenuPlay* MenuPlay::OfHub() {
  MenuManager* hub = MenuManager::Instance();
  Object* panel = hub ? hub->MenuPlay() : nullptr;
  return panel ? panel->Get<MenuPlay>() : nullptr;
}

LevelDifficult MenuPlay::levelDifficult() {
  if (!PlayMode::Played().difficultyCounts) return LevelDifficult::NORMAL;
  return LevelData::GetDiffcultyOnLevel_NoDeal(CommonModel::Instance().OpenLevel());
}

void MenuPlay::Wake() {
  if (*secondaryShow) (*secondaryShow)(normalPlay.Get());
}

void MenuPlay::Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &MenuPlay::OnBought); }

void MenuPlay::OnEnable() {
  MenuManager* hub = MenuManager::Instance();
  if (!hub || !theme) return;
  ClientNotifier::Instance().Bind(this);
  isQuitting = false;
  object->SetAsLastSibling();
  hub->SetBlurOn(kBlurFades, object);
  hub->SetUIColliderActive(false);
  ShowStars();
  TargetImage();
  ShowButtons();
  bool hasFailed = IsInLevel() && GameEvent::State() != GameState::ContinuePlay;
  for (const Ref<Object>& part : hopefulParts) part->SetActive(!hasFailed);
  for (const Ref<Object>& part : failedParts) part->SetActive(hasFailed);
  if (IsInLevel()) {
    RefreshBoost();
    ShowBoostTipPanel();
    if (EnergySupple* lamp = EnergySupple::Instance()) lamp->HideSupple();
    if (hasFailed) ShowAsFailed();
  } else {
    ShowBoostGuide();
    tempLevelPrefab->clear();
  }
  ShowPanelByType();
  CheckActivityIcon();
  ShowStrip();
  CallAfter("guide", PanelMotion::kOpenSeconds, [this] { ShowChallengeLevelGuide(); });
}

void MenuPlay::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  CancelCall("lifePackage");
  CancelCall("guide");
  // A level that has ended stays so: from Map its turns could go on.
  if (GameEvent* game = GameEvent::Instance(); game && !IsInLevel()) game->SetGameStatus(GameState::Map);
  ClearShowingHooks();
  for (const Ref<Object>& made : std::exchange(closeRemoveGameObjects, {})) Destroy(made);
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOff(kBlurFades);
}

void MenuPlay::ShowButtons() {
  bool isAdvertFirst = ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_MenuPlay_Switch_AdsBtnPos);
  for (const Ref<Object>& button : {VideoButtonNew, RetryVideoBtn})
    isAdvertFirst ? button->SetAsFirstSibling() : button->SetAsLastSibling();
  VideoButtonNew->SetActive(LevelNotes::hidesAdvert.Take() == 0);
  bool withAdvert = !IsInLevel() && OffersAdvertStart();
  playButton->SetActive(!withAdvert);
  playWithVideoButtonNew->SetActive(withAdvert);
  retryNewButton->SetActive(false);
  RetryVideoBtn->SetActive(false);
  if (!*extraButton || IsInLevel()) return;
  Object* decoration =
      Instantiate((*extraButton)(), withAdvert ? playWithVideoButtonNew->Find("Play") : playButton.Get());
  decoration->SetLocalPosition({});
  closeRemoveGameObjects.push_back(decoration);
}

void MenuPlay::ShowAsFailed() {
  ShowBoostRecommended();
  playButton->SetActive(false);
  retryNewButton->SetActive(true);
  RetryVideoBtn->SetActive(InitScript::nowLevel() > Setting(RemoteConfigType::LEVEL_SHOW_RETRY_ADS_BUTTON));
  MenuManager::winningStreak = 0;
  CallAfter("offer", PanelMotion::kOpenSeconds, [this] {
    if (object->Active() && !isQuitting && LevelEntry::Check() == LevelEntry::Lack::None)
      AnimationManager::CheckAdBonus();
  });
}

void MenuPlay::ShowStrip() {
  bool hasRoom = HasRoomForStrip(LevelLocalBtnType), sellsLives = hasRoom && OffersLifePackage();
  bool hasPost = hasRoom && !sellsLives && showsPost(*postHolder);
  UIRect& place = *object->Get<UIRect>();
  double lift = std::min(AdsSDKManager::IsNoAds() ? kLift : kLiftOverAdvert, place.Height() / 2 - kTop);
  if (!sellsLives) lift = 0;
  place.SetAnchoredY(lift);
  Object& head = *theme->headImage->object;
  head.SetLocalScale(HeadScale(place, head, lift));
  postHolder->SetActive(hasPost);
  lifePackage->SetActive(sellsLives);
  if (!sellsLives) lifePackage->Get<TarvaskFavorManager>()->DestroyLifePackage();
}

// The banner stays until the panel closes, for its purchase may still have something to do.
void MenuPlay::OnBought() {
  CallAfter("lifePackage", 0, [this] {
    if (!lifePackage->Active() || TarvaskFavorManager::HasOffer()) return;
    lifePackage->SetActive(false);
    MoveAnchoredYTo(object, 0, kSinksSeconds);
    Object& head = *theme->headImage->object;
    ScaleTo(&head, HeadScale(*object->Get<UIRect>(), head, 0), kSinksSeconds);
  });
}

void MenuPlay::OnQuitClick() {
  if (clickPlay || LevelEntry::IsLeaving() || std::exchange(isQuitting, true)) return;
  auto* panel = object->Get<AnimationManager>();
  panel->AddCallback([this] { Quit(); });
  panel->Close();
}

void MenuPlay::Quit() {
  object->SetActive(false);
  if (!IsInLevel()) LevelEntry::Forget();
  LevelLocalBtnType = ::LevelLocalBtnType::Normal;
  closeEvent->RaiseOnce();  // an event that brings its own panel back comes before whatever waits
  ProcessManager::Instance().SetProcessState(ProcessType::OpenPlay, ProcessState::End);
  object->Get<AnimationManager>()->FailAndGoToMap();
}

void MenuPlay::OnRetryClick() { object->Get<AnimationManager>()->ReStartGame(); }

void MenuPlay::OnClickFirstTipBtn() {
  if (hasFirstReward()) firstTip->object->Active() ? firstTip->Hide() : firstTip->Show();
}
