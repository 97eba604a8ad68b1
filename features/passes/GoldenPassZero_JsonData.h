// What a season of the pass gives before its first tier.
#pragma once

struct GoldenPassZero_JsonData {
  int SeasonId = 0;
  int RewardId = 0;
  int RewardNumber = 0;
};
