#include "events/holidayshops/panels/HolidayShopPanel.h"

#include "engine/core/WhileThere.h"
#include "ui/kit/timers/CountDownBar.h"

void HolidayShopPanel::Show(DateTime end) {
  countDown->CountTo(end);
  countDown->attachAction = WhileThere(this, [this] { CloseObj(); });
}
