/*
 * Keeps the flag inverted, 0 for new and 1 for not new, reading the store at first use and writing
 * it at each set.
 */
#include "foundation/player/ModelManager.h"

#include "engine/store/Preferences.h"

bool UserDataModel::IsNewBuy() {
  if (isNewBuy_ == -1) isNewBuy_ = Preferences::GetInt("IsNewBuy");
  return isNewBuy_ == 0;
}

void UserDataModel::SetIsNewBuy(bool isNew) {
  isNewBuy_ = isNew ? 0 : 1;
  Preferences::SetInt("IsNewBuy", isNewBuy_);
}
