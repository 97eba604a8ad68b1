// The bar on the page of a task chain. It plays by itself: from what it showed last it fills up, pays, brings the next
// task and goes on. "Tasks/ChainBar" is its template.
#pragma once

#include <functional>
#include <vector>

#include "activities/tasks/DataModel_Task.h"
#include "engine/objects/Object.h"

class Image;
class ItemSlot;
class ModuleItemSlotPanel;
class Sprite;

class TaskChainBar : public Component {
 public:
  using Action = std::function<void()>;
  // Gives the prize, with `claim` as its mark, and calls `goOn` when it has landed.
  using Prize = std::function<void(const ItemPackage& prize, Action claim, Action goOn)>;

  Ref<Image> icon;
  Ref<Object> sentence;  // what the task asks
  Ref<BaseFillBar> bar;  // a MultiFillBar for stages that fill one after the other: it shows each from 0
  Ref<Object> stage;     // hidden: copied for each reward along the bar, an ItemSlot
  // What brings several things is shown as a chest, each in its colour, or without these as the first of them. A tap
  // on it shows all.
  std::vector<Asset<Sprite>> chests;
  Ref<ModuleItemSlotPanel> contents;
  FIELDS(TaskChainBar, icon, sentence, bar, stage, chests, contents)

  Prize givePrize;  // none: on the reward panel
  Action rests;     // nothing is left to pay now

  void Show(const DataModel_Task& shown);  // as it stood last, at rest
  int ChestOfNext() const;                 // the number of the next reward's chest, from 1; 0: it has none
  void Play(const DataModel_Task& shown);  // again after each level that filled it while the page was open

 private:
  void ShowTask();
  void ShowStages();
  bool ShowsOneStage() const;  // the task's stages fill one after the other
  int PresentStage() const;    // of the next reward; the last one when all are claimed
  void ShowReward(ItemSlot& slot, int stageOfTask);
  int ChestOf(int task, int stageOfTask) const;
  void Fill();

  DataModel_Task chain;
  std::vector<Ref<ItemSlot>> stages;
};
