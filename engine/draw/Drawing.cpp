/*
 * Finds out which objects the cameras see, tells their components when that changes, and draws the
 * result to the window or into a picture. StepVisibility leaves its SceneView in the shared state
 * and StepPicture takes it out, so a frame needs them in that order. Pictures to keep or to blur
 * build a scene of their own. Both ways lead to DrawScene, which collects triangles camera by
 * camera in a DrawRun and sends them to the target.
 */
#include "engine/draw/Drawing.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CameraPicture.h"
#include "engine/draw/Device.h"
#include "engine/draw/DrawRun.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/PictureEffect.h"
#include "engine/draw/PicturePasses.h"
#include "engine/draw/SceneView.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/objects/World.h"

namespace {

// ----- visibility

struct SeenObject {
  Ref<Object> object;
  // when it was last seen; behind State's step, it has left
  long step = 0;
};
struct State {
  std::optional<SceneView> scene;       // of this frame, from the visibility to the picture
  std::map<uint64_t, SeenObject> seen;  // by the object's id, so that notices come in one order
  std::vector<Ref<Drawable>> visible;
  long step = 0;
};
StaticObject<State> state;

void Tell(Object& object, const char* what, void (Component::*call)()) {
  // A copy, as a call may change the object's components; those gone before their turn are
  // skipped.
  std::vector<Ref<Component>> all(object.Components().begin(), object.Components().end());
  for (auto& one : all) {
    if (Component* component = one.Get()) World::Guard(*component, what, [&] { (component->*call)(); });
  }
}

// ----- pictures

struct Shown {
  Vec2 moved;       // pixels
  double zoom = 1;  // hides the edges of a moved picture
  const Material* blur = nullptr;
  const Material* waves = nullptr;
};

Shown ApplyEffects(const Camera& camera) {
  Shown shown;
  Rect pixels = camera.PixelRect();
  for (PictureEffect* effect : camera.object->GetAll<PictureEffect>()) {
    auto& component = dynamic_cast<Component&>(*effect);
    if (!component.Enabled()) continue;
    const Material* material = nullptr;
    World::Guard(component, "ForPicture", [&] { material = effect->ForPicture(pixels.Size()); });
    if (!material) continue;
    if (material->effect == "CameraPlay/Shake") {
      double time = material->Number("_TimeX") * material->Number("_Value");
      double across = material->Number("_Value2"), upward = material->Number("_Value3");
      // With _Value2 at 0.01, a picture 1000 pixels wide moves up to 10 pixels to either side. The
      // zoom of 1.02 adds 10 pixels at each side, just enough to keep its edge out of view.
      shown.moved += {std::sin(time * 2.1) * across * pixels.width, std::cos(time * 2.9) * upward * pixels.height};
      shown.zoom += 2 * std::max(across, upward);
    } else if (material->effect == "Unlit/DoFShader") {
      shown.blur = material;
    } else if (material->effect == "Game Shaders/BombWaves") {
      shown.waves = material;
    }
  }
  return shown;
}

struct Alone {
  const Camera& camera;
  Color background;
};

// To the device's present target, which is this many times as large as the screen.
void DrawScene(SceneView& scene, DrawRun& run, SDL_Texture* target, double scale, const Alone* alone = nullptr) {
  scene.SortForDrawing();
  for (size_t i = 0; i < scene.cameras.size(); ++i) {
    const Camera& camera = *scene.cameras[i];
    if (camera.IsGone() || (alone && &camera != &alone->camera)) continue;
    Rect seen = camera.WorldRect(), pixels = camera.PixelRect();
    Shown shown = ApplyEffects(camera);
    // Camera rectangles count from the bottom, the clip from the top. The edges are rounded, not
    // the size, so cameras that share an edge meet without a gap.
    int top = static_cast<int>(std::lround(Screen::Height() - pixels.Top())), left = std::lround(pixels.x);
    int right = std::lround(pixels.Right()), bottom = std::lround(Screen::Height() - pixels.y);
    double x = pixels.width / seen.width * shown.zoom, y = pixels.height / seen.height * shown.zoom;
    Vec2 middle = pixels.Center() + shown.moved;
    // The middle of what the camera sees lands on the moved middle of its pixels, whatever the
    // zoom. The minus turns the world's up into the picture's.
    run.SetView({x, 0, 0, -y, middle.x - seen.Center().x * x, Screen::Height() - middle.y + seen.Center().y * y},
                {left, top, right - left, bottom - top}, shown.zoom);
    // A DownSampleNum of 2 gives 0.25: a quarter of the width and of the height.
    double shrink = shown.blur ? std::pow(0.5, std::clamp(shown.blur->Number("DownSampleNum", 2), 0.0, 6.0)) : 1;
    std::optional<DrawTarget> aside;
    const Material* waves = shown.waves;  // until they have been shown
    if (shown.blur || (waves && !Device::IsSoftware())) {
      // What was collected before must reach the present target first, as Send draws to whichever
      // target is set.
      run.Send(scale);
      aside.emplace(Screen::Width() * scale * shrink, Screen::Height() * scale * shrink);
      aside->Begin(0);
    }
    // Ends the drawing aside: the rest is sent there, blurred if asked, and shown on the real
    // target. Waves and aside are emptied, so later things of this camera go straight to that
    // target.
    auto putBack = [&] {
      run.Send(scale * shrink);
      if (shown.blur) {
        Blur(*aside, shown.blur->Number("BlurSpreadSize", 3) * 0.5,
             std::lround(shown.blur->Number("BlurIterations", 3)));
      }
      if (aside) {
        SDL_SetRenderTarget(Device::Renderer(), target);
        aside->Show();
      }
      if (waves) ShowWaves(*waves, Screen::Width() * scale, Screen::Height() * scale, aside ? aside->texture : nullptr);
      waves = nullptr;
      aside.reset();
    };
    if (alone || camera.clears) run.Fill(alone ? alone->background : camera.background);
    for (const SceneView::Thing& thing : scene.things) {
      // Waves bend the scene, never the letters of the interface in front of it.
      if (waves && !shown.blur && scene.SortingOf(thing).first > SortingLayer()) putBack();
      // Bit i of cameras tells whether camera i sees the thing. It may have gone or been switched
      // off since the scene was built, so that is asked again.
      bool drawn = thing.cameras >> i & 1 && !thing.what->IsGone() && thing.what->EnabledAndActive();
      if (drawn) run.Draw(*thing.what, scene.states[thing.state]);
    }
    if (aside || waves) putBack();
  }
  run.Send(scale);
}

}  // namespace

void Drawing::StepVisibility() {
  State& now = *state;
  SceneView& scene = now.scene.emplace();
  ++now.step;
  for (auto& one : now.visible) {
    if (Drawable* what = one.Get()) what->visible_ = false;
  }
  now.visible.clear();
  std::vector<Ref<Object>> entered, left;
  for (const SceneView::Thing& thing : scene.things) {
    if (!thing.cameras) continue;
    thing.what->visible_ = true;
    now.visible.push_back(thing.what);
    Object* object = thing.what->object;
    // An object with several drawables is new at the first of them, so it enters once.
    auto [seen, isNew] = now.seen.try_emplace(object->Id(), SeenObject{object});
    seen->second.step = now.step;
    if (isNew) entered.push_back(object);
  }
  std::erase_if(now.seen, [&](auto& one) {
    if (one.second.step == now.step) return false;
    left.push_back(one.second.object);
    return true;
  });
  // Notices go out after the lists are settled, and through Refs, as a component may destroy
  // objects when it hears them.
  for (auto& one : left) {
    if (Object* object = one.Get()) Tell(*object, "OnInvisible", &Component::OnInvisible);
  }
  for (auto& one : entered) {
    if (Object* object = one.Get()) Tell(*object, "OnVisible", &Component::OnVisible);
  }
}

void Drawing::StepPicture() {
  // Taken out even without a window, so an old scene can't be drawn in a later frame.
  std::optional<SceneView> scene = std::exchange(state->scene, {});
  if (!Window::IsOpen() || !scene) return;
  SDL_Renderer* renderer = Device::Renderer();
  SDL_SetRenderTarget(renderer, nullptr);
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);  // also beside the game
  DrawRun run(Purpose::Shown);
  DrawScene(*scene, run, nullptr, 1);
  SDL_RenderPresent(renderer);
  Device::FreeSpareMemory();
}

static PixelPicture TakeSharp(const Alone* alone = nullptr) {
  DrawTarget picture(Screen::Width(), Screen::Height());
  picture.Begin(255);
  SceneView scene;
  DrawRun run(Purpose::Exact);
  DrawScene(scene, run, picture.texture, 1, alone);
  return {picture.width, picture.height, picture.Read()};
}

PixelPicture TakePicture(const Camera& camera, Color background) {
  // DrawScene then skips the other cameras and fills the background even if this camera doesn't
  // clear.
  Alone alone{camera, background};
  return TakeSharp(&alone);
}

bool Drawing::SavePicture(const std::string& path) { return TakeSharp().SavePng(path); }

bool PixelPicture::SavePng(const std::string& path) {
  // The surface uses the bytes of rgba in place, 4 a pixel, so they must stay until it is freed.
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(rgba.data(), width, height, 32, 4 * width, SDL_PIXELFORMAT_RGBA32);
  bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  if (!saved) LogError(Str("the picture ", path, " couldn't be saved: ", SDL_GetError()));
  SDL_FreeSurface(surface);
  return saved;
}

Asset<Texture> Drawing::CaptureBlurred() {
  constexpr double kShrink = 0.25;
  // A screen of 1920 by 1080 becomes 480 by 270; DrawScene gets the same factor, so the whole view
  // still fits.
  DrawTarget picture(std::lround(Screen::Width() * kShrink), std::lround(Screen::Height() * kShrink));
  picture.Begin(255);
  SceneView scene;
  // A test that never looks shouldn't wait for large sprites.
  DrawRun run(Purpose::Shown, Window::IsOpen() ? 1 : kShrink);
  DrawScene(scene, run, picture.texture, kShrink);
  std::vector<uint8_t> rgba = picture.Read();
  Blur(rgba, picture.width, picture.height);
  auto texture = std::make_shared<Texture>(picture.width, picture.height);
  texture->Put(0, 0, picture.width, picture.height, rgba);
  return Asset<Texture>(texture);
}

size_t Drawing::TextureBytes() { return PictureStore::Get().Bytes(); }
