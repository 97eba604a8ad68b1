#include "account/panels/SelectProgressPanel.h"

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Toggle.h"

namespace {

void Fill(Toggle& card, const CloudRecord::Summary& side) {
  auto write = [&](const char* path, std::string text) { card.object->Find(path)->Get<Text>()->content = text; };
  write("Level", Str(side.level));
  write("Stars/Amount", Str(side.stars));
  write("Coins/Amount", Str(side.coins));
  std::string time = side.saved.Text();
  write("Date", time.substr(0, time.rfind(':')));
}

}  // namespace

void SelectProgressPanel::Show(const CloudRecord::Summary& device, const CloudRecord::Summary& account,
                               bool isDeviceMarked, std::function<void(bool)> whenChosen) {
  chosen = std::move(whenChosen);
  Fill(*deviceCard, device);
  Fill(*accountCard, account);
  (isDeviceMarked ? deviceCard : accountCard)->Set(true);
}

void SelectProgressPanel::Confirm() {
  if (auto tell = std::exchange(chosen, nullptr)) tell(accountCard->isOn);
  Close();
}
