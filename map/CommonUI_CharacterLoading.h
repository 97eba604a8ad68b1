// The clouds between a level, the map and a dungeon. While they are closed, the player's character looks out of them.
#pragma once

#include "ui/shell/common/CloudCover.h"

class CommonUI_CharacterLoading : public CloudCover {
 public:
  Ref<Object> portrait;
  FIELDS_ON(CloudCover, portrait)

  void Frame() override;

 private:
  double shown_ = 0;  // of its size
};
