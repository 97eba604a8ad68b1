#include "engine/draw/PictureStore.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Device.h"
#include "engine/draw/PicturePage.h"
#include "engine/draw/RasterDrawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftPixels.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpritePixels.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/services/Workers.h"

namespace {

constexpr int kLargestOnPage = 400;                 // pixels; larger rasters have a texture of their own
constexpr size_t kScreensKept = 4, kPagesKept = 4;  // beyond so many pixels, what wasn't drawn lately goes
constexpr long kLately = 120;                       // pictures
constexpr long kJustNow = 10;                       // the same for large ones
constexpr long kStillFor = 4;                       // pictures in which a size must hold before it is drawn anew
constexpr double kTooSmall = 0.65;                  // a smaller stand-in is replaced at once. Panels open with more
constexpr double kAlmostNothing = 0.1;              // what appears in this part of its size will soon have all of it
constexpr double kInAdvance = 1.3;                  // by one of this size, since what grows goes on growing
constexpr double kSlowToDraw = 250'000;             // pixels: some 20 ms of a worker
constexpr double kRough = 0.25;                     // of the size; a sixteenth of the work
constexpr int kLongestRaster = 2600;                // pixels
constexpr int kMostSizes = 4;                       // of one picture
constexpr size_t kFreshAhead = 4'000'000;           // bytes of new textures in a picture, for what nobody sees yet

constexpr int kRowsAtOnce = 64;              // of a texture that has changed; a larger piece would be fresh memory
constexpr double kLargePicture = 1'000'000;  // square units: half of a screen
constexpr double kMostOfScreen = 1.1;        // what reaches a little beyond it isn't scaled in each picture

size_t Budget() { return kScreensKept * 4 * Screen::Width() * Screen::Height() + kPagesKept * PicturePage::kBytes; }
double LongestRaster() { return std::min(kLongestRaster, Device::LongestSide() - 2); }

// Pixels a unit for what covers the screen and is shown as large as it was designed.
double ScreenScale() { return std::max(Screen::Width() / kDesignWidth, Screen::Height() / kDesignHeight); }

// What is blown up beyond that, like a flash or a ring, gets hardly more pixels than the screen has.
double MostScale(Vec2 size) {
  if (size.x * size.y > kLargePicture) return ScreenScale();
  double most = kMostOfScreen * Screen::Width() * Screen::Height();
  return std::max(ScreenScale() * kInAdvance, std::sqrt(most / (size.x * size.y)));
}

bool IsLarge(const Raster& raster) { return std::max(raster.width, raster.height) > kLargestOnPage; }

// A large one whose sprite has been shown in another size since.
bool IsReplaced(const Raster& raster, const SpritePixels& sprite) {
  return IsLarge(raster) && std::ranges::any_of(sprite.rasters, [&](auto& other) {
           return other->look == raster.look && other->lastUsed > raster.lastUsed + kStillFor;
         });
}

// Without a graphics chip a texture is plain memory that stays where it is: a large one is drawn there, not copied.
void DrawInTexture(const std::shared_ptr<SpritePixels>& pixels, const std::shared_ptr<Raster>& raster, bool isAwaited) {
  if (Device::IsSoftware()) {
    raster->texture = Device::MakeTexture(raster->width + 2, raster->height + 2, std::move(raster->room));
  }
  if (raster->texture) raster->memory = LockedPixels(raster->texture).pixels;
  raster->x = raster->y = 1;
  DrawRaster(pixels, raster, isAwaited);
}

void HelpUntil(const std::function<bool()>& isDone) {
  while (!isDone() && Workers::Help()) {
  }
}

}  // namespace

PictureStore::PictureStore() = default;
PictureStore::~PictureStore() = default;

PictureStore& PictureStore::Get() {
  static PictureStore* store = new PictureStore;  // sprites may be held until the very end
  return *store;
}

void PictureStore::ForgetDevice() {
  for (auto& sprite : sprites_) {
    for (auto& raster : sprite->rasters) {
      if (raster->texture) raster->WaitUntilDrawn();
    }
  }
  pages_.clear();
  bytes_ = 0;
  for (auto& sprite : sprites_) {
    std::erase_if(sprite->rasters, [](auto& raster) { return raster->texture; });
    for (auto& raster : sprite->rasters) bytes_ += raster->Bytes();
  }
  for (auto& texture : textures_) texture->copies = {};
  generation_ = Device::Generation();
}

void PictureStore::BeginPicture(Purpose purpose) {
  Device::Renderer();
  if (generation_ != Device::Generation()) ForgetDevice();
  purpose_ = purpose;
  takesLarge_ = false;
  ++picture_;
  awaited_.clear();
  changed_.clear();
  std::erase_if(sprites_, [this](auto& sprite) {
    if (sprite.use_count() > 1) return false;
    for (auto& raster : sprite->rasters) Free(*raster);
    return true;
  });
  std::erase_if(textures_, [](auto& texture) {
    if (texture.use_count() > 1) return false;
    for (auto& copy : texture->copies) {
      if (copy.texture) SDL_DestroyTexture(copy.texture);
    }
    return true;
  });
  KeepBudget();
}

void PictureStore::KeepBudget() {
  if (bytes_ <= Budget()) return;
  struct Old {
    long lastUsed;
    SpritePixels* sprite;
    Raster* raster;
  };
  std::vector<Old> old;
  for (auto& sprite : sprites_) {
    for (auto& raster : sprite->rasters) {
      if (raster->isRough) continue;
      long lately = IsLarge(*raster) ? kJustNow : kLately;
      if (raster->IsDrawn() && (raster->lastUsed < picture_ - lately || IsReplaced(*raster, *sprite))) {
        old.push_back({raster->lastUsed, sprite.get(), raster.get()});
      }
    }
  }
  std::sort(old.begin(), old.end(), [](const Old& a, const Old& b) { return a.lastUsed < b.lastUsed; });
  for (const Old& one : old) {
    if (bytes_ <= Budget()) break;
    Free(*one.raster);
    std::erase_if(one.sprite->rasters, [&](auto& raster) { return raster.get() == one.raster; });
  }
}

void PictureStore::Free(Raster& raster) {
  if (PicturePage* page = raster.page) {
    page->Give({raster.x - 1, raster.y - 1, raster.width + 2, raster.height + 2});
    if (page->rasters == 0) {
      SDL_DestroyTexture(page->texture);
      bytes_ -= PicturePage::kBytes;
      std::erase_if(pages_, [page](auto& one) { return one.get() == page; });
    }
  } else {
    if (raster.texture) SDL_DestroyTexture(raster.texture);
    bytes_ -= raster.Bytes();
  }
}

PicturePage* PictureStore::TakePlace(SDL_Rect& place) {
  for (auto& page : pages_) {
    if (page->Take(place.w, place.h, place)) return page.get();
  }
  SDL_Texture* texture = Device::MakeTexture(PicturePage::kWidth, PicturePage::kHeight);
  if (!texture) return nullptr;
  bytes_ += PicturePage::kBytes;
  PicturePage& fresh = *pages_.emplace_back(std::make_unique<PicturePage>());
  fresh.texture = texture;
  fresh.Take(place.w, place.h, place);
  return &fresh;
}

void PictureStore::PutOnDevice(Raster& raster) {
  SDL_Rect place{0, 0, raster.width + 2, raster.height + 2};
  if (IsLarge(raster)) {
    raster.texture = Device::MakeTexture(place.w, place.h);
  } else if ((raster.page = TakePlace(place))) {
    raster.texture = raster.page->texture;
    bytes_ -= raster.Bytes();  // they are among the page's
  }
  if (!raster.texture) return;  // the device is full: the pixels wait for the next picture
  raster.x = place.x + 1;
  raster.y = place.y + 1;
  for (size_t band = 0; band < raster.bands.size(); ++band) {
    int top = raster.TopOf(band);
    SDL_Rect part{place.x, place.y + top, place.w, raster.TopOf(band + 1) - top};
    if (auto& pixels = raster.bands[band]) SDL_UpdateTexture(raster.texture, &part, pixels->pixels, pixels->pitch);
  }
  raster.bands.clear();
}

Raster* PictureStore::Start(const std::shared_ptr<SpritePixels>& pixels, double scale, Look look, bool isAwaited) {
  std::shared_ptr<Raster> raster = MakeRaster(*pixels, scale, look);
  raster->lastUsed = Get().picture_;
  pixels->rasters.push_back(raster);
  Get().bytes_ += raster->Bytes();
  if (!IsLarge(*raster)) {
    DrawRaster(pixels, raster, isAwaited);
  } else {
    Get().unbegun_.push_back({pixels, raster});
    Workers::RunFirst([raster] {
      raster->room = Device::RoomFor(raster->width + 2, raster->height + 2);
      raster->hasRoom = true;
      raster->hasRoom.notify_all();
    });
  }
  return raster.get();
}

void PictureStore::Expect(const Sprite& sprite) {
  const std::shared_ptr<SpritePixels>& pixels = sprite.pixels_;
  Vec2 size = pixels->size;
  // Without a window nobody may ever look.
  if (!Window::IsOpen() || size.x * size.y <= kLargePicture) return;
  Get().List(pixels);
  auto worth = [](auto& raster) { return std::pair(!raster->isRough, raster->lastUsed); };
  auto latest = std::ranges::max_element(pixels->rasters, {}, worth);
  if (latest != pixels->rasters.end() && !(*latest)->isRough) {
    (*latest)->lastUsed = Get().picture_;
    return;
  }
  // What is lower than the screen doesn't cover it, but stands on it as widgets do.
  double covering = std::max(Screen::Width() / size.x, Screen::Height() / size.y);
  double standing = std::min(Screen::Width() / kDesignWidth, Screen::Height() / kDesignHeight);
  double scale = size.y < kDesignHeight ? standing : std::min(ScreenScale(), covering);
  Start(pixels, std::min(scale, LongestRaster() / std::max(size.x, size.y)), Look::Own);
}

Asset<Sprite> PictureStore::Recoloured(const Sprite& sprite, const std::function<Color(Color)>& other) {
  constexpr size_t kLength = std::string_view("#rrggbb").size();
  std::string svg = sprite.pixels_->svg;
  for (size_t at = svg.find("\"#"); at != std::string::npos; at = svg.find("\"#", at + kLength)) {
    Color own;
    std::string_view text = std::string_view(svg).substr(at + 1, kLength);
    if (own.ReadFieldText(text)) svg.replace(at + 1, kLength, other(own).FieldText());
  }
  std::shared_ptr<Sprite> picture = Sprite::FromSvg(std::move(svg));
  picture->name = sprite.name;
  picture->origin = sprite.origin;
  return Asset<Sprite>(picture);
}

void PictureStore::List(const std::shared_ptr<SpritePixels>& pixels) {
  if (!std::exchange(pixels->isListed, true)) sprites_.push_back(pixels);
}

Raster* PictureStore::Find(const Sprite& sprite, double pixelsPerUnit, Look look) {
  const std::shared_ptr<SpritePixels>& pixels = sprite.pixels_;
  List(pixels);
  double longest = std::max(pixels->size.x, pixels->size.y), halfPixel = 0.5 / longest;
  bool isExact = purpose_ == Purpose::Exact;
  if (!isExact) pixelsPerUnit = std::min(pixelsPerUnit, MostScale(pixels->size));
  double scale = std::clamp(pixelsPerUnit, 1 / longest, LongestRaster() / longest);

  // It takes a few milliseconds to put a large one on a graphics chip, so those that have a likeness go one by one.
  auto isHere = [&](const Raster& raster) {
    return isExact || raster.IsOnDevice() || (raster.IsDrawn() && !(takesLarge_ && IsLarge(raster)));
  };
  Raster *exact = nullptr, *nearest = nullptr, *coming = nullptr;
  auto distance = [scale](const Raster* raster) { return std::abs(std::log(raster->scale / scale)); };
  int sizes = 0;
  for (auto& one : pixels->rasters) {
    Raster* raster = one.get();
    if (raster->look != look || (raster->isRough && purpose_ != Purpose::Shown)) continue;
    ++sizes;
    if (std::abs(raster->scale - scale) <= halfPixel) exact = raster;
    if (!isHere(*raster)) {
      raster->lastUsed = picture_;  // or it would be given up as soon as it is drawn
      if (!coming || raster->scale < coming->scale) coming = raster;
    } else if (!nearest || distance(raster) < distance(nearest)) {
      nearest = raster;
    }
  }
  // A picture shown in many sizes at once, like sparks, makes do with a few.
  bool nearEnough = nearest && sizes >= kMostSizes && std::abs(std::log(nearest->scale / scale)) < 0.4;
  Raster* found = nearest;
  if (exact && isHere(*exact)) {
    found = exact;
  } else if (isExact && !nearEnough) {
    found = Start(pixels, scale, look, true);
  } else if (!nearest) {
    if (scale < kAlmostNothing * ScreenScale()) scale = std::min(ScreenScale(), LongestRaster() / longest);
    found = StartFirst(pixels, scale, look, coming);
  } else if (!exact && !nearEnough) {
    Improve(pixels, *nearest, scale, look, coming);
  }
  found->lastUsed = picture_;
  if (!found->IsOnDevice()) {
    awaited_.push_back(found);
    takesLarge_ |= IsLarge(*found);
  }
  return found;
}

// For a sprite that has no likeness yet. What takes long is drawn roughly now, and whole once nothing else is awaited.
Raster* PictureStore::StartFirst(const std::shared_ptr<SpritePixels>& pixels, double scale, Look look, Raster* coming) {
  bool isAwaited = purpose_ == Purpose::Shown;
  if (coming) scale = coming->scale;  // a panel that grows may be small yet, with a larger one on the way
  bool isSlow = pixels->size.x * pixels->size.y * scale * scale > kSlowToDraw;
  if (!isAwaited || !isSlow) return coming ? coming : Start(pixels, scale, look, !isSlow);
  if (coming && (coming->isRough || coming->IsDrawn())) return coming;
  Raster* rough = Start(pixels, scale * kRough, look, true);
  rough->isRough = true;
  if (!coming) Start(pixels, scale, look);
  return rough;
}

// Has a better one made when the size holds still, or at once when the present one is far too small.
void PictureStore::Improve(const std::shared_ptr<SpritePixels>& pixels, const Raster& present, double scale, Look look,
                           bool coming) {
  auto& wishes = pixels->wishes;
  auto wish = std::find_if(wishes.begin(), wishes.end(),
                           [&](auto& one) { return one.look == look && std::abs(one.scale / scale - 1) < 0.002; });
  if (wish == wishes.end()) {
    std::erase_if(wishes, [this](auto& one) { return one.last < picture_ - 1; });
    wish = wishes.insert(wishes.end(), {scale, look, picture_, picture_});
  }
  wish->last = picture_;
  if (picture_ - wish->since >= kStillFor) {
    wishes.erase(wish);
    Start(pixels, scale, look);
  } else if (present.scale < kTooSmall * scale && !coming) {
    Start(pixels, present.isRough ? scale : std::min(scale * kInAdvance, MostScale(pixels->size)), look);
  }
}

void PictureStore::Finish(const std::function<bool(const Raster&)>& isSeen) {
  auto seen = std::partition(awaited_.begin(), awaited_.end(), [&](Raster* raster) { return !isSeen(*raster); });
  std::for_each(seen, awaited_.end(), [this](Raster* raster) { BeginNow(*raster); });
  std::for_each(seen, awaited_.end(), [this](Raster* raster) {
    HelpUntil([&] { return raster->IsDrawn(); });
    raster->WaitUntilDrawn();
    if (!raster->texture) PutOnDevice(*raster);
  });
  awaited_.erase(seen, awaited_.end());
  FinishDrawn();
  BeginReady();
  for (auto [texture, look] : std::exchange(changed_, {})) Update(*texture, look);
}

void PictureStore::BeginNow(Raster& raster) {
  auto at = std::ranges::find(unbegun_, &raster, [](auto& one) { return one.raster.get(); });
  if (at == unbegun_.end()) return;
  HelpUntil([&] { return raster.hasRoom.load(); });
  raster.hasRoom.wait(false);
  DrawInTexture(at->sprite, at->raster, true);
  unbegun_.erase(at);
}

void PictureStore::BeginReady() {
  std::erase_if(unbegun_, [](Unbegun& one) {
    if (!one.raster->hasRoom) return false;
    DrawInTexture(one.sprite, one.raster, false);
    return true;
  });
}

bool PictureStore::FinishDrawn() {
  size_t fresh = 0;
  std::erase_if(awaited_, [&](Raster* raster) {
    if (!raster->IsDrawn() || fresh > kFreshAhead) return false;
    if (!raster->texture) {
      PutOnDevice(*raster);
      if (!raster->page) fresh += raster->Bytes();
      if (raster->page && raster->page->rasters == 1) fresh += PicturePage::kBytes;
    }
    return true;
  });
  return awaited_.empty();
}

PictureStore::Part PictureStore::PartOf(const Raster& raster) {
  float width = PicturePage::kWidth, height = PicturePage::kHeight;
  if (!raster.page) width = raster.width + 2, height = raster.height + 2;
  return {raster.IsOnDevice() ? raster.texture : nullptr,
          raster.x / width,
          raster.y / height,
          (raster.x + raster.width) / width,
          (raster.y + raster.height) / height,
          raster.width,
          raster.height};
}

SDL_Texture* PictureStore::Find(const Texture& texture, Look look) {
  const std::shared_ptr<TexturePixels>& pixels = texture.device_;
  bool isShape = texture.pixelBytes_ == 1;
  if (isShape) look = Look::Own;  // white in every look
  TexturePixels::Copy& copy = pixels->copies[static_cast<int>(look)];
  if (!copy.texture) {
    if (std::find(textures_.begin(), textures_.end(), pixels) == textures_.end()) textures_.push_back(pixels);
    copy = {Device::MakeTexture(texture.Width(), texture.Height()), 0, texture.Height()};
  }
  // Each new letter changes the one texture of many texts, so it is taken over once for all of them.
  if (copy.changedTop < copy.changedBottom && (changed_.empty() || changed_.back() != std::pair(&texture, look)))
    changed_.emplace_back(&texture, look);
  return copy.texture;
}

void PictureStore::Update(const Texture& texture, Look look) {
  TexturePixels::Copy& copy = texture.device_->copies[static_cast<int>(look)];
  if (!copy.texture) return;
  int width = texture.Width();
  bool isShape = texture.pixelBytes_ == 1;
  std::vector<uint32_t> converted;
  while (copy.changedTop < copy.changedBottom) {
    int rows = std::min(kRowsAtOnce, copy.changedBottom - copy.changedTop);
    converted.resize(size_t(width) * rows);
    const uint8_t* from = texture.pixels_.data() + texture.pixelBytes_ * width * copy.changedTop;
    for (size_t i = 0; i < converted.size(); ++i)
      converted[i] = isShape ? uint32_t{from[i]} << 24 | 0xffffff : DevicePixel(from + 4 * i, look);
    SDL_Rect part{0, copy.changedTop, width, rows};
    SDL_UpdateTexture(copy.texture, &part, converted.data(), 4 * width);
    copy.changedTop += rows;
  }
}
