// Around St Patrick the first level that is won on the island of Munarvagr brings a free spin of the clover's wheel.
// The event's row leads there, and then to the wheel. It is there while the island is.
#pragma once

#include "activities/hub/IActivityMessage.h"
#include "engine/objects/Component.h"
#include "level/plan/PlayMode.h"

class STpartrickTip : public Component, public IActivityMessage {
 public:
  static constexpr const char* kSpin = "IsGetSTpartrickTurnTableFree";  // a Spin
  enum Spin { None, Owed, Used };

  DateTime end;

  static int GetSTpartrickTurnTableFree();
  static void OnLevelEnded(const PlayMode::Level& level, PlayMode::End end);

  std::string GetActivityName() override { return "STpartrick"; }
  bool IsActivityActive() override;
  DateTime ActivityEndTime() override { return end; }
  void EnterActivity() override;
  int GetSortingPriority() override;
  ActivityTabLook GetTabLook() override;

 private:
  void ShowFreeTurnTable();
};
