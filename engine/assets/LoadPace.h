// How many frames a load in the background takes depends on the machine. Tests and scripts want the same frames on all.
#pragma once

namespace Assets {

inline bool ignoresFrameShare = false;  // all that waits is loaded in the next frame

}  // namespace Assets
