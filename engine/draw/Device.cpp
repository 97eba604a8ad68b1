#include "engine/draw/Device.h"

#include <SDL2/SDL.h>
#include <malloc.h>
#include <sys/mman.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <mutex>
#include <string_view>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/PictureStore.h"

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

// Fresh memory for a large picture takes as long as drawing it, in small pages even longer. So what one leaves waits a
// while for the next, unless that needs another size.
constexpr size_t kHugePage = 2 * 1024 * 1024, kMostSpare = 10 * kHugePage;  // bytes
constexpr int kWaits = 30;                                                  // pictures

struct Spare {
  void* memory;
  size_t size;
  int waits = 0;
};
std::vector<Spare>& spares = *new std::vector<Spare>;  // the oldest first. Pictures may be freed until the very end
std::mutex sparesLock;

thread_local Device::Room promised;  // to the texture that is just made

void FreeOldest() {
  std::free(spares.front().memory);
  spares.erase(spares.begin());
}

void* TakeMemory(size_t size) {
  size_t given = malloc_usable_size(promised.get());
  if (size <= given && size > given / 2) return promised.release();  // SDL also asks for less
  if (size < kHugePage) return std::malloc(size);
  std::lock_guard guard(sparesLock);
  size_t most = size + size / 4;
  auto found = std::ranges::find_if(spares, [&](auto& spare) { return spare.size >= size && spare.size <= most; });
  void* memory = nullptr;
  if (found != spares.end()) {
    memory = found->memory;
    spares.erase(found);
    return memory;
  }
  for (size_t room = 0; room < size && !spares.empty(); FreeOldest()) room += spares.front().size;
  if (posix_memalign(&memory, kHugePage, size) == 0) madvise(memory, size, MADV_HUGEPAGE);
  return memory;
}

void GiveMemory(void* memory) {
  size_t size = malloc_usable_size(memory), all = 0;
  if (size < kHugePage) return std::free(memory);
  std::lock_guard guard(sparesLock);
  spares.push_back({memory, size});
  for (const Spare& spare : spares) all += spare.size;
  for (; all > kMostSpare; FreeOldest()) all -= spares.front().size;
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

void Device::FreeSpareMemory() {
  std::lock_guard guard(sparesLock);
  for (Spare& spare : spares) ++spare.waits;
  while (!spares.empty() && spares.front().waits > kWaits) FreeOldest();
}

void Device::FreeRoom::operator()(void* memory) const { GiveMemory(memory); }

Device::Room Device::RoomFor(int width, int height) {
  constexpr size_t kAround = 4096;  // what SDL adds
  size_t bytes = size_t{4} * width * height;
  if (!software) return {};
  Room room(TakeMemory(bytes + kAround));
  if (room) std::memset(room.get(), 0, bytes + kAround);
  return room;
}

SDL_Texture* Device::MakeTexture(int width, int height, Room room) {
  int access = IsSoftware() ? SDL_TEXTUREACCESS_STREAMING : SDL_TEXTUREACCESS_STATIC;
  promised = std::move(room);
  SDL_Texture* texture = SDL_CreateTexture(Renderer(), SDL_PIXELFORMAT_ARGB8888, access, width, height);
  promised = nullptr;
  if (texture) {
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  } else {
    LogError(Str("no texture of ", width, " x ", height, ": ", SDL_GetError()));
  }
  return texture;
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
  SDL_SetMemoryFunctions(TakeMemory, std::calloc, std::realloc, GiveMemory);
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
  ++generation;
  PictureStore::Get().ForgetDevice();
  if (renderer) SDL_DestroyRenderer(renderer);
  if (memory) SDL_FreeSurface(memory);
  renderer = nullptr;
  memory = nullptr;
}
