#include "level/road/start/BoostTipPanel.h"

#include "economy/InitScript.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/ui/Image.h"
#include "level/around/EnergySupple.h"
#include "level/road/start/BoostSlots.h"
#include "level/road/start/Boosters.h"
#include "level/road/start/MenuPlay.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr int kRunePercent = 30, kMovesPercent = 55;  // the rest is the lamp's

int DrawBooster() {
  int draw = Random::Int(1, 101);
  if (draw <= kRunePercent) return InitScript::kRuneBoost;
  if (draw <= kRunePercent + kMovesPercent) return InitScript::kMovesBoost;
  return EnergySupple::IsInOpenedLevel() ? InitScript::kEnergyBoost : draw % 2;
}

}  // namespace

void BoostTipPanel::OnEnable() {
  boostIndex = DrawBooster();
  TitleText->SetTerm(kBoosters[boostIndex].title);
  TipText->SetTerm(kBoosters[boostIndex].tip);
  SpriteManager::Instance()->ShowIcon(BoostIcon, kBoosters[boostIndex].item);
}

void BoostTipPanel::SelectBoost() {
  Close();
  SelectBoostItem& slot = *MenuPlay::OfHub()->selectBoostItems.at(boostIndex);
  if (!slot.bSelected) slot.OnClick();
}
