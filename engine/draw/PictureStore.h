// Keeps the pixels of sprites and textures on the drawing device: every sprite as sharp as it is shown, small ones
// together on shared pages. Sprites are drawn by background threads.
#pragma once

#include <array>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Math.h"

struct PicturePage;
struct Raster;
struct SDL_Rect;
struct SDL_Texture;
struct SpritePixels;
struct TexturePixels;
class Sprite;
class Texture;

// Own: as the picture is. White: its shape alone, for an effect to colour.
enum class Look { Own, Grey, White };

// Shown: in the next frame. What takes long to draw is rough in the first ones, and a size that changes is followed
// once it holds still. Exact: every sprite in its exact size, however long that takes. Ahead: will be shown soon, and
// nobody waits for it.
enum class Purpose { Shown, Exact, Ahead };

class PictureStore {
 public:
  static PictureStore& Get();

  void BeginPicture(Purpose purpose);  // also frees what nobody needs
  // Valid until the next BeginPicture.
  Raster* Find(const Sprite& sprite, double pixelsPerUnit, Look look);
  SDL_Texture* Find(const Texture& texture, Look look);
  // Waits for those rasters without a likeness that are seen, and takes over what has changed in textures.
  void Finish(const std::function<bool(const Raster&)>& isSeen);
  // Takes some of the others, as far as they are drawn by now. False while any is missing.
  bool FinishDrawn();

  // After Finish: the texture of a raster, and its part of that from 0, 0 at the top left to 1, 1.
  struct Part {
    SDL_Texture* texture;
    float left, top, right, bottom;
    int width, height;  // in pixels
  };
  static Part PartOf(const Raster& raster);

  // For what will be seen soon: a large sprite is drawn in the background, and kept while this is repeated.
  static void Expect(const Sprite& sprite);
  // The same picture in other colours, which are asked for by its own.
  static Asset<Sprite> Recoloured(const Sprite& sprite, const std::function<Color(Color)>& other);
  size_t Bytes() const { return bytes_; }
  // To be called before the device closes: pictures may just be drawn into its memory.
  void ForgetDevice();

 private:
  PictureStore();
  ~PictureStore();
  static Raster* Start(const std::shared_ptr<SpritePixels>& pixels, double scale, Look look, bool isAwaited = false);
  Raster* StartFirst(const std::shared_ptr<SpritePixels>& pixels, double scale, Look look, Raster* coming);
  void Improve(const std::shared_ptr<SpritePixels>& pixels, const Raster& present, double scale, Look look,
               bool coming);
  void List(const std::shared_ptr<SpritePixels>& pixels);
  PicturePage* TakePlace(SDL_Rect& place);  // null when the device has no room
  void PutOnDevice(Raster& raster);
  void BeginNow(Raster& raster);
  void BeginReady();
  void Free(Raster& raster);
  void KeepBudget();
  static void Update(const Texture& texture, Look look);

  std::vector<std::shared_ptr<SpritePixels>> sprites_;
  std::vector<std::shared_ptr<TexturePixels>> textures_;
  std::vector<std::unique_ptr<PicturePage>> pages_;
  std::vector<Raster*> awaited_;
  // Large ones, while the memory of their textures is readied, and until nobody waits for others.
  struct Unbegun {
    std::shared_ptr<SpritePixels> sprite;
    std::shared_ptr<Raster> raster;
  };
  std::vector<Unbegun> unbegun_;
  std::vector<std::pair<const Texture*, Look>> changed_;
  size_t bytes_ = 0;  // of all pages, other textures, and rasters that are on their way
  long picture_ = 0;
  int generation_ = -1;
  Purpose purpose_ = Purpose::Shown;
  bool takesLarge_ = false;  // this picture puts one on the device
};
