#include "engine/draw/Device.h"

#include <SDL2/SDL.h>
#include <sys/mman.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <string_view>

#include "engine/core/Log.h"
#include "engine/core/Str.h"

namespace {

SDL_Renderer* renderer = nullptr;
SDL_Surface* memory = nullptr;  // what a renderer without a window stands on; pictures go to textures of their own
bool software = true;
int longestSide = 4096;
int generation = 0;

// By the files through which the system offers one: the usual ones, NVIDIA's, and that of Linux inside Windows.
bool HasGraphicsChip() {
  std::error_code error;
  for (const auto& file : std::filesystem::directory_iterator("/dev/dri", error)) {
    if (file.path().filename().string().starts_with("render")) return true;
  }
  return std::filesystem::exists("/dev/nvidiactl", error) || std::filesystem::exists("/dev/dxg", error);
}

// In small pages, the first touch of a large picture's memory takes as long as drawing it.
void* TakeMemory(size_t size) {
  constexpr size_t kHugePage = 2 * 1024 * 1024;
  if (size < kHugePage) return std::malloc(size);
  void* memory = nullptr;
  if (posix_memalign(&memory, kHugePage, size) != 0) return nullptr;
  madvise(memory, size, MADV_HUGEPAGE);
  return memory;
}

void Learn() {
  SDL_RendererInfo info;
  SDL_GetRendererInfo(renderer, &info);
  software = info.flags & SDL_RENDERER_SOFTWARE;
  longestSide = info.max_texture_width > 0 ? std::min(info.max_texture_width, info.max_texture_height) : 4096;
}

}  // namespace

SDL_Renderer* Device::Renderer() {
  if (!renderer) {
    memory = SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888);
    renderer = SDL_CreateSoftwareRenderer(memory);
    Learn();
  }
  return renderer;
}

bool Device::IsSoftware() { return Renderer() && software; }

SDL_Surface* Device::WindowPixels() {
  SDL_Window* window = IsSoftware() && !SDL_GetRenderTarget(renderer) ? SDL_RenderGetWindow(renderer) : nullptr;
  return window ? SDL_GetWindowSurface(window) : nullptr;
}

int Device::LongestSide() { return longestSide; }
int Device::Generation() { return generation; }
void Device::OnLost() { ++generation; }

bool Device::UseWindow(SDL_Window* window) {
  Close();
  SDL_SetMemoryFunctions(TakeMemory, std::calloc, std::realloc, std::free);
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  // What is drawn without a graphics chip needn't pass through one on its way to the screen. Wayland has no other way.
  if (std::string_view(SDL_GetCurrentVideoDriver()) == "x11") {
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // A driver that imitates a chip starts slowly, keeps all cores busy and takes 90 MB more than plain drawing.
    if (!HasGraphicsChip()) SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
  }
  renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
  if (!renderer) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
  if (!renderer) {
    LogError(Str("nothing can draw into the window: ", SDL_GetError()));
    return false;
  }
  Learn();
  return true;
}

void Device::Close() {
  if (renderer) SDL_DestroyRenderer(renderer);
  if (memory) SDL_FreeSurface(memory);
  renderer = nullptr;
  memory = nullptr;
  ++generation;
}
