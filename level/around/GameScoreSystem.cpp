#include "level/around/GameScoreSystem.h"

#include "engine/text/WorldText.h"
#include "engine/time/Tween.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/PopupScoreInfo.h"
#include "level/turn/mainscript.h"

namespace {
constexpr double kUsualSeconds = 1.5, kWinSeconds = 0.6;
constexpr double kFadeWait = 0.4, kFadeSeconds = 0.5, kRise = 0.05;
}  // namespace

void GameScoreSystem::PopupScore(int value, Vec3 position, const Asset<Template>& number, bool isWin) {
  mainscript::SetScore(mainscript::Score() + value);
  Object* shown = number ? GameSceneFactory::Instance()->GetPopupScore(number, position) : nullptr;
  if (!shown) return;
  PopupScoreInfo& info = *shown->Get<PopupScoreInfo>();
  info.SetWaitTime(isWin ? kWinSeconds : kUsualSeconds);
  if (!isWin) popUpScoreInfo.emplace_back(&info);
  info.scoreText->content = Str(value);
  shown->SetParent(object);
  shown->SetLocalScale(1);
  PunchScale(shown, {1, 1, 0}, 0.5, 1);
}

void GameScoreSystem::FadePopupTexts() {
  if (fading.IsOver()) fading = StartRoutine(Fade());
}

Routine GameScoreSystem::Fade() {
  co_await Seconds(kFadeWait);
  for (auto& info : std::exchange(popUpScoreInfo, {})) {
    if (!info || !info->object->Active()) continue;
    MoveYTo(info->object, info->object->Position().y + kRise, kFadeSeconds);
    FadeTo(info->scoreText.Get(), 0, kFadeSeconds);
  }
}
