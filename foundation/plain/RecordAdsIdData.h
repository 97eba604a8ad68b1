// One place to ask for an advert: a network and its name for the place.
#pragma once

#include <string>

#include "engine/core/Enum.h"

ENUM(AdsChannel, None, Local1, Local2, Local3)

struct RecordAdsIdData {
  ::AdsChannel AdsChannel = ::AdsChannel::None;
  std::string AdsId;
};
