#include "level/around/CounterBloom.h"

#include <algorithm>
#include <utility>

#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "level/around/Counter.h"
#include "level/around/MenuTargetManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"
#include "ui/kit/AnchoreTrackText.h"

namespace {
constexpr double kFadeAhead = 0.05;  // seconds before a digit has arrived

bool IsWon() { return GameEvent::State() == GameState::WinProccess; }

}  // namespace

void CounterBloom::OnStart() {
  nowInt = GetNowTargetCount();
  outputText->content = Str(nowInt);
}

void CounterBloom::Frame() {
  if (IsWon() || Counter::IsTimeToLook()) numChange(GetNowTargetCount());
}

int CounterBloom::GetNowTargetCount() {
  mainscript* level = mainscript::Instance();
  bool rescue = LevelData::GetTarget() == TargetType::RescuePets;
  Object* total = object->Parent() ? object->Parent()->Find("TotalTargetNum") : nullptr;
  if (total) total->SetActive(rescue);
  switch (LevelData::GetTarget()) {
    case TargetType::RescuePets: {
      object->SetLocalPosition(originalPos);
      MenuTargetManager* display = MenuTargetManager::Instance();
      int flying = display && !IsWon() ? display->tempNum : 0;  // the last one doesn't keep the win waiting
      int arrived = LevelData::GetTargetCount() - flying;
      return std::min(LevelData::GetTotalTargetCount(), arrived);
    }
    case TargetType::AllEliminate:
      return level && !IsWon() ? level->LastBalls : 0;
    case TargetType::Flee:
      return level ? level->climb.LastHigh : 0;
    default:
      return 0;
  }
}

void CounterBloom::numChange(int targetNum) {
  if (targetNum == nowInt) return;
  std::string before = Str(std::exchange(nowInt, targetNum)), now = Str(targetNum);
  // At once: an old digit beside the new ones would make another number.
  for (Object* late : object->Children()) Destroy(late);
  outputText->content = now;
  outputText->RebuildIfChanged();  // which tells the new places
  for (size_t i = 0; i < std::min(now.size(), before.size()); ++i) {
    if (now.size() != before.size() || now[i] != before[i]) Bloom(now[i], static_cast<int>(i));
  }
}

void CounterBloom::Bloom(char digit, int place) {
  Object* shown = Instantiate(originText->object, object);
  Text& text = *shown->Get<Text>();
  text.content = std::string(1, digit);
  text.SetAlpha(0);
  FadeTo(&text, 1, punchTime - kFadeAhead);
  shown->SetLocalPosition({positionTrack->GetXLocalPosition(place), deltaY, 0});
  shown->SetLocalScale(maxSize);
  shown->SetActive(true);
  ScaleTo(shown, 1, punchTime).SetEase(scaleEase).OnDone([shown = Ref(shown)] { Destroy(shown); });
}
