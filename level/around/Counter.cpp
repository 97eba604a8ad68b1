#include "level/around/Counter.h"

#include <algorithm>

#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/turn/mainscript.h"
#include "shop/offers/OneTimePackageControler.h"

namespace {

constexpr int kFrames = 20;
constexpr int kFewMoves = 5;
constexpr Color kWhite{1, 1, 1, 1}, kRed{1, 0, 0, 1};
constexpr Color kUsualOutline{74 / 255.f, 14 / 255.f, 121 / 255.f, 1},
    kAlertOutline{83 / 255.f, 4 / 255.f, 4 / 255.f, 1};
constexpr double kGrowSeconds = 0.1, kShrinkSeconds = 0.5;
constexpr double kRescued = 3;                                                   // the size at each rescue
constexpr double kPopped = 2, kMostPopped = 2.5, kABubble = 0.1, kInARow = 0.2;  // the size at pops

template <class T>
T Shared(std::string_view name, T otherwise) {
  return GameInfoManager::Instance().GetGameTempData<T>(name, false, otherwise);
}

int ShownNumber() {
  if (PlayMode::IsInDungeon()) return PlayMode::DungeonLevel();
  int own = PlayMode::Played().shownNumber;
  return own != 0 ? own : CommonModel::Instance().OpenLevel();
}

}  // namespace

void Counter::Wake() {
  label = object->Get<Text>();
  anim = object->Get<ClipPlayer>();
  customOutline = object->Get<Outline>();
  localize = object->Get<LocalizedText>();
}

bool Counter::IsTimeToLook() { return Time::FrameNumber() % kFrames == 0; }

void Counter::Frame() {
  if (forceUpdate || IsTimeToLook()) RenewLabelText();
}

void Counter::StopAt(const std::string& text) {
  label->content = text;
  SetEnabled(false);
}

void Counter::RenewLabelText() {
  switch (counterType) {
    case CounterType::Moves:
      return ShowMoves();
    case CounterType::Scores:
    case CounterType::Score:
      label->content = CoinText(mainscript::Score());
      return;
    case CounterType::Level:
      if (localize) NameLevel(*localize);
      return;
    case CounterType::LevelNum:
      return StopAt(Str(ShownNumber()));
    case CounterType::Target:
      label->content = GetTargetText();
      return;
    case CounterType::TotalTargetNum:
      return StopAt(Str("/ ", LevelData::GetTotalTargetCount()));
    case CounterType::Gems:
      if (InitScript::allowCoinTextRenew) label->content = CoinText(RewardManager::ShownCoins());
      return;
    case CounterType::BallsText: {
      CommonModel& player = CommonModel::Instance();
      label->content = Str(player.BombProp() + player.LineProp() + player.WildProp() + player.StraightProp());
      return;
    }
    case CounterType::leftTimeText:
      label->content = FirstBuyTimeCountdown::Text();
      return;
    case CounterType::None:
      return;
  }
}

void Counter::ShowMoves() {
  constexpr float kEndless = 999;  // where there is no limit the counter is hidden
  int moves = static_cast<int>(std::min(LevelData::LimitAmount(), kEndless));
  bool few = moves <= kFewMoves, isRed = label->color == kRed;
  std::string text = Str(moves);
  if (label->content == text && few == isRed) return;
  label->content = text;
  if (caption) caption->SetTerm(moves == 1 ? "Level_Move" : "Level_Moves");
  if (GameEvent::State() != GameState::Playing || (!few && !isRed)) return;
  label->color = few ? kRed : kWhite;
  if (customOutline) customOutline->color = few ? kAlertOutline : kUsualOutline;
  if (!anim || anim->IsPlaying() == few) return;
  if (few) {
    anim->Play();
    SoundBase::Instance()->PlaySound(AudioKind::StepAlert);
  } else {
    anim->Stop();
    object->SetLocalScale(1);
  }
}

void Counter::NameLevel(LocalizedText& text) {
  int chapter = Shared("RogueStageTarget", 0);
  text.SetParameter(chapter >= 1 ? "CHAPTER_NUM" : "LEVEL_NUM", Str(chapter >= 1 ? chapter : ShownNumber()), false);
  text.SetTerm(chapter >= 1 ? "CHAPTER" : PlayMode::IsInDungeon() ? "Stage" : "LEVEL");
}

// ----- the goal

void Counter::ShowTotal(bool on) {
  Object* parent = object->Parent();
  if (Object* total = parent ? parent->Find("TotalTargetNum") : nullptr) total->SetActive(on);
}

std::string Counter::GetTargetText() {
  switch (LevelData::GetTarget()) {
    case TargetType::RescuePets: {
      object->SetLocalPosition(originalPos);
      ShowTotal(true);
      int rescued = LevelData::GetTargetCount();
      if (rescued > previousLastNum) {
        previousLastNum = rescued;
        ScaleTo(object, kRescued, kGrowSeconds);
      } else if (object->LocalScale().x != 1) {
        ScaleTo(object, 1, kShrinkSeconds);
      }
      return Str(rescued);
    }
    case TargetType::AllEliminate:
      ShowTotal(false);
      return LeftBubbles();
    case TargetType::Flee:
      ShowTotal(false);
      return mainscript::Instance() ? Str(mainscript::Instance()->climb.LastHigh) : "";
    default:
      return "";
  }
}

std::string Counter::LeftBubbles() {
  if (GameEvent::State() == GameState::WinProccess) {
    object->SetLocalScale(1);
    return "0";
  }
  int left = mainscript::Instance() ? mainscript::Instance()->LastBalls : 0;
  if (previousLastNum == 0) {
    previousLastNum = left;
  } else if (int popped = previousLastNum - left; popped < 1 || left == 0) {
    if (object->LocalScale().x != 1) ScaleTo(object, 1, kShrinkSeconds).OnDone(this, [this] { popNum = 0; });
  } else {
    previousLastNum = left;
    double scale = std::clamp(popped * kABubble + popNum + kPopped, 0.0, kMostPopped);
    ScaleTo(object, {scale, scale, 1}, kGrowSeconds);
    popNum += kInARow;
  }
  return Str(left);
}
