// Tells the player, once a run, that progress can't be saved. It lies over whatever is shown and stays through scene
// changes, since the first refusal usually comes while the game boots.
#pragma once

namespace CannotSaveNotice {
void Watch();  // from a launch on
}  // namespace CannotSaveNotice
