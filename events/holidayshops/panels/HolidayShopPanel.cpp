#include "events/holidayshops/panels/HolidayShopPanel.h"

#include "engine/core/WhileThere.h"
#include "ui/kit/timers/CountDownBar.h"

void HolidayShopPanel::Show(DateTime end) {
  countDown->attachAction = WhileThere(this, [this] { CloseObj(); });
  countDown->CountTo(end);
}
