#include "events/christmas/calendar/DataModel_SignIn.h"

#include <algorithm>

#include "activities/frame/EventTable.h"
#include "events/christmas/calendar/ChristmasCalendarJsonData.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

int FirstOf(const std::vector<int>& cells, int state) {
  auto found = std::ranges::find(cells, state);
  return found == cells.end() ? -1 : static_cast<int>(found - cells.begin());
}

}  // namespace

ItemPackage ChristmasCalendarJsonData::Package() const {
  ItemPackage package;
  for (auto [id, number] : {std::pair(Reward1ID, Reward1Number), std::pair(Reward2ID, Reward2Number),
                            std::pair(Reward3ID, Reward3Number), std::pair(Reward4ID, Reward4Number)}) {
    if (number > 0) package.AddItem(static_cast<TotalItemType>(id), number);
  }
  return package;
}

// ----- the doors

std::vector<int> DataModel_SignIn::SignSerial() const {
  std::vector<int> cells = PlayerPrefLink<std::vector<int>>(signSerialName).GetValue();
  cells.resize(dataSize, kLocked);
  int today = (DateTimeExpend::Now().Date() - startDay.Date()).Days();
  for (int i = 0; i < dataSize; ++i) {
    if (cells[i] == kSigned) continue;
    cells[i] = i > today ? kLocked : i == today || i < canReachSize ? kSignable : kMissed;
  }
  return cells;
}

int DataModel_SignIn::firstAble() const { return FirstOf(SignSerial(), kSignable); }
int DataModel_SignIn::GetFirstSignAgainAble() const { return FirstOf(SignSerial(), kMissed); }

int DataModel_SignIn::nowReachedNum() const {
  return static_cast<int>(std::ranges::count(SignSerial(), static_cast<int>(kSigned)));
}

bool DataModel_SignIn::Is(int cell, Cell state) const {
  return cell >= 0 && cell < dataSize && SignSerial()[cell] == state && DateTimeExpend::Now() <= endTime;
}

std::optional<Grant> DataModel_SignIn::SignCheck(int cell) const { return Open(cell, kSignable); }
std::optional<Grant> DataModel_SignIn::SignAgain(int cell) const { return Open(cell, kMissed); }

std::optional<Grant> DataModel_SignIn::Open(int cell, Cell from) const {
  if (!Is(cell, from)) return std::nullopt;
  std::vector<int> cells = SignSerial();
  cells[cell] = kSigned;
  auto mark = [&] { PlayerPrefLink<std::vector<int>>(signSerialName).SetValue(cells); };
  return Rewards::Credit(GetSignInReward(cell), mark, kSource);
}

// ----- the prizes

std::vector<ItemPackage> DataModel_SignIn::LoadRewards() const {
  using Table = ChristmasCalendarJsonDataList;
  auto hasAll = [this](const Table& table) { return std::ssize(table.christmasCalendarJsonDatas) >= dataSize; };
  std::vector<ItemPackage> packages;
  for (const ChristmasCalendarJsonData& row :
       LoadEventTable<Table>("ChristmasCalendarJson", hasAll).christmasCalendarJsonDatas)
    packages.push_back(row.Package());
  return packages;
}

ItemPackage DataModel_SignIn::GetSignInReward(int cell) const { return LoadRewards().at(cell); }
ItemPackage DataModel_SignIn::GetLastReward() const { return LoadRewards().back(); }

bool DataModel_SignIn::HasGetLastReward() const { return Preferences::GetInt(lastRewardPrefName) == 1; }
void DataModel_SignIn::NoteLastReward() const { Preferences::SetInt(lastRewardPrefName, 1); }
