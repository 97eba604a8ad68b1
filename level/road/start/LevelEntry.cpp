#include "level/road/start/LevelEntry.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/Rewards.h"
#include "engine/objects/Scenes.h"
#include "engine/store/DeviceKeys.h"
#include "engine/time/Time.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlay.h"
#include "ui/shell/LoadTimer.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kEventRefill = 4 * 3600;  // seconds
constexpr int kWatchedLevel = 60;       // has events of its own
// Of the device: a phone that takes the progress over from the cloud has cut no level off.
PlayerPrefLink<LevelEntry::Ended> Saved() {
  return PlayerPrefLink<LevelEntry::Ended>(Str(Preferences::kOfTheDevice, "LevelEntered"));
}
bool IsUnderWay() { return Saved().HasKey() && Saved().GetValue().end == PlayMode::End::UnderWay; }

Static<PlayMode::Level> played;
Static<bool> isNextMarked{false};
Static<int> leftScene{-1};  // by the count of switches

PlayMode::Kind KindOf(const PlayMode::Level& level, bool isMarked) {
  using enum PlayMode::Kind;
  if (level.dungeonLevel > 0)
    return level.dungeonLevel >= Preferences::GetInt(PlayMode::dungeon()->name + "NowLevel", 1) ? Island : Other;
  if (level.standsForNewest) return Contest;
  if (!level.owner.empty()) return Other;
  if (level.number == std::max(1, CommonModel::Instance().NowLevel())) return Newest;
  return isMarked || LevelEntry::hasIcon(level.number) ? Marked : Replay;
}

void SetDungeonLevel(int level) {
  std::string key = PlayMode::dungeon()->name + "OpenLevel";
  Preferences::SetInt(key, level);
  GameInfoManager::Instance().AddGameTempData(key, level);
}

void SpendLife() {
  const PlayMode::Level& level = PlayMode::Played();
  if (auto dungeon = PlayMode::dungeon(); dungeon && dungeon->hasGemLives) {
    Balance::Change(dungeon->name + "LifeNum", -1);
    // Until when it rests if this one is lost, whenever the player comes back.
    if (Balance::Of(dungeon->name + "LifeNum") == 0)
      PlayerPrefLink<DateTime>(dungeon->name + "CloseTime").SetValue(DateTimeExpend::Now().Date().AddDays(1));
  } else if (!level.lifeKey.empty()) {
    Balance::Change(level.lifeKey, -1);
    if (Balance::Of(level.lifeKey) == 0)
      PlayerPrefLink<DateTime>(level.refillKey).SetValue(DateTimeExpend::Now().AddSeconds(kEventRefill));
  } else if (level.costsLife) {
    InitScript::Instance()->SpendLife(1);
  }
}

void ReportStart(bool isChallenge) {
  if (PlayMode::IsInDungeon()) {
    return FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Level_Start,
                                                    {"DungeonLevelNum", LevelEntry::DungeonLevel()});
  }
  GameInfoManager& notes = GameInfoManager::Instance();
  int level = CommonModel::Instance().OpenLevel();
  FirebaseRecordManager::RecordDataByEvent(Event::Level_Start, {"LevelNum", level});
  if (isChallenge) {
    GameUtils::Log("ChallengeLevel : 进入奖励关");  // "enters it"
    FirebaseRecordManager::RecordDataByEvent(Event::Challenge_Level_Start, {"LevelNum", level});
  }
  if (notes.GetGameTempData("LastCurrentLevel", false, 0) == level) {
    FirebaseRecordManager::RecordDataByEvent(Event::Level_Restart, {"LevelNum", level});
    if (level == kWatchedLevel) FirebaseRecordManager::RecordDataByEvent(Event::Level_Restart60);
  }
  if (level == kWatchedLevel) FirebaseRecordManager::RecordDataByEvent(Event::Level_Start60);
  notes.AddGameTempData("LastCurrentLevel", level);
}

}  // namespace

const PlayMode::Level& PlayMode::Played() { return *played; }

bool LevelEntry::Open(PlayMode::Level level) {
  bool isMarked = std::exchange(*isNextMarked, false);
  if (Scenes::ActiveName() == "game" && IsUnderWay()) {
    LogWarning(Str("level ", level.number, " isn't opened: another one is played"));
    return false;
  }
  level.kind = KindOf(level, isMarked);
  level.counts = level.ownCounts.value_or(PlayMode::kCounts[static_cast<size_t>(level.kind)]);
  played = level;
  if (level.dungeonLevel > 0) SetDungeonLevel(level.dungeonLevel);
  CommonModel::Instance().SetOpenLevel(level.number);
  return true;
}

void LevelEntry::Forget() { played.Reset(); }
void LevelEntry::MarkNext() { isNextMarked = true; }

PlayMode::Level LevelEntry::OfKind(int number, PlayMode::Kind kind) {
  return {.number = number, .kind = kind, .counts = PlayMode::kCounts[static_cast<size_t>(kind)]};
}

PlayMode::Level LevelEntry::Newest() {
  return OfKind(std::max(1, CommonModel::Instance().NowLevel()), PlayMode::Kind::Newest);
}

LevelEntry::Lack LevelEntry::Check() {
  if (PlayMode::IsInGemDungeon())
    return Balance::Of(PlayMode::dungeon()->name + "LifeNum") > 0 ? Lack::None : Lack::OwnLife;
  const PlayMode::Level& level = PlayMode::Played();
  if (!level.lifeKey.empty()) return Balance::Of(level.lifeKey) > 0 ? Lack::None : Lack::OwnLife;
  return !level.costsLife || InitScript::GetLife() > 0 || InitScript::GetUnlimitedLifeTime() > 0 ? Lack::None
                                                                                                 : Lack::WalletLife;
}

void LevelEntry::Pay(Way way) {
  // A failure in here doesn't keep the player out of the level.
  Guarded("StartGameAfterCheckAd fail", [way] {
    Preferences::Together together;
    StartLoadTimer("MapToGame");
    InitScript::isGameToMap = false;
    if (MenuPlay* panel = MenuPlay::OfHub()) panel->UseBoost();
    bool isChallenge = way != Way::Direct && LevelData::GetDifficult() == LevelDifficult::CHALLENGE &&
                       LevelModel::Instance().IsFirstChallengeLevel();
    // Of a level that was left.
    InitScript::Instance()->isSpeedLife = false;
    LevelNotes::boughtMoves.Clear();
    LevelNotes::unusedPrice.RemoveKey();
    if (way != Way::Admitted) {
      SpendLife();
      ReportStart(isChallenge && MenuPlay::levelDifficult() == LevelDifficult::CHALLENGE);
    }
    Saved().SetValue({*played});
    GameInfoManager::Instance().AddEnterGameTime();
    if (isChallenge) LevelModel::Instance().SetChallengeLevelResult(LevelModel::Started);
  });
}

void LevelEntry::NoteEnd(PlayMode::End end) {
  if (!Saved().HasKey()) return;
  Ended entered = Saved().GetValue();
  if (entered.end != PlayMode::End::UnderWay) return;
  Preferences::Together together;
  entered.end = end;
  Saved().SetValue(entered);
  PropsJson::ReturnPropNum();
}

bool LevelEntry::SettleCutLevel() {
  if (!IsUnderWay()) return false;
  auto mark = [] {
    LevelNotes::unusedPrice.RemoveKey();
    NoteEnd(PlayMode::End::CutOff);
  };
  int paid = LevelNotes::unusedPrice.GetValue();
  if (paid == 0) return mark(), true;
  Rewards::Give(ItemPackage(paid), mark, {.title = "Reminder", .note = "Level_Interrupted"});
  return false;
}

std::optional<LevelEntry::Ended> LevelEntry::TakeEnded(const std::string& event) {
  if (!Saved().HasKey()) return std::nullopt;
  Ended ended = Saved().GetValue();
  if (ended.level.PageAfter() != event) return std::nullopt;
  Saved().RemoveKey();
  return ended;
}

int LevelEntry::DungeonLevel() { return std::max(1, PlayMode::DungeonLevel()); }

bool LevelEntry::IsLeaving() { return leftScene == Scenes::Switches(); }

bool LevelEntry::ClaimExit() { return std::exchange(*leftScene, Scenes::Switches()) != Scenes::Switches(); }

void LevelEntry::StartLoadTimer(const std::string& label) {
  LoadTimer& timer = LoadTimer::Instance();
  if (timer.PreviousTime() == 0)
    timer.RecordLoadSceneStart(Time::RealNow(), label, CommonModel::Instance().OpenLevel());
}
