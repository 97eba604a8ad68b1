// The tier that is being worked for is a task of the task engine, which won levels fill. These keep track and task in
// step; each change is one save.
#pragma once

class PassTrack;

namespace TierTask {

struct Progress {
  int left = 0, right = 0;  // so many of so many
};

bool Accept(const PassTrack& track);  // false when the track takes no more
// The task has reached its target: on to the next tier. The surplus goes along, through as many tiers as it fills.
void Complete(PassTrack& track);
// Completes what levels have filled since the last look, or notes how far they have come. True: a tier was reached.
bool CatchUp(PassTrack& track);
// Without a task the last tier's bar is full.
Progress GetNowSeasonTaskProgress(const PassTrack& track);
// For the console. Points that pass a tier are dropped where the next one counts something else.
void AddProgress(PassTrack& track, int points);

}  // namespace TierTask
