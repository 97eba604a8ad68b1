#include "content/FirebaseRecordManager.h"

#include "content/remote/FirebaseInit.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/Analytics.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

constexpr const char* kLogKey = "#FirebaseRecordManager#";

struct DeferredSend {
  std::string name;
  Analytics::Parameters parameters;
};
StaticObject<std::vector<DeferredSend>> recordBufferPool;

Analytics::Value ToService(const RecordArgument& argument) {
  if (auto* number = std::get_if<int>(&argument.value)) return int64_t{*number};
  if (auto* number = std::get_if<float>(&argument.value)) return double{*number};
  return std::get<std::string>(argument.value);
}

// None when the arguments are no pairs of names and values.
std::optional<Analytics::Parameters> Pair(const FirebaseRecordManager::Arguments& arguments) {
  if (arguments.size() % 2) return std::nullopt;
  Analytics::Parameters parameters;
  for (size_t i = 0; i < arguments.size(); i += 2) {
    auto* name = std::get_if<std::string>(&arguments[i].value);
    if (!name) return std::nullopt;
    parameters.emplace_back(*name, ToService(arguments[i + 1]));
  }
  return parameters;
}

std::string Shown(const Analytics::Parameters& parameters) {
  std::string text;
  for (auto& [name, value] : parameters) {
    text += Str(" ", name, ":", std::visit([](auto& plain) { return Str(plain); }, value));
  }
  return text;
}

}  // namespace

void FirebaseRecordManager::RecordDataByEvent(RecordType type, const Arguments& arguments) {
  RecordDataByEvent(ToName(type), arguments);
}

void FirebaseRecordManager::RecordDataByEvent(std::string_view name, const Arguments& arguments) {
  auto parameters = Pair(arguments);
  if (!parameters) return LogError(Str(name, ":FireBaseSelectContentRecordNotEnable"));
  if (GameUtils::IsShowLog()) GameUtils::Log(Str("RecordDataByEvent ", name, ":", Shown(*parameters)));
  if (FirebaseInit::IsInit()) {
    Analytics::Send(std::string(name), std::move(*parameters));
    GameUtils::LogBold(Str("打点 ", name), GameUtils::Color::black, kLogKey);  // "reported"
  } else {
    recordBufferPool->push_back({std::string(name), std::move(*parameters)});
  }
}

void FirebaseRecordManager::RecordDataByEventOnce(RecordType type, const Arguments& arguments) {
  PlayerPrefLink<int> isRecorded("OnceRecord_" + ToName(type));
  if (isRecorded.HasKey()) return;
  RecordDataByEvent(type, arguments);
  isRecorded.SetValue(1);
}

void FirebaseRecordManager::CheckRecordBufferPool() {
  for (DeferredSend& event : std::exchange(*recordBufferPool, {}))
    Analytics::Send(std::move(event.name), std::move(event.parameters));
}

std::string FirebaseRecordManager::RemoteText(const std::string& key) {
  return FirebaseInit::TryGetValue<std::string>(key).value_or("");
}
