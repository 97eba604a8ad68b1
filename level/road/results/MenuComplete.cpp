#include "level/road/results/MenuComplete.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/Counter.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/CommonMenuWin.h"
#include "level/road/results/StarsFlyControlerManager.h"
#include "level/road/results/WinCoins.h"
#include "level/road/results/WinQuestions.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlayHooks.h"
#include "level/turn/mainscript.h"
#include "shop/ProductCard.h"
#include "shop/offers/MenuWinShopUI.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

// Seconds.
constexpr double kFirstStar = 0.3, kStarStep = 0.2;  // as the stars land in their animation
constexpr double kScoreStep = 0.02, kTitleIn = 0.3, kChestDelay = 0.5;
constexpr double kEndPose = 4;  // every animation of the screen is over by then

constexpr int kScoreSteps = 30;
constexpr AudioKind kStarSounds[] = {AudioKind::WinStarCollect1, AudioKind::WinStarCollect2,
                                     AudioKind::WinStarCollect3};
constexpr const char* kNoFirstPass = "NoFirstPassLevelActivity";

struct Dress {
  const char* glow;
  Palette frame, ribbon;
};

Dress DressOf(LevelDifficult difficulty, bool isFirstChallengeTry) {
  if (difficulty == LevelDifficult::HARD) return {"03", Palette::Violet, Palette::Violet};
  if (difficulty == LevelDifficult::HEROIC) return {"04", Palette::Crimson, Palette::Crimson};
  if (isFirstChallengeTry) return {"06", Palette::Yellow, Palette::Orange};
  return {"02", Palette::Blue, Palette::Red};
}

// One who has played before the chest came gets its guide.
bool IsOldPlayer() {
  return Preferences::GetInt("NowLevel") - 1 > 1 && Preferences::GetInt("StartStarChestGuide") != 1;
}

void OfferNewestLevel() {
  int level = CommonModel::Instance().NowLevel();
  MenuPlayHooks::ClearAddItems();  // of the level that is won
  GameEvent::Instance()->SetGameStatus(GameState::ContinuePlay);
  LevelEntry::Open({.number = level});
  LevelData::GetTargetOnLevel(level);
  MenuManager& hub = *MenuManager::Instance();
  SetActive(hub.MenuWin, false);
  SetActive(hub.MenuPlay(), true);
}

}  // namespace

int MenuComplete::Stars() { return std::clamp(mainscript::Instance()->stars, 1, 3); }

int MenuComplete::StarsBefore() { return std::max(GameEvent::Instance()->lastStarNum, 0); }

bool MenuComplete::IsFirstChallengeTry() {
  return LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel();
}

void MenuComplete::Wake() {
  if (!Instance()) instance = Ref(this);
  for (const Ref<Object>& later : {claimAreaOld, continueBtn, coinTile}) later->SetActive(false);
  SetActive(starChest, false);
  bannerImage->SetActive(StarsFlyControlerManager::isShowStarChestMap());
  BGBtn->SetListener([] { MenuManager::Instance()->SkipWin(); });
  ClientNotifier::Instance().Bind(this);
  if (creatorBall* board = creatorBall::Instance()) SetActive(board->ghostBorder, false);
}

void MenuComplete::OnEnable() {
  // It comes back only as the backdrop of the boar's farewell.
  if (!mainscript::Instance() || std::exchange(hasOpened, true)) return;
  DressForDifficulty();
  size_t look = ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_GameOver_Switch_AdsBtnColor);
  BtnImage->sprite = RecordSprites.at(look);
  Lettering& letters = doubleImgOld->object->GetOrAdd<Lettering>();
  letters.on = RecordColors.at(look);
  letters.Apply();
  doubleImgOld->content = Str("x", WinCoins::Multiple());
  LevelModel::Instance().isFirstPassLevel = true;
  mainscript::SetScore(mainscript::maxScore);  // more moves may be left than bubbles are shot for them
  menuWinScoreCor = StartRoutine(CountScore());
  ApplyQuickNextLevel();
  WinQuestions::opened(*this);
}

void MenuComplete::DressForDifficulty() {
  LevelDifficult difficulty = LevelData::GetDifficult();
  Dress dress = DressOf(difficulty, IsFirstChallengeTry());
  winningGlow->Play(dress.glow, true);
  winningStar->animation.clear();
  winningStar->StartAfresh();
  PanelTheme& theme = *panel->Get<PanelTheme>();
  theme.main = dress.frame;
  theme.second = dress.ribbon;
  theme.Apply();
  Counter::NameLevel(*levelNum->Get<LocalizedText>());
  levelNum->SetLocalScale(0);
  CallAfter("title", kTitleIn, [this, state = static_cast<int>(difficulty) + 1] {
    GameUtils::ChangeTextOutline(*levelNum->Get<Text>(), SpriteManager::Instance()->GetLevelShadowColor(state, false));
    ScaleTo(levelNum.Get(), 1, kTitleIn).SetEase(Ease::OutBack);
  });
}

// Without the advert's button the row of buttons centres the other.
void MenuComplete::ApplyQuickNextLevel() {
  ConfigManager& settings = ConfigManager::Instance();
  if (!settings.GetValue_bool(RemoteConfigType::IF_QUICKLY_POP_UP_NEXT_LEVEL)) return;
  int newest = CommonModel::Instance().NowLevel();
  if (settings.GetValue_int(RemoteConfigType::PASS_LEVELS_FORCE_GO_MAP) >= newest) {
    videoBtn->SetActive(false);
    claimBtn->Find("Label")->Get<LocalizedText>()->SetTerm("CONTINUE");
    if (newest <= LevelModel::Instance().LEVEL_NUM() && PlayMode::Played().PageAfter().empty() &&
        !PlayMode::IsInDungeon())
      menuWinEndAction = OfferNewestLevel;
  }
  if (settings.GetValue<int>(GameStrings::REMOTE_CONFIG_PASS_LEVELS_UNLOCK_ADSFORMOREMONEY) >= newest ||
      settings.GetValue_bool(RemoteConfigType::If_Remove_Normal_MoreCoin_Ads))
    videoBtn->SetActive(false);
}

Routine MenuComplete::CountScore() {
  int total = mainscript::maxScore, from = total / 5;
  int step = std::max((total - from) / kScoreSteps, 1);
  for (int64_t shown = from; shown <= total; shown += step) {
    score->content = CoinText(static_cast<int>(shown));
    co_await Seconds(kScoreStep);
  }
  score->content = CoinText(total);
  Sequence()
      .Append(ScaleTo(score->object, 1.2, 0.1))
      .Append(ScaleTo(score->object, 1.22, 0.15))
      .Append(ScaleTo(score->object, 1, 0.25).SetEase(Ease::OutBounce));
}

void MenuComplete::OnFinished() {
  if (hasOpened && !isSkipped && !hasOver) menuWinAnimCor = StartRoutine(ShowStars());
}

Routine MenuComplete::ShowStars() {
  winningStar->Play(Str("0", Stars()));
  GameEvent::Instance()->canSkip = true;
  winOffer->TriggerShopActive([self = Ref(this)] {
    if (!self) return;
    MenuManager::Instance()->HideSkipGameObject();
    self->ShowCoins();
  });
  for (int star = 0; star < Stars(); ++star) {
    co_await Seconds(star == 0 ? kFirstStar : kStarStep);
    SoundBase::Instance()->PlaySound(kStarSounds[star]);
  }
  confetti->SetActive(true);
  ShowStarChest();
  co_await Seconds(0.2);
  if (EarnsMedal()) co_await ShowMedal();
  Preferences::Delete(kNoFirstPass);
}

void MenuComplete::ShowStarChest() {
  using Flight = StarsFlyControlerManager;
  if (std::exchange(hasShownChest, true)) return;
  int level = CommonModel::Instance().OpenLevel();
  if (!PlayMode::IsInDungeon() && level <= LevelModel::Instance().LEVEL_NUM() && !Flight::isShowStarChestMap()) {
    if (starChest) starChest->SetActive(WinQuestions::fillStarChest(*starChest, std::max(Stars() - StarsBefore(), 0)));
    if (StarsBefore() < Stars()) {
      Flight::newStarNum = Stars();
      Flight::SetCurrentLevel(level);
    }
    constexpr const char* kProcess = "StarChestSlider";
    bool isOldPlayer = IsOldPlayer();
    if (!isOldPlayer) Preferences::SetInt("StartStarChestGuide", 1);
    auto fill = [isOldPlayer] {
      CoroutineManager::StartDelayedCoroutine(kChestDelay, [isOldPlayer] {
        Flight::Instance()->StarsFly(nullptr, isOldPlayer);
        ProcessManager::Instance().SetProcessState(kProcess, ProcessState::End);
      });
    };
    ProcessManager::Instance().InsertRegister(kProcess, fill, nullptr, false, true, false, true);
  }
  CloseEmptyRow();
}

bool MenuComplete::EarnsMedal() const {
  return MenuPlayHooks::hasFirstReward() && Preferences::GetInt(kNoFirstPass) == 0 && StarsBefore() == 0;
}

Routine MenuComplete::ShowMedal() {
  co_await Seconds(0.4);
  firstPassMedal->object->SetActive(true);
  firstPassMedal->Play("active");
  co_await Seconds(0.35);
  firstPassEffect->SetActive(true);
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  co_await Seconds(0.25);
  commonMenuWin->ChangeShowReward();
}

void MenuComplete::SkipWinMenuAnim() {
  if (std::exchange(isSkipped, true)) return;
  score->content = CoinText(mainscript::maxScore);
  ShowCoins();
  bool wasOver = hasShownChest && menuWinAnimCor.IsOver();
  menuWinAnimCor.Stop();
  menuWinScoreCor.Stop();
  if (wasOver) return;
  Guarded("skipping the win screen", [this] {
    if (!winningStar->Current()) winningStar->Play(Str("0", Stars()));
    winningStar->Current()->time = kEndPose;
    confetti->SetActive(true);
    if (EarnsMedal()) {
      firstPassMedal->object->SetActive(true);
      firstPassMedal->Play("active")->time = kEndPose;
      commonMenuWin->ChangeShowReward();
    }
    Preferences::Delete(kNoFirstPass);
    ShowStarChest();
  });
}
