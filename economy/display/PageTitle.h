// On a page's header: the title makes room while the counters of coins and lives stand there for a reward.
#pragma once

#include "engine/objects/Object.h"

class PageTitle : public Component {
 public:
  OptionalRef<Object> title;
  FIELDS(PageTitle, title)

  void Frame() override;

 private:
  bool hasMadeRoom = false;
};
