// The pages of the map's bottom bar, on a phone with the advert below it.
#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UIRect.h"
#include "level/tests/support/Wanderer.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using Bar = SortingBarSlotPanel;

TEST(BarPages, ScrollUntilTheRaisedTabLiesOnNoRow) {
  Activities::RunOnly({"CardSystem", "CastleBattle", "GrowthFundActivity"});
  Preferences::SetInt("NowLevel", 60);
  TestBench bench("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  for (int slot : {Bar::kShop, Bar::kEvents, Bar::kCard, Bar::kSettings}) {
    Bar::Instance()->OnClick(slot, true);
    bench.Step(60);
    ASSERT_TRUE(Bar::Instance()->Page(slot));
    auto* list = Bar::Instance()->Page(slot)->GetBelow<ScrollView>();
    list->SetVerticalPart(0);
    bench.Step(5);
    ASSERT_EQ(list->Part().y, 0) << "page " << slot << " has too few rows to scroll";
    double tab = UIRect::Of(Bar::Instance()->followLight.Get())->WorldRect().Top();
    for (Button* button : list->object->GetAllBelow<Button>())
      EXPECT_GT(UIRect::Of(button->object)->WorldRect().y, tab) << button->object->Path();
  }
}

}  // namespace
