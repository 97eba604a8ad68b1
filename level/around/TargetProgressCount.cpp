#include "level/around/TargetProgressCount.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ColorFullStringBuilder.h"

void TargetProgressCount::OnEnable() {
  Ref<Text>(object->Get<Text>())->content = GetTargetText();
  std::string counted = Str("Progress_", LevelData::GetTarget());
  if (caption) caption->SetTerm(Localization::HasTerm(counted) ? counted : "GOAL");
}

std::string TargetProgressCount::GetTargetText() {
  mainscript* level = mainscript::Instance();
  int total = LevelData::GetTotalTargetCount();
  auto text = ColorFullStringBuilder::Builder(10);
  text.ChangeColor(frontColor);
  switch (LevelData::GetTarget()) {
    case TargetType::AllEliminate:
      text.AppendString(Str(level ? level->LastBalls : 0));
      if (level) total = std::max(total, level->LastBalls);  // shots that hit nothing have come on top
      break;
    case TargetType::Flee:
      text.AppendString(Str(level ? level->climb.LastHigh : 0));
      break;
    case TargetType::RescuePets:
      text.AppendString(Str(LevelData::GetTargetCount()));
      break;
    default:
      break;
  }
  text.ChangeColor(backColor).AppendString(Str(" / ", total));
  return text.ChangeColor(ColorFullStringBuilder::kNone).ToString();
}
