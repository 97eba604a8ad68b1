#include "levelflow/LevelResultPanel.h"

#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"

namespace {
constexpr double kFirstStar = 0.35, kStarStep = 0.3, kCountSeconds = 0.9;
constexpr AudioKind kStarSounds[] = {AudioKind::WinStarCollect1, AudioKind::WinStarCollect2,
                                     AudioKind::WinStarCollect3};
}  // namespace

void LevelResultPanel::OnStart() {
  title->SetParameter("LEVEL_NUM", Str(CommonModel::Instance().OpenLevel()));
  mainscript* level = mainscript::Instance();
  bool won = GameEvent::Instance()->WinStarted();
  if (won) mainscript::SetScore(mainscript::maxScore);  // more moves may be left than bubbles are shot for them
  int points = mainscript::Score();
  if (Text* text = score.Get()) {
    ValueTo(this, 0, points, kCountSeconds, [text](double now) { text->content = Str(static_cast<int>(now)); });
  }
  if (coins) coins->content = Str(GameEvent::CoinsFor(std::max(0, level->stars - GameEvent::Instance()->lastStarNum)));
  if (!won) return;
  GameEvent::Instance()->canSkip = true;
  StartRoutine(ShowStars(level->stars));
}

void LevelResultPanel::Light(Image& star) {
  star.sprite = Assets::Load<Sprite>("UI/StarBig");
  star.object->SetLocalScale(1.7);
  ScaleTo(star.object, 1, 0.25).SetEase(Ease::OutBack);
  SoundBase::Instance()->PlaySound(kStarSounds[lit]);
  ++lit;
}

Routine LevelResultPanel::ShowStars(int count) {
  co_await Seconds(kFirstStar);
  while (lit < std::min<size_t>(count, stars.size())) {
    Light(*stars[lit]);
    co_await Seconds(kStarStep);
  }
}

void LevelResultPanel::SkipWinMenuAnim() {
  StopAllRoutines();
  size_t won = std::min<size_t>(mainscript::Instance()->stars, stars.size());
  while (lit < won) Light(*stars[lit]);
  CompleteTweens(object);
  for (auto& star : stars) CompleteTweens(star->object);
}
