// The triangles of one picture: collected from what is seen, then sent to the device in as few calls as their order
// allows.
#pragma once

#include <SDL2/SDL.h>

#include <span>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Covers.h"
#include "engine/draw/Material.h"
#include "engine/draw/Painter.h"
#include "engine/draw/PictureStore.h"

class Drawable;
struct DrawState;

class DrawRun {
 public:
  // With less detail than 1, sprites needn't be as sharp as they are shown.
  explicit DrawRun(Purpose purpose, double detail = 1);

  // Places from now on: from the world to pixels from the top left. Nothing is drawn outside the clip. A passing zoom
  // makes no sprite sharper.
  void SetView(const Affine& toPixels, const SDL_Rect& clip, double zoom = 1);
  void Fill(Color color);  // the whole clip
  void Draw(Drawable& what, const DrawState& state);

  // To the device's present target, which is this many times as large as the picture.
  void Send(double scale = 1);

  // ----- for the painter
  void SetPlace(const Affine& toWorld);
  double PixelsPerUnit() const;
  bool IsSharp() const { return purpose_ == Purpose::Exact; }
  void SetUnitLength(double length) { unitLength_ = length; }
  void Triangles(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture);

 private:
  // Neighbouring triangles with the same pixels, blending and clip.
  struct Batch {
    Raster* raster;
    SDL_Texture* texture;
    SDL_BlendMode blend;
    SDL_Rect clip;
    int firstVertex, firstIndex;
  };
  int EndVertex(size_t batch) const;
  int EndIndex(size_t batch) const;
  void Put(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture, Look look,
           SDL_BlendMode blend = SDL_BLENDMODE_BLEND);
  double SpriteScale(std::span<const Vertex> vertices, const Sprite& sprite) const;
  void PutOutline(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture);
  void PutSweep(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture);
  void PutHole(std::span<const Vertex> vertices);
  void Scale(double scale);
  void FindCovers();
  // One for each batch. The vertices' places in a picture become those on its shared page.
  std::vector<SDL_Texture*> FindTextures();
  bool IsSeen(const Raster& raster) const;
  void SendTriangles(SDL_Texture* texture, int firstIndex, int endIndex);
  void SendSoftly(SDL_Texture* texture, const Batch& batch, int endIndex);
  void CopyRectangle(SDL_Texture* texture, const Batch& batch, int index);

  const Purpose purpose_;
  const double detail_;
  double zoom_ = 1;
  Affine view_, toPixels_;
  SDL_Rect viewClip_{}, clip_{};
  double alpha_ = 1, light_ = 1;
  bool grey_ = false;
  double unitLength_ = 0;  // of a sprite; 0: told by its triangles
  const Material* material_ = nullptr;
  std::vector<Batch> batches_;
  std::vector<SDL_Vertex> vertices_;
  std::vector<int> indices_;
  Covers covers_;  // in the order of the indices
};
