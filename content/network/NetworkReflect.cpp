#include "content/network/NetworkReflect.h"

#include "content/network/NetworkPingManager.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/services/Adverts.h"
#include "engine/services/Device.h"
#include "engine/services/WebRequest.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"

namespace {

// Well-known sites that tell the time in their answers.
constexpr const char* kSites[] = {"https://www.wikipedia.org/", "https://www.debian.org/", "https://www.kernel.org/"};
constexpr int kProbeSeconds = 10, kQuerySeconds = 5, kPingSeconds = 1;

}  // namespace

bool NetworkPingManager::IsContectNet() { return Device::IsReachable(); }

Routine NetworkPingManager::PingUrl(std::function<void(bool)> onDone, std::string url) {
  bool answers = false;
  if (IsContectNet()) {
    WebRequest request = WebRequest::Get(url, kPingSeconds);
    co_await request;
    answers = request.Error() == WebError::None;
    if (!answers) LogWarning(Str("no answer from ", url, ": ", request.ErrorText()));
  }
  DelegateX::InvokeSafely(onDone, answers);
}

void NetworkReflect::InitTimePrepare() {
  for (const char* site : kSites) CoroutineManager::GetInstance()->StartRoutine(AskTime(site, kProbeSeconds, nullptr));
}

Routine NetworkReflect::AskTime(std::string url, int timeout, std::function<void(bool)> callback) {
  WebRequest request = WebRequest::Get(url, timeout);
  co_await request;
  std::optional<DateTime> date = request.Date();
  if (date) Instance().RecordWorldTime(Calendar::ToLocal(*date));
  DelegateX::InvokeSafely(callback, date.has_value());
}

void NetworkReflect::RecordWorldTime(DateTime time) {
  if (std::exchange(hasRecord_, true)) return;
  recordTime = time;
  recordTimeSinceGet = Time::RealNow();
}

DateTime NetworkReflect::worldTime() const { return recordTime.AddSeconds(Time::RealNow() - recordTimeSinceGet); }

void NetworkReflect::TryGetTime(std::function<void(bool)> callback) {
  if (!NetworkPingManager::IsContectNet()) return DelegateX::InvokeSafely(callback, false);
  if (hasRecord_) return DelegateX::InvokeSafely(callback, true);
  auto settle = [callback](bool success) {
    if (!success) Instance().InitTimePrepare();
    DelegateX::InvokeSafely(callback, success);
  };
  CoroutineManager::GetInstance()->StartRoutine(AskTime(kSites[0], kQuerySeconds, settle));
}

void NetworkReflect::IsNetworkAble(const std::function<void(bool)>& onDone, double delayTime) {
  if (NetworkPingManager::IsContectNet() || Adverts::IsReady(AdvertType::Reward)) {
    isNetworkAble = true;
  } else if (lastCheckTime == 0 || Time::Now() - lastCheckTime > delayTime) {
    lastCheckTime = Time::Now();
    auto keep = [onDone](bool answers) {
      Instance().isNetworkAble = answers;
      DelegateX::InvokeSafely(onDone, answers);
    };
    CoroutineManager::GetInstance()->StartRoutine(NetworkPingManager::PingUrl(keep, kSites[1]));
    return;
  }
  DelegateX::InvokeSafely(onDone, isNetworkAble);
}
