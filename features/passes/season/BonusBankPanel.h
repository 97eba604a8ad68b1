// Pays the bonus bank out: its chest flies from the pass's button, opens, and the coins go to their counter.
#pragma once

#include "engine/objects/Object.h"

class AlphaGroup;
class Image;
class Skeleton;
class Text;

class BonusBankPanel : public Component {
 public:
  Ref<Skeleton> boxAnim;
  Ref<AlphaGroup> canvas;  // the sum and its title
  Ref<Text> text;
  Ref<Image> bg;
  FIELDS(BonusBankPanel, boxAnim, canvas, text, bg)

  void Pay(Ref<Object> from) { StartRoutine(NextPopLastGet(from)); }  // it is gone when the coins have landed

 private:
  Routine NextPopLastGet(Ref<Object> from);
};
