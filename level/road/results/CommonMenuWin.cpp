#include "level/road/results/CommonMenuWin.h"

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "level/plan/LevelQuestions.h"
#include "level/road/results/MenuComplete.h"
#include "ui/kit/items/SpriteManager.h"

namespace {
constexpr double kShowAfter = 1;  // seconds
}  // namespace

void CommonMenuWin::Init(bool doubled, bool isActive, bool firstTry, int preItemNum, int added, int divisor,
                         TotalItemType item, const std::function<void(int)>& addCallBack) {
  isDouble = doubled;
  isFirstTry = firstTry;
  percentage = divisor;
  type = item;
  object->SetActive(false);
  if (!isActive || added < 1) return;
  SetActive(ScoreObj, false);
  CallAfter("show", kShowAfter, [this] { object->SetActive(true); });
  if (menuComplete && !peakCupNum && !LevelQuestions::isSubscribed()) menuComplete->addMoneyText = FirstRewardText;
  addItemNum = added;
  recordStartItemNum = preItemNum;
  targetNum = preItemNum + added;
  ShowPanel();
  if (addCallBack) addCallBack(added);
}

int CommonMenuWin::Count() const { return percentage == 0 ? addItemNum : addItemNum / percentage; }

void CommonMenuWin::ShowPanel() {
  MenuComplete* screen = menuComplete ? menuComplete.Get() : MenuComplete::Instance();
  int first = peakCupNum ? peakCupNum() : screen ? screen->WinMoney() : 0;
  FirstRewardText->content = Str("+", first);
  if (first == 0 || (!peakCupNum && LevelQuestions::isSubscribed())) ShowItemAlone();
  int count = isFirstTry ? Count() / 2 : Count();
  SecondRewardText->content = Str("x", count);
  SpriteManager::Instance()->GetSpriteByItemTypeAsync(type, count, [icon = Carrot](Asset<Sprite> sprite) {
    if (icon) icon->sprite = sprite;
  });
}

void CommonMenuWin::ChangeShowReward() { SecondRewardText->content = Str("x", Count()); }

void CommonMenuWin::ShopSubscription() {
  if (!peakCupNum && LevelQuestions::isSubscribed()) ShowItemAlone();
}

void CommonMenuWin::ShowItemAlone() {
  Coin->SetActive(false);
  Carrot->object->Parent()->SetLocalPosition({});
}
