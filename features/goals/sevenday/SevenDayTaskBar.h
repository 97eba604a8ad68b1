// One task of the challenge as a row: what to do, how far it is, what it pays, and the one button that fits.
#pragma once

#include <functional>

#include "engine/objects/Object.h"

class Image;
class ItemSlot;
class LocalizedText;
class TaskItemSlot;
class Text;
struct TaskOnceData;

class SevenDayTaskBar : public Component {
 public:
  using Action = std::function<void()>;

  Ref<LocalizedText> title;
  Ref<Text> countNumText;
  Ref<Image> sliderBar;
  Ref<TaskItemSlot> taskIcon;
  Ref<Object> buttonSwitchArea;  // a child for each State
  Ref<ItemSlot> slot_1, slot_2;
  FIELDS(SevenDayTaskBar, title, countNumText, sliderBar, taskIcon, buttonSwitchArea, slot_1, slot_2)
  METHODS(SevenDayTaskBar, OnAdsWatched)

  void Init(const TaskOnceData& task);
  void UpdateBtn(const TaskOnceData& task);
  void SetBtnInteractive(bool isOpen);  // false locks it until the next Init
  void SetGetRewardBtn(Action action) { Bind(kClaim, std::move(action)); }
  void SetTransmitBtn(Action action) { Bind(kGo, std::move(action)); }
  void SetLockBtn(Action action) { Bind(kLocked, std::move(action)); }

  // An advert makes up for a day's visit that was missed.
  void SetAdsBtnCallback(Action action) { adsCallBack = std::move(action); }
  void OnAdsWatched();
  void ConsoleComplete();  // where the console was opened, a complete task begins anew instead

 private:
  enum State { kClaimed, kClaim, kGo, kLoginPending, kLocked };
  void Bind(State button, Action action);

  int selfTaskId = 0;
  Action adsCallBack;
};
