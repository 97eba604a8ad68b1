#include "features/ranks/panels/RankBtn.h"

#include "engine/text/Text.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "features/ranks/person/PersonRankModel.h"
#include "foundation/player/ClientNotifier.h"

void RankBtn::AddCup() { Count->content = Place() > 0 ? Str(Place()) : "?"; }

void RankBtn::Observe(Observers& on) {
  for (NotifyType type : {NotifyType::AddCup, NotifyType::AddMedal}) on(type, this, &RankBtn::AddCup);
}

void RankBtn::OnEnable() {
  AddCup();
  ClientNotifier::Instance().Bind(this);
}

void RankBtn::OnDisable() { ClientNotifier::Instance().Unbind(this); }

int PeakRankBtn::Place() const {
  PlayerRankData own = PeakRankModel::Instance().PlayerRankData();
  return own.CupCount > 0 ? std::max(1, own.Rank) : 0;
}

int PersonRankBtn::Place() const {
  PersonRankData own = PersonRankModel::Instance().LocalPlayerData();
  return own.MedalCount > 0 ? own.Rank : 0;
}
