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
#include "engine/draw/Device.h"
#include "engine/draw/DrawRun.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/PictureEffect.h"
#include "engine/draw/SceneView.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/objects/World.h"

namespace {

// ----- visibility

struct SeenObject {
  Ref<Object> object;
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
  std::vector<Ref<Component>> all(object.Components().begin(), object.Components().end());
  for (auto& one : all) {
    if (Component* component = one.Get()) World::Guard(*component, what, [&] { (component->*call)(); });
  }
}

// ----- pictures

// A texture that can be drawn into.
class Target {
 public:
  Target(int width, int height) : width(std::max(1, width)), height(std::max(1, height)) {
    texture = SDL_CreateTexture(Device::Renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, this->width,
                                this->height);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  }
  ~Target() { SDL_DestroyTexture(texture); }
  Target(const Target&) = delete;
  Target& operator=(const Target&) = delete;

  // All that follows is drawn into it.
  void Begin(uint8_t alpha) const {
    SDL_Renderer* renderer = Device::Renderer();
    SDL_SetRenderTarget(renderer, texture);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, alpha);
    SDL_RenderClear(renderer);
  }
  std::vector<uint8_t> Read() const {
    std::vector<uint8_t> rgba(size_t{4} * width * height);
    SDL_RenderReadPixels(Device::Renderer(), nullptr, SDL_PIXELFORMAT_RGBA32, rgba.data(), 4 * width);
    return rgba;
  }

  const int width, height;
  SDL_Texture* texture;
};

// Each pass lays the picture over itself, moved to four sides; all five weigh the same.
void Blur(const Target& picture, double spread, int passes) {
  SDL_Renderer* renderer = Device::Renderer();
  Target other(picture.width, picture.height);
  const Target *from = &picture, *to = &other;
  for (int pass = 0; pass < 2 * passes; ++pass) {
    double far = spread * (1 + pass / 2);
    Vec2 sides[] = {{far, 0}, {-far, 0}, {0, far}, {0, -far}};
    if (pass % 2) sides[0] = {far, far}, sides[1] = {-far, -far}, sides[2] = {far, -far}, sides[3] = {-far, far};
    to->Begin(0);
    SDL_SetTextureBlendMode(from->texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureAlphaMod(from->texture, 255);
    SDL_RenderCopy(renderer, from->texture, nullptr, nullptr);
    for (int i = 0; i < 4; ++i) {
      SDL_SetTextureAlphaMod(from->texture, static_cast<uint8_t>(255 / (i + 2)));
      SDL_FRect place{float(sides[i].x), float(sides[i].y), float(from->width), float(from->height)};
      SDL_RenderCopyF(renderer, from->texture, nullptr, &place);
    }
    SDL_SetTextureAlphaMod(from->texture, 255);
    std::swap(from, to);
  }
}

struct Shown {
  Vec2 moved;  // pixels
  const Material* blur = nullptr;
};

Shown ApplyEffects(const Camera& camera) {
  Shown shown;
  Rect pixels = camera.PixelRect();
  for (PictureEffect* effect : camera.object->GetAll<PictureEffect>()) {
    auto* component = dynamic_cast<Component*>(effect);
    if (component && !component->Enabled()) continue;
    const Material* material = effect->ForPicture(pixels.Size());
    if (!material) continue;
    if (material->effect == "CameraPlay/Shake") {
      double time = material->Number("_TimeX") * material->Number("_Value");
      shown.moved += {std::sin(time * 2.1) * material->Number("_Value2") * pixels.width,
                      std::cos(time * 2.9) * material->Number("_Value3") * pixels.height};
    } else if (material->effect == "Unlit/DoFShader") {
      shown.blur = material;
    }
  }
  return shown;
}

// To the device's present target, which is this many times as large as the screen.
void DrawScene(SceneView& scene, DrawRun& run, SDL_Texture* target, double scale) {
  scene.SortForDrawing();
  SDL_Renderer* renderer = Device::Renderer();
  for (size_t i = 0; i < scene.cameras.size(); ++i) {
    const Camera& camera = *scene.cameras[i];
    if (camera.IsGone()) continue;
    Rect seen = camera.WorldRect(), pixels = camera.PixelRect();
    Shown shown = ApplyEffects(camera);
    double x = pixels.width / seen.width, y = pixels.height / seen.height;
    int top = static_cast<int>(std::lround(Screen::Height() - pixels.Top())), left = std::lround(pixels.x);
    int right = std::lround(pixels.Right()), bottom = std::lround(Screen::Height() - pixels.y);
    run.SetView(
        {x, 0, 0, -y, pixels.x - seen.x * x + shown.moved.x, Screen::Height() - pixels.y + seen.y * y + shown.moved.y},
        {left, top, right - left, bottom - top});
    double shrink = 1;
    std::optional<Target> small;
    if (shown.blur) {
      run.Send(scale);
      shrink = std::pow(0.5, std::clamp(shown.blur->Number("DownSampleNum", 2), 0.0, 6.0));
      small.emplace(Screen::Width() * scale * shrink, Screen::Height() * scale * shrink);
      small->Begin(0);
    }
    if (camera.clears) run.Fill(camera.background);
    for (const SceneView::Thing& thing : scene.things) {
      bool drawn = thing.cameras >> i & 1 && !thing.what->IsGone() && thing.what->EnabledAndActive();
      if (drawn) run.Draw(*thing.what, scene.states[thing.state]);
    }
    if (small) {
      run.Send(scale * shrink);
      Blur(*small, shown.blur->Number("BlurSpreadSize", 3) * 0.5, std::lround(shown.blur->Number("BlurIterations", 3)));
      SDL_SetRenderTarget(renderer, target);
      SDL_SetTextureBlendMode(small->texture, SDL_BLENDMODE_BLEND);
      SDL_RenderCopy(renderer, small->texture, nullptr, nullptr);
    }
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
    auto [seen, isNew] = now.seen.try_emplace(object->Id(), SeenObject{object});
    seen->second.step = now.step;
    if (isNew) entered.push_back(object);
  }
  std::erase_if(now.seen, [&](auto& one) {
    if (one.second.step == now.step) return false;
    left.push_back(one.second.object);
    return true;
  });
  for (auto& one : left) {
    if (Object* object = one.Get()) Tell(*object, "OnInvisible", &Component::OnInvisible);
  }
  for (auto& one : entered) {
    if (Object* object = one.Get()) Tell(*object, "OnVisible", &Component::OnVisible);
  }
}

void Drawing::StepPicture() {
  std::optional<SceneView> scene = std::exchange(state->scene, {});
  if (!Window::IsOpen() || !scene) return;
  SDL_Renderer* renderer = Device::Renderer();
  SDL_SetRenderTarget(renderer, nullptr);
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);
  DrawRun run(false);
  DrawScene(*scene, run, nullptr, 1);
  SDL_RenderPresent(renderer);
}

bool Drawing::SavePicture(const std::string& path) {
  Target picture(Screen::Width(), Screen::Height());
  picture.Begin(255);
  SceneView scene;
  DrawRun run(true);
  DrawScene(scene, run, picture.texture, 1);
  std::vector<uint8_t> rgba = picture.Read();
  SDL_SetRenderTarget(Device::Renderer(), nullptr);
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(rgba.data(), picture.width, picture.height, 32,
                                                            4 * picture.width, SDL_PIXELFORMAT_RGBA32);
  bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  if (!saved) LogError(Str("the picture ", path, " couldn't be saved: ", SDL_GetError()));
  SDL_FreeSurface(surface);
  return saved;
}

Asset<Texture> Drawing::CaptureBlurred() {
  constexpr double kShrink = 0.25;
  Target picture(std::lround(Screen::Width() * kShrink), std::lround(Screen::Height() * kShrink));
  picture.Begin(255);
  SceneView scene;
  // A test that never looks shouldn't wait for large sprites.
  DrawRun run(false, Window::IsOpen() ? 1 : kShrink);
  DrawScene(scene, run, picture.texture, kShrink);
  Blur(picture, 1.5, 3);
  SDL_SetRenderTarget(Device::Renderer(), picture.texture);
  std::vector<uint8_t> rgba = picture.Read();
  SDL_SetRenderTarget(Device::Renderer(), nullptr);
  auto texture = std::make_shared<Texture>(picture.width, picture.height);
  texture->Put(0, 0, picture.width, picture.height, rgba);
  return Asset<Texture>(texture);
}

size_t Drawing::TextureBytes() { return PictureStore::Get().Bytes(); }
