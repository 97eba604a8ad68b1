#include "features/ranks/peak/PlayerRankData.h"

#include "engine/core/Json.h"
#include "engine/core/Str.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "foundation/player/CommonModel.h"

bool PlayerRankData::IsSelf() const { return PlayerIndex == PeakRankModel::Instance().PlayerSerialNumber(); }

std::string PlayerRankData::GetStr() const { return ToJson(*this); }

PlayerRankData PlayerRankData::FromText(std::string_view text) {
  PlayerRankData data;
  if (text.starts_with('{')) return FromJson(text, data) ? data : PlayerRankData();
  auto parts = Split(text, "|");
  if (parts.size() < 4) return data;
  auto number = [&](size_t part) { return ToNumber<int>(parts[part]).value_or(0); };
  data = {number(3), number(0), std::string(parts[1]), number(2)};
  int ownPortrait = CommonModel::Instance().HeadPortrait();
  if (parts.size() > 4) data.HeadPortrait = data.IsSelf() && ownPortrait > 0 ? ownPortrait : number(4);
  return data;
}
