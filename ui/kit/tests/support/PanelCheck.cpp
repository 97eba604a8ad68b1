#include "ui/kit/tests/support/PanelCheck.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Mirror.h"
#include "map/CoversScreen.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/tests/support/PanelStand.h"

namespace {

constexpr float kReadablePart = 2.0f / 3;
constexpr double kEndlessRoom = 100000;
constexpr double kTouches = 0.1;  // so much of a text or button may lie under another

// A text and its room. Panels are made once; only these go through all languages.
struct TextBox {
  std::string place, term;
  TermParameters parameters;
  TextStyle style;  // at the smallest size that it may take
  Rect room;
  std::string english;
};

// Along an axis on which a layout makes the box as large as the text, there is no end to it.
Rect RoomOf(const Text& text) {
  Rect room = text.Rectangle().LocalRect();
  auto* fit = text.object->Get<FitSize>();
  auto* line = text.object->Parent()->Get<LineLayout>();
  if ((fit && fit->width) || (line && line->sizesWidth)) room.width = kEndlessRoom;
  if ((fit && fit->height) || (line && line->sizesHeight)) room.height = kEndlessRoom;
  return room;
}

// Around the drawn letters, in the world.
Rect InkOf(Text& text) {
  if (text.content.empty() || !text.IsOn()) return {};
  Vec2 low{kEndlessRoom, kEndlessRoom}, high = -low;
  for (const TextQuad& quad : text.Lines().quads) {
    for (Vec2 corner : {Vec2{quad.box.x, quad.box.y}, Vec2{quad.box.Right(), quad.box.Top()}}) {
      Vec2 place = text.object->ToWorld(corner);
      low = {std::min(low.x, place.x), std::min(low.y, place.y)};
      high = {std::max(high.x, place.x), std::max(high.y, place.y)};
    }
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

double Shared(const Rect& a, const Rect& b) {
  double width = std::min(a.Right(), b.Right()) - std::max(a.x, b.x);
  double height = std::min(a.Top(), b.Top()) - std::max(a.y, b.y);
  return width > 0 && height > 0 ? width * height : 0;
}

double AreaOf(const Rect& rect) { return rect.width * rect.height; }

// How far a part reaches out.
double Beyond(const Rect& part, const Rect& whole) {
  return std::max({whole.x - part.x, whole.y - part.y, part.Right() - whole.Right(), part.Top() - whole.Top()});
}

// The text stands on a plate of its own, which hides the other.
bool IsCoveredBelow(const Object& text, const Object& other) {
  for (Object* plate = text.Parent(); plate && !other.IsBelow(plate); plate = plate->Parent()) {
    UIRect* rect = UIRect::Of(plate);
    if (rect && plate->Get<Image>() && rect->WorldRect().Contains(Vec2(other.Position()))) return true;
  }
  return false;
}

bool Fits(const std::string& written, const TextBox& box) {
  TextStyle style = box.style;
  style.bestFit = true;
  style.minSize = style.fontSize - 0.25f;
  return LayText(ToScreenOrder(written), style, box.room).fontSize == style.fontSize;
}

class Check {
 public:
  void Look(const std::string& name) {
    name_ = name;
    panel_ = stand_.Show(name);
    if (!panel_) return;
    CheckWriting();
    CheckTouches();
    if (FillsTheScreen()) CheckPictures();
    if (FillsTheScreen()) CheckSides();
    ShowHiddenParts(false);
    if (FillsTheScreen()) CheckButtons();
    ShowHiddenParts(true);
    for (Text* text : panel_->GetAllBelow<Text>()) Collect(*text);
  }

  void CheckTranslations() {
    std::string before = Localization::Current();
    for (const std::string& language : Localization::Languages()) {
      Localization::SetCurrent(language);
      for (TextBox& box : boxes_) {
        std::string written = Localization::Written(box.term, box.parameters);
        if (written == box.english) continue;
        if (box.english.empty()) box.english = written;
        if (!Fits(written, box)) TooLong(box, written, language);
      }
    }
    Localization::SetCurrent(before);
  }

  std::string problems;

 private:
  std::string PlaceOf(const Object& object) const { return Str(name_, object.Path().substr(panel_->Path().size())); }
  void Problem(const std::string& place, const std::string& what) { problems += Str(place, ": ", what, "\n"); }
  void TooLong(const TextBox& box, const std::string& written, const std::string& language) {
    Problem(box.place, Str("\"", written, "\" doesn't fit ", std::lround(box.room.width), " x ",
                           std::lround(box.room.height), " in ", language));
  }

  bool FillsTheScreen() const {
    UIRect* rect = UIRect::Of(panel_.Get());
    return rect->anchorMax - rect->anchorMin == Vec2{1, 1};
  }

  // The hidden members of a row would push the others aside.
  void ShowHiddenParts(bool alsoInRows) {
    panel_->Walk([&](Object& part) {
      if (alsoInRows || !part.Parent()->Get<LayoutGroup>()) part.SetActive(true);
    });
    Layout::Step();
  }

  // As the panel rests, no text lies on another. One in the same place is shown in turn with it.
  void CheckWriting() {
    std::vector<std::pair<Text*, Rect>> written;
    for (Text* text : panel_->GetAllBelow<Text>()) {
      auto* group = text->object->GetAbove<AlphaGroup>();
      Rect ink = InkOf(*text);
      if (ink.width <= 0 || ink.height <= 0 || (group && group->alpha == 0)) continue;
      for (const auto& [other, place] : written) {
        double smaller = std::min(AreaOf(ink), AreaOf(place));
        bool inTurn = (ink.Center() - place.Center()).Length() < ink.height / 2;
        bool overlaps = Shared(ink, place) > kTouches * smaller;
        if (overlaps && !inTurn && !IsCoveredBelow(*text->object, *other->object))
          Problem(PlaceOf(*text->object), Str("lies on ", PlaceOf(*other->object)));
      }
      written.emplace_back(text, ink);
    }
  }

  // As it rests, a finger that hits one button hits no other, unless it lies on that one as a whole.
  void CheckTouches() {
    std::vector<std::pair<Control*, Rect>> touched;
    double screen = AreaOf(UIRect::Of(&stand_.Sheet())->WorldRect());
    for (Control* control : panel_->GetAllBelow<Control>()) {
      UIRect* rect = UIRect::Of(control->object);
      if (!rect || control->object->GetAbove<Mask>() || AreaOf(rect->WorldRect()) > screen / 2) continue;
      Rect at = rect->WorldRect();
      for (const auto& [other, place] : touched) {
        double part = Shared(at, place) / std::min(AreaOf(at), AreaOf(place));
        if (part > kTouches && part < 0.99 && !IsCoveredBelow(*control->object, *other->object))
          Problem(PlaceOf(*control->object), Str("takes touches from ", PlaceOf(*other->object)));
      }
      touched.emplace_back(control, at);
    }
  }

  // Where texts run to the left, an X stands at the left on every page.
  void CheckSides() {
    Asset<Sprite> x = Assets::Load<Sprite>("UI/RoundClose");
    for (Image* image : panel_->GetAllBelow<Image>(Inactive::Include)) {
      if (image->sprite == x && !image->object->GetAbove<Mirror>(Inactive::Include))
        Problem(PlaceOf(*image->object), "has no Mirror above it");
    }
  }

  // As it rests, a window's pictures are seen whole. Those of a page reach out on purpose.
  void CheckPictures() {
    Object* window = panel_->Find("Panel");
    if (!window || panel_->Get<CoversScreen>()) return;
    for (const PanelScreen& screen : kPanelScreens) {
      stand_.SetScreen(screen.width, screen.height);
      Rect seen = UIRect::Of(&stand_.Sheet())->WorldRect();
      for (Image* image : window->GetAllBelow<Image>()) {
        if (image->object->GetAbove<Mask>()) continue;
        double beyond = Beyond(UIRect::Of(image->object)->WorldRect(), seen);
        if (beyond > stand_.Sheet().Get<Canvas>()->Scale())
          Problem(PlaceOf(*image->object), Str("is cut off on the screen of ", screen.width, " x ", screen.height));
      }
    }
  }

  void CheckButtons() {
    for (auto screen = kPanelScreens.rbegin(); screen != kPanelScreens.rend(); ++screen) {
      stand_.SetScreen(screen->width, screen->height);
      Rect seen = UIRect::Of(&stand_.Sheet())->WorldRect();
      double slack = stand_.Sheet().Get<Canvas>()->Scale();
      for (Control* control : panel_->GetAllBelow<Control>()) {
        UIRect* rect = UIRect::Of(control->object);
        if (!rect || control->object->GetAbove<Mask>()) continue;  // what scrolls is brought into view
        Rect at = rect->WorldRect();
        if (at.width >= seen.width && at.height >= seen.height) continue;  // a backdrop that takes taps may be larger
        if (Beyond(at, seen) > slack)
          Problem(PlaceOf(*control->object), Str("lies off the screen of ", screen->width, " x ", screen->height));
      }
    }
  }

  void Collect(Text& text) {
    Object& object = *text.object;
    TextBox box{.place = PlaceOf(object), .style = text, .room = RoomOf(text)};
    if (text.bestFit) box.style.fontSize = std::max(text.minSize, text.fontSize * kReadablePart);
    if (object.GetAbove<PanelTheme>() && !object.Get<Lettering>() && !object.GetAbove<InputField>())
      Problem(box.place, "has none of the kit's text styles");

    auto* localized = object.Get<LocalizedText>();
    if (!localized || localized->term.empty()) {
      if (text.bestFit && !text.content.empty() && !Fits(text.content, box)) TooLong(box, text.content, "the template");
      return;
    }
    box.term = localized->term;
    if (!Localization::HasTerm(box.term)) return Problem(box.place, Str("there is no term \"", box.term, "\""));
    for (Object* at = &object; at; at = at->Parent()) {
      if (auto* some = at->Get<TextParameters>()) box.parameters.insert(some->values.begin(), some->values.end());
    }
    bool known = std::ranges::any_of(boxes_, [&](const TextBox& other) {
      return other.term == box.term && other.room == box.room && other.style == box.style &&
             other.parameters == box.parameters;
    });
    if (!known) boxes_.push_back(std::move(box));
  }

  PanelStand stand_;
  std::string name_;
  Ref<Object> panel_;
  std::vector<TextBox> boxes_;
};

}  // namespace

std::string CheckPanels(const std::vector<std::string>& templates) {
  Check check;
  for (const std::string& name : templates) check.Look(name);
  check.CheckTranslations();
  return check.problems;
}
