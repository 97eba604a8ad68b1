// Facts about each kind of bubble, for tools and texts; the board takes its own from the catalogue.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"

namespace Orbis::Config {

struct BallTemplate : IGeneratorObject<BallTemplate> {
  int ID = 0, Type = 0;
  std::string Name;
  int Status = 0, Skill = 0;
  std::vector<int> Colors;
  std::string DestoryEffectName;
  double DestoryTime = 0;
  int Score = 0;
  std::string Texture;
  FIELDS(BallTemplate, ID, Type, Name, Status, Skill, Colors, DestoryEffectName, DestoryTime, Score, Texture)
};

class BallTemplateManager : public ConfigSingleExtend<BallTemplateManager, BallTemplate, &BallTemplate::ID> {
 public:
  // Nothing in the game calls these.
  const BallTemplate* GetBallTemplate(int ballId) const { return Find(ballId); }
};

}  // namespace Orbis::Config
