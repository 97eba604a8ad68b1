#include "engine/app/Sight.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <map>
#include <memory_resource>
#include <optional>

#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SceneView.h"
#include "engine/objects/World.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Markup.h"
#include "engine/text/Text.h"
#include "engine/text/WorldText.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/TouchMap.h"

namespace {

using Sight::Reach;
using Sight::ShownText;

constexpr double kFaint = 0.05, kOpaque = 0.99;             // alphas
constexpr double kPanelShare = 0.25;                        // of the screen; smaller pictures may be frames or shines
constexpr double kWhole = 0.999;                            // of the screen's width and height
constexpr double kInsideCircle = 0.7;                       // the side of a square in a circle, by its diameter
constexpr double kTried[] = {0.5, 0.25, 0.75, 0.05, 0.95};  // parts of a width and a height where a finger tries

// All that the cameras see, in the order of drawing.
class Drawn {
 public:
  struct Thing {
    Drawable* what;
    Camera* camera;
    double alpha;
    bool masked;
  };

  Drawn() {
    SceneView view;
    view.SortForDrawing();
    things.reserve(view.things.size());
    for (size_t camera = 0; camera < view.cameras.size(); ++camera) {
      for (const SceneView::Thing& one : view.things) {
        if (!(one.cameras >> camera & 1)) continue;
        const DrawState& state = view.states[one.state];
        bool masked = state.mask && !state.mask->Overlaps(one.what->WorldBounds());
        depths_[one.what->object] = static_cast<int>(things.size());
        things.push_back({one.what, view.cameras[camera], state.alpha * one.what->color.a, masked});
      }
    }
  }

  // Greater is further in front. What draws nothing itself counts as the first thing below it that does.
  int DepthOf(const Object& object) const {
    if (auto found = depths_.find(&object); found != depths_.end()) return found->second;
    for (const Object* child : object.Children()) {
      if (int depth = DepthOf(*child); depth >= 0) return depth;
    }
    return -1;
  }

  std::vector<Thing> things;

 private:
  std::pmr::monotonic_buffer_resource memory_;
  std::pmr::map<const Object*, int> depths_{&memory_};
};

// One look at the screen, for all its questions.
class Glance {
 public:
  const Drawn& Drawing() { return drawn_ ? *drawn_ : drawn_.emplace(); }
  std::vector<PointerHit> HitsAt(Vec2 place) { return (touches_ ? *touches_ : touches_.emplace()).At(place); }

 private:
  std::optional<Drawn> drawn_;
  std::optional<TouchMap> touches_;
};

// ----- fingers

template <class Handler>
Object* HandlerAt(Object* from) {
  for (; from; from = from->Parent()) {
    for (Component* one : from->Components()) {
      if (one->IsOn() && dynamic_cast<Handler*>(one)) return from;
    }
  }
  return nullptr;
}

// Who answers a tap on that object; null when nobody does.
Object* AnswererOf(Object* object) {
  Object *clicked = HandlerAt<ClickHandler>(object), *pressed = HandlerAt<PointerDownHandler>(object);
  return !clicked || (pressed && pressed->IsBelow(clicked)) ? pressed : clicked;
}

// Not one that is switched off.
bool AnswersTaps(Object& object) {
  return (object.Get<ClickHandler>() || object.Get<PointerDownHandler>()) && AnswererOf(&object) == &object;
}

// In the layer's own space; empty when it has none.
Rect HoleOf(const Graphic& layer) {
  if (layer.material.effect != "Hole") return {};
  double radius = layer.material.Number("_Silder");
  return Rect::Around(layer.material.Vector("_Center"), Vec2(layer.material.Vector("_HalfSize", {radius, radius})) * 2);
}

// A guide's dark layer hands a touch in its hole on to what is shown there.
Object* FrontAt(Glance& glance, Vec2 place) {
  for (const PointerHit& hit : glance.HitsAt(place)) {
    Rect hole = HoleOf(*hit.graphic), surely = Rect::Around(hole.Center(), hole.Size() * kInsideCircle);
    if (!surely.Contains(hit.object->ToLocal(hit.camera->FromScreen(place)))) return hit.object.Get();
  }
  return nullptr;
}

// A layer over the whole screen lies in front of it at that place, and so at all others.
bool IsVeiled(Glance& glance, Vec2 place, const Object& object) {
  bool isBehindVeil = false;
  for (const PointerHit& hit : glance.HitsAt(place)) {
    if (hit.object->IsBelow(&object)) return isBehindVeil;
    Rect box = hit.graphic->Rectangle().WorldRect(), screen = hit.camera->WorldRect();
    bool isWhole = box.width >= kWhole * screen.width && box.height >= kWhole * screen.height;
    isBehindVeil |= isWhole && HoleOf(*hit.graphic).width <= 0;
  }
  return false;
}

Camera* CameraOf(Object& object) {
  if (Canvas* canvas = Canvas::Above(&object)) return canvas->DrawnBy();
  Camera* last = nullptr;  // draws on top
  for (Camera* camera : Camera::All()) {
    if (camera->layers >> object.layer & 1 && camera->WorldRect().Contains(object.Position())) last = camera;
  }
  return last;
}

// Those on the screen, the middle first. A button may be larger than its own rectangle by the pictures below it.
std::vector<Vec2> PlacesOn(Object& object) {
  Camera* camera = CameraOf(object);
  if (!camera) return {};
  std::vector<Vec2> places;
  auto add = [&](Vec2 world) {
    Vec2 pixel = camera->ToScreen(world);
    if (camera->PixelRect().Contains(pixel)) places.push_back(pixel);
  };
  if (UIRect* rect = UIRect::Of(&object)) {
    Rect box = rect->WorldRect();
    for (double y : kTried) {
      for (double x : kTried) add({box.x + box.width * x, box.y + box.height * y});
    }
  } else {
    add(object.Position());
  }
  for (Graphic* part : object.GetAllBelow<Graphic>()) {
    if (part->receivesTouches) add(part->Rectangle().WorldRect().Center());
  }
  return places;
}

bool IsFadedOut(const Object& object) {
  std::vector<const Object*> above;
  for (const Object* at = &object; at; at = at->Parent()) above.insert(above.begin(), at);
  DrawState state;
  for (const Object* at : above) EachDrawScope(*at, [&](const DrawScope& scope) { scope.Apply(state); });
  return state.alpha < kFaint;
}

// Empty when there is none.
std::string ObstacleAt(Glance& glance, Vec2 place, Object& object) {
  Object *front = FrontAt(glance, place), *answerer = AnswererOf(front);
  if (!front) return UIRect::Of(&object) ? "takes no touches" : "";  // things of the world ask the finger themselves
  if (Pointers::GlidingAt(front)) return "glides past";
  if (Pointers::isOutOfReach(*front, place)) return "has only just come to light, or a guide keeps it back";
  Object* own = AnswererOf(&object);
  if (answerer && (own ? answerer == own : answerer->IsBelow(&object))) {
    Control* control = answerer->Get<Control>();
    return control && !control->IsUsable() ? "can't be used" : "";
  }
  if (front->IsBelow(&object) && !own) return "takes no taps";
  const Drawn& drawn = glance.Drawing();
  if (drawn.DepthOf(*front) > drawn.DepthOf(object)) return "is covered by " + front->Path();
  return answerer && !own ? "" : "takes no taps";  // a label may lie on a button that isn't its parent
}

Reach ReachIn(Glance& glance, Object& object) {
  auto hindered = [&](std::string_view how) { return Reach{&object, {}, Str(object.Path(), " ", how)}; };
  if (!object.ActiveInHierarchy()) return hindered("is hidden");
  if (!Pointers::Enabled()) return hindered("hears nothing while touches are switched off");
  if (IsFadedOut(object)) return hindered("is faded out");
  std::vector<Vec2> places = PlacesOn(object);
  if (places.empty()) return hindered("is off the screen");
  Object* own = AnswererOf(&object);
  if (own && IsVeiled(glance, places.front(), *own))
    return hindered("is covered by " + FrontAt(glance, places.front())->Path());
  for (Vec2 place : places) {
    if (own && AnswererOf(FrontAt(glance, place)) != own) continue;  // quicker than finding out why not
    if (ObstacleAt(glance, place, object).empty()) return {&object, place, {}};
  }
  return hindered(ObstacleAt(glance, places.front(), object));
}

void SortFrontToBack(Glance& glance, std::vector<Reach>& reaches) {
  if (reaches.size() < 2) return;
  const Drawn& drawn = glance.Drawing();
  std::ranges::stable_sort(reaches, std::greater(), [&](const Reach& one) { return drawn.DepthOf(*one.object); });
}

// ----- names

bool IsCalled(const Object& object, std::string_view name) {
  return object.name.starts_with(name) &&
         (object.name.size() == name.size() || object.name.substr(name.size()) == "(Clone)");
}

bool LiesAt(const Object& object, std::vector<std::string_view> path) {
  if (path.empty() || !IsCalled(object, path.back())) return false;
  for (const Object* at = &object; at && !path.empty(); at = at->Parent()) {
    if (IsCalled(*at, path.back())) path.pop_back();
  }
  return path.empty();
}

template <class Test>
std::vector<Object*> ActiveObjects(const Test& counts) {
  std::vector<Object*> found;
  for (auto& scene : World::Get().Scenes()) {
    for (Object* root : scene->Roots()) {
      root->Walk([&](Object& at) {
        if (at.ActiveInHierarchy() && counts(at)) found.push_back(&at);
        return at.ActiveInHierarchy();
      });
    }
  }
  return found;
}

// ----- texts

std::string Plain(const std::string& content, bool hasTags) {
  std::string plain;
  for (const Markup::Character& one : Markup::Read(content, hasTags).characters) {
    if (one.code != kQuadCharacter) AppendCharacter(plain, one.code == '\n' ? ' ' : one.code);
  }
  return plain;
}

std::string TextOf(Drawable& what) {
  if (auto* text = dynamic_cast<Text*>(&what)) return Plain(text->content, text->hasTags);
  if (auto* text = dynamic_cast<WorldText*>(&what)) return Plain(text->content, text->hasTags);
  return {};
}

bool IsPanel(const Drawn::Thing& thing) {
  auto* graphic = dynamic_cast<Graphic*>(thing.what);
  if (!graphic || !graphic->receivesTouches || thing.alpha < kOpaque || dynamic_cast<Text*>(graphic)) return false;
  Rect box = graphic->WorldBounds(), screen = thing.camera->WorldRect();
  return box.width * box.height >= kPanelShare * screen.width * screen.height;
}

bool Hides(Glance& glance, const Drawn::Thing& cover, Vec2 pixel) {
  return std::ranges::any_of(glance.HitsAt(pixel), [&](auto& hit) { return hit.graphic.Get() == cover.what; });
}

bool Says(const ShownText& shown, std::string_view text) {
  if (shown.text == text || shown.term == text) return true;
  return Localization::HasTerm(text) && shown.text == Plain(Localization::Translate(text), true);
}

bool HasWords(std::string_view text, std::string_view words) {
  auto inWord = [&](size_t at) { return at < text.size() && std::isalnum(static_cast<unsigned char>(text[at])); };
  for (size_t at = text.find(words); at != std::string_view::npos; at = text.find(words, at + 1)) {
    if (!inWord(at - 1) && !inWord(at + words.size())) return true;
  }
  return false;
}

}  // namespace

bool Sight::Leads(Vec2 place, Object& object) {
  Glance glance;
  return ObstacleAt(glance, place, object).empty();
}

Reach Sight::ReachOf(Object& object) {
  Glance glance;
  return ReachIn(glance, object);
}

Reach Sight::Find(std::string_view target) {
  Glance glance;
  std::vector<Reach> reached;
  std::vector<std::string> obstacles;
  auto consider = [&](Object& object) {
    Reach reach = ReachIn(glance, object);
    reach ? reached.push_back(reach) : obstacles.push_back(reach.obstacle);
  };
  std::vector<std::string_view> path = Split(target, "/");
  for (Object* named : ActiveObjects([&](Object& at) { return LiesAt(at, path); })) consider(*named);
  if (reached.empty()) {
    for (const ShownText& shown : Texts()) {
      if (Says(shown, target)) consider(*shown.object);
    }
  }
  if (reached.empty())
    return {{}, {}, obstacles.empty() ? "nothing of that name or text is shown" : Join(obstacles, "; ")};
  std::vector<Reach> sorted = reached;
  SortFrontToBack(glance, sorted);
  std::string front = sorted.front().object->Path();
  return *std::ranges::find(reached, front, [](const Reach& one) { return one.object->Path(); });
}

std::vector<Reach> Sight::Buttons() {
  Glance glance;
  std::vector<Reach> buttons;
  for (Object* object : ActiveObjects(AnswersTaps)) {
    if (Reach reach = ReachIn(glance, *object)) buttons.push_back(reach);
  }
  SortFrontToBack(glance, buttons);
  return buttons;
}

std::vector<Reach> Sight::Holes() {
  Glance glance;
  std::vector<Reach> holes;
  for (Graphic* layer : World::Get().FindAll<Graphic>()) {
    Rect hole = HoleOf(*layer);
    Camera* camera = hole.width > 0 && layer->IsOn() ? CameraOf(*layer->object) : nullptr;
    if (!camera) continue;
    Vec2 place = camera->ToScreen(layer->object->ToWorld(hole.Center()));
    Object* front = FrontAt(glance, place);
    const Drawn& drawn = glance.Drawing();
    bool covered =
        front && !front->IsBelow(layer->object->Parent()) && drawn.DepthOf(*front) > drawn.DepthOf(*layer->object);
    if (!covered) holes.push_back({layer->object, place, {}});
  }
  return holes;
}

std::vector<ShownText> Sight::Texts() {
  std::vector<ShownText> texts;
  Glance glance;
  const std::vector<Drawn::Thing>& things = glance.Drawing().things;
  std::vector<const Drawn::Thing*> panels;
  for (const Drawn::Thing& thing : things) {
    if (IsPanel(thing)) panels.push_back(&thing);
  }
  for (auto one = things.begin(); one != things.end(); ++one) {
    std::string text = TextOf(*one->what);
    if (text.empty() || one->masked || one->alpha < kFaint) continue;
    Rect box = one->what->WorldBounds();
    if (box.width <= 0 || box.height <= 0) continue;
    Vec2 middle = one->camera->ToScreen(box.Center());
    if (std::ranges::any_of(panels, [&](auto* panel) { return panel > &*one && Hides(glance, *panel, middle); }))
      continue;
    LocalizedText* localized = one->what->object->Get<LocalizedText>();
    texts.push_back({one->what->object, text, localized ? localized->term : ""});
  }
  return texts;
}

bool Sight::Shows(std::string_view text) {
  return !text.empty() && std::ranges::any_of(Texts(), [&](const ShownText& shown) {
    return Says(shown, text) || HasWords(shown.text, text);
  });
}

std::string Sight::Listing() {
  std::string lines;
  for (const std::vector<Reach>& some : {Holes(), Buttons()}) {
    for (const Reach& one : some)
      lines += Str("button ", std::lround(one.place.x), " ", std::lround(one.place.y), " ", one.object->Path(), "\n");
  }
  for (const ShownText& one : Texts()) lines += Str("text ", one.text, "\n");
  return lines;
}
