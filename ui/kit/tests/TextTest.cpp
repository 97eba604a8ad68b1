#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/text/Text.h"
#include "ui/kit/AnchoreTrackText.h"
#include "ui/kit/ColorFullStringBuilder.h"
#include "ui/kit/PriceLabel.h"

TEST(ColorFullStringBuilder, ClosesOneColourBeforeTheNext) {
  Color gold{1, 0.8f, 0, 1}, white;
  std::string text = ColorFullStringBuilder::Builder()
                         .ChangeColor(gold)
                         .ChangeColor(gold)
                         .AppendString("3")
                         .ChangeColor(white)
                         .AppendString("/ 8")
                         .ChangeColor(ColorFullStringBuilder::kNone)
                         .ToString();
  EXPECT_EQ(text, "<color=#FFCC00FF>3</color><color=#FFFFFFFF>/ 8</color>");
}

TEST(AnchoreTrackText, GoesOnBeforeTheFirstCharacter) {
  AnchoreTrackText track;
  track.localXPositions = {10, 30, 52};
  EXPECT_EQ(track.GetXLocalPosition(2), 52);
  EXPECT_EQ(track.GetXLocalPosition(-1), -10);
  EXPECT_EQ(track.GetXLocalPosition(3), -10);
  track.localXPositions = {10};
  EXPECT_EQ(track.GetXLocalPosition(-1), 0);
}

TEST(PriceLabel, WritesWhatItsNameCosts) {
  TestBench bench;
  static const bool hasPrice = (PriceLabel::Add("Sweets", 1200), true);
  ASSERT_TRUE(hasPrice);
  for (auto [of, shown] : {std::pair{"Sweets", "1,200"}, {"", "by code"}, {"Nothing", "by code"}}) {
    Object* label = Object::Create("Label");
    label->SetActive(false);
    label->Add<Text>().content = "by code";
    label->Add<PriceLabel>().of = of;
    label->SetActive(true);
    EXPECT_EQ(label->Get<Text>()->content, shown);
  }
  EXPECT_TRUE(bench.TakeError("nothing has a price called Nothing"));
}
