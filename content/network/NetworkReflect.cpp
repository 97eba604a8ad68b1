/*
 * Learns the time from web sites and whether the network can be used, without holding up the game:
 * requests run as coroutines and bring their results back to the shared instance. The first time
 * that arrives is kept, and worldTime carries it forward with the real clock. IsNetworkAble keeps
 * its last answer too and repeats it between checks.
 */
#include "content/network/NetworkReflect.h"

#include "content/network/NetworkPingManager.h"
#include "content/remote/CommonData.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/services/Device.h"
#include "engine/services/WebRequest.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "foundation/AdvertQuestions.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"

namespace {

constexpr int kProbeSeconds = 10, kPingSeconds = 1;
// Places in the TimeSites list: TryGetTime asks the first site, IsNetworkAble names the second,
// and InitTimePrepare asks them all.
constexpr size_t kTimeSite = 0, kPingSite = 1;

std::vector<std::string> Sites() { return Assets::LoadRecord<CommonDataTable>("TimeSites")->value.Strings; }

// Where the list is shorter, no address: a request to it fails.
std::string Site(size_t place) {
  std::vector<std::string> sites = Sites();
  return place < sites.size() ? sites[place] : "";
}

}  // namespace

bool NetworkPingManager::IsContectNet() { return Device::IsReachable(); }

Routine NetworkPingManager::PingUrl(std::function<void(bool)> onDone, std::string url) {
  bool answers = false;
  if (IsContectNet()) {
    WebRequest request = WebRequest::Get(url, kPingSeconds);
    co_await request;
    answers = request.Error() == WebError::None;
    if (!answers) LogWarning(Str("NetworkPingManager is Error error:", request.ErrorText()));
  }
  DelegateX::InvokeSafely(onDone, answers);
}

Routine NetworkPingManager::GetNetTime(std::function<void(bool, DateTime)> onDone, std::string url, int timeout) {
  WebRequest request = WebRequest::Get(url, timeout);
  co_await request;
  // The date alone decides: without one onDone gets false and DateTime::MinValue, so the flag has
  // to be looked at before the time.
  std::optional<DateTime> date = request.Date();
  DelegateX::InvokeSafely(onDone, date.has_value(), date ? Calendar::ToLocal(*date) : DateTime::MinValue());
}

void NetworkReflect::InitTimePrepare() {
  auto record = [](bool success, DateTime time) {
    if (success) Instance().RecordWorldTime(time);
  };
  for (const std::string& site : Sites())
    CoroutineManager::GetInstance()->StartRoutine(NetworkPingManager::GetNetTime(record, site, kProbeSeconds));
}

void NetworkReflect::RecordWorldTime(DateTime time) {
  // Several sites are asked side by side, so more than one time may come in; later ones are
  // dropped and the clock doesn't jump.
  if (std::exchange(hasRecord_, true)) return;
  recordTime = time;
  recordTimeSinceGet = Time::RealNow();
}

// A time of 12:00:00 recorded at real second 50 gives 12:00:30 at second 80. It takes a record to
// mean anything.
DateTime NetworkReflect::worldTime() const { return recordTime.AddSeconds(Time::RealNow() - recordTimeSinceGet); }

void NetworkReflect::TryGetTime(std::function<void(bool)> callback) {
  if (!NetworkPingManager::IsContectNet()) return DelegateX::InvokeSafely(callback, false);
  if (hasRecord_) return DelegateX::InvokeSafely(callback, true);
  auto settle = [callback](bool success, DateTime time) {
    if (success) {
      Instance().RecordWorldTime(time);
    } else {
      // The callback still gets false now; asking all the sites gives a later call the chance to
      // find a record.
      Instance().InitTimePrepare();
    }
    DelegateX::InvokeSafely(callback, success);
  };
  CoroutineManager::GetInstance()->StartRoutine(NetworkPingManager::GetNetTime(settle, Site(kTimeSite)));
}

std::string NetworkReflect::PingSite() { return Site(kPingSite); }

// With a delayTime of 10 and a check at 100, a call at 110 repeats the kept answer and one at 111
// starts a new check.
void NetworkReflect::IsNetworkAble(const std::function<void(bool)>& onDone, double delayTime) {
  if (NetworkPingManager::IsContectNet() || AdvertQuestions::isRewardedVideoLoaded()) {
    isNetworkAble = true;
  } else if (lastCheckTime == 0 || Time::Now() - lastCheckTime > delayTime) {
    lastCheckTime = Time::Now();
    auto keep = [onDone](bool answers) {
      Instance().isNetworkAble = answers;
      DelegateX::InvokeSafely(onDone, answers);
    };
    CoroutineManager::GetInstance()->StartRoutine(NetworkPingManager::PingUrl(keep, Site(kPingSite)));
    // Here keep calls onDone once the ping is through; going on would call it twice.
    return;
  }
  DelegateX::InvokeSafely(onDone, isNetworkAble);
}
