#include "engine/ui/ScrollView.h"

#include <cmath>

#include "engine/time/Time.h"
#include "engine/time/Tween.h"

namespace {
constexpr double kLeftAfterSecond = 0.135;  // of its speed, when it swings on
constexpr double kSlowest = 5;              // units a second; below that it stands
constexpr double kGlides = 150;             // the same; slower, a finger still meets the row that it aims at
constexpr double kSpring = 20;              // how firmly the ends pull back
constexpr double kSpeedMemory = 10;         // how fast the speed follows the finger

// The further it is pulled beyond an end, the less it follows.
double GiveWay(double beyond, double size) {
  return size > 0 ? (1 - 1 / (std::abs(beyond) * 0.55 / size + 1)) * size * (beyond < 0 ? -1 : 1) : 0;
}

void Swing(double& speed, double way, double& step, double seconds) {
  // A critically damped spring towards the place `way` from here.
  double rest = -way, push = speed + kSpring * rest, left = std::exp(-kSpring * seconds);
  step = (rest + push * seconds) * left - rest;
  speed = (speed - kSpring * push * seconds) * left;
}
}  // namespace

UIRect& ScrollView::View() const { return viewport ? *viewport : object->GetOrAdd<UIRect>(); }

Rect ScrollView::ContentInView() const {
  const Affine toView = View().object->ToWorld().Inverse() * content->object->ToWorld();
  Rect local = content->LocalRect();
  Vec2 a = toView * Vec2{local.x, local.y}, b = toView * Vec2{local.Right(), local.Top()};
  Rect inView{std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
  // What is smaller than the view lies where its pivot is.
  Rect view = View().LocalRect();
  if (double room = view.width - inView.width; room > 0) {
    inView.x -= room * content->pivot.x;
    inView.width = view.width;
  }
  if (double room = view.height - inView.height; room > 0) {
    inView.y -= room * content->pivot.y;
    inView.height = view.height;
  }
  return inView;
}

// From where it would be after moving so far to where no end shows.
Vec2 ScrollView::WayBack(Vec2 moved) const {
  if (ends == Ends::None) return {};
  Rect inView = ContentInView(), view = View().LocalRect();
  Vec2 back;
  double x = inView.x + moved.x, y = inView.y + moved.y;
  if (x > view.x) back.x = view.x - x;
  if (x + inView.width < view.Right()) back.x = view.Right() - x - inView.width;
  if (y > view.y) back.y = view.y - y;
  if (y + inView.height < view.Top()) back.y = view.Top() - y - inView.height;
  return Allowed(back);
}

void ScrollView::MoveBy(Vec2 way) {
  if (way.x == 0 && way.y == 0) return;
  // The way is the view's; the content may lie in a scaled object.
  Object* around = content->object->Parent();
  if (around && around != View().object)
    way = around->ToWorld().Inverse().Direction(View().object->ToWorld().Direction(way));
  content->SetAnchoredPosition(content->anchoredPosition + way);
}

Vec2 ScrollView::Part() const {
  if (!content) return {};
  Rect inView = ContentInView(), view = View().LocalRect();
  double across = inView.width - view.width, upward = inView.height - view.height;
  return {across > 0.01 ? (view.x - inView.x) / across : 0, upward > 0.01 ? (view.y - inView.y) / upward : 1};
}

void ScrollView::SetPart(Vec2 part) {
  if (!content) return;
  Rect inView = ContentInView(), view = View().LocalRect();
  MoveBy(Allowed({view.x - part.x * (inView.width - view.width) - inView.x,
                  view.y - part.y * (inView.height - view.height) - inView.y}));
  speed_ = {};
}

void ScrollView::Show(Object& item, double seconds) {
  if (!content) return;
  UIRect* rect = UIRect::Of(&item);
  Vec2 middle = rect ? rect->WorldRect().Center() : Vec2(item.Position());
  Vec2 way = Allowed(View().LocalRect().Center() - View().object->ToLocal(middle));
  way += WayBack(way);
  MoveBy(way, seconds);
}

void ScrollView::MoveBy(Vec2 way, double seconds) {
  speed_ = {};
  if (seconds <= 0) return MoveBy(way);
  auto done = std::make_shared<double>(0);
  ValueTo(this, 0, 1, seconds, [this, way, done](double part) {
    if (!dragged_) MoveBy(way * (part - *done));
    *done = part;
  });
}

void ScrollView::Rearrange(const std::function<void()>& change) {
  Rect before = ContentInView();
  Vec2 place = content->anchoredPosition;
  change();
  Rect after = ContentInView();
  gripped_ += Vec2{after.x - before.x, after.y - before.y};
  last_ += content->anchoredPosition - place;
}

// What lies over the content, such as a button that leads to its end, stands still.
bool ScrollView::GlidesWith(const Object& touched) const {
  bool moves = &touched == View().object || (content && touched.IsBelow(content->object));
  return moves && !dragged_ && speed_.Length() > kGlides;
}

void ScrollView::OnPressBeforeDrag(const PointerEvent&) { speed_ = {}; }

// A drag across the way it can move belongs to a scroll view around it.
void ScrollView::OnBeginDrag(const PointerEvent& event) {
  passedTo_ = {};
  Vec2 way = event.position - event.pressPosition;
  bool sideways = std::abs(way.x) > std::abs(way.y);
  if (sideways ? !horizontal : !vertical) {
    ScrollView* around = object->Parent() ? object->Parent()->GetAbove<ScrollView>() : nullptr;
    if (around && around->IsOn()) {
      passedTo_ = around;
      return around->OnBeginDrag(event);
    }
  }
  if (!content) return;
  dragged_ = true;
  grip_ = event.In(*View().object);
  gripped_ = {ContentInView().x, ContentInView().y};
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (passedTo_) return static_cast<ScrollView&>(*passedTo_).OnDrag(event);
  if (!dragged_ || !content) return;
  Rect inView = ContentInView();
  Vec2 way = Allowed(gripped_ + event.In(*View().object) - grip_ - Vec2{inView.x, inView.y});
  Vec2 back = WayBack(way);
  way += back;
  if (ends == Ends::Elastic) {
    way.x -= GiveWay(back.x, View().Width());
    way.y -= GiveWay(back.y, View().Height());
  }
  MoveBy(way);
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
  if (passedTo_) static_cast<ScrollView&>(*passedTo_).OnEndDrag(event);
  passedTo_ = {};
  dragged_ = false;
}

void ScrollView::OnScroll(const PointerEvent& event) {
  if (!content) return;
  Vec2 way = vertical ? Vec2{0, -event.scroll.y} : Vec2{event.scroll.y + event.scroll.x, 0};
  way = Allowed(way * wheelStep);
  speed_ = {};
  MoveBy(way + WayBack(way));
}

void ScrollView::OnEnable() {
  for (bool upright : {false, true}) {
    Scrollbar* bar = upright ? verticalBar.Get() : horizontalBar.Get();
    if (!bar) continue;
    bar->onChange.RemoveOwner(this);
    bar->onChange.Add(this,
                      [this, upright](double part) { upright ? SetVerticalPart(part) : SetHorizontalPart(part); });
  }
}

void ScrollView::ShowBars() {
  if (!horizontalBar && !verticalBar) return;
  Rect inView = ContentInView(), view = View().LocalRect();
  Vec2 part = Part();
  if (horizontalBar) horizontalBar->Show(part.x, view.width / std::max(1.0, inView.width));
  if (verticalBar) verticalBar->Show(part.y, view.height / std::max(1.0, inView.height));
}

void ScrollView::LateFrame() {
  double seconds = Time::RealDelta();
  if (!content || seconds <= 0) return;
  if (!dragged_) {
    Vec2 back = WayBack(), step;
    for (double Vec2::*axis : {&Vec2::x, &Vec2::y}) {
      double& speed = speed_.*axis;
      if (back.*axis != 0 && ends == Ends::Elastic) {
        Swing(speed, back.*axis, step.*axis, seconds);
        if (std::abs(back.*axis) < 0.5 && std::abs(speed) < kSlowest) speed = 0, step.*axis = back.*axis;
      } else if (back.*axis != 0) {
        speed = 0;
        step.*axis = back.*axis;
      } else if (swings && speed != 0) {
        speed *= std::pow(kLeftAfterSecond, seconds);
        if (std::abs(speed) < kSlowest) speed = 0;
        step.*axis = speed * seconds;
      } else {
        speed = 0;
      }
    }
    MoveBy(Allowed(step));
  }
  ShowBars();
  Vec2 now = content->anchoredPosition;
  if (dragged_ && known_) speed_ = speed_ + ((now - last_) / seconds - speed_) * std::min(1.0, kSpeedMemory * seconds);
  bool moved = known_ && (now.x != last_.x || now.y != last_.y);
  last_ = now;
  known_ = true;
  if (!moved) return;
  Ref<ScrollView> self = this;
  RunCalls(scrolled, *this);
  if (self) onScroll.Raise(Part());
}

void ScrollView::OnDisable() {
  dragged_ = known_ = false;
  speed_ = {};
}
