#include "engine/draw/Window.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cmath>
#include <string_view>
#include <utility>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Device.h"
#include "engine/draw/Screen.h"

namespace {

constexpr const char* kTitle = "Bubbles";

SDL_Window* window = nullptr;
bool minimized = false;

// The system also calls it restoring when a window that filled the screen becomes smaller.
void SetMinimized(bool now) {
  if (std::exchange(minimized, now) != now) App::Pause(now);
}

// Where no screen answers, SDL takes one that nobody sees.
bool OpenScreen() {
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
  std::string_view driver = SDL_GetCurrentVideoDriver();
  if (SDL_getenv("SDL_VIDEODRIVER") || (driver != "offscreen" && driver != "dummy")) return true;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  return false;
}

double PixelsPerUnit() {
  int units = 0, pixels = 0, height = 0;
  SDL_GetWindowSize(window, &units, &height);
  SDL_GetRendererOutputSize(Device::Renderer(), &pixels, &height);
  return units > 0 && pixels > 0 ? double(pixels) / units : 1;
}

// Scenes are painted for phones and tablets: in a wider window, the game has its middle.
SDL_Point FitPicture() {
  SDL_Point size{};
  SDL_GetRendererOutputSize(Device::Renderer(), &size.x, &size.y);
  size = {std::max(1, std::min(size.x, size.y * 3 / 4)), std::max(1, size.y)};
  SDL_RenderSetLogicalSize(Device::Renderer(), size.x, size.y);
  return size;
}

void FitScreen() {
  SDL_Point size = FitPicture();
  Screen::SetSize(size.x, size.y);
}

void TakeWindowEvent(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      return FitScreen();
    case SDL_WINDOWEVENT_MINIMIZED:
      return SetMinimized(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
      return SetMinimized(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return App::Focus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return App::Focus(false);
    default:
      return;
  }
}

}  // namespace

bool Window::IsOpen() { return window; }

bool Window::Open(int width, int height) {
  if (window) {
    FitScreen();  // after a restart in place
    return true;
  }
  if (!OpenScreen()) {
    LogError("no screen answers: the game needs a desktop");
    return false;
  }
  SDL_Rect free{0, 0, width, height};
  SDL_GetDisplayUsableBounds(0, &free);
  double fit = std::min({1.0, free.w * 0.95 / width, free.h * 0.92 / height});
  window = SDL_CreateWindow(kTitle, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(width * fit),
                            static_cast<int>(height * fit), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window || !Device::UseWindow(window)) {
    LogError(Str("no window can be opened: ", SDL_GetError()));
    Close();
    return false;
  }
  SDL_SetWindowMinimumSize(window, 180, 320);
  FitScreen();
  return true;
}

void Window::Close() {
  if (!window) return;
  Device::Close();
  SDL_DestroyWindow(window);
  window = nullptr;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetIcon(std::string_view svg) {
  if (!window) return;
  constexpr int kSize = 256;  // pixels
  SDL_RWops* text = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
  SDL_Surface* icon = IMG_LoadSizedSVG_RW(text, kSize, kSize);
  SDL_RWclose(text);
  if (icon) SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
}

void Window::ListenToSystem() { SDL_InitSubSystem(SDL_INIT_EVENTS); }

void Window::FitTo(int& width, int& height) {
  if (!window) return;
  SDL_Point size = FitPicture();
  if (size.x != width || size.y != height) {
    double perUnit = PixelsPerUnit();
    SDL_SetWindowSize(window, std::lround(width / perUnit), std::lround(height / perUnit));
    size = FitPicture();
  }
  width = size.x;
  height = size.y;
}

void Window::TakeEvents(const std::function<void(const SDL_Event&)>& input) {
  if (!SDL_WasInit(SDL_INIT_EVENTS)) return;
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT:
        App::AskToExit();
        break;
      case SDL_WINDOWEVENT:
        TakeWindowEvent(event.window);
        break;
      case SDL_APP_WILLENTERBACKGROUND:
        App::Pause(true);
        break;
      case SDL_APP_DIDENTERFOREGROUND:
        App::Pause(false);
        break;
      case SDL_RENDER_TARGETS_RESET:
      case SDL_RENDER_DEVICE_RESET:
        Device::OnLost();
        break;
      default:
        input(event);
    }
  }
}

void Window::Alert(const char* text) { SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, kTitle, text, nullptr); }
