// The piggy bank's rules and saved state. Levels drop coins into it up to its capacity; buying it pays them out and
// makes it larger; left full for two weeks it shrinks again.
#pragma once

#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ShopItemType.h"

ENUM(GullinBurstiGrade, Grade_None = -1, Grade1_0, Grade1_5, Grade2_0, Grade2_25, Grade2_5, Grade3_0)

struct GullinburstiGradeData {
  GullinBurstiGrade Grade = GullinBurstiGrade::Grade1_0;
  int CoinRestoreMax = 0;
  int Discount = 0;  // percent, on the buy button
  int Premiums = 0;  // coins for a level, beside one for each of its moves
  FIELDS(GullinburstiGradeData, Grade, CoinRestoreMax, Discount, Premiums)
};

// "Config/GullinBurstiGrade"
struct GullinburstiGradeCondition {
  std::vector<GullinburstiGradeData> GradeDatas;
  FIELDS(GullinburstiGradeCondition, GradeDatas)
};

namespace GullinBurstiModel {

inline constexpr const char* kActivityName = "GullinBursti";

void InitDate();  // the first call after the program's start shrinks a bank that was left full

// ----- its coins
int CoinRestore();
void SetCoinRestore(int coins);
int CoinRestoreMax();
inline bool IsFull() { return CoinRestore() >= CoinRestoreMax(); }
void AddRestore(int coins);
bool IsAutoPopDue();  // it has become full since it last opened by itself, and still holds that or its special offer

// ----- its grades. Each step leaves it half full.
GullinBurstiGrade Grade();
GullinburstiGradeData GradeData();
void UpgradeRestoreMax();
void DemotionRestoreMax();

// ----- buying it
bool IsNewPlayerToBuy();  // he has never bought anything, and it was first full two weeks ago: a special offer
ShopItemType Offer();
void NoteOpened(bool byItself);
void AddProducts();

// ----- a few coins for an advert, which leaves it as it is
bool IsAdsAble();
void PayAdvert();
bool IsShowRedPoint();
void SetIsShowRedPoint(bool isShown);

}  // namespace GullinBurstiModel
