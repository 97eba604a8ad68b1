// Brings the remote services up when the game starts: settings are fetched, and analytics events leave their buffer.
// Its object survives every scene change.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/services/Cloud.h"
#include "foundation/runtime/Singletons.h"

class FirebaseInit : public PersistentComponentSingleTon<FirebaseInit> {
 public:
  // The services can be used; stays so for the run.
  static bool IsInit() { return isInit; }

  // The root of the players' database; none until then.
  static std::optional<Cloud::Reference> GetDatabaseRef();

  // What holds without the service, by key. A default that isn't of its row's type is reported and left empty.
  static const std::map<std::string, std::string>& Defaults();
  // The remote value of a key as one of the types that ConfigManager reads. None when the services aren't ready, and
  // for what can't be read as that.
  template <class T>
  static std::optional<T> TryGetValue(const std::string& nameId);

  // Events that don't wait: they are dropped while the services aren't ready.
  static void RecordMessageByEvent(const std::string& eventName);
  static void RecordMessageByEventWithParameter(const std::string& eventName, const std::vector<std::string>& pairs);
  static void RecordEventSpendVirtualCurrency(const std::string& itemName, int64_t value, const std::string& currency);
  static void RecordLoginEvent();
  struct PaidView {
    std::string source;  // "BannerAd", "InterstitialAd", "RewardedAd"
    int64_t value = 0;   // in millionths of the currency
    std::string currencyCode, precisionType, adUnitId, adapterClassName;
  };
  static void RecordOnPaidEvent(const PaidView& view);
  static void RecordAdImpression(const PaidView& view);
  // Puts a new player into one of ten groups, once per installation.
  static void RecordFirstEnterGame();

  // ----- asked directly, ready or not
  static std::vector<std::string> GetTestLevels();  // empty when none are set
  static std::string RemoteTargetStringValue(const std::string& key);
  static bool IfUse150SBannerId();

  void OnStart() override;

  // Nothing in the game calls these.
  static void RecordPersonRankData(int term, int level);

 private:
  static void InitFirebase();
  static inline Static<bool> isInit{false};
};
