/*
 * Collects the triangles of one picture in batches and sends them to the device. After SetView,
 * Fill and Draw set the state (place, clip, light, material) that Triangles and Put then read; Put
 * appends vertices and indices, and starts a batch when picture, blending or clip change. Send
 * ends the picture: it finds what is covered, lets the PictureStore finish, looks up where the
 * pictures lie in their textures, draws the batches in order and empties the lists. Without a
 * graphics chip it copies rectangles and leaves out hidden parts.
 */
#include "engine/draw/DrawRun.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Device.h"
#include "engine/draw/DrawRecord.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/SoftCopy.h"
#include "engine/draw/SoftPixels.h"
#include "engine/draw/SoftTriangles.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpritePixels.h"
#include "engine/objects/Object.h"
#include "engine/objects/World.h"

namespace {

SDL_Color ToBytes(Color color, double light, double alpha) {
  // Clamped before rounding, since light may push a part above 1 and a byte would wrap around. 0.5
  // becomes 128.
  auto part = [](double v) { return static_cast<uint8_t>(std::lround(std::clamp(v, 0.0, 1.0) * 255)); };
  return {part(color.r * light), part(color.g * light), part(color.b * light), part(color.a * alpha)};
}

bool IsSame(const SDL_Rect& a, const SDL_Rect& b) { return a.x == b.x && a.y == b.y && a.w == b.w && a.h == b.h; }
bool IsSame(const SDL_Color& a, const SDL_Color& b) { return a.r == b.r && a.g == b.g && a.b == b.b && a.a == b.a; }
bool IsSame(const Vertex& a, const Vertex& b) { return a.place == b.place && a.uv == b.uv && a.color == b.color; }

// The whole pixels that a rectangle given by two corners covers.
SDL_Rect PixelsBetween(Vec2 a, Vec2 b) {
  auto whole = [](double v) { return static_cast<int>(std::lround(std::clamp(v, -1e6, 1e6))); };
  // The edges are rounded, not the length, so rectangles that share an edge meet without a gap.
  // From 10.4 to 20.6 gives 10 and a length of 11.
  int left = whole(std::min(a.x, b.x)), top = whole(std::min(a.y, b.y));
  return {left, top, whole(std::max(a.x, b.x)) - left, whole(std::max(a.y, b.y)) - top};
}

// Takes as many pixels of a picture as are shown, if it is about one.
void FitLength(int& from, int& length, int shown, int endOfPicture) {
  if (std::abs(length - shown) > 1) return;
  // A piece that touches the picture's end keeps that end and changes at its start. From 90 with
  // length 10, 9 shown and the end at 100, it becomes 91 with length 9; with another end it stays
  // at 90.
  if (from + length == endOfPicture) from += length - shown;
  length = shown;
}

double SignedArea(Vec2 a, Vec2 b, Vec2 c) { return (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y); }

// Two triangles that share a side. Their four corners follow each other among the vertices.
bool IsQuad(const int* indices) { return indices[3] == indices[2] && indices[5] == indices[0]; }

// Whether they are the corners of an upright rectangle, `b` above or below `a`.
bool IsUpright(SDL_FPoint a, SDL_FPoint b, SDL_FPoint c, SDL_FPoint d) {
  auto near = [](float one, float other) { return std::abs(one - other) < 0.01f; };
  return near(a.x, b.x) && near(b.y, c.y) && near(c.x, d.x) && near(d.y, a.y);
}

SDL_Rect BoundsOf(std::span<const SDL_Vertex> corners) {
  if (corners.empty()) return {};
  SDL_FPoint least = corners[0].position, most = least;
  for (const SDL_Vertex& corner : corners) {
    least = {std::min(least.x, corner.position.x), std::min(least.y, corner.position.y)};
    most = {std::max(most.x, corner.position.x), std::max(most.y, corner.position.y)};
  }
  // Rounded outwards, so that pixels touched only in part are included.
  return PixelsBetween({std::floor(least.x), std::floor(least.y)}, {std::ceil(most.x), std::ceil(most.y)});
}

// One direction of a picture shown from `begin` on, from and to those places of it: where its opaque pixels are shown.
// A pixel is left out where others follow, since sizes are rounded and neighbours mixed.
void KeepSolid(int& begin, int& length, double from, double to, int solid, int end, int whole) {
  double scale = length / std::abs(to - from);
  // Picture pixels that lie before the opaque part, with one more for the mixed border. Showing 0
  // to 100 in 50 pixels with 10 to 90 opaque gives 11 here and 11 after; halved and rounded up, 6
  // pixels go at each end and 38 remain.
  double before = std::max(0.0, solid + (solid > 0) - std::min(from, to));
  double after = std::max(0.0, std::max(from, to) - end + (end < whole));
  // A mirrored picture shows its end first.
  if (from > to) std::swap(before, after);
  int first = std::ceil(before * scale), last = std::ceil(after * scale);
  begin += first;
  length -= first + last;
}

// Where the pixels of an upright rectangle are opaque; empty for any other.
SDL_Rect OpaquePart(const SDL_Vertex* corners, const Raster* raster) {
  const SDL_Vertex &a = corners[0], &b = corners[1], &c = corners[2], &d = corners[3];
  // The bits of four bytes give 255 only if each of them is 255.
  bool isOpaque = (a.color.a & b.color.a & c.color.a & d.color.a) == 255;
  if (!isOpaque || !IsUpright(a.position, b.position, c.position, d.position)) return {};
  SDL_Rect area = PixelsBetween({a.position.x, a.position.y}, {c.position.x, c.position.y});
  if (!raster) return area;
  if (!raster->IsOnDevice()) return {};
  const SDL_Rect& solid = raster->solid;
  int width = raster->width, height = raster->height;
  SDL_FPoint from = a.tex_coord, to = c.tex_coord;
  // Without an extent in the picture, KeepSolid would divide by zero.
  if (solid.w == 0 || from.x == to.x || from.y == to.y) return {};
  // The area starts at its left and top, so `from` must be what the picture shows there, whichever
  // corner came first.
  if (a.position.x > c.position.x) std::swap(from.x, to.x);
  if (a.position.y > c.position.y) std::swap(from.y, to.y);
  KeepSolid(area.x, area.w, from.x * width, to.x * width, solid.x, solid.x + solid.w, width);
  KeepSolid(area.y, area.h, from.y * height, to.y * height, solid.y, solid.y + solid.h, height);
  return area;
}

// Whether a quad can be copied: it is a rectangle of one colour that shows its picture, if any, straight.
bool IsCopied(const SDL_Vertex* corners, bool hasPicture) {
  const SDL_Vertex &a = corners[0], &b = corners[1], &c = corners[2], &d = corners[3];
  bool isUpright = IsUpright(a.position, b.position, c.position, d.position);
  bool isLying = IsUpright(b.position, c.position, d.position, a.position);
  bool isUniform = IsSame(a.color, b.color) && IsSame(a.color, c.color) && IsSame(a.color, d.color);
  // Along the side from a to b one picture coordinate has to stay the same: the horizontal one if
  // that side is vertical, else the vertical one. Otherwise the picture is turned by a quarter or
  // slanted, which a copy can't show.
  bool isStraight = isUpright ? a.tex_coord.x == b.tex_coord.x : a.tex_coord.y == b.tex_coord.y;
  return (isUpright || isLying) && isUniform && (!hasPicture || isStraight);
}

}  // namespace

DrawRun::DrawRun(Purpose purpose, double detail) : purpose_(purpose), detail_(detail) {
  PictureStore::Get().BeginPicture(purpose);
}

void DrawRun::SetView(const Affine& toPixels, const SDL_Rect& clip, double zoom) {
  zoom_ = zoom;
  view_ = toPixels;
  viewClip_ = clip_ = clip;
  toPixels_ = view_;
}

void DrawRun::SetPlace(const Affine& toWorld) { toPixels_ = view_ * toWorld; }

double DrawRun::PixelsPerUnit() const {
  // The root of the area's growth, a mean of both directions: 2 across and 8 upwards give 4.
  // Turning and mirroring don't change it.
  return std::sqrt(std::abs(toPixels_.a * toPixels_.d - toPixels_.b * toPixels_.c));
}

void DrawRun::Fill(Color color) {
  // The rectangle is given in pixels already, and nothing of an object drawn before may tint, fade
  // or clip it.
  toPixels_ = {};
  alpha_ = light_ = 1;
  grey_ = false;
  material_ = nullptr;
  clip_ = viewClip_;
  Rect all{double(clip_.x), double(clip_.y), double(clip_.w), double(clip_.h)};
  Triangles(MakeQuad(all, {}, color), nullptr, nullptr);
}

void DrawRun::Draw(Drawable& what, const DrawState& state) {
  if (state.alpha <= 0) return;
  clip_ = viewClip_;
  if (state.mask) {
    SDL_Rect mask =
        PixelsBetween(view_ * Vec2{state.mask->x, state.mask->y}, view_ * Vec2{state.mask->Right(), state.mask->Top()});
    // A mask wholly outside the view leaves nothing to draw.
    if (!SDL_IntersectRect(&viewClip_, &mask, &clip_)) return;
  }
  alpha_ = state.alpha;
  light_ = state.light;
  grey_ = state.grey;
  material_ = &what.material;
  SetPlace(what.object->ToWorld());
  World::Guard(what, "Draw", [&] {
    Painter painter(*this);
    what.Draw(painter);
  });
}

// From the first triangle that has an area: in a sliced picture that is a corner, which keeps its size.
double DrawRun::SpriteScale(std::span<const Vertex> vertices, const Sprite& sprite) const {
  double perUnit = PixelsPerUnit();
  if (unitLength_ > 0) return perUnit * unitLength_;
  for (size_t i = 0; i + 2 < vertices.size(); i += 3) {
    double place = std::abs(SignedArea(vertices[i].place, vertices[i + 1].place, vertices[i + 2].place));
    double part = std::abs(SignedArea(vertices[i].uv, vertices[i + 1].uv, vertices[i + 2].uv));
    // Lengths are compared by the root of areas. A sprite of size 100 by 50, shown whole on 200 by
    // 100 units, has 20000 against 1 * 5000, so a unit of it is 2 long. Triangles without area, in
    // place or picture, are passed over.
    if (place > 0 && part > 0) return perUnit * std::sqrt(place / (part * sprite.Size().x * sprite.Size().y));
  }
  return perUnit;
}

void DrawRun::Put(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture, Look look,
                  SDL_BlendMode blend) {
  PictureStore& store = PictureStore::Get();
  Raster* raster = sprite ? store.Find(*sprite, SpriteScale(vertices, *sprite) * detail_ / zoom_, look) : nullptr;
  SDL_Texture* pixels = texture ? store.Find(*texture, look) : nullptr;
  if (texture && !pixels) return;  // the device had no room for it
  // Compared with the last batch alone: joining an earlier one would change what lies on top.
  if (batches_.empty() || batches_.back().raster != raster || batches_.back().texture != pixels ||
      batches_.back().blend != blend || !IsSame(batches_.back().clip, clip_)) {
    batches_.push_back({raster, pixels, blend, clip_, int(vertices_.size()), int(indices_.size())});
  }
  auto add = [&](const Vertex& vertex) {
    Vec2 place = toPixels_ * vertex.place;
    Color color = vertex.color;
    // The weights add up to 1, so white stays white, while pure red becomes 0.3.
    if (look == Look::Grey) color.r = color.g = color.b = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
    vertices_.push_back({{float(place.x), float(place.y)},
                         ToBytes(color, light_, alpha_),
                         {float(Clamp01(vertex.uv.x)), float(Clamp01(1 - vertex.uv.y))}});
  };
  for (size_t i = 0; i + 2 < vertices.size();) {
    int first = static_cast<int>(vertices_.size());
    const Vertex* v = &vertices[i];
    // Two triangles in the order a b c, c d a share two corners, so four vertices are enough. The
    // later steps know a quad by its indices and rely on the four lying together.
    bool isQuad = i + 5 < vertices.size() && IsSame(v[2], v[3]) && IsSame(v[5], v[0]);
    int corners = isQuad ? 6 : 3;
    // What is transparent at each corner is dropped here and costs nothing later. Its batch may
    // stay empty.
    if (std::any_of(v, v + corners, [](const Vertex& one) { return one.color.a > 0; })) {
      for (int corner = 0; corner < 3; ++corner) add(v[corner]);
      if (isQuad) add(v[4]);
      // Six indices are added in either case. A lone triangle has no fourth vertex, so its last
      // three are taken away again.
      for (int corner : {0, 1, 2, 2, 3, 0}) indices_.push_back(first + corner);
      if (!isQuad) indices_.resize(indices_.size() - 3);
    }
    i += corners;
  }
}

int DrawRun::EndVertex(size_t batch) const {
  // Batches lie end to end, so one ends where the next begins, and the last at the end of the
  // list.
  return batch + 1 < batches_.size() ? batches_[batch + 1].firstVertex : static_cast<int>(vertices_.size());
}

int DrawRun::EndIndex(size_t batch) const {
  return batch + 1 < batches_.size() ? batches_[batch + 1].firstIndex : static_cast<int>(indices_.size());
}

void DrawRun::FindCovers() {
  for (size_t i = batches_.size(); i-- > 0;) {
    const Batch& batch = batches_[i];
    // Nothing is known here about the opacity of a bare texture, and blending other than the usual
    // kind lets the ground show through.
    if (batch.texture || batch.blend != SDL_BLENDMODE_BLEND) continue;
    // Steps of one triangle, not of a quad, since lone triangles may stand between quads and shift
    // them.
    for (int n = EndIndex(i) - 6; n >= batch.firstIndex; n -= 3) {
      if (!IsQuad(&indices_[n])) continue;
      SDL_Rect area = OpaquePart(&vertices_[indices_[n]], batch.raster);
      // OpaquePart's empty rectangle meets nothing, so it adds no cover. `n` goes along as the
      // quad's place in the drawing order.
      if (SDL_IntersectRect(&area, &batch.clip, &area)) covers_.Add(area, n);
    }
  }
}

// By the bounds of what shows it.
bool DrawRun::IsSeen(const Raster& raster) const {
  for (size_t i = 0; i < batches_.size(); ++i) {
    const Batch& batch = batches_[i];
    if (batch.raster != &raster) continue;
    SDL_Rect area = BoundsOf(std::span(vertices_).subspan(batch.firstVertex, EndVertex(i) - batch.firstVertex));
    // The last index stands for the whole batch. Quads of the batch itself begin before it, so
    // they count as drawn earlier and don't hide their own picture.
    if (SDL_IntersectRect(&area, &batch.clip, &area) && !covers_.SeenParts(area, EndIndex(i) - 1).empty()) return true;
  }
  return false;
}

void DrawRun::Scale(double scale) {
  auto scaled = [scale](double v) { return static_cast<int>(std::lround(v * scale)); };
  for (SDL_Vertex& vertex : vertices_) vertex.position.x *= scale, vertex.position.y *= scale;
  for (Batch& batch : batches_) {
    SDL_Rect& clip = batch.clip;
    clip = {scaled(clip.x), scaled(clip.y), scaled(clip.w), scaled(clip.h)};
  }
}

std::vector<SDL_Texture*> DrawRun::FindTextures() {
  std::vector<SDL_Texture*> textures(batches_.size());
  for (size_t i = 0; i < batches_.size(); ++i) {
    const Batch& batch = batches_[i];
    textures[i] = batch.texture;
    if (!batch.raster) continue;
    PictureStore::Part part = PictureStore::PartOf(*batch.raster);
    textures[i] = part.texture;
    for (int n = batch.firstVertex; n < EndVertex(i); ++n) {
      SDL_FPoint& uv = vertices_[n].tex_coord;
      // From the picture's own coordinates to those of the texture it lies in: with a part from
      // 0.25 to 0.5, 0.5 becomes 0.375. This overwrites the vertices, so it may happen once per
      // picture.
      uv = {part.left + uv.x * (part.right - part.left), part.top + uv.y * (part.bottom - part.top)};
      // A null texture would otherwise be drawn as a plain coloured area.
      if (!part.texture) vertices_[n].color.a = 0;  // the device had no room for it
    }
  }
  return textures;
}

void DrawRun::Send(double scale) {
  // Comes first, because covers and bounds are compared in the final pixels.
  if (scale != 1) Scale(scale);
  if (Device::IsSoftware()) FindCovers();
  // IsSeen reads the covers, so they must be found by now. FindTextures follows because it needs
  // the places that pictures have after this.
  PictureStore::Get().Finish([this](const Raster& raster) { return IsSeen(raster); });
  std::vector<SDL_Texture*> textures = FindTextures();
  SDL_Renderer* renderer = Device::Renderer();
  for (size_t i = 0; i < batches_.size();) {
    const Batch& batch = batches_[i];
    size_t next = i + 1;
    // Different pictures can lie in one texture, so batches that Put kept apart may go out
    // together now.
    while (next < batches_.size() && textures[next] == textures[i] && batches_[next].blend == batch.blend &&
           IsSame(batches_[next].clip, batch.clip)) {
      ++next;
    }
    int end = EndIndex(next - 1);
    SDL_RenderSetClipRect(renderer, &batch.clip);
    if (textures[i]) SDL_SetTextureBlendMode(textures[i], batch.blend);
    SDL_SetRenderDrawBlendMode(renderer, batch.blend);
    // Must come before the sending, as SendTriangles may change the indices in place.
    DrawRecord::Take(textures[i], batch.blend, batch.clip, vertices_,
                     std::span(indices_).subspan(batch.firstIndex, end - batch.firstIndex));
    if (Device::IsSoftware()) {
      // One by one, since CopyRectangle needs to know the picture of each batch.
      for (size_t n = i; n < next; ++n) SendSoftly(textures[n], batches_[n], EndIndex(n));
    } else {
      SendTriangles(textures[i], batch.firstIndex, end);
    }
    i = next;
  }
  SDL_RenderSetClipRect(renderer, nullptr);
  batches_.clear();
  vertices_.clear();
  indices_.clear();
  covers_.Clear();
}

void DrawRun::SendTriangles(SDL_Texture* texture, int firstIndex, int endIndex) {
  if (endIndex <= firstIndex) return;
  if (texture && Device::IsSoftware())
    return DrawSoftTriangles(texture, vertices_.data(), std::span(indices_).subspan(firstIndex, endIndex - firstIndex));
  // The device gets just the stretch of vertices in use, and indices counted from its start.
  // Indices from 40 to 47 give first 40 and count 8. Since they are rewritten in place, the same
  // range can't be sent this way twice.
  auto [least, most] = std::minmax_element(indices_.begin() + firstIndex, indices_.begin() + endIndex);
  int first = *least, count = *most - first + 1;
  for (int i = firstIndex; i < endIndex; ++i) indices_[i] -= first;
  SDL_RenderGeometry(Device::Renderer(), texture, &vertices_[first], count, &indices_[firstIndex],
                     endIndex - firstIndex);
}

// Without a graphics chip, copying an upright rectangle is many times faster than filling its two triangles.
void DrawRun::SendSoftly(SDL_Texture* texture, const Batch& batch, int endIndex) {
  int waiting = batch.firstIndex;  // triangles from here on aren't sent yet
  for (int i = batch.firstIndex, count = 0; i < endIndex; i += count) {
    bool isQuad = i + 5 < endIndex && IsQuad(&indices_[i]);
    count = isQuad ? 6 : 3;
    const SDL_Vertex* corners = &vertices_[indices_[i]];
    bool isCopied = isQuad && IsCopied(corners, texture != nullptr);
    // Lone triangles, and slanted quads without a texture, wait to be sent together.
    if (!isQuad || (!isCopied && !texture)) continue;
    // What waited lies below this quad, so it has to be drawn first.
    SendTriangles(texture, waiting, i);
    waiting = i + count;
    if (isCopied) {
      CopyRectangle(texture, batch, i);
    } else {
      // Only quads with a texture get here. For them SendTriangles leaves the indices as they are,
      // so the same range can be drawn for several visible parts.
      covers_.DrawSeen(BoundsOf({corners, 4}), batch.clip, i, [&] { SendTriangles(texture, i, waiting); });
    }
  }
  SendTriangles(texture, waiting, endIndex);
}

void DrawRun::CopyRectangle(SDL_Texture* texture, const Batch& batch, int index) {
  const SDL_Vertex *corners = &vertices_[indices_[index]], &a = corners[0], &c = corners[2];
  SDL_Rect to = PixelsBetween({a.position.x, a.position.y}, {c.position.x, c.position.y});
  if (!texture) return covers_.DrawSeen(to, batch.clip, index, [&] { FillPixels(to, a.color); });
  int width = 0, height = 0;
  SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
  SDL_Rect from = PixelsBetween({double(a.tex_coord.x) * width, double(a.tex_coord.y) * height},
                                {double(c.tex_coord.x) * width, double(c.tex_coord.y) * height});
  // A size rounded otherwise would mean scaling, which is slow and blurs. A letter is drawn whole. The pieces of a
  // sliced picture must meet, so each takes a pixel more or less of it, at the side that is no end of the picture, and
  // as its neighbours do: a middle that is stretched across keeps its pixels upwards.
  if (batch.raster) {
    PictureStore::Part part = PictureStore::PartOf(*batch.raster);
    FitLength(from.x, from.w, to.w, std::lround(part.right * width));
    FitLength(from.y, from.h, to.h, std::lround(part.bottom * height));
  } else if (std::abs(from.w - to.w) <= 1 && std::abs(from.h - to.h) <= 1) {
    // Taking the picture's own size makes it a copy pixel by pixel.
    to.w = from.w;
    to.h = from.h;
  }
  // Both rectangles have lost their direction, so it is told apart here: if the place falls from
  // 50 to 10 while the picture runs from 0 to 1, the product is -40 and the copy is mirrored.
  bool isMirrored = (c.position.x - a.position.x) * (c.tex_coord.x - a.tex_coord.x) < 0;
  bool isUpsideDown = (c.position.y - a.position.y) * (c.tex_coord.y - a.tex_coord.y) < 0;
  SoftCopy copy{texture, from, to, isMirrored, isUpsideDown, a.color};
  covers_.DrawSeen(to, batch.clip, index, [&] { copy.Draw(); });
}
