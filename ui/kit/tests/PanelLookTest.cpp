#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "ui/kit/PanelMotion.h"
#include "ui/kit/tests/support/PanelCheck.h"
#include "ui/kit/tests/support/PanelStand.h"

TEST(PanelLook, EveryPanelFitsAllLanguagesAndScreens) {
  TestBench bench;
  std::string problems = CheckPanels(PanelStand::AllTemplates());
  EXPECT_TRUE(problems.empty()) << problems;
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST(PanelLook, TheCheckFindsWhatAPlayerWouldSee) {
  TestBench bench;
  Assets::Put("Probe.json", R"({"template": "UI/Dialog", "changes": {"Panel/Body": {"children": [
      {"template": "UI/TextBody", "name": "Lost", "LocalizedText": {"term": "Nobody wrote this"}},
      {"template": "UI/TextBody", "name": "Tight", "active": false, "rect": [0, 0, 130, 44],
       "LocalizedText": {"term": "PAUSE"}},
      {"name": "Pasted", "rect": [0, 0, 300, 80], "Text": {"fontSize": 51}},
      {"name": "Blank", "rect": [0, 0, 80, 80], "Image": {"sprite": "UI/NoSuchPicture"}},
      {"template": "UI/TextBody", "name": "Low", "rect": [0, 200, 400, 60], "Text": {"content": "One line"}},
      {"template": "UI/TextBody", "name": "High", "rect": [40, 228, 400, 60], "Text": {"content": "The next"}},
      {"template": "UI/Button", "name": "First", "rect": [-120, -200, 432, 152]},
      {"template": "UI/Button", "name": "Second", "rect": [-120, -320, 432, 152]},
      {"name": "Wide", "rect": [0, -400, 1200, 80], "Image": {"sprite": "UI/Plate"}},
      {"template": "UI/Button", "name": "Far", "rect": [400, 0, 432, 152]}]}}})");
  std::string problems = CheckPanels({"Probe"});
  for (const char* expected :
       {"Probe/Panel/Body/Lost: there is no term", "doesn't fit 130 x 44 in Vietnamese",
        "Pasted: has none of the kit's text styles", "High: lies on Probe/Panel/Body/Low",
        "Second: takes touches from Probe/Panel/Body/First", "Wide: is cut off on the screen of 1080 x 1920",
        "Far: lies off the screen of 1080 x 2340"})
    EXPECT_NE(problems.find(expected), problems.npos) << expected << " is not among\n" << problems;
  for (const char* sound : {"in English", "1536 x 2048", "Close"}) EXPECT_EQ(problems.find(sound), problems.npos);
  EXPECT_NE(bench.TakeErrors().find("UI/NoSuchPicture"), std::string::npos);
}

TEST(PanelLook, APanelWearsItsThemeAndLeavesInTheTimeItTells) {
  TestBench bench;
  Assets::Put("Probe.json", R"({"template": "UI/Notice",
                                "changes": {"Panel": {"PanelTheme": {"main": "Teal", "head": "Icons/Gift"}}}})");
  Object* panel = Instantiate(Assets::Load<Template>("Probe"));
  EXPECT_EQ(panel->Find("Panel")->Get<Image>()->sprite, Assets::Load<Sprite>("UI/Themes/PanelTeal"));
  EXPECT_TRUE(panel->Find("Panel/Head")->Active());
  bench.Step(30);
  double seconds = PanelMotion::Close(*panel);
  EXPECT_TRUE(bench.StepUntil([&] { return panel->Find("Panel")->LocalScale().x < 0.77; }, seconds));
  EXPECT_EQ(PanelMotion::Close(*panel->Find("Shade")), 0);
}
