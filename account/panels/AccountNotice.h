// What the game tells about the account and the cloud, over whatever is open.
#pragma once

namespace AccountNotice {

enum Kind { SignedIn, Saved, Restored };
void Show(Kind kind);
void ShowTrouble(bool isOffline);

}  // namespace AccountNotice
