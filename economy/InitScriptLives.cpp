// Lives: how they come back, what a level costs, and the time in which it costs none.
#include <algorithm>
#include <optional>

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/LifeCaps.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/PlayMode.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kLongestUnlimited = 99 * 3600;  // seconds: two digits of hours
constexpr const char* kClock = "ResetLifeTime";
constexpr const char* kUnlimitedEnd = "UnlimitedLifeEndTime";
constexpr const char* kUnlimitedStore = "UnlimitedLifeTimeStore";

std::optional<DateTime> ReadTime(const char* key) {
  std::string text = Preferences::GetText(key);
  std::optional<DateTime> time = DateTime::Parse(text);
  if (!time && !text.empty()) GameUtils::Log(Str(key, " is no date: ", text));
  return time;
}

void SaveTime(const char* key, DateTime time) {
  Preferences::SetText(key, time.Text());
  Preferences::Save();
}

}  // namespace

int InitScript::Lifes() { return Balance::Of("Lifes"); }

void InitScript::SetLifes(int lives) {
  GameUtils::Log(Str("Lifes:", lives));
  Balance::Set("Lifes", lives);
}

int InitScript::CapOfLife() { return Preferences::GetInt("GoldenPassBuyed") == 1 ? kLifeCapWithPass : kLifeCap; }

int InitScript::GetLife() {
  GetRestLifeTime();
  return Lifes();
}

double InitScript::GetRestLifeTime() {
  std::optional<DateTime> clock = ReadTime(kClock);
  if (!clock || Lifes() > CapOfLife()) return 0;
  DateTime now = DateTimeExpend::Now();
  if (*clock > now) {  // the time of day has been set back
    clock = now;
    SaveTime(kClock, now);
  }
  int64_t elapsed = (now - *clock).Ticks() / TimeSpan::kTicksPerSecond;
  int64_t periods = elapsed / TotalTimeForRestLife;
  if (periods > CapOfLife() - Lifes()) {
    RestoreLifes();
    return 0;
  }
  if (periods >= 1) {
    Preferences::Together together;
    AddLife(static_cast<int>(periods));
    SaveTime(kClock, clock->AddSeconds(periods * TotalTimeForRestLife));
  }
  return TotalTimeForRestLife - elapsed % TotalTimeForRestLife;
}

double InitScript::GetResetFullLifeTime() {
  if (Preferences::GetText(kClock).empty() || Lifes() > CapOfLife()) return 0;
  double next = GetRestLifeTime();
  return next + (CapOfLife() - Lifes()) * TotalTimeForRestLife;
}

void InitScript::ResetLifeTime() { SaveTime(kClock, DateTimeExpend::Now()); }

void InitScript::AddLife(int count) { SetLifes(std::min(Balance::Sum(Lifes(), count), CapOfLife())); }

void InitScript::RestoreLifes() {
  if (Lifes() < CapOfLife()) SetLifes(CapOfLife());
}

void InitScript::ConsumeLife(int count) { SetLifes(Balance::Sum(Lifes(), count)); }

void InitScript::AddRewardLife(int count) {
  if (std::exchange(isSpeedLife, false)) AddRewardLifeNoLevel(count);
}

void InitScript::AddRewardLifeNoLevel(int count) {
  GameUtils::Log(Str("AddRewardLife:增加生命:", count));  // "adds lives"
  SetLifes(Balance::Sum(Lifes(), count));
}

void InitScript::SpendLife(int count) {
  if (GetUnlimitedLifeTime() > 0) {
    FirebaseRecordManager::RecordDataByEvent(Event::Start_Game_With_Ulimited_Life, {"Modular", GetModularName()});
    return;
  }
  if (Lifes() < 1) return;
  Preferences::Together together;
  isSpeedLife = true;
  if (Lifes() >= CapOfLife() && Lifes() - count < CapOfLife()) ResetLifeTime();
  GameUtils::Log(Str("Life:消耗的生命", count));  // "lives spent"
  ConsumeLife(-count);
  FirebaseRecordManager::RecordDataByEvent(Event::Start_Game_With_Single_Life, {"Modular", GetModularName()});
  if (PlayMode::IsInDungeon())
    FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Life_Use,
                                             {"LevelNum", CommonModel::Instance().OpenLevel()});
  if (Lifes() == 0 && !Preferences::Has(SELECTCONNECT_FIRST_LIFE_ZERO))
    Preferences::SetInt(SELECTCONNECT_FIRST_LIFE_ZERO, 1);
}

double InitScript::GetUnlimitedLifeTime() {
  std::optional<DateTime> end = ReadTime(kUnlimitedEnd);
  if (!end) return 0;
  DateTime now = DateTimeExpend::Now();
  double left = std::clamp<double>((*end - now).TotalSeconds(), 0, kLongestUnlimited);
  if (left == kLongestUnlimited) SaveTime(kUnlimitedEnd, now.AddSeconds(left));
  if (left == 0) Preferences::SetText(kUnlimitedEnd, "");
  return left;
}

void InitScript::AddUnlimitedTime(int seconds) { Balance::Change(kUnlimitedStore, seconds); }

void InitScript::AddUnlimitedTimeApply() {
  if (int stored = Balance::Of(kUnlimitedStore)) {
    Preferences::Together together;
    double left = GetUnlimitedLifeTime();
    SaveTime(kUnlimitedEnd, DateTimeExpend::Now().AddSeconds(left + stored));
    Balance::Set(kUnlimitedStore, 0);
  }
  changeUnlimitedLifeTimeAction.Raise();
}
