#include "activities/tasks/ChainButton.h"

#include <algorithm>

#include "activities/tasks/DataModel_Task.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "ui/kit/items/EffectManager.h"

namespace {
constexpr double kWholeRing = 1;  // seconds
}

// The emblem and the clock stand in front of it.
void ChainButton::OnMade() { ring->object->SetAsFirstSibling(); }

void ChainButton::Show(const DataModel_Task& chain, int onItsWay) {
  bool isOver = chain.isTotalComplete();
  ring->object->SetActive(!isOver);
  finished->SetActive(isOver);
  if (isOver) return countdown->SetActive(false);

  auto [task, counted] = chain.Before(onItsWay);
  double whole = chain.GetAllTask()[task].GetTotalConditionLength();
  FillTo(task, std::clamp(counted / whole, 0.0, 1.0));
}

void ChainButton::FillTo(int task, double part) {
  auto set = [this](double filled) { ring->fillAmount = static_cast<float>(filled); };
  bool isFirst = shownTask < 0, isNext = task != shownTask;
  shownTask = task;
  if (isFirst) return set(part);
  double from = ring->fillAmount, to = isNext ? 1 : part;
  ValueTo(this, from, to, kWholeRing * std::max(0.0, to - from), set).OnDone(this, [=, this] {
    if (ring->fillAmount == 1) EffectManager::Instance().PunchAnimPlayInTarget(object);
    if (isNext) set(part);
  });
}
