// The player's place on a leaderboard's button beside the map; "?" while he has none.
#pragma once

#include "engine/objects/Component.h"

class Observers;
class Text;

class RankBtn : public Component {
 public:
  Ref<Text> Count;
  FIELDS(RankBtn, Count)

  void AddCup();
  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  virtual int Place() const = 0;
};

class PeakRankBtn : public RankBtn {
  int Place() const override;
};

class PersonRankBtn : public RankBtn {
  int Place() const override;
};
