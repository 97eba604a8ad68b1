// One team of the league: its place, flag and supporters, and a bar along which a ball rolls.
#pragma once

#include "engine/objects/Object.h"
#include "events/worldcup/rules/WorldCupTeam.h"

class Image;
class LocalizedText;
class Text;

class WorldCupItem : public Component {
 public:
  Ref<Image> silderImage, Flag;  // the bar takes the team's colour
  Ref<LocalizedText> countyName;
  Ref<Text> rankNum, footballNum, personNum;
  Ref<Object> ball, rankIcon, risen, fallen;
  FIELDS(WorldCupItem, silderImage, Flag, countyName, rankNum, footballNum, personNum, ball, rankIcon, risen, fallen)

  static void ShowFlag(Image& image, const WorldCupTeam& team);

  void Init(const WorldCupTeam& team);
  // The full bar is that many balls.
  void Show(const WorldCupData& data, int maxFootball);
  void SlideTo(const WorldCupData& data, int maxFootball, double seconds);
  void ShowRank(int rank, int placesRisen = 0);

 private:
  WorldCupData shown;
};
