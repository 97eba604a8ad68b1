// A frame in which a list scrolls by half a row. Neither its time nor its objects may grow with the list's length.
#include <benchmark/benchmark.h>

#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"

namespace {

constexpr double kHalfARow = 82;

void ScrollALongList(benchmark::State& state) {
  TestBench bench;
  Object::Create("Camera")->Add<Camera>();
  Object* canvas = Object::Create("Canvas")->Add<Canvas>().object;
  Object* view = Instantiate(Assets::Load<Template>("UI/LongList"), canvas);
  UIRect::Of(view)->SetHeight(1920);
  RecyclingList& list = *view->Get<RecyclingList>();
  list.Init(static_cast<int>(state.range()), [](RecyclingList& list, int index) {
    Object* row = list.NewRow("Row");
    row->GetBelow<Text>()->content = Str("Player ", index + 1);
    return row;
  });
  list.MoveToRow(list.Count() / 2);
  UIRect& content = *list.Scroll().content;
  for (auto _ : state) {
    if (list.ScrolledFraction() >= 1) list.MoveToRow(0);
    content.SetAnchoredY(content.anchoredPosition.y + kHalfARow);
    bench.Step();
  }
  state.counters["rowObjects"] = content.object->ChildCount() - 1;
}
BENCHMARK(ScrollALongList)->Arg(100)->Arg(10000)->Unit(benchmark::kMicrosecond);

}  // namespace
