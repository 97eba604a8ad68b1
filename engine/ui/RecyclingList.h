// A long upright list of which only the rows in sight exist; those that leave come back as others. It stands beside a
// ScrollView, whose content it sizes and fills, so that content has no layout of its own. Rows may differ in height.
//
//   list->Init(players.size(), [this](RecyclingList& list, int index) {
//     Object* row = list.NewRow("Player");
//     row->Get<PlayerRow>()->Show(players[index]);
//     return row;
//   });
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"

class ScrollView;

class RecyclingList : public Component {
 public:
  // Sets a row up completely: it may have shown another index before. Null leaves a gap.
  using RowBuilder = std::function<Object*(RecyclingList& list, int index)>;

  std::vector<Ref<Object>> rows;  // what NewRow copies, by name; they stay hidden
  bool fromBottom = false;        // row 0 is the lowest
  float spacing = 0;
  float padding = 0;   // before the first row and after the last
  float covered = 0;   // by what lies over the list's end: the last row can be moved clear of it
  float margin = 100;  // so far beyond the view rows still exist
  FIELDS(RecyclingList, rows, fromBottom, spacing, padding, covered, margin)

  // Builds the rows in sight inside the call, as all below do. Until it is built, a row counts as high as `heightOf`
  // says, or as the first of `rows`.
  void Init(int count, RowBuilder builder, std::function<double(int index)> heightOf = {});
  bool IsInit() const { return builder_ != nullptr; }
  Object* NewRow(std::string_view name);  // for the builder; throws when `rows` has none of that name

  int Count() const { return static_cast<int>(heights_.size()); }
  void SetCount(int count, bool toStart = false);  // the rows in sight are built anew
  void RefreshRows();

  // Puts a row `offset` from the edge where the list begins, as far as the ends allow. Past the end is the last row.
  void MoveToRow(int index, double offset = 0);
  void GlideToRow(int index, double seconds);  // into the middle, as far as the ends allow
  double ScrolledFraction() const;             // 0 at the first row, 1 at the last

  Object* ShownRow(int index) const;       // null when it doesn't exist now
  std::vector<Object*> ShownRows() const;  // by index
  // Whether any of the row is in the view, without the outer `inset` at both its edges.
  bool IsRowInView(int index, double inset = 0) const;
  ScrollView& Scroll() const;

  // By how much the content has become longer below the rows in sight.
  Signal<double> grownAtBottom;

  void OnMade() override;
  void LateFrame() override;

 private:
  double Offset() const;  // of the view from the list's beginning
  void SetOffset(double offset);
  double Range() const;
  int IndexAt(double distance) const;
  void Fill();
  void Build(int index);
  void Release(int index);
  void Measure(int index, int steady);
  void Arrange(int steady);
  void PlaceRow(int index);

  RowBuilder builder_;
  std::function<double(int)> heightOf_;
  std::vector<double> heights_;
  std::vector<double> starts_{0};  // of each row, and last the whole length
  std::map<int, Ref<Object>> shown_;
  struct Copy {
    std::string of;
    Ref<Object> row;
    bool used;
  };
  std::vector<Copy> copies_;
};
