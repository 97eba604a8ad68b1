#include "events/weeklytrial/panels/WeekEndGems.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "events/weeklytrial/rules/WeekEndModel.h"

void WeekEndGems::Show(int won) {
  for (int gem = 0; gem < std::ssize(gems); ++gem) Light(gem, gem < won);
}

void WeekEndGems::Light(int gem, bool isLit) {
  std::string name = Str("weekenddungeon:", isLit ? "Gem" : "Dim", WeekEndModel::ThisWeek().Theme());
  gems.at(gem)->sprite = Assets::Load<Sprite>(name);
}

double WeekEndGems::PlaceOf(int gem) const { return gems.at(gem)->object->LocalPosition().x; }
