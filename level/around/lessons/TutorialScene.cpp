#include "level/around/lessons/TutorialScene.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

namespace {

// Design pixels, from the scene's middle.
constexpr Vec2 kFirstCell{-320, 208}, kPitch{80, -69};
constexpr double kFloor = -215, kDotStep = 40;
// Sizes, in bubbles.
constexpr double kDot = 0.35, kInNest = 0.7, kBurst = 1.7, kTapped = 0.85;
// Seconds.
constexpr double kLook = 0.6, kTap = 0.15, kMove = 0.45, kFlight = 0.3, kPopStep = 0.04, kPop = 0.3, kFall = 0.7,
                 kRest = 1.5;

}  // namespace

Routine TutorialScene::Play() {
  pictures["S"] = special;
  for (;;) {
    Build();
    Object* bubble = Put(pictures[shot], launcher->LocalPosition(), 1);
    if (!swappedAway.empty()) co_await Swap(bubble);
    co_await Aim();
    co_await MoveLocalTo(bubble, landing, kFlight).SetEase(Ease::Linear);
    marked.push_back({bubble, landingMark});
    // The pops spread from the shot; what drops comes last.
    std::ranges::sort(marked, {}, [this](const Marked& one) {
      return std::pair(one.mark == '_', (Vec2(one.bubble->LocalPosition()) - landing).Length());
    });
    for (const Marked& one : marked) {
      Clear(one);
      co_await Seconds(kPopStep);
    }
    if (takesBack) co_await TakeBack(bubble);
    co_await Seconds(kRest);
  }
}

void TutorialScene::Build() {
  while (board->ChildCount() > 0) DestroyNow(board->Child(0));
  marked.clear();
  hand->SetActive(false);
  for (int row = 0; row < std::ssize(rows); ++row) {
    Vec2 place = kFirstCell + Vec2{row % 2 * kPitch.x / 2, row * kPitch.y};
    for (std::string_view cell : Split(rows[row], " ")) {
      if (cell.empty()) continue;
      char mark = cell.size() > 1 ? cell[1] : 0;
      if (cell[0] == '@') {
        landing = place;
        landingMark = mark;
      } else if (cell[0] != '.') {
        Object* bubble = Put(pictures[std::string(1, cell[0])], place, 1);
        if (mark) marked.push_back({bubble, mark});
      }
      place.x += kPitch.x;
    }
  }
}

Object* TutorialScene::Put(const Asset<Sprite>& picture, Vec2 place, double size) {
  Object* made = Instantiate(piece.Get(), board.Get());
  made->Get<Image>()->sprite = picture;
  made->SetLocalPosition(place);
  made->SetLocalScale(size);
  made->SetActive(true);
  return made;
}

Routine TutorialScene::Tap(Object* button) {
  hand->SetLocalPosition(button->LocalPosition());
  hand->SetActive(true);
  co_await Seconds(kLook);
  co_await ScaleTo(hand.Get(), kTapped, kTap);
  ScaleTo(hand.Get(), 1, kTap);
}

Routine TutorialScene::TakeBack(Object* bubble) {
  co_await Seconds(kLook);
  co_await Tap(undo.Get());
  co_await MoveLocalTo(bubble, launcher->LocalPosition(), kMove);
  hand->SetActive(false);
}

Routine TutorialScene::Swap(Object* bubble) {
  Object* other = Put(pictures[swappedAway], launcher->LocalPosition(), 1);
  bubble->SetLocalPosition(nest->LocalPosition());
  bubble->SetLocalScale(kInNest);
  co_await Tap(nest.Get());
  MoveLocalTo(other, nest->LocalPosition(), kMove);
  ScaleTo(other, kInNest, kMove);
  ScaleTo(bubble, 1, kMove);
  co_await MoveLocalTo(bubble, launcher->LocalPosition(), kMove);
  hand->SetActive(false);
}

Routine TutorialScene::Aim() {
  co_await Seconds(kLook);
  Vec2 start = launcher->LocalPosition(), way = landing - start;
  hand->SetLocalPosition(start + way / 2);
  hand->SetActive(true);
  MoveLocalTo(hand.Get(), landing, kMove);
  std::vector<Ref<Object>> dots;
  for (double gone = 2 * kDotStep; gone < way.Length(); gone += kDotStep) {
    dots.emplace_back(Put(aimDot, start + way * (gone / way.Length()), kDot));
  }
  co_await Seconds(kMove + kLook);
  for (auto& dot : dots) Destroy(dot);
  hand->SetActive(false);
}

void TutorialScene::Clear(const Marked& one) {
  Object* bubble = one.bubble.Get();
  if (one.mark == '*' || one.mark == '>') {
    Object* flash = Put(burst, bubble->LocalPosition(), 1);
    ScaleTo(flash, kBurst, kPop);
    FadeTo(flash->Get<Image>(), 0, kPop);
  }
  if (one.mark == '*') {
    ScaleTo(bubble, 0, kPop / 2);
  } else if (one.mark == '_') {
    MoveLocalYTo(bubble, kFloor, kFall).SetEase(Ease::InQuad);
    ScaleTo(bubble, 0, kPop / 2).SetDelay(kFall);
  } else if (one.mark == '>' && goal) {
    MoveLocalTo(bubble, goal->LocalPosition(), kFall).SetEase(Ease::InBack);
    ScaleTo(bubble, 0, kPop / 2).SetDelay(kFall);
  }
}
