#include "activities/tasks/RecordWays.h"

#include <algorithm>

#include "map/LevelsMap.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using enum RecordType;

std::vector<RecordWay>& Added() {
  static std::vector<RecordWay> ways;
  return ways;
}

RecordWay Closed(std::vector<RecordType> records, int level) {
  return {.records = std::move(records), .isOpen = [] { return false; }, .opensAt = [level] { return level; }};
}

// The hub's own openers; and what is said of a feature that has named no way.
const std::vector<RecordWay>& Known() {
  static const std::vector<RecordWay> ways{
      {.records = {PLAY_SPIN_TURNTABLE},
       .step = [] { MenuManager::Instance()->OpenTurntable(); },
       .process = ProcessType::OpenTurntable},
      {.records = {CHANGE_HEAD_ICON}, .step = [] { MenuManager::Instance()->OnInfoPanelClick(false); }},
      {.records = {ENTER_HELPCENTER, ACCOUNT_DATA_SAVE}, .barSlot = SortingBarSlotPanel::kSettings},
      Closed({ARROW_GAIN, PLAY_PERSON_RANK, PERSON_RANK, WATCH_PIG_AD}, 15),
      Closed({CARD_PACK_OPEN, CARD_GET, CARD_SET_COMPLETE, ENTER_CARDSYSTEM}, 50),
      Closed({ENTER_GOLDENPASS, GOLDENPASS_UNLOCK, GAIN_GOLDENPASS}, 50)};
  return ways;
}

const RecordWay* Find(const std::vector<RecordWay>& ways, RecordType record) {
  auto found = std::ranges::find_if(ways, [&](auto& way) { return std::ranges::count(way.records, record) > 0; });
  return found == ways.end() ? nullptr : &*found;
}

const RecordWay* Find(RecordType record) {
  const RecordWay* way = Find(Added(), record);
  return way ? way : Find(Known(), record);
}

bool IsOpen(const RecordWay* way) { return way && (!way->isOpen || way->isOpen()); }

void Queue(ProcessType process, RecordWay::Action step) {
  ProcessManager::Instance().InsertRegister(process, [process, step] {
    if (process == ProcessType::None) ProcessManager::Instance().SetProcessState(process, ProcessState::End);
    if (step) step();
  });
}

void Take(const RecordWay& way, const RecordWay::Action& done) {
  if (way.barSlot) SortingBarSlotPanel::Instance()->OnClick(*way.barSlot, true);
  if (way.barSlot || way.step) {
    Queue(way.process, way.step);
  } else {
    LevelsMap::PlayOn();
  }
  if (done) done();
}

}  // namespace

void RecordWays::Add(RecordWay way) { Added().push_back(std::move(way)); }

bool RecordWays::IsOpen(RecordType record) { return ::IsOpen(Find(record)); }

bool RecordWays::Go(RecordType record, const std::function<void()>& done) {
  const RecordWay* way = Find(record);
  bool isOpen = ::IsOpen(way);
  if (way && !isOpen && way->whenClosed) {
    way->whenClosed([way = *way, done] { Take(way, done); });
    return false;
  }
  if (way && !isOpen && way->opensAt) {
    AnnotationController::Instance()->CreateLevelLimitAnnotation(way->opensAt());
    return false;
  }
  Take(isOpen ? *way : RecordWay(), done);
  return true;
}
