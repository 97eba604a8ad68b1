/*
 * Starts the attribution service and handles what it answers. Both kinds of good answer take the
 * same path through Heard: a test event, a log line, then the payload and the media source.
 * KeepOnce guards the lasting records with a preference, so that later answers and later runs
 * don't report them again.
 */
#include "content/remote/AppsFlyerManager.h"

#include "content/FirebaseRecordManager.h"
#include "engine/core/Enum.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/data/CollectionHelper.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

// Those that get an event of their own.
ENUM(MediaSourceType, applovin_int, mintegral_int)

constexpr const char* kPlatform = "Android";

// False when it was kept in an earlier run.
bool KeepOnce(const std::string& prefName, const std::string& text) {
  // That the key exists is the mark, not its text, so an empty text counts as kept too.
  PlayerPrefLink<std::string> link(prefName);
  if (link.HasKey()) return false;
  link.SetValue(text);
  Preferences::Save();
  return true;
}

// Both kinds of answer share this name, so the payload that comes first is the one kept.
void SaveAppsflyContent(const std::string& payload) {
  std::string name = Str("SaveAppsflyContent_", kPlatform);
  if (KeepOnce(name, payload)) FirebaseRecordManager::RecordDataByEvent(name, {"SaveAppsflyContent", payload});
}

void SaveMediaSource(const Attribution::Data& data) {
  // Sent for each answer: the name ends in 0 when the data is empty and in 1 otherwise.
  FirebaseRecordManager::RecordDataByEvent(Str("AppsFlyerSaveMediaSource_", data.empty() ? 0 : 1));
  // Players who came by themselves, or without a named source, end here.
  if (CollectionHelper::Get(data, "af_status") != "Non-organic" || !data.contains("media_source")) return;

  std::string source = CollectionHelper::Get(data, "media_source");
  std::string name = Str("AppFlyer_Media_Source_", kPlatform);
  FirebaseRecordManager::RecordDataByEvent(Str("AppsFlyerSaveMediaSource_", kPlatform, "_", source));
  // Sources outside the enumeration are kept under a key of their own, "_Other", and so don't
  // block the record of a listed one.
  if (!FromName<MediaSourceType>(source)) {
    if (KeepOnce(name + "_Other", source))
      FirebaseRecordManager::RecordDataByEvent(name, {"media_source_Other", source});
  } else if (KeepOnce(name, source)) {
    FirebaseRecordManager::RecordDataByEvent(
        name, {"media_source", source, "campaign", CollectionHelper::Get(data, "campaign"), "campaign_id",
               CollectionHelper::Get(data, "campaign_id")});
    // A listed source is also sent as an event named after it, such as "applovin_int".
    FirebaseRecordManager::RecordDataByEvent(source);
  }
}

// The lambda keeps just the pointer, so the event's name must outlive the service's callbacks;
// string literals do.
auto Heard(const char* event) {
  return [event](const std::string& payload, const Attribution::Data& data) {
    AppsFlyerManager::SendEvent(event);
    GameUtils::Log(payload);
    SaveAppsflyContent(payload);
    SaveMediaSource(data);
  };
}

}  // namespace

void AppsFlyerManager::Init() {
  // A failure is logged and leaves no preference, so a later good answer can still be recorded.
  auto failed = [](const std::string& error) { LogWarning("attribution: " + error); };
  Attribution::Start({.conversion = Heard("TestAppsFlyerSendEvent_ConversionDataSuccess"),
                      .appOpen = Heard("TestAppsFlyerSendEvent_AppOpenAttri"),
                      .conversionFailed = failed,
                      .appOpenFailed = failed});
}
