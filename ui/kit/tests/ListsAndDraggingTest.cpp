// What a finger does with lists and loose items.
#include "engine/objects/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"
#include "ui/kit/fx/CyclePool.h"
#include "ui/kit/fx/Dragging.h"
#include "ui/kit/fx/ScrollHelpers.h"
#include "ui/kit/tests/support/CanvasTest.h"

namespace {

struct Basket : Component, IDragOnAble {
  bool takes = true;
  int got = 0;
  bool CanDragOn(DragAbleItem&) override { return takes; }
  bool DragOn(DragAbleItem&) override { return ++got; }
};

class ListsAndDragging : public CanvasTest {
 protected:
  void Slide(Vec2 from, Vec2 to) {
    bench.Press(Pixel(from));
    bench.Move(Pixel((from + to) / 2));
    bench.Move(Pixel(to));
    bench.Release();
  }
  Object* Make(const char* name) { return Instantiate(Assets::Load<Template>(name), canvas.Get()); }
};

TEST_F(ListsAndDragging, TheButtonsOfALongListJumpToItsEndsAndFade) {
  Object* view = Make("UI/LongList");
  auto& list = *view->Get<RecyclingList>();
  list.Init(10000, [](RecyclingList& list, int) { return list.NewRow("Row"); });
  auto& atTop = view->Add<ScrollViewObjectControl>();
  atTop.target = Object::Create("Crown");
  auto shown = [&] { return std::pair(view->Find("UpButton")->Active(), view->Find("DownButton")->Active()); };
  Wait(0.1);
  EXPECT_EQ(shown(), std::pair(false, true));
  bench.Tap("DownButton");
  Wait(1.9);
  EXPECT_TRUE(list.IsRowInView(9999));
  EXPECT_FALSE(atTop.target->Active());
  EXPECT_EQ(shown(), std::pair(true, false));
  Wait(0.4);
  EXPECT_EQ(shown(), std::pair(false, false));
  Slide({0, 100}, {0, -100});
  bench.Tap("UpButton");
  Wait(0.1);
  EXPECT_TRUE(list.IsRowInView(0) && atTop.target->Active());
  EXPECT_LE(list.Scroll().content->object->ChildCount(), 10);
}

TEST_F(ListsAndDragging, PlaceholdersBorrowContentOnlyInSightOnEveryScreen) {
  for (Vec2 screen : {Vec2{1080, 1920}, {1440, 3200}, {1536, 2048}}) {
    Screen::SetSize(static_cast<int>(screen.x), static_cast<int>(screen.y));
    bench.Step();
    auto& scroll = *Make("UI/List")->Get<ScrollView>();
    auto& pool = scroll.object->Add<CyclePool>();
    pool.originSlot = Object::Create("Content");
    pool.cycleSlot = Box({}, {800, 150}).object->Add<CyclePoolSlot>().object;
    pool.instanceProcessAct = [](Object& content, int order) { content.name = std::to_string(order); };
    for (int i = 0; i < 200; ++i) pool.FillTargetContentWithSlot(scroll.content->object);
    bench.Step(2);
    EXPECT_TRUE(pool.GetTargetSlotGameObject(4) && !pool.GetTargetSlotGameObject(5)) << screen.x;
    scroll.SetVerticalPart(0);
    bench.Step(2);
    EXPECT_EQ(Ref(pool.GetTargetSlotGameObject(199))->name, "199");
    EXPECT_TRUE(!pool.GetTargetSlotGameObject(0) && !pool.GetTargetSlotGameObject(200));
    EXPECT_LE(pool.objectPool.size(), 1u);

    scroll.SetVerticalPart(1);
    pool.ClearPool();
    bench.Step();
    pool.FillTargetContentWithSlot(scroll.content->object);
    bench.Step(2);
    EXPECT_EQ(Ref(pool.GetTargetSlotGameObject(0))->name, "0");
  }
}

TEST_F(ListsAndDragging, AnItemGoesToTheFirstWillingTargetOrBack) {
  Basket* baskets[3];
  for (Basket*& basket : baskets) basket = &Box({300, 300}, {200, 200}).object->Add<Basket>();
  baskets[2]->takes = false;
  Object* shelf = Box({-300, 0}).object;
  Object* item = Box({}, {100, 100}, shelf).object->Add<DragAbleItem>().object;
  canvas->Add<DragManager>().draggingAboveParent = canvas;
  bench.Step();
  Slide({-290, 0}, {0, -400});
  EXPECT_TRUE(item->Parent() == shelf && item->LocalPosition() == Vec3());
  bench.Press(Pixel({-290, 0}));
  bench.Move(Pixel({310, 300}));
  Input::CancelAll();
  bench.Step();
  EXPECT_TRUE(item->Parent() == shelf && item->LocalPosition() == Vec3());
  Slide({-290, 0}, {310, 300});
  EXPECT_EQ(item->LocalPosition(), Vec3(300, 300));
  EXPECT_EQ(baskets[0]->got * 100 + baskets[1]->got * 10 + baskets[2]->got, 10);
}

TEST_F(ListsAndDragging, SlidingOverAButtonClicksItComingAndGoing) {
  Button& button = Box().object->Add<Button>();
  button.object->Add<DragSetButton>().target = button;
  int clicks = 0;
  button.onClick.Add([&] { ++clicks; });
  bench.Step();
  Slide({-300, 0}, {300, 0});
  EXPECT_EQ(clicks, 2);
}

TEST_F(ListsAndDragging, ATallPanelMovesAsFarAsItCoversTheScreen) {
  UIRect& panel = Box({}, {1080, 2000});
  auto& scroll = panel.object->Add<ScrollRectActive>();
  Object* flower = Box({0, 25}, {}, panel.object).object;
  bench.Step();
  Slide({}, {0, 300});
  EXPECT_EQ(panel.anchoredPosition.y, 40);
  scroll.MoveViewPoint(*flower);
  EXPECT_NEAR(panel.anchoredPosition.y, -25, 1e-6);
  Screen::SetSize(1080, 2400);
  UIRect& other = Box({}, {1080, 2000});
  EXPECT_FALSE(other.object->Add<ScrollRectActive>().isCanDrag);
  EXPECT_NEAR(other.object->LocalScale().y, 1.2, 1e-9);
}

}  // namespace
