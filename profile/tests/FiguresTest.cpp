// The figures at the launcher.
#include <gtest/gtest.h>

#include <set>

#include "content/bundles/AssetBundleDataManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "foundation/data/SerializeTools.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "profile/Wardrobe.h"
#include "profile/figures/CharacterControls.h"
#include "profile/figures/SpineAttachmentChange.h"
#include "profile/panels/ChangeCharacterFit.h"

namespace {

using enum VidirAimControl::CharacterAimState;

class Figures : public testing::Test {
 protected:
  VidirAimControl& Load(const std::string& name) {
    Ref<VidirAimControl> come;
    VidirAimControl::LoadCharacter(
        Object::Create("Place"), [&](Object& one) { come = one.Get<VidirAimControl>(); }, name);
    bench.StepUntil([&] { return bool(come); }, 5);
    return *come;
  }
  // -1 when it doesn't come to that.
  double SecondsUntil(const std::function<bool()>& condition) {
    int frames = -1;
    return bench.StepUntil([&] { return ++frames, condition(); }, 4) ? frames * bench.kFrame : -1;
  }

  TestBench bench;
};

TEST_F(Figures, EachHasItsOwnLookAndFindsItsWayBackFromEveryState) {
  Object* eye = Object::Create("Camera");
  eye->SetTag("MainCamera");
  eye->Add<Camera>();
  std::set<std::string> skins;
  for (const CharacterJsonData& row : Wardrobe::Characters()) {
    SCOPED_TRACE(row.CharacterName);
    VidirAimControl& figure = Load(row.CharacterName);
    skins.insert(figure.singleSkelAni->skin);
    for (auto state :
         {STANDBY, AIM, AIM1, AIM_CANCEL, SHOOT, CHANGE_BUBBLE, VICTORY, ENERGY_START, ENERGY_STAND, LOSE, START})
      EXPECT_TRUE(figure.singleSkelAni->HasAnimation(figure.GetAnimationName(state))) << ToName(state);
    auto comesTo = [&](auto state) { return SecondsUntil([&] { return figure.nowState == state; }) >= 0; };

    figure.PlayGameStartMotions(0);
    bench.Step(12);
    EXPECT_TRUE(figure.singleSkelAni->object->Active() && comesTo(STANDBY));
    figure.PlayCharacterAim();
    EXPECT_NE(figure.nowState, STANDBY);
    figure.PlayCharacterAimCancel();
    EXPECT_TRUE(comesTo(STANDBY));
    figure.PlayCharacterChangeBubble(true);
    EXPECT_TRUE(comesTo(ENERGY_STAND));
    figure.PlayCharacterShoot(true);
    EXPECT_TRUE(comesTo(STANDBY));
    EXPECT_FALSE(figure.isUsingEnergyBall);
    figure.PlayCharacterFly(1.3);
    EXPECT_TRUE(comesTo(VICTORY));
    Destroy(figure.object);
  }
  EXPECT_EQ(skins.size(), 15);
}

TEST_F(Figures, TheirSparksComeAtTheirOwnTimes) {
  struct Case {
    const char* name;
    double start, shot;
  };
  for (auto [name, start, shot] :
       {Case{"Vidir", 2.05, 0.05}, Case{"Vidir_Queen", 1.1, 0.05}, Case{"Vidir_Bunny", -1, 0.05},
        Case{"Vidir_Cheer", -1, 0.15}, Case{"Vidir_Chef", -1, -1}, Case{"Vidir_Thunder", 2.05, 0}}) {
    VidirAimControl& figure = Load(name);
    figure.PlayGameStartMotions(1);
    EXPECT_NEAR(SecondsUntil([&] { return figure.startEffect->IsPlaying(); }), start, 0.04) << name;
    figure.PlayCharacterShoot(false);
    EXPECT_NEAR(SecondsUntil([&] { return figure.shootEffectNormal->IsPlaying(); }), shot, 0.04) << name;
  }
}

TEST_F(Figures, OneThatIsMissingOrBrokenLeavesTheOthersUsable) {
  std::vector<AssetBundleVersionData> onTheDevice(3);
  for (int place = 0; const char* name : {"gameui", "character_2", "character_3"}) {
    onTheDevice[place].Name = name;
    onTheDevice[place++].PostionType = ABPostion::Stream;
  }
  Assets::Put("ABVersionData/ABVersionDataJson.data.json", SerializeTools::ListToJson(onTheDevice));
  Assets::Put("character_2:Vidir_Pirate.json", "broken");
  Wardrobe::SetTargetCharacter(1702);
  EXPECT_EQ(Load("").object->name, Load("Vidir").object->name);

  auto& fit = *Instantiate(Assets::Load<Template>("Profile/HeroStage"))->GetBelow<ChangeCharacterFit>();
  fit.FitTargetCharacter("Vidir_Explorer", 0, 1);
  EXPECT_TRUE(fit.downloadButton->object->Active());
  fit.FitTargetCharacter("Vidir_Pirate", 0, 1);
  EXPECT_TRUE(bench.StepUntil([&] { return !fit.loading; }, 5));
  EXPECT_TRUE(bench.TakeError("Vidir_Pirate"));
  fit.FitTargetCharacter("Vidir_Witch", 0, 1);
  EXPECT_TRUE(bench.StepUntil([&] { return bool(fit.control); }, 5));
}

TEST(FigureInALevel, TheChosenOneArrivesAimsAndShoots) {
  const std::string text = SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n");
  LevelBench level(text);
  Wardrobe::SetTargetCharacter(1702);
  level.Load(text, 7);
  auto figure = [] { return mainscript::Instance()->vidirControl; };
  auto comesTo = [&](auto state) {
    return level.StepUntil([&] { return figure() && figure()->nowState == state; }, 10);
  };
  ASSERT_TRUE(comesTo(START));
  EXPECT_EQ(figure()->singleSkelAni->skin, "Explorer");
  ASSERT_TRUE(level.ReadLessons() && level.WaitForTurn());
  ASSERT_TRUE(level.Aim(1, 4));
  EXPECT_EQ(figure()->nowState, AIM);
  level.Release();
  EXPECT_TRUE(comesTo(SHOOT));
}

TEST_F(Figures, PartsAreWornFromTheStartAndTriedOnByAKey) {
  auto& figure = *Instantiate(Assets::Load<Template>("Characters/PartyHero"));
  auto& skeleton = *figure.Get<Skeleton>();
  bench.Step();
  EXPECT_EQ(skeleton.ShownPicture("head"), Assets::Load<Sprite>("Board/Party_head").Get());
  Assets::Put("Queen.SpineChangablePart.json",
              R"({"partId": "Queen", "changeTargetSprite": "Board/Queen_head", "targetPartName": "head"})");
  figure.Get<SpineAttachmentChange>()->parts.push_back(Assets::LoadRecord<SpineChangablePart>("Queen"));
  for (const char* picture : {"Board/Queen_head", "Board/Party_head"}) {
    Input::PressKey("5");
    bench.Step(2);
    EXPECT_EQ(skeleton.ShownPicture("head"), Assets::Load<Sprite>(picture).Get());
  }
}

TEST_F(Figures, AHolderMovesForTheFigureThatItShows) {
  Object* holder = Object::Create("Holder");
  auto& fit = Object::Create("Fit", holder)->Add<ChangeCharacterFit>();
  auto& fix = holder->Add<CharacterPositionFix>();
  fix.fixName = {"Vidir_Chef", "Vidir_Bunny"};
  fix.fixPosition = {20, -10};
  for (auto [shown, height] : {std::pair{"Vidir_Chef", 20}, {"Vidir_Bunny", -10}, {"Vidir", 0}}) {
    fit.usingName = shown;
    fix.Frame();
    EXPECT_EQ(holder->LocalPosition().y, height) << shown;
  }
}

}  // namespace
