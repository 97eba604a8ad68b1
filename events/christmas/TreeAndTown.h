// What the tree and the town have alike beside their chains of tasks.
#pragma once

#include "content/FirebaseRecordManager.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/plain/TotalItemType.h"
#include "foundation/player/ConsoleWords.h"

class DataModel_Task;
class TaskChainActivity;

// All counts double for who has bought this, as it does for everybody on the chain's double days.
struct DoublePack {
  const char* event;
  TotalItemType item;
  ShopItemType kind;
  const char* name;       // a term
  const char* boughtKey;  // saved
  const char* offer;      // the panel that sells it

  void AddProduct() const;  // an order needs no running event
  bool IsBought() const;
  bool IsOffered(const TaskChainActivity& owner) const;  // not if all counts double to the end by tomorrow
  float Factor(const DataModel_Task& chain) const;
  void Offer(TaskChainActivity& owner, const std::function<void()>& closed) const;
  void PopUpOnDoubleDay(TaskChainActivity& owner) const;

 private:
  void Receive() const;
};

namespace TreeAndTown {

// Each stage whose prize was claimed since the last report, one by one. The first has that number.
void ReportStages(const DataModel_Task& chain, const char* reportedKey, FirebaseRecordManager::RecordType type,
                  int first = 0);

// The first word fills the present stage, the second all of the present task.
template <class Event>
void AddFillWords(const char* stage, const char* task) {
  for (const char* word : {stage, task}) {
    ConsoleWords::Add(word, [untilFill = word == task](ConsoleCall&) {
      Event* event = Event::instance();
      if (event) event->ConsoleFill(untilFill);
      return event != nullptr;
    });
  }
}

}  // namespace TreeAndTown
