#include "events/worldcup/panels/WorldCupItem.h"

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/plain/ItemData.h"

namespace {

constexpr double kTurn = 1200;  // degrees along the whole bar

std::string WithComma(int number) { return GameStrings::ToSlotString({TotalItemType::Coin, number}); }

}  // namespace

void WorldCupItem::ShowFlag(Image& image, const WorldCupTeam& team) {
  image.sprite = Assets::Load<Sprite>("worldcup:" + team.teamFlag);
}

void WorldCupItem::Init(const WorldCupTeam& team) {
  ShowFlag(*Flag, team);
  silderImage->color = team.teamColor;
  countyName->SetTerm(team.countyName);
}

void WorldCupItem::Show(const WorldCupData& data, int maxFootball) {
  shown = data;
  footballNum->content = WithComma(data.football);
  personNum->content = WithComma(data.person);
  double part = std::clamp(double(data.football) / std::max(maxFootball, 1), 0.0, 1.0);
  silderImage->fillAmount = static_cast<float>(part);
  Rect lane = UIRect::Of(silderImage->object)->LocalRect();
  ball->SetLocalPosition({lane.x + lane.width * part, 0, 0});
  ball->SetLocalAngles({0, 0, static_cast<float>(-kTurn * part)});
}

void WorldCupItem::SlideTo(const WorldCupData& data, int maxFootball, double seconds) {
  auto step = [=, this, from = shown](double part) {
    auto between = [part](int a, int b) { return static_cast<int>(std::lround(std::lerp(a, b, part))); };
    Show({data.teamId, between(from.football, data.football), between(from.person, data.person)}, maxFootball);
  };
  ValueTo(this, 0, 1, seconds, step).SetEase(Ease::InOutQuad);
}

void WorldCupItem::ShowRank(int rank, int placesRisen) {
  rankNum->content = Str(rank);
  rankNum->object->SetActive(rank > 1);
  rankIcon->SetActive(rank == 1);
  risen->SetActive(placesRisen > 0);
  fallen->SetActive(placesRisen < 0);
}
