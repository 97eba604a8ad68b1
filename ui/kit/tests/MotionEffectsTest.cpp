// Things that move or shine by themselves.
#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/ui/AlphaGroup.h"
#include "foundation/plain/GameStrings.h"
#include "ui/kit/fx/Appearances.h"
#include "ui/kit/fx/Floating.h"
#include "ui/kit/fx/Followers.h"
#include "ui/kit/fx/PictureEffects.h"
#include "ui/kit/fx/Pulses.h"
#include "ui/kit/fx/ScatterUpAnimation.h"
#include "ui/kit/fx/SelfBreathEffect.h"
#include "ui/kit/fx/ShinySweeps.h"
#include "ui/kit/tests/support/CanvasTest.h"

namespace {

using MotionEffects = CanvasTest;

TEST_F(MotionEffects, AHopStaysNearItsHomeAndStopsThere) {
  for (Vec3 home : {Vec3(), Vec3(10, 400)}) {
    Object* gift = Box(home).object;
    auto& hop = Put<SelfBreathEffect>(gift, [](auto& it) { it.auto_ = true; });
    Wait(0.6);
    EXPECT_NEAR(gift->LocalPosition().y - home.y, 18 * 10 / 19.2, 0.5);
    hop.StopAndInit();
    Wait(0.5);
    EXPECT_TRUE(gift->LocalPosition() == home && gift->LocalScale() == Vec3(1, 1, 1));
  }
}

TEST_F(MotionEffects, AFountainReusesItsPieces) {
  Object* spring = Object::Create("Spring");
  Object* piece = Object::Create("Piece", spring)->Add<Image>().object;
  piece->SetActive(false);
  auto& fountain = Put<ScatterUpAnimation>(spring, [&](auto& it) { it.scatterObject = it.startTrans = piece; });
  for (int round = 0; round < 2; ++round) {
    fountain.ShowScatterAnimation(3);
    bench.Step(10);
    std::vector<int> sides;
    for (Image* one : spring->GetAllBelow<Image>()) {
      Vec3 place = one->object->Position();
      sides.push_back((place.x > 0) - (place.x < 0));
      EXPECT_TRUE(place.y > 0 && one->color.a == 1);
    }
    std::ranges::sort(sides);
    EXPECT_EQ(sides, (std::vector{-1, 0, 1}));
    bench.Step(90);
    EXPECT_FALSE(spring->GetBelow<Image>());
  }
  EXPECT_EQ(spring->ChildCount(), 4);
}

TEST_F(MotionEffects, FloatingStaysInItsAreaAndObeysTheRemoteSetting) {
  for (bool allowed : {true, false}) {
    ConfigManager::Instance().BackupStorage(GameStrings::REMOTE_CONFIG_IF_USE_GOLDENPASS_RANDOMFLOAT, allowed);
    auto& chest = Box().object->Add<RandomFloatImage>();
    chest.playing = true;
    chest.randomAreaLength = 10;
    chest.speed = 6;
    double furthest = 0;
    for (int frame = 0; frame < 60; ++frame) {
      bench.Step(1, 0.1);
      furthest = std::max(furthest, chest.object->LocalPosition().Length());
    }
    EXPECT_TRUE(allowed ? furthest >= 5 && furthest < 14.2 : furthest == 0) << furthest;
  }
}

TEST_F(MotionEffects, PulsesAndFadesKeepTheirTimes) {
  Object* heart = Box().object;
  Put<UIBeat>(heart, [&](auto& it) { it.beatItem = heart; });
  Image& star = *Box().object->Get<Image>();
  star.object->Add<ImageBreathEffect>().targetImage = star;
  auto& shine = star.object->Add<UIShiny_Cycle>();
  shine.target = star;
  shine.countDown = 2;
  AlphaGroup& note = Box().object->Add<AlphaGroup>();
  Put<AutoFadeInOut>(note.object, [&](auto& it) {
    it.group = note;
    it.fadeInWaitTime = it.waitTime = 0.6;
    it.fadeInTime = it.fadeOutTime = 0.2;
  });
  Wait(0.5);
  EXPECT_NEAR(star.material.Number("brightness"), 1, 0.01);
  EXPECT_EQ(note.alpha, 0);
  Wait(0.5);
  EXPECT_NEAR(heart->LocalScale().x, 1.1, 1e-3);
  EXPECT_NEAR(star.color.a, 0, 0.03);
  EXPECT_EQ(note.alpha, 1);
  heart->SetActive(false);
  heart->SetActive(true);
  Wait(1.1);
  EXPECT_NEAR(heart->LocalScale().x, 1, 1e-3);
  EXPECT_NEAR(star.material.Number("brightness"), 0, 0.03);
  EXPECT_EQ(note.alpha, 0);
}

TEST_F(MotionEffects, FollowersGoAlongWithARowOfMoves) {
  Object* figure = Object::Create("Figure");
  auto& moves = figure->Add<SelfAnimation>();
  moves.anims = {{{2, 0}, 0.1, DOAnimType::DOLOCALMOVE}, {{0, 0.25}, 0.1, DOAnimType::DOLOCALMOVE}, {{9, 9}, 0.1}};
  auto& pet = Object::Create("Pet")->Add<Rigid2DFollowTarget>();
  pet.object->SetPosition({1, 0});
  pet.target = figure;
  pet.followPosition = true;
  auto& shadow = Object::Create("Shadow")->Add<SimulateShadowFollow>();
  shadow.targetObject = figure;
  bench.Step();
  moves.Play();
  Wait(1);
  EXPECT_EQ(pet.object->Position(), Vec3(3, 0.25));
  EXPECT_EQ(shadow.object->Position(), Vec3(2, 0));
  EXPECT_EQ(shadow.object->LocalScale().x, 0.75);
}

TEST_F(MotionEffects, AQuarterOfAPictureBecomesAWhole) {
  Image& image = *Box().object->Get<Image>();
  image.sprite = Assets::Load<Sprite>("UI/Arrow");
  image.object->Add<ImageGhostExtension>().SetGhostType(ImageGhostExtension::Type::Quad);
  bench.Step(3);
  Vec2 quarter = image.sprite->Size();
  EXPECT_EQ(image.Rectangle().Size(), quarter * 2);
  ASSERT_EQ(image.Mesh().size(), 24u);
  for (const Vertex& vertex : image.Mesh()) {
    EXPECT_EQ(Vec2(std::abs(vertex.place.x), std::abs(vertex.place.y)),
              Vec2((1 - vertex.uv.x) * quarter.x, vertex.uv.y * quarter.y));
  }
}

TEST_F(MotionEffects, TheBlurredScreenFillsOnlyTheMarginsOfATablet) {
  camera->object->Add<MyDepthOfField>();
  for (double width : {1084, 1440}) {
    auto& margins = Object::Create("Margins", canvas.Get())->Add<UIEffectPartCapturedImage>();
    margins.Rectangle().SetSize({width, 1920});
    bench.Step();
    const UIMesh& mesh = margins.Mesh();
    double area = 0;
    for (size_t i = 0; i < mesh.size(); i += 3) {
      Vec2 a = mesh[i + 1].place - mesh[i].place, b = mesh[i + 2].place - mesh[i].place;
      area += std::abs(a.x * b.y - a.y * b.x) / 2;
    }
    EXPECT_EQ(area, (width - 1084) * 1920);
  }
}

TEST_F(MotionEffects, ASecondSweepTrailsTheFirstAndCoastsOn) {
  auto& sweeps = canvas->Add<UIShiny_Syn>();
  sweeps.primary = Box().object->Get<Image>();
  sweeps.extend = Box().object->Get<Image>();
  sweeps.relay = 0.3;
  for (int step : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0, 0}) {
    sweeps.primary->material.numbers["location"] = step / 10.0;
    bench.Step(1, 0.1);
  }
  EXPECT_NEAR(sweeps.extend->material.Number("location"), 0.9, 1e-3);
}

}  // namespace
