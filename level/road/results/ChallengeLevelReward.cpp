#include "level/road/results/ChallengeLevelReward.h"

#include <cstdio>

#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/time/Random.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelModel.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/panels/MenuPanel.h"

void ChallengeLevelReward::OnEnable() {
  InitPanel();
  ShowChallengeReward();
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
}

void ChallengeLevelReward::InitPanel() {
  char share[8];
  std::snprintf(share, sizeof share, "%.2f", Random::Float(0.6f, 2.01f));
  peopleNum->content = Localization::IsRightToLeft() ? Str("%", share) : PercentText(share);
}

void ChallengeLevelReward::ShowChallengeReward() {
  std::vector<SubItemData> items = LevelModel::Instance().AwardChallengeLevelReward().GetItems();
  GameUtils::FillGameObjectWithFirstChild(rewardParent.Get(), static_cast<int>(items.size()),
                                          [&](int i, Object& child) {
                                            ItemSlot& slot = *child.Get<ItemSlot>();
                                            SpriteManager::Instance()->ShowIcon(slot.iconImage, items[i].type);
                                            slot.SetText(GameStrings::ToSlotString(items[i]));
                                          });
}

void ChallengeLevelReward::ClaimReward() { object->Get<MenuPanel>()->Close(); }
