#include "level/around/Counter_Item.h"

#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "level/around/Counter.h"

void Counter_Item::RenewLabelText() { showText->content = Str(InitScript::GetItemTypeNum(targetItemType)); }

void Counter_Item::Frame() {
  if (forceUpdate || Counter::IsTimeToLook()) RenewLabelText();
}
