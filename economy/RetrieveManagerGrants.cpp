// Rewards that come late, under the banner "Reminder".
#include "economy/RetrieveManager.h"
#include "economy/Rewards.h"
#include "economy/display/MenuShop.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

// From inside the process of that name, which it ends.
void Remind(const Grant& grant, const ProcessName& process, std::function<void()> action) {
  auto done = [end = ProcessManager::Instance().EndOf(process), action] {
    end();
    if (action) action();
  };
  MenuShop::Instance()->ShowReward(grant, {.title = "Reminder", .note = "ReminderText", .done = done});
}

}  // namespace

void RetrieveManager::RetrieveItems() {
  if (retrieveItemList.GetItems().empty()) return;
  auto grant = [this] { Remind(Rewards::Credit(Pending().Clone(), [this] { Clear(); }), "RetrieveItems", nullptr); };
  ProcessManager::Instance().Register("RetrieveItems", grant, PopupOrder::kOwed);
}

void RetrieveManager::OutSideRetrieveItems(const ItemPackage& package, std::function<void()> action) {
  constexpr const char* kName = "OutSideRetrieveItems";
  auto show = [grant = Rewards::Credit(package), action] { Remind(grant, kName, action); };
  ProcessManager& queue = ProcessManager::Instance();
  if (queue.PreventSameClick(kName)) return queue.InsertRegister(kName, show, nullptr, false, false, true, false);
  queue.Register(kName, show, PopupOrder::kOwed);
}

void RetrieveManager::InsertOutSideRetrieveItems(const ItemPackage& package, std::function<void()> action) {
  constexpr const char* kSource = "EndlessTreasureBuy";
  constexpr ProcessType kProcess = ProcessType::EndlessTreasureRetrieveItems;
  auto show = [grant = Rewards::Credit(package, nullptr, kSource), action] { Remind(grant, kProcess, action); };
  ProcessManager::Instance().ForceInsertRegister(kProcess, show, nullptr, false, true);
}
