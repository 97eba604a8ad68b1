#include "engine/ui/RecyclingList.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace {
constexpr double kSame = 0.01;  // units
constexpr int kMostJumps = 8;   // each builds rows whose true heights may move the goal

double HeightOf(Object& row) { return row.GetOrAdd<UIRect>().Height(); }
}  // namespace

ScrollView& RecyclingList::Scroll() const { return *Ref<ScrollView>(object->Get<ScrollView>()); }

void RecyclingList::OnMade() {
  for (const Ref<Object>& row : rows) SetActive(row, false);
}

void RecyclingList::Init(int count, RowBuilder builder, std::function<double(int)> heightOf) {
  builder_ = std::move(builder);
  heightOf_ = std::move(heightOf);
  UIRect& content = *Scroll().content;
  double edge = fromBottom ? 0 : 1;
  content.SetAnchors({content.anchorMin.x, edge}, {content.anchorMax.x, edge});
  content.SetPivot({content.pivot.x, edge});
  heights_.clear();
  starts_ = {0};
  SetCount(count, true);
}

Object* RecyclingList::NewRow(std::string_view name) {
  std::erase_if(copies_, [](const Copy& copy) { return !copy.row; });
  auto free = std::ranges::find_if(copies_, [&](const Copy& copy) { return !copy.used && copy.of == name; });
  Object* row = nullptr;
  if (free != copies_.end()) {
    free->used = true;
    row = free->row.Get();
  } else {
    auto source = std::ranges::find_if(rows, [&](const Ref<Object>& one) { return one && one->name == name; });
    if (source == rows.end()) throw std::runtime_error(Str(Where(), " has no row called \"", name, "\""));
    row = Instantiate(source->Get(), Scroll().content->object);
    copies_.push_back({std::string(name), row, true});
  }
  row->SetActive(true);
  return row;
}

void RecyclingList::SetCount(int count, bool toStart) {
  while (!shown_.empty()) Release(shown_.begin()->first);
  double length = starts_.back();
  bool hadRows = Count() > 0;
  heights_.resize(std::clamp(count, 0, Count()));
  for (int index = Count(); index < count; ++index) {
    heights_.push_back(heightOf_ ? heightOf_(index) : HeightOf(*rows.at(0)));
  }
  Arrange(0);
  if (hadRows && !fromBottom && starts_.back() > length) grownAtBottom.Raise(starts_.back() - length);
  if (toStart) Scroll().Stop();
  SetOffset(toStart ? 0 : std::min(Offset(), Range()));
  Fill();
}

void RecyclingList::RefreshRows() { SetCount(Count()); }

void RecyclingList::MoveToRow(int index, double offset) {
  if (Count() == 0) return;
  index = std::clamp(index, 0, Count() - 1);
  Scroll().Stop();
  auto goal = [&] { return std::clamp(starts_[index] - padding - offset, 0.0, Range()); };
  for (int jump = 0; jump < kMostJumps && std::abs(goal() - Offset()) > kSame; ++jump) {
    SetOffset(goal());
    Fill();
  }
}

void RecyclingList::GlideToRow(int index, double seconds) {
  if (index < 0 || index >= Count()) return;
  double goal = std::clamp(starts_[index] + (heights_[index] - Scroll().View().Height()) / 2, 0.0, Range());
  Scroll().MoveBy({0, (goal - Offset()) * (fromBottom ? -1 : 1)}, seconds);
}

double RecyclingList::ScrolledFraction() const { return Range() > kSame ? std::abs(Offset() / Range()) : 0; }

Object* RecyclingList::ShownRow(int index) const {
  auto found = shown_.find(index);
  return found == shown_.end() ? nullptr : found->second.Get();
}

std::vector<Object*> RecyclingList::ShownRows() const {
  std::vector<Object*> all;
  for (auto& [index, row] : shown_) {
    if (row) all.push_back(row.Get());
  }
  return all;
}

bool RecyclingList::IsRowInView(int index, double inset) const {
  if (index < 0 || index >= Count()) return false;
  double start = starts_[index] - Offset();
  return start + heights_[index] > inset && start < Scroll().View().Height() - inset;
}

void RecyclingList::LateFrame() { Fill(); }

double RecyclingList::Offset() const { return Scroll().content->anchoredPosition.y * (fromBottom ? -1 : 1); }
void RecyclingList::SetOffset(double offset) { Scroll().content->SetAnchoredY(fromBottom ? -offset : offset); }
double RecyclingList::Range() const { return std::max(0.0, starts_.back() - Scroll().View().Height()); }

int RecyclingList::IndexAt(double distance) const {
  int after = static_cast<int>(std::upper_bound(starts_.begin(), starts_.end(), distance) - starts_.begin());
  return std::clamp(after - 1, 0, std::max(0, Count() - 1));
}

void RecyclingList::Fill() {
  if (!builder_ || Count() == 0) return;
  auto first = [&] { return IndexAt(Offset() - margin); };
  auto last = [&] { return IndexAt(Offset() + Scroll().View().Height() + margin); };
  while (!shown_.empty() && shown_.begin()->first < first()) Release(shown_.begin()->first);
  while (!shown_.empty() && shown_.rbegin()->first > last()) Release(shown_.rbegin()->first);
  // What the player sees already stays where it is, whatever the new rows turn out to measure.
  int steady = std::max(IndexAt(Offset()), shown_.empty() ? 0 : shown_.begin()->first);
  auto show = [&](int index) {
    if (!shown_.contains(index)) Build(index);
    Measure(index, steady);
  };
  for (int index = steady; index < Count() && index <= last(); ++index) show(index);
  for (int index = steady - 1; index < Count() && index >= first(); --index) show(index);
}

void RecyclingList::Build(int index) {
  shown_[index] = nullptr;  // a builder that throws isn't asked again in every frame
  Object* row = RowBuilder(builder_)(*this, index);
  if (!row || !shown_.contains(index)) return;
  shown_[index] = row;
  Layout::RebuildNow(*row);
  PlaceRow(index);
}

void RecyclingList::Release(int index) {
  Ref<Object> row = shown_.extract(index).mapped();
  for (Copy& copy : copies_) copy.used &= copy.row != row;
  SetActive(row, false);
}

void RecyclingList::Measure(int index, int steady) {
  Object* row = ShownRow(index);
  double grown = row ? HeightOf(*row) - heights_[index] : 0;
  if (std::abs(grown) <= kSame) return;
  heights_[index] += grown;
  Arrange(steady);
  if (fromBottom == (index < steady)) grownAtBottom.Raise(grown);
}

// Works the rows' places out anew; the row `steady` keeps its place on the screen.
void RecyclingList::Arrange(int steady) {
  double before = starts_[steady];
  starts_ = {padding};
  for (double height : heights_) starts_.push_back(starts_.back() + height + spacing);
  starts_.back() += padding + covered - (Count() > 0 ? spacing : 0);
  Scroll().Rearrange([&] {
    Scroll().content->SetHeight(starts_.back());
    SetOffset(Offset() + starts_[steady] - before);
  });
  for (auto& [index, row] : shown_) PlaceRow(index);
}

void RecyclingList::PlaceRow(int index) {
  Object* row = ShownRow(index);
  if (!row) return;
  UIRect& rect = row->GetOrAdd<UIRect>();
  double edge = fromBottom ? 0 : 1, height = rect.Height();
  rect.SetAnchors({rect.anchorMin.x, edge}, {rect.anchorMax.x, edge});
  rect.SetHeight(height);
  rect.SetAnchoredY((fromBottom ? starts_[index] : -starts_[index] - height) + rect.pivot.y * height);
}
