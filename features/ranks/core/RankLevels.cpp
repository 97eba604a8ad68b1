#include "features/ranks/core/RankLevels.h"

#include "board/LevelModel.h"
#include "engine/time/Random.h"
#include "foundation/player/GameInfoManager.h"
#include "levelflow/start/MenuPlayHooks.h"

bool RankFlag::operator()() const { return GameInfoManager::Instance().GetGameTempData(name, false, false); }

void RankFlag::Set(bool value) const { GameInfoManager::Instance().AddGameTempData(name, value); }

bool OverTerms::Contains(int term) const { return std::ranges::count(terms.GetValue(), term) > 0; }

void OverTerms::Add(int term) {
  if (term < 1) return;
  std::vector<int> all = terms.GetValue();
  all.push_back(term);
  terms.SetValue(all);
}

int RankLevels::FromUpperHalf() {
  int levels = LevelModel::Instance().LEVEL_NUM();
  return Random::Int(levels / 2, levels);
}

void RankLevels::ShowLevelsAsUsual() {
  MenuPlayHooks::LevelLocalBtnType = LevelLocalBtnType::Normal;
  GameInfoManager::Instance().AddGameTempData("StartLevelDelta", 0);
}
