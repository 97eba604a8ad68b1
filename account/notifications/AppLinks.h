// A link that leads into the game names something by its last word: ".../Thanksgiving" sets the saved value
// "DynamicLink_Thanksgiving" to 1, and the feature of that name takes it from there.
#pragma once

namespace AppLinks {

void Launch();  // looks for one now, and whenever the player comes back

}  // namespace AppLinks
