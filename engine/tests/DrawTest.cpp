// Cameras, what they see, and the picture of it. Pictures are read back pixel by pixel.
#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <set>

#include "engine/app/Frame.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/PictureEffect.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/World.h"
#include "engine/physics/Collider.h"
#include "engine/store/Files.h"

namespace {

const Color kRed{1, 0, 0}, kGreen{0, 1, 0}, kBlue{0, 0, 1};

// A square of one colour, one unit wide.
struct Patch : Drawable {
  bool withCanvas = false;
  // Reaches half a unit to each side of the object's place, which the edge cases below count on.
  Rect LocalBounds() const override { return Rect::Around({}, {1, 1}); }
  bool SortsWithCanvas() const override { return withCanvas; }
  void Draw(Painter& painter) override { painter.Rectangle(LocalBounds(), color); }
};

struct Scope : Component, DrawScope {
  DrawState change;
  std::optional<Rect> mask;
  // Alpha multiplies and masks add up, so nested scopes combine. A camera replaces the outer one
  // if it is set, while layer and order replace it in any case.
  void Apply(DrawState& state) const override {
    state.alpha *= change.alpha;
    if (mask) state.AddMask(*mask);
    if (change.camera) state.camera = change.camera;
    state.layer = change.layer;
    state.order = change.order;
  }
};

struct Watcher : Component {
  std::string heard;
  void OnVisible() override { heard += "in "; }
  void OnInvisible() override { heard += "out "; }
};

// Hands out a pointer to its own material, so a test can change the effect between two pictures.
struct Filter : Component, PictureEffect {
  Material through;
  const Material* ForPicture(Vec2) override { return &through; }
};

// 10 x 10 units on 100 x 100 pixels; the world's middle is the screen's.
class Draw : public testing::Test {
 protected:
  void SetUp() override {
    Screen::SetSize(100, 100);
    camera = &Object::Create("camera")->Add<Camera>();
  }
  void TearDown() override {
    SDL_FreeSurface(picture_);
    World::Get().Clear();
    // The screen's size is shared by the whole process, so the tests that follow get the usual one
    // back.
    Screen::SetSize(kDesignWidth, kDesignHeight);
  }

  // The place is one in the world, even under a parent, because it is set after the object has
  // been hung there.
  Patch& Put(Color color, Vec2 place, Object* parent = nullptr) {
    Patch& patch = Object::Create("patch", parent)->Add<Patch>();
    patch.object->SetPosition(place);
    patch.color = color;
    return patch;
  }
  // The shape is drawn in a box of 2000 that becomes two units, centred on the place: 1000 in the
  // drawing is one unit. The drawing's y points down, the world's up.
  SpriteRenderer& PutSprite(const std::string& shape, Vec2 place) {
    auto& sprite = Object::Create("sprite")->Add<SpriteRenderer>();
    sprite.sprite = Asset<Sprite>(Sprite::FromSvg(R"(<svg viewBox="0 0 2000 2000">)" + shape + "</svg>"));
    sprite.object->SetPosition(place);
    return sprite;
  }
  void TakePicture() {
    std::string path = Files::In(Files::Folder::Data, "draw-test.png");
    ASSERT_TRUE(Drawing::SavePicture(path));
    SDL_FreeSurface(picture_);
    SDL_Surface* loaded = IMG_Load(path.c_str());
    // In this format the bytes lie as red, green, blue, alpha on every machine, which At relies
    // on.
    picture_ = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    std::filesystem::remove(path);
  }
  // "#rrggbb" at a place of the world.
  std::string At(Vec2 place) {
    Vec3 pixel = camera->ToScreen(place);
    // The screen counts from the bottom and the picture from the top: of 100 rows, the screen's 50
    // is row 49.
    int x = static_cast<int>(pixel.x), y = picture_->h - 1 - static_cast<int>(pixel.y);
    auto* rgba = static_cast<const uint8_t*>(picture_->pixels) + y * picture_->pitch + 4 * x;
    return Color{rgba[0] / 255.f, rgba[1] / 255.f, rgba[2] / 255.f}.FieldText();
  }

  Camera* camera = nullptr;

 private:
  SDL_Surface* picture_ = nullptr;
};

}  // namespace

TEST_F(Draw, PlacesGoFromTheWorldToTheScreenAndBack) {
  Screen::SetSize(1080, 1920);
  camera->size = 10;
  camera->object->SetPosition({3, 5, -10});
  EXPECT_EQ(camera->ToScreen({3, 5, 0}), Vec3(540, 960, 10));
  EXPECT_EQ(camera->ToScreen({3, 15, 0}), Vec3(540, 1920, 10));
  // Half the height is 10 units, so half the width is 10 * 1080 / 1920 = 5.625, and this point is
  // the lower left corner.
  EXPECT_EQ(camera->ToViewport({3 - 10 * 1080.0 / 1920, -5, 0}), Vec3(0, 0, 10));
  EXPECT_EQ(camera->FromScreen(camera->ToScreen({-2, 7, 1})), Vec3(-2, 7, 1));
  camera->viewportCorner = {0.5, 0};
  camera->viewportSize = {0.5, 0.5};
  // The camera now fills the lower right quarter, 540 to 1080 across and 0 to 960 up, with its
  // middle at 810, 480.
  EXPECT_EQ(camera->ToScreen({3, 5, 0}), Vec3(810, 480, 10));
  EXPECT_EQ(camera->FromViewport({0.5, 1, 10}), Vec3(3, 15, 0));
}

TEST_F(Draw, TheMainCameraIsTheTaggedOne) {
  Camera& other = Object::Create("ShopCamera")->Add<Camera>();
  other.order = -1;
  // Without a tag there is still a main camera; once one is tagged, it wins whatever the order of
  // the other.
  EXPECT_EQ(Camera::Main(), &other);
  camera->object->SetTag("MainCamera");
  EXPECT_EQ(Camera::Main(), camera);
  EXPECT_EQ(Camera::Find("ShopCamera"), &other);
  other.object->SetActive(false);
  EXPECT_EQ(Camera::Find("ShopCamera"), nullptr);
}

TEST_F(Draw, ObjectsHearWhenTheyComeIntoView) {
  Patch& patch = Put(kRed, {50'000, 0});
  auto& watcher = patch.object->Add<Watcher>();
  // Runs one frame and gives back what was heard in it, so a silent frame shows as empty text.
  auto next = [&] {
    watcher.heard.clear();
    RunFrame(0.02);
    return watcher.heard;
  };
  EXPECT_EQ(next(), "");
  // The patch now spans 4.9 to 5.9 and the view ends at 5, so a tenth of a unit is enough.
  patch.object->SetPosition({5.4, 0});
  EXPECT_EQ(next(), "in ");
  EXPECT_TRUE(patch.IsVisible());
  EXPECT_EQ(next(), "");
  patch.object->layer = 19;
  // All layers but the patch's: it stays in place, yet no camera shows it any more.
  camera->layers = ~(1 << 19);
  EXPECT_EQ(next(), "out ");
  Camera& shop = Object::Create("shop")->Add<Camera>();
  shop.layers = 1 << 19;
  // One camera that shows it is enough.
  EXPECT_EQ(next(), "in ");
  patch.object->SetActive(false);
  EXPECT_EQ(next(), "out ");
  EXPECT_FALSE(patch.IsVisible());
}

TEST_F(Draw, AnEmptyPictureIsSeenWhereItsColliderIs) {
  auto& empty = Object::Create("empty")->Add<SpriteRenderer>();
  empty.object->SetPosition({5.5, 0});
  RunFrame(0.02);
  EXPECT_FALSE(empty.IsVisible());
  // The collider spans 4.5 to 6.5 and so reaches into the view, which the bare place at 5.5
  // doesn't.
  empty.object->Add<BoxCollider>().size = {2, 2};
  RunFrame(0.02);
  EXPECT_TRUE(empty.IsVisible());
}

TEST_F(Draw, WhatComesLaterInTheOrderLiesInFront) {
  // Made first, but its order lifts it over the next two. Those share an order, so the later one
  // lies in front.
  Put(kRed, {0, 0}).sortingOrder = 1;
  Put(kGreen, {0.2, 0});
  Put(kBlue, {0.2, 0.4});
  // A canvas sorts as one block, before or behind other things; its elements by hierarchy.
  Scope& canvas = Object::Create("canvas")->Add<Scope>();
  canvas.change.layer = "UI Layer";
  canvas.change.order = -5;
  Patch& low = Put(kGreen, {3, 0}, canvas.object);
  Patch& high = Put(kRed, {3.2, 0}, canvas.object);
  low.withCanvas = high.withCanvas = true;
  // Within the canvas this number doesn't count: `high` comes later among the children and covers
  // `low`.
  low.sortingOrder = 9;
  // The canvas has a lower order, but its layer decides first, so even 100 stays behind it.
  Put(kBlue, {3, 0}).sortingOrder = 100;
  TakePicture();
  EXPECT_EQ(At({0.4, 0}), "#ff0000");
  EXPECT_EQ(At({0.6, -0.4}), "#00ff00");
  EXPECT_EQ(At({0.6, 0.4}), "#0000ff");
  EXPECT_EQ(At({3, 0}), "#ff0000");
  EXPECT_EQ(At({2.6, 0}), "#00ff00");
}

TEST_F(Draw, ScopesHoldForAllBelow) {
  Scope& scope = Object::Create("scope")->Add<Scope>();
  Patch& patch = Put(kRed, {0, 0}, scope.object);
  scope.change.alpha = 0.5;
  // From -5 with a width of 5, so what lies right of 0 is cut off.
  scope.mask = Rect{-5, -5, 5, 10};
  TakePicture();
  EXPECT_EQ(At({-0.2, 0}), "#800000");
  EXPECT_EQ(At({0.2, 0}), "#000000");
  // A second camera draws its own part, and alone what is bound to it.
  Camera& other = Object::Create("other")->Add<Camera>();
  other.viewportSize = {0.5, 0.5};
  other.clears = true;
  other.background = kBlue;
  scope.change = {};
  scope.mask.reset();
  scope.change.camera = &other;
  patch.object->layer = 7;
  // Shows no layer at all, and the patch is still drawn, because the scope binds it to this
  // camera.
  other.layers = 0;
  TakePicture();
  EXPECT_EQ(At({0.1, 0.1}), "#000000");
  // The second camera fills the lower left quarter, whose middle is here. It shows the patch at
  // half the size, so its blue background is seen at (-1, -1).
  EXPECT_EQ(At({-2.5, -2.5}), "#ff0000");
  EXPECT_EQ(At({-1, -1}), "#0000ff");
}

TEST_F(Draw, SpritesAreDrawnFromTheirShapes) {
  PutSprite(R"(<rect x="0" y="0" width="1000" height="2000" fill="#ff0000"/>)", {0, 0});
  SpriteRenderer& flipped = PutSprite(R"(<rect x="0" y="0" width="1000" height="1000" fill="#00ff00"/>)", {3, 0});
  flipped.flipX = true;
  SpriteRenderer& turned = PutSprite(R"(<rect x="0" y="0" width="2000" height="1000" fill="#0000ff"/>)", {-3, 0});
  turned.object->SetLocalAngles({0, 0, 90});
  SpriteRenderer& faded = PutSprite(R"(<rect x="0" y="0" width="2000" height="1000" fill="#ffffff"/>)", {0, 3});
  faded.flipY = true;
  // White takes on the colour and is then mixed with black by alpha: 255 * 0.6 = 153 and 204 * 0.6
  // = 122.
  faded.color = {1, 0.8, 0, 0.6};
  TakePicture();
  int parts[] = {153, 122, 0};  // red, green, blue
  for (int i : {0, 1, 2}) EXPECT_NEAR(std::stoi(At({0.5, 2.5}).substr(1 + 2 * i, 2), nullptr, 16), parts[i], 1) << i;
  EXPECT_EQ(At({0.5, 3.5}), "#000000");
  EXPECT_EQ(At({-0.5, 0}), "#ff0000");
  EXPECT_EQ(At({0.5, 0}), "#000000");
  EXPECT_EQ(At({3.5, 0.5}), "#00ff00");
  EXPECT_EQ(At({2.5, 0.5}), "#000000");
  // The upper half, turned by 90 degrees against the clock, comes to lie on the left.
  EXPECT_EQ(At({-3.5, 0.5}), "#0000ff");
  EXPECT_EQ(At({-2.5, 0.5}), "#000000");
}

// What lies under an opaque part of a picture isn't drawn, as long as nothing of it can be seen.
TEST_F(Draw, OnlyOpaqueCoversHideWhatLiesBelow) {
  // Spans 4 to 5 both ways and is shown in the corner that the covers below do or don't reach.
  Put(kRed, {4.5, 4.5});
  using Change = std::function<void(SpriteRenderer & cover)>;
  // Lays a cover five units to each side over the red patch, lets the caller change it, and gives
  // the red part of a point in the corner. The cover is destroyed before the next one comes.
  auto redBelow = [&](const char* shape, const Change& change) {
    SpriteRenderer& cover = PutSprite(shape, {});
    cover.object->SetLocalScale(5);
    change(cover);
    TakePicture();
    DestroyNow(cover.object);
    return At({4.85, 4.85}).substr(1, 2);
  };
  const char* whole = R"(<rect width="2000" height="2000" fill="#0000ff"/>)";
  // The hole is the upper right 300 by 300, which at this scale is 3.5 to 5 both ways, so the
  // patch lies wholly in it.
  const char* holed = R"(<path d="M0 0H1700V300H2000V2000H0Z" fill="#0000ff"/>)";
  EXPECT_EQ(redBelow(whole, [](auto&) {}), "00");
  EXPECT_EQ(redBelow(holed, [](auto&) {}), "ff");
  // Reaches 4.8, just short of the point at 4.85, so treating the patch as covered would lose a
  // visible strip.
  EXPECT_EQ(redBelow(whole, [](auto& cover) { cover.object->SetLocalScale(4.8); }), "ff");
  EXPECT_EQ(redBelow(whole, [](auto& cover) { cover.object->SetAngle(45); }), "ff");
  // Nearly opaque isn't opaque: some red must come through.
  EXPECT_NE(redBelow(whole, [](auto& cover) { cover.color.a = 0.9; }), "00");
  EXPECT_EQ(redBelow(whole, [](auto& cover) { cover.material.effect = "Additive"; }), "ff");
  // The cover's type is deduced here, so the language needs the word template before Add. The mask
  // ends at 4.5 and leaves the point open.
  Change cut = [](auto& cover) { cover.object->template Add<Scope>().mask = Rect{-5, -5, 9.5, 10}; };
  EXPECT_EQ(redBelow(whole, cut), "ff");
}

TEST_F(Draw, LargeTurnedPicturesAreDrawnWhole) {
  Screen::SetSize(1500, 1500);
  SpriteRenderer& large = PutSprite(R"(<rect x="0" y="0" width="2000" height="2000" fill="#ff0000"/>)", {0, 0});
  // 8.5 units across at 150 pixels each make a square of 1275 pixels. The points below lie within
  // it along its middle.
  large.object->SetLocalScale(camera->size * 0.85);
  large.object->SetAngle(7);
  TakePicture();
  for (double part : {-0.7, -0.3, 0.0, 0.4, 0.7}) EXPECT_EQ(At({camera->size * part, 0}), "#ff0000") << part;
}

TEST_F(Draw, TheBandsOfALargePictureMeet) {
  Screen::SetSize(1500, 1500);
  std::string stripes = R"(<rect width="2000" height="2000" fill="#0000ff"/>)";
  for (int y = 0; y < 2000; y += 200)
    stripes += Str("<rect y=\"", y, "\" width=\"2000\" height=\"100\" fill=\"#ff0000\"/>");
  double half = camera->size * 0.85;
  PutSprite(stripes, {}).object->SetLocalScale(half);
  TakePicture();
  // Twenty bands of equal height and 400 points give 20 points a band, from the top down. A band
  // that was missing, doubled or shifted would change a colour near its edge.
  for (int i = 0; i < 400; ++i) {
    EXPECT_EQ(At({0, half * (1 - (i + 0.5) / 200)}), i / 20 % 2 ? "#0000ff" : "#ff0000") << i;
  }
}

TEST_F(Draw, MaterialsChangeHowASpriteLooks) {
  std::string square = R"(<rect x="0" y="0" width="2000" height="2000" fill="#ff0000"/>)";
  PutSprite(square, {-3, 3}).material = Material::Grey();
  // An effect that isn't known draws the sprite plainly. The additive green laid over it below
  // turns this red into yellow, which checks both at once.
  PutSprite(square, {0, 3}).material.effect = "not known";
  SpriteRenderer& dark = PutSprite(square, {3, 3});
  // With this effect the colour stands in place of the picture's own; multiplied with the red it
  // would give black.
  dark.color = kBlue;
  dark.material.effect = "Hole";
  dark.material.numbers["_Silder"] = 500;
  SpriteRenderer& light = PutSprite(R"(<rect x="0" y="0" width="2000" height="2000" fill="#00ff00"/>)", {0, 3});
  light.material.effect = "Additive";
  SpriteRenderer& lined = PutSprite(R"(<rect x="500" y="500" width="1000" height="1000" fill="#ff0000"/>)", {-3, -3});
  lined.material.effect = "Game Shaders/UI/TestOutline";
  lined.material.numbers["_OutlineWidth"] = 400;
  lined.material.colors["_OutlineColor"] = kGreen;
  SpriteRenderer& shiny = PutSprite(square, {3, -3});
  shiny.material.effect = "Shiny";
  shiny.material.numbers = {{"location", 0.5}, {"width", 0.5}};
  TakePicture();
  // Grey weighs the channels: red counts for about 0.3, and 0.3 * 255 is 76, which is 4c.
  EXPECT_EQ(At({-3, 3}), "#4c4c4c");
  EXPECT_EQ(At({0, 3}), "#ffff00");
  EXPECT_EQ(At({3, 3}), "#000000");
  EXPECT_EQ(At({3.8, 3.8}), "#0000ff");
  EXPECT_EQ(At({-3, -3}), "#ff0000");
  // The square ends half a unit from its middle. The outline is still there at 0.7 and gone at
  // 0.95.
  EXPECT_EQ(At({-3, -2.3}), "#00ff00");
  EXPECT_EQ(At({-3, -2.05}), "#000000");
  EXPECT_EQ(At({2.1, -3}), "#ff0000");
  std::string gleam = At({3, -3});
  // Two hex digits in small letters sort as text just as their numbers do, so comparing the
  // strings is enough.
  EXPECT_GT(gleam.substr(1, 2), "fb");  // blending rounds down
  EXPECT_GT(gleam.substr(3, 2), "c0");
}

TEST_F(Draw, ACameraPictureCanBeShakenAndBlurred) {
  Patch& patch = Put(kRed, {0, 0});
  patch.object->SetLocalScale(2);
  Filter& filter = camera->object->Add<Filter>();
  filter.through.effect = "CameraPlay/Shake";
  filter.through.numbers = {{"_TimeX", 1}, {"_Value", kPi / 2 / 2.1}, {"_Value2", 0.2}};
  TakePicture();
  // The square reaches from -1 to 1. Black at -0.5 and red at 2 mean that the whole picture has
  // moved to the right, and not only grown.
  EXPECT_EQ(At({-0.5, 0}), "#000000");
  EXPECT_EQ(At({2, 0}), "#ff0000");
  filter.through.effect = "Unlit/DoFShader";
  TakePicture();
  EXPECT_NE(At({0, 0}), "#ff0000");
  // 0.3 outside the square, where a blur has to carry some of its red.
  EXPECT_NE(At({1.3, 0}), "#000000");
  Screen::SetSize(1000, 1000);
  patch.object->SetLocalScale(6);
  camera->clears = true;
  filter.through.effect = "Game Shaders/BombWaves";
  filter.through.numbers = {{"_BombTime", 1}, {"_Speed", 0.4}};
  for (int i = 0; i < 200; ++i) filter.through.numbers[Str("_GradTex", i)] = 1;
  filter.through.vectors = {{"_Position", {0.5, 0.5}}};
  TakePicture();
  // The square now reaches 3, so this point just inside its edge is red until the wave bends the
  // picture there.
  EXPECT_EQ(At({2.97, 0}), "#000000");
  EXPECT_EQ(At({2.97, 2.97}), "#ff0000");         // the wave hasn't come that far
  Scope& interface = patch.object->Add<Scope>();  // which isn't bent
  interface.change.layer = "UI layer";
  // Sorted with the canvas, the patch is drawn after the camera's effect and shows its true edge
  // again.
  patch.withCanvas = true;
  TakePicture();
  EXPECT_EQ(At({2.97, 0}), "#ff0000");
  interface.change.layer = {};
  patch.object->SetLocalScale(9.8);
  filter.through.numbers = {{"_BombTime", 2}, {"_Speed", 0.4}};  // a flat one, far beyond the picture
  TakePicture();
  // The square ends at 4.9, so these points are 0.05 outside it, next to the picture's own edge.
  for (double y : {-4, -3, 3, 4}) EXPECT_EQ(At({4.95, y}), "#000000") << "drawn out to the edge at " << y;
}

TEST_F(Draw, LinesGoThroughTheirPoints) {
  auto& line = Object::Create("line")->Add<LineRenderer>();
  line.color = kRed;
  line.startWidth = line.endWidth = 0.4;
  line.points = {{-3, 0}, {3, 0}, {3, 3}};
  TakePicture();
  EXPECT_EQ(At({0, 0}), "#ff0000");
  // The line is 0.4 wide and so reaches 0.2 to each side.
  EXPECT_EQ(At({0, 0.4}), "#000000");
  EXPECT_EQ(At({3, 2}), "#ff0000");
  // Lies in the outer corner of the turn, past the end of one piece and below the start of the
  // other, so the joint itself has to be filled.
  EXPECT_EQ(At({3.1, -0.1}), "#ff0000");
}

TEST_F(Draw, ParticlesAreBornAndGo) {
  auto& system = Object::Create("sparks")->Add<ParticleSystem>();
  auto& below = Object::Create("more", system.object)->Add<ParticleSystem>();
  system.rate = 0;
  system.loops = false;
  // Twenty at the start and twenty after half a second. The limit of 30 lets only ten of the
  // second lot in while the first still lives.
  system.bursts = {{0, 20}, {0.5, 20}};
  system.maxCount = 30;
  below.rate = 10;
  RunFrame(0.1);
  EXPECT_EQ(system.Count(), 20);
  for (int i = 0; i < 5; ++i) RunFrame(0.1);
  EXPECT_EQ(system.Count(), 30);
  EXPECT_NEAR(below.Count(), 7, 1);
  for (int i = 0; i < 10; ++i) RunFrame(0.1);
  EXPECT_FALSE(system.IsPlaying());
  // After 1.6 seconds both lots are gone: the second was born at 0.5 and lived for one.
  EXPECT_EQ(system.Count(), 0);
  EXPECT_NEAR(below.Count(), 10, 1);  // ten a second, each living for one
  // Stopping reaches the system below as well. It ends the births there, while the living
  // particles stay until Clear.
  system.Stop();
  EXPECT_FALSE(below.IsPlaying());
  EXPECT_GT(below.Count(), 0);
  system.Clear();
  EXPECT_EQ(below.Count(), 0);
  system.Play();
  RunFrame(0.1);
  // Playing again begins from the start, so the first burst comes once more.
  EXPECT_EQ(system.Count(), 20);
  EXPECT_TRUE(below.IsPlaying());
}

// A frame with a band all round, stretched to many sizes: the band runs straight through all three pieces of a side.
TEST_F(Draw, ThePiecesOfAStretchedPictureMeet) {
  auto& frame = Object::Create("frame")->Add<SpriteRenderer>();
  frame.sprite = Asset<Sprite>(Sprite::FromSvg(
      R"(<svg viewBox="0 0 2000 2000" data-border="870 850 830 810"><rect width="2000" height="2000" fill="#ff0000"/>)"
      R"(<rect x="300" y="300" width="1400" height="1400" fill="#00ff00"/>)"
      R"(<rect x="600" y="600" width="800" height="800" fill="#0000ff"/></svg>)"));
  // Joins the colours of 100 points, 0.1 apart, which is one point for each pixel of a row or
  // column.
  auto colours = [&](Vec2 from, Vec2 step) {
    std::string all;
    for (int i = 0; i < 100; ++i) all += At(from + step * i);
    return all;
  };
  for (int i = 0; i < 40; ++i) {
    // Sizes and places move by odd fractions of a pixel, so the seams between pieces fall
    // differently on the pixels each time.
    frame.size = {5 + i * 0.037, 6 + i * 0.053};
    frame.object->SetPosition({i * 0.017, i * 0.029});
    TakePicture();
    // 0.75 from the frame's edge is past both outer bands, which end at 0.6, but still within the
    // border, which is at least 0.81. A column there goes through the side pieces and must look
    // like the one through the middle.
    Vec2 middle = frame.object->Position(), end = frame.size / 2 - Vec2{0.75, 0.75};
    for (double side : {-1, 1}) {
      EXPECT_EQ(colours({middle.x + side * end.x, -4.95}, {0, 0.1}), colours({middle.x, -4.95}, {0, 0.1})) << i;
      EXPECT_EQ(colours({-4.95, middle.y + side * end.y}, {0.1, 0}), colours({-4.95, middle.y}, {0.1, 0})) << i;
    }
  }
}

TEST_F(Draw, SpritesTellTheirBordersAndWhatCannotBeDrawn) {
  auto sprite = Sprite::FromSvg(R"(<svg viewBox="-5 0 300 200" data-border="1 2 3 4"><g fill="#fff"/></svg>)");
  EXPECT_EQ(sprite->Size(), Vec2(300, 200));
  // Of the four numbers the second is the bottom and the fourth the top.
  EXPECT_EQ(sprite->Borders().bottom, 2);
  EXPECT_EQ(sprite->Borders().top, 4);
  EXPECT_NO_THROW(Sprite::Check(*sprite));
  EXPECT_THROW(Sprite::FromSvg("<svg width=\"3\">"), std::runtime_error);
  for (const char* bad :
       {R"(<text x="1">a</text>)", R"(<path fill="red"/>)", R"(<g filter="soft"/>)", R"(<linearGradient id="a"/>)"}) {
    // Reading accepts these; it is Check that refuses what can't be drawn.
    auto holder = Sprite::FromSvg(std::string(R"(<svg viewBox="0 0 1 1">)") + bad + "</svg>");
    EXPECT_THROW(Sprite::Check(*holder), std::runtime_error) << bad;
  }
}

TEST_F(Draw, ATurnedSpriteHasASmoothEdgeAndNoSeam) {
  const char* halves =
      R"(<rect width="2000" height="2000" fill="#0000ff"/><rect width="1000" height="2000" fill="#ff0000"/>)";
  Object* turned = PutSprite(halves, {}).object;
  turned->SetLocalScale(4);
  turned->SetAngle(5);
  TakePicture();
  std::set<std::string> alongTheEdge;
  // Over a step of 0.1 the turned edge moves by tan 5° of it, under a tenth of a pixel. The points
  // therefore pass through many mixtures, where a hard edge would give two colours.
  for (double y = -3; y < 3; y += 0.1) alongTheEdge.insert(At({0.05, y}));
  EXPECT_GT(alongTheEdge.size(), 8u);
  for (double at = 1; at < 3; at += 0.05) {
    // These points fan out on both sides of the diagonal within the blue half, where a seam would
    // show another colour.
    for (double across : {0.8, 0.85, 1.15, 1.2}) EXPECT_EQ(At({at, at * across}), "#0000ff");
  }
}
