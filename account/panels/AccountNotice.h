// What the game tells about the account and the cloud, over whatever is open.
#pragma once

namespace AccountNotice {

enum Kind { SignedIn, Saved, Restored };
void Show(Kind kind);  // before anything else that waits to be shown
void ShowTrouble(bool isOffline);

}  // namespace AccountNotice
