#include "events/treasuredig/panels/DigNotice.h"

#include "engine/text/LocalizedText.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/timers/CountDownBar.h"

void DigNotice::Show(DateTime end, int count, const char* text, const char* label) {
  countDown->CountTo(end);
  shovels->SetImageAndNumber(TotalItemType::Shovel, count);
  message->SetTerm(text);
  buttonLabel->SetTerm(label);
}
