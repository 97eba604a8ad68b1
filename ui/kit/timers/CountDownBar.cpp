#include "ui/kit/timers/CountDownBar.h"

#include <cstdio>
#include <map>

#include "content/tables/MaxLevelTimeLimitTemplateManager.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/GameStrings.h"
#include "level/plan/LevelModel.h"

namespace {

constexpr int kFramesBetweenCounts = 10;
constexpr TimeSpan kOver{-TimeSpan::kTicksPerMillisecond};

bool IsOver(TimeSpan left) { return left < TimeSpan(); }

std::string Replaced(std::string_view text, std::string_view mark, std::string_view with) {
  return Join(Split(text, mark), with);
}

// Empty where the term "days" tells it. That has one form for all numbers, which Arabic and Hebrew lack.
std::string TextWithoutTerm(TimeSpan left) {
  int days = left.Days();
  if (days < 1) return GameStrings::GetTimeSpanFormalString(left);
  const std::string& language = Localization::Current();
  bool isDeclined = language == "Arabic" || language == "Hebrew";
  return isDeclined ? ToScreenOrder(GameStrings::DeclinedDays(days, language)) : "";
}

std::string DaysUntil(int count, const std::string& language) {
  static const std::map<std::string, std::pair<const char*, const char*>> words{
      {"English", {"day", "days"}},    {"German", {"Tag", "Tagen"}},      {"Spanish", {"día", "días"}},
      {"Portuguese", {"dia", "dias"}}, {"Italian", {"giorno", "giorni"}}, {"French", {"jour", "jours"}},
      {"Polish", {"dzień", "dni"}},    {"Dutch", {"dag", "dagen"}},       {"Czech", {"den", "dny"}}};
  if (language == "Czech" && count > 4) return Str(count, " dní");
  if (auto word = words.find(language); word != words.end())
    return Str(count, " ", count < 2 ? word->second.first : word->second.second);
  std::string declined = GameStrings::DeclinedDays(count, language);
  return declined.empty() ? Str(count) : declined;
}

}  // namespace

void CountDownBar::CountTo(DateTime end) {
  InitCountDownSynchronized(end);
  StartCountDown();
}

void CountDownBar::InitCountDownSynchronized(DateTime end) {
  targetTime = end;
  hasInit = true;
}

bool CountDownBar::StartCountDown() {
  if (!hasInit) return false;
  isPause = false;
  leftTime = TimeLeft();
  CaculateLeftTime(leftTime);
  return true;
}

void CountDownBar::Frame() {
  if (isPause || Time::FrameNumber() % kFramesBetweenCounts != 0) return;
  leftTime = TimeLeft();
  Tick();
}

TimeSpan CountDownBar::TimeLeft() const {
  TimeSpan left;
  Guarded("the time left can't be told", [&] { left = targetTime - DateTimeExpend::Now(); });
  return left > TimeSpan() ? left : kOver;
}

LocalizedText& CountDownBar::Localize() {
  if (!localize) {
    localize = showText->object->GetOrAdd<LocalizedText>();
    localize->SetTerm("days", "NewUIFont");
  }
  return *localize;
}

TextParameters& CountDownBar::LocalizationParamsManager() { return showText->object->GetOrAdd<TextParameters>(); }

void CountDownBar::Write(TimeSpan timeSpan) {
  int days = timeSpan.Days();
  std::string ownText = TextWithoutTerm(timeSpan);
  if (!ownText.empty()) {
    // Or the days would come back when the panel is shown again, or the language changes.
    if (localize) localize->SetEnabled(false);
    recordDays = -1;
    showText->content = ownText;
  } else if (days != std::exchange(recordDays, days)) {
    LocalizationParamsManager().Set("dayCount", Str(days), false);
    Localize().SetEnabled(true);
    Localize().Apply();
  }
}

void CountDownBar::StopWhenOver() {
  if (!IsOver(leftTime)) return;
  isPause = true;
  if (auto* target = dynamic_cast<ICountDownAttach*>(attachTarget.Get())) target->CountDownOver();
}

void CountDownBar::CaculateLeftTime(TimeSpan timeSpan) {
  if (isSelfDestory) Destroy(object);
  if (showText) Write(timeSpan);
  if (extraOutPut) extraOutPut->TimeSyn(timeSpan);
  if (!IsOver(timeSpan)) return;
  // Taken first: who is told may start the bar again, with another action.
  std::function<void()> action = std::exchange(attachAction, nullptr);
  StopWhenOver();
  if (action) action();
}

// ----- until new levels come

void CountDownI2Level::OnEnable() {
  int newest = LevelModel::Instance().CurrentMaxLevel();
  InitCountDownSynchronized(
      Orbis::Config::MaxLevelTimeLimitTemplateManager::Instance().GetLimitDateTimeByLevel(newest));
  isPause = false;
}

std::string CountDownI2Level::GetText(const std::string& key) {
  static Static<std::map<std::pair<std::string, std::string>, std::string>> byLanguageAndTerm;
  auto [entry, isNew] = byLanguageAndTerm->try_emplace({Localization::Current(), key});
  if (isNew) entry->second = Localization::Written(key);
  return entry->second;
}

std::string CountDownI2Level::GetNowShowText(TimeSpan timeSpan) const {
  if (!showText || timeSpan <= kOver) return "";
  return DaysUntil(timeSpan.Days() + 1, Preferences::GetText("CurrentLanguage", Localization::Current()));
}

void CountDownI2Level::Count(bool soonWithoutDays) {
  StopWhenOver();
  if (isSelfDestory) {
    isPause = true;
    return Destroy(object);
  }
  if (!showText) return;
  std::string days = GetNowShowText(leftTime);
  bool isSoon = soonWithoutDays && days.empty();
  showText->content =
      ToScreenOrder(isSoon ? GetText("ComingSoon") : Replaced(GetText("Coming_soon_in_day"), "{day}", days));
}

// ----- until an event ends

std::string CountDownI2Text::GetNowShowText(TimeSpan timeSpan) const {
  if (!showText) return "";
  int days = timeSpan.Days();
  if (days < 1) return GameStrings::GetTimeSpanFormalString(timeSpan);
  std::string language = Preferences::GetText("CurrentLanguage");
  if (language == "Persian") return Str(days, " روز");
  std::string declined = GameStrings::DeclinedDays(days, language);
  return declined.empty() ? Localization::Written("days", {{"dayCount", Str(days)}}) : declined;
}

void CountDownI2Text::CaculateLeftTime(TimeSpan) {
  StopWhenOver();
  if (isSelfDestory) Destroy(object);
  // Letters are joined and turned once, for the whole line.
  if (showText)
    showText->content = ToScreenOrder(Localization::Written("Treasure Hunt will END in:") + GetNowShowText(leftTime));
}

// ----- helpers

void CountDownActive::OnStart() {
  if (!countDownBar) countDownBar = object->GetBelow<CountDownBar>();
  if (!countDownBar) return;
  countDownBar->CountTo(GameStrings::TryGetDateTimeFromPref(playerPrefName));
}

void TimePrintFlap::TimeSyn(TimeSpan timeSpan) {
  constexpr size_t kDigits = 7;
  timeSpan = std::clamp(timeSpan, TimeSpan(), TimeSpan(999, 59, 59));
  char digits[32];
  std::snprintf(digits, sizeof digits, "%03d%02d%02d", static_cast<int>(timeSpan.TotalHours()), timeSpan.Minutes(),
                timeSpan.Seconds());
  for (size_t i = 0; i < std::min(kDigits, allPrintFlapTexts.size()); ++i) {
    if (allPrintFlapTexts[i]) allPrintFlapTexts[i]->content = digits[i];
  }
  bool isBig = digits[0] != '0';
  if (!backGround.empty() && backGround[0]) backGround[0]->object->SetActive(isBig);
  object->SetLocalPosition({isBig ? localPositionX : 0, object->LocalPosition().y, 0});
}

// ----- nothing in the game calls these

void CountDownBar::SetLocalize(const std::string& key) {
  Localize().SetTerm(key);
  if (hasInit && leftTime.Days() < 1) Write(leftTime);
}
