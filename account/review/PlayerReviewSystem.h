// Decides when the player is asked for a rating: after a winning streak, or after an achievement that a feature tells
// of. Only on the map, at most once a day, and never again once he has rated.
#pragma once

#include "engine/core/Enum.h"

ENUM(ReviewRequestType, STAR_CHEST, RANK_MATCH, SKIN, LEVEL_CLEAR, LEVEL_THOUSAND, TURNTABLE, CARD_SET, ACTIVITY_REWARD)

class PlayerReviewSystem {
 public:
  static void SetOpenReviewRequest(ReviewRequestType type);  // the caller goes on at once
  static void OnMapEntered();
  static void MarkAskedToday();
};
