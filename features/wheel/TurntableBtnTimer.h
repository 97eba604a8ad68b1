// The wheel's button beside the map, with the time until the next advert spin, and its row in the events hub.
#pragma once

#include "activities/hub/IActivityMessage.h"
#include "economy/RewardTargets.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class GameEventMessage;
class Image;
class Observers;
class Text;

class TurntableBtnTimer : public Component, public IActivityMessage, public IGetRewardFlyItemAble {
 public:
  Ref<Object> root;  // hidden while the wheel's bundle is missing
  Ref<Image> buttonBody;
  Ref<Object> timerObj, turntableRemindImg;
  Ref<Text> leftTimeText;
  FIELDS(TurntableBtnTimer, root, buttonBody, timerObj, turntableRemindImg, leftTimeText)
  METHODS(TurntableBtnTimer, OnClick)

  static inline Static<Ref<TurntableBtnTimer>> instance;
  static void Refresh();  // where there is one

  void OnClick();
  void StartTurntableBtnTimer();
  void RefreshTimer();

  std::string GetActivityName() override { return "LuckySpin"; }
  bool IsActivityActive() override;
  DateTime ActivityEndTime() override;
  void EnterActivity() override { OnClick(); }
  int GetSortingPriority() override { return 1; }
  ActivityTabLook GetTabLook() override { return {"Icons/WheelChance", "Wheel_Title", "Wheel_HubNote"}; }

  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int num) override;

  void Observe(Observers& on);
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnStart() override;

 private:
  void RecoverTurntableBtn(const GameEventMessage& message);
  void ShowRedmindAndTime(int seconds, bool showsBadge);
  Routine KeepFresh();
  static void QueueGuide();

  RoutineHandle recordCoroutine;
};
