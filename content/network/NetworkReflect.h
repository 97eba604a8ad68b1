// The real time, from the answers of the public web sites in TimeSites.CommonDataTable.json, whatever the device's
// clock says; and whether there is a connection.
#pragma once

#include <functional>
#include <string>

#include "engine/time/DateTime.h"
#include "engine/time/Routine.h"
#include "foundation/runtime/Singletons.h"

class NetworkReflect : public SingleTon<NetworkReflect> {
 public:
  NetworkReflect() { InitTimePrepare(); }

  bool hasRecord() const { return hasRecord_; }
  DateTime worldTime() const;  // of the device's zone; means nothing without a record
  void TryGetTime(std::function<void(bool)> callback = nullptr);
  void RecordWorldTime(DateTime time);  // the first one counts

  static std::string PingSite();
  // Asks a web site at most once in that many seconds of play.
  void IsNetworkAble(const std::function<void(bool)>& onDone, double delayTime);

 private:
  void InitTimePrepare();

  double lastCheckTime = 0;  // 0: never
  bool isNetworkAble = false;
  bool hasRecord_ = false;
  DateTime recordTime;
  double recordTimeSinceGet = 0;
};
