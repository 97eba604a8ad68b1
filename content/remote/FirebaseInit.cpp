/*
 * Connects the game to the remote settings and to analytics. OnStart checks the dependencies, and
 * a status of 0 leads to InitFirebase, which sets the defaults, begins the fetch, raises isInit
 * and has the waiting events looked at. That flag then decides whether TryGetValue reads, whether
 * SendNow sends or drops, and whether the database is handed out. A few functions at the end ask
 * the settings without looking at the flag.
 */
#include "content/remote/FirebaseInit.h"

#include <type_traits>

#include "content/FirebaseRecordManager.h"
#include "content/remote/SettingText.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/services/Analytics.h"
#include "engine/services/RemoteSettings.h"
#include "engine/time/Random.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/SystemInfoManager.h"

namespace {

const TimeSpan kCacheExpiration(1, 0, 0);
constexpr double kMicroUnits = 1'000'000;
constexpr int kPlayerGroups = 10;

void Note(std::string_view message) { GameUtils::Log(message, GameUtils::Color::black, "#FirebaseRemoteCongfig#"); }

void NoteFailure(const RemoteSettings::FetchInfo& info) {
  using RemoteSettings::FetchFailure;
  if (info.reason == FetchFailure::Throttled) Note("Fetch throttled until " + info.throttledUntil.Text());
  if (info.reason == FetchFailure::Error) Note("Fetch failed for unknown reason");
}

// The outcome is just logged; what happens next depends on the status of the last fetch. Failure
// and Pending end with a note, and Success alone goes on to activate the fetched values.
void FetchComplete(RemoteSettings::Outcome outcome) {
  using RemoteSettings::Outcome;
  if (outcome == Outcome::Completed) {
    Note("Fetch completed successfully!");
  } else {
    GameUtils::LogError(outcome == Outcome::Canceled ? "Fetch canceled." : "Fetch encountered an error.");
  }
  RemoteSettings::FetchInfo info = RemoteSettings::LastFetch();
  if (info.status == RemoteSettings::FetchStatus::Failure) NoteFailure(info);
  if (info.status == RemoteSettings::FetchStatus::Pending) Note("Latest Fetch call still pending.");
  if (info.status != RemoteSettings::FetchStatus::Success) return;
  // The time is copied into the lambda, because info is local and may be gone when the activation
  // answers.
  RemoteSettings::Activate(
      [time = info.time] { Note(Str("Remote data loaded and ready (last fetch time ", time.Text(), ")")); });
}

// Hands over the built-in values before it asks for the fetch. The answer about the defaults is
// just noted, and the fetch doesn't wait for it.
void InitializeDefaults() {
  using RemoteSettings::Outcome;
  auto& texts = FirebaseInit::Defaults();
  RemoteSettings::SetDefaults({texts.begin(), texts.end()}, [](Outcome outcome) {
    Note(Str("InitializeRemoteConfig :task.IsCompleted:", outcome == Outcome::Completed, ":task.IsCanceled",
             outcome == Outcome::Canceled, ",task.IsFaulted:", outcome == Outcome::Faulted));
  });
  Note("Fetching data...");
  RemoteSettings::Fetch(kCacheExpiration, FetchComplete);
}

// How the line begins that tells of a value which is no T.
template <class T>
std::string FailureOf(const std::string& nameId) {
  // The texts for int and float leave out the key; TryGetValue adds it to the line it logs.
  if (std::is_same_v<T, int>) return "ParseIntFailed";
  if (std::is_same_v<T, float>) return "ParsefloatFailed";
  return Str("ConfigManager result is Error,NameId:", nameId, ",GetType:", TypeName<T>());
}

// For events that don't wait.
void SendNow(const std::string& name, Analytics::Parameters parameters = {}) {
  // Nothing is queued here. An event that has to survive the start goes through
  // FirebaseRecordManager instead.
  if (FirebaseInit::IsInit()) {
    Analytics::Send(name, std::move(parameters));
  } else {
    Note(name + " is dropped: the services aren't ready");
  }
}

// Analytics gets the amount in whole units of the currency, while the view holds millionths:
// 2500000 is sent as 2.5, and 12000 as 0.012.
void SendPaid(const std::string& name, const FirebaseInit::PaidView& view) {
  SendNow(name, {{Analytics::kContentType, view.source},
                 {Analytics::kItemId, view.precisionType},
                 {Analytics::kCurrency, view.currencyCode},
                 {Analytics::kValue, static_cast<double>(view.value) / kMicroUnits},
                 {"adsUnitId", view.adUnitId},
                 {"mediationAdapterClassName", view.adapterClassName}});
}

}  // namespace

void FirebaseInit::OnStart() {
  RemoteSettings::CheckDependencies([](int status) {
    GameUtils::LogBold(Str("Task State is ", status), GameUtils::Color::black, "#FirebaseRemoteCongfig#");
    // With any other status isInit stays false for the run: reads through TryGetValue give none,
    // so ConfigManager falls back on its backups and defaults, and events sent by SendNow are
    // dropped.
    if (status == 0) {
      InitFirebase();
    } else {
      LogWarning(Str("the remote services can't be used: status ", status));
    }
  });
}

// The flag is raised before the buffer is looked at, since SendNow would drop events that come
// while it is false. It doesn't mean that the fetch has finished: settings can be read before new
// values are active.
void FirebaseInit::InitFirebase() {
  Guarded("the start of the remote settings", InitializeDefaults);
  isInit = true;
  FirebaseRecordManager::CheckRecordBufferPool();
}

template <class T>
std::optional<T> FirebaseInit::TryGetValue(const std::string& nameId) {
  if (!isInit) return std::nullopt;
  std::string text = RemoteSettings::Text(nameId);
  // An empty text counts as no value for the other types, but for std::string it goes on to
  // ReadSetting, as a text may well be empty.
  if (text.empty() && !std::is_same_v<T, std::string>) return std::nullopt;
  std::optional<T> value;
  if constexpr (std::is_same_v<T, bool>) {
    // The service itself decides which texts mean true or false. If that throws, value stays empty
    // and the caller gets none.
    Guarded(FailureOf<T>(nameId), [&] { value = RemoteSettings::Bool(nameId); });
  } else {
    value = ReadSetting<T>(text);
    // An unreadable number is logged with its key and text; for a date or a text the caller just
    // gets none.
    if (!value && std::is_arithmetic_v<T>)
      LogError(Str(FailureOf<T>(nameId), ": the remote setting ", nameId, " is \"", text, "\""));
  }
  return value;
}
// The body stands in this file, so each type needs its line here. The list has to cover the types
// in ConfigManager's READ_AS, whose reads by key call this.
template std::optional<bool> FirebaseInit::TryGetValue(const std::string&);
template std::optional<int> FirebaseInit::TryGetValue(const std::string&);
template std::optional<uint64_t> FirebaseInit::TryGetValue(const std::string&);
template std::optional<float> FirebaseInit::TryGetValue(const std::string&);
template std::optional<std::string> FirebaseInit::TryGetValue(const std::string&);
template std::optional<DateTime> FirebaseInit::TryGetValue(const std::string&);

void FirebaseInit::RecordMessageByEvent(const std::string& eventName) { SendNow(eventName); }

void FirebaseInit::RecordMessageByEventWithParameter(const std::string& eventName,
                                                     const std::vector<std::string>& pairs) {
  Analytics::Parameters parameters;
  // Names and values alternate in one flat list. A last name without a value is left out: three
  // texts give one parameter, and fewer than two give none.
  for (size_t i = 0; i + 1 < pairs.size(); i += 2) parameters.emplace_back(pairs[i], pairs[i + 1]);
  SendNow(eventName, std::move(parameters));
}

void FirebaseInit::RecordEventSpendVirtualCurrency(const std::string& itemName, int64_t value,
                                                   const std::string& currency) {
  SendNow(Analytics::kSpendVirtualCurrency,
          {{Analytics::kItemName, itemName}, {Analytics::kValue, value}, {Analytics::kVirtualCurrencyName, currency}});
}

std::optional<Cloud::Reference> FirebaseInit::GetDatabaseRef() {
  return IsInit() ? std::optional(Cloud::Root("player")) : std::nullopt;
}

void FirebaseInit::RecordLoginEvent() { SendNow(Analytics::kAppOpen); }
// Both events carry the same parameters and differ in name alone.
void FirebaseInit::RecordOnPaidEvent(const PaidView& view) { SendPaid("OnPaidEvent", view); }
void FirebaseInit::RecordAdImpression(const PaidView& view) { SendPaid("ad_impression", view); }

void FirebaseInit::RecordFirstEnterGame() {
  PlayerPrefLink<int> userId("UserId");
  // The preference marks that the player already has a group, whatever its number.
  if (userId.HasKey()) return;
  // The upper bound itself is not drawn, hence the + 1: groups run from 1 to 10, and the events
  // from "user1" to "user10".
  int group = Random::Int(1, kPlayerGroups + 1);
  // Goes by way of FirebaseRecordManager, because a first start may get here before the services
  // are ready, and SendNow would then lose the event.
  FirebaseRecordManager::RecordDataByEvent(Str("user", group));
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::First_Enter_Game);
  userId.SetValue(group);
}

// The setting is one text with "/" between the levels. Empty pieces are skipped, so "3/7//12"
// gives "3", "7" and "12", and an unset text gives an empty list. Each piece is copied into a
// string, as the views point into the local text.
std::vector<std::string> FirebaseInit::GetTestLevels() {
  std::vector<std::string> levels;
  std::string text = RemoteTargetStringValue(GameStrings::REMOTE_CONFIG_TEST_LEVELS);
  for (std::string_view piece : Split(text, "/")) {
    if (!piece.empty()) levels.emplace_back(piece);
  }
  return levels;
}

// Asks the service alone: unlike ConfigManager it knows no override and no backup, and it writes
// none.
std::string FirebaseInit::RemoteTargetStringValue(const std::string& key) { return RemoteSettings::Text(key); }

bool FirebaseInit::IfUse150SBannerId() {
  bool isUsed = false;
  // The setting matters on weak devices alone; others get false without asking. A read that throws
  // leaves false as well.
  if (SystemInfoManager::IsLowPerformanceMachine())
    Guarded("a remote setting",
            [&] { isUsed = RemoteSettings::Bool(GameStrings::REMOTE_CONFIG_IF_USE_150_SECOND_BANNER_Id); });
  return isUsed;
}

// ----- nothing in the game calls these

void FirebaseInit::RecordPersonRankData(int term, int level) {
  // The numbers are turned into text because the pairs hold strings: term 3 and level 12 are sent
  // as "3" and "12".
  RecordMessageByEventWithParameter("PersonPankLevelPass",
                                    {"PersonRankTerm", Str(term), "PersonRankLevel", Str(level)});
}
