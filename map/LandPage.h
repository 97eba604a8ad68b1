// One page of a chapter's land. Its picture is drawn in the background when the page comes near the screen.
#pragma once

#include <optional>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/objects/Component.h"

class LandPage : public Component {
 public:
  std::string picture;
  FIELDS(LandPage, picture)

  void LateFrame() override;

 private:
  std::optional<AssetLoad> load;
};
