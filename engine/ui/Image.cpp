#include "engine/ui/Image.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {

constexpr double kLeastPartOfEnds = 0.6;  // of a bar that isn't empty; their rims are clear

struct Corner {
  Vec2 place, uv;
};
using Polygon = std::vector<Corner>;

// Keeps what lies on the inner side of a line: where (place - point) x direction is not negative.
struct Cut {
  Vec2 point, direction;
  double Inside(Vec2 place) const {
    Vec2 way = place - point;
    return way.x * direction.y - way.y * direction.x;
  }
};

Polygon Clip(const Polygon& polygon, const Cut& cut) {
  Polygon kept;
  for (size_t i = 0; i < polygon.size(); ++i) {
    const Corner &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
    double insideA = cut.Inside(a.place), insideB = cut.Inside(b.place);
    if (insideA >= 0) kept.push_back(a);
    if ((insideA > 0 && insideB < 0) || (insideA < 0 && insideB > 0)) {
      double part = insideA / (insideA - insideB);
      kept.push_back({a.place + (b.place - a.place) * part, a.uv + (b.uv - a.uv) * part});
    }
  }
  return kept;
}

Vec2 Way(double degrees) { return {std::cos(degrees * kPi / 180), std::sin(degrees * kPi / 180)}; }

// The shown part of a rectangle of size 1 as convex pieces, each bounded by cuts.
std::vector<std::vector<Cut>> FillPieces(Image::FillMethod method, int origin, double amount, bool clockwise) {
  using Method = Image::FillMethod;
  if (method == Method::Horizontal) {
    if (origin == 0) return {{{{amount, 0}, {0, -1}}}};
    return {{{{1 - amount, 0}, {0, 1}}}};
  }
  if (method == Method::Vertical) {
    if (origin == 0) return {{{{0, amount}, {1, 0}}}};
    return {{{{0, 1 - amount}, {-1, 0}}}};
  }
  static constexpr Vec2 kCorners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  static constexpr double kIntoCorner[] = {45, -45, -135, 135};
  static constexpr Vec2 kSides[] = {{0.5, 0}, {0, 0.5}, {0.5, 1}, {1, 0.5}};
  static constexpr double kIntoSide[] = {90, 0, -90, 180};
  origin = std::clamp(origin, 0, 3);
  Vec2 center{0.5, 0.5};
  double start = kIntoSide[origin] + 180, whole = 360;
  if (method == Method::Radial90) {
    center = kCorners[origin];
    whole = 90;
    start = kIntoCorner[origin] + (clockwise ? 45 : -45);
  } else if (method == Method::Radial180) {
    center = kSides[origin];
    whole = 180;
    start = kIntoSide[origin] + (clockwise ? 90 : -90);
  }
  std::vector<std::vector<Cut>> pieces;
  for (double done = 0, all = whole * amount; done < all; done += 180) {
    double from = done, to = std::min(all, done + 180);
    double first = clockwise ? start - from : start + to, last = clockwise ? start - to : start + from;
    pieces.push_back({{center, Way(first)}, {center, -Way(last)}});
  }
  return pieces;
}

// Where a sliced picture is cut into columns and rows, in parts of the room and of the picture. Its borders shrink to
// fit into `whole`, and only these parts of them are shown.
std::vector<Corner> SliceStops(const Sprite& sprite, const Rect& room, Vec2 whole, Vec2 ends) {
  const Sprite::Border& border = sprite.Borders();
  Vec2 size = sprite.Size();
  double wide = border.left + border.right, high = border.bottom + border.top;
  double fit = std::min({1.0, wide > 0 ? whole.x / wide : 1, high > 0 ? whole.y / high : 1});
  double left = border.left * ends.x, right = border.right * ends.x;
  double bottom = border.bottom * ends.y, top = border.top * ends.y;
  return {{{0, 0}, {0, 0}},
          {{left * fit / room.width, bottom * fit / room.height}, {left / size.x, bottom / size.y}},
          {{1 - right * fit / room.width, 1 - top * fit / room.height}, {1 - right / size.x, 1 - top / size.y}},
          {{1, 1}, {1, 1}}};
}

// Leaves so much of the room, and answers which part of the ends is still shown. A bar keeps its round ends. One that
// is shorter than these has their outer parts alone, and so stays in its track. However little it shows, it can be told
// from an empty one.
Vec2 ShortenBar(const Image& bar, Rect& room, double amount) {
  const Sprite::Border& border = bar.sprite->Borders();
  bool across = bar.fillMethod == Image::FillMethod::Horizontal;
  double& length = across ? room.width : room.height;
  double shortest = std::min(length, across ? border.left + border.right : border.bottom + border.top);
  double left = std::min(length * (1 - amount), length - shortest * kLeastPartOfEnds);
  length -= left;
  if (bar.fillOrigin != 0) (across ? room.x : room.y) += left;
  double ends = length < shortest ? length / shortest : 1;
  return across ? Vec2{ends, 1} : Vec2{1, ends};
}

}  // namespace

void Image::BuildMesh(UIMesh& mesh) {
  built_ = Now();
  Rect room = Rectangle().LocalRect();
  if (sprite && aspect != Aspect::Free) {
    Vec2 size = sprite->Size();
    double wide = room.width / size.x, high = room.height / size.y;
    room = Rect::Around(room.Center(), size * (aspect == Aspect::Fits ? std::min(wide, high) : std::max(wide, high)));
  }
  double amount = kind == Kind::Filled ? Clamp01(fillAmount) : 1;
  if (room.width <= 0 || room.height <= 0 || amount <= 0) return;

  Vec2 whole = {room.width, room.height}, ends = {1, 1};
  bool isStraight = fillMethod == FillMethod::Horizontal || fillMethod == FillMethod::Vertical;
  if (amount < 1 && IsSliced() && isStraight) ends = ShortenBar(*this, room, std::exchange(amount, 1));
  std::vector<Corner> stops{{{0, 0}, {0, 0}}, {{1, 1}, {1, 1}}};
  if (IsSliced()) stops = SliceStops(*sprite, room, whole, ends);
  std::vector<std::vector<Cut>> pieces{{}};
  if (amount < 1) pieces = FillPieces(fillMethod, fillOrigin, amount, clockwise);

  auto put = [&](const Corner& corner) {
    mesh.push_back({{room.x + corner.place.x * room.width, room.y + corner.place.y * room.height}, corner.uv, color});
  };
  for (size_t row = 0; row + 1 < stops.size(); ++row) {
    for (size_t column = 0; column + 1 < stops.size(); ++column) {
      const Corner &left = stops[column], &right = stops[column + 1], &bottom = stops[row], &top = stops[row + 1];
      if (right.place.x - left.place.x < 1e-9 || top.place.y - bottom.place.y < 1e-9) continue;
      Polygon quad{{{left.place.x, bottom.place.y}, {left.uv.x, bottom.uv.y}},
                   {{left.place.x, top.place.y}, {left.uv.x, top.uv.y}},
                   {{right.place.x, top.place.y}, {right.uv.x, top.uv.y}},
                   {{right.place.x, bottom.place.y}, {right.uv.x, bottom.uv.y}}};
      for (const auto& cuts : pieces) {
        Polygon shown = quad;
        for (const Cut& cut : cuts) shown = Clip(shown, cut);
        for (size_t i = 2; i < shown.size(); ++i) {
          // A whole quad ends where it began, as mesh modifiers expect.
          if (i == 2) {
            for (int corner : {0, 1, 2}) put(shown[corner]);
          } else {
            for (size_t corner : {i - 1, i, size_t{0}}) put(shown[corner]);
          }
        }
      }
    }
  }
}

bool Image::HasChanged() const { return built_ != Now(); }

void Image::DrawMesh(Painter& painter, const UIMesh& mesh) {
  if (sprite) {
    painter.Triangles(mesh, *sprite);
  } else {
    painter.Triangles(mesh);
  }
}

void Image::SetNativeSize() {
  if (sprite) Rectangle().SetSize(sprite->Size());
}

double Image::PreferredWidth() {
  if (!sprite) return -1;
  return IsSliced() ? sprite->Borders().left + sprite->Borders().right : sprite->Size().x;
}

double Image::PreferredHeight() {
  if (!sprite) return -1;
  return IsSliced() ? sprite->Borders().bottom + sprite->Borders().top : sprite->Size().y;
}
