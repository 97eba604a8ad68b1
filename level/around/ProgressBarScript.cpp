#include "level/around/ProgressBarScript.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "foundation/player/ConsoleManager.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"

namespace {
constexpr float kLightAt[] = {0.28f, 0.58f, 0.92f};    // of the fill
constexpr const char* kLightKeys[] = {"U", "I", "O"};  // for developers
constexpr double kFlySeconds = 1;
int Threshold(int star) { return star == 0 ? LevelData::star1 : star == 1 ? LevelData::star2 : LevelData::star3; }
}  // namespace

void ProgressBarScript::OnStart() {
  instance = Ref(this);
  maxWidth = scoreSliderImg->fillAmount;
  ResetBar();
  PrepareStars();
}

void ProgressBarScript::PrepareStars() {
  double width = object->Get<UIRect>()->Width();
  for (int mark = 0; mark < 2 && mark < static_cast<int>(starsObject.size()); ++mark) {
    Object* star = starsObject[mark]->object;
    star->SetLocalPosition({width * (mark + 1) / 3 - width / 2, star->LocalPosition().y});
  }
}

float ProgressBarScript::GetTargetStarScore(int score) const {
  float before = 0;
  for (int star = 0; star < 3; ++star) {
    float next = static_cast<float>(Threshold(star));
    if (static_cast<float>(score) < next)
      return (static_cast<float>(score) - before) / (next - before) / 3 + star / 3.f;
    before = next;
  }
  return 1;
}

void ProgressBarScript::SetTargetFillAmount(float fill) {
  if (isLock) return;
  if (fill < 1 && fill > sparateCenter) fill = sparateCenter + (fill - sparateCenter) * sparateShrink;
  targetFillAmount = fill;
  fillComplete = false;
}

int ProgressBarScript::ScoreShow(int score, int starCount) {
  SetTargetFillAmount(GetTargetStarScore(score));
  return HandleStarFly(score, starCount);
}

int ProgressBarScript::HandleStarFly(int score, int starCount) {
  stars = starCount;
  for (int star = 0; star < 3; ++star) {
    if (score >= Threshold(star)) starCount = std::max(starCount, star + 1);
  }
  return starCount;
}

void ProgressBarScript::FinalScore(int score) {
  SetTargetFillAmount(GetTargetStarScore(score));
  isLock = true;
}

void ProgressBarScript::Frame() {
  float& fill = scoreSliderImg->fillAmount;
  if (fill > targetFillAmount) {
    fill = targetFillAmount;
  } else {
    fill += static_cast<float>(Time::Delta()) * reduceSpeed;
    if (targetFillAmount < fill + 0.001f) {
      fill = targetFillAmount;
      fillComplete = true;
    }
  }
  if (fill >= 1) fillComplete = true;
  LightStars();
}

void ProgressBarScript::UpdateDisplay(float part) { scoreSliderImg->fillAmount = maxWidth * std::min(part, 1.f); }

void ProgressBarScript::StarFly() {
  isStarFly = true;
  CallAfter("StarHasFlown", kFlySeconds, [this] { isStarFly = false; });
}

void ProgressBarScript::LightStars() {
  for (int star = 0; star < 3 && ConsoleManager::HasOpenConsole(); ++star) {
    if (Input::KeyPressed(kLightKeys[star])) FlyStar(star + 1);
  }
  for (int star = 0; star < 3; ++star) {
    if (hasFly != star) continue;
    bool reached = stars > star && scoreSliderImg->fillAmount > kLightAt[star];
    if (reached || (isLock && Threshold(star) < mainscript::maxScore)) {
      ++hasFly;
      FlyStar(star + 1);
    }
  }
}

void ProgressBarScript::FlyStar(int flag) {
  Image& mark = *starsObject[flag - 1];
  mark.sprite = lightStarImg;
  mark.object->SetLocalScale(0);
  Sequence()
      .Append(ScaleTo(mark.object, 1.5, 1.0 / 6))
      .Append(ScaleTo(mark.object, 1, 2.0 / 15))
      .Append(ScaleTo(mark.object, 0.9, 1.0 / 15))
      .Append(ScaleTo(mark.object, 1, 0.1));
}

void ProgressBarScript::TurnBackReset() {
  int reached = 0;
  for (int star = 0; star < 3; ++star) reached += Threshold(star) < mainscript::Score();
  for (int mark = stars - 1; mark >= reached; --mark) starsObject[mark]->sprite = hideStarImg;
  stars = hasFly = reached;
  if (mainscript* level = mainscript::Instance()) level->stars = reached;
}
