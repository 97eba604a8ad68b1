#include "features/cards/panels/CardRewards.h"

#include "content/bundles/AssetBundleManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/text/LocalizedText.h"
#include "features/cards/CardLooks.h"
#include "features/cards/CardSounds.h"
#include "features/cards/panels/CardView.h"
#include "foundation/sound/SoundBase.h"

namespace {

// Design pixels.
constexpr double kBannerOutOfSight = 10000;
constexpr Vec2 kExtraPlace{0, 130};

struct Extra {
  const char* name;
  double itemsY, claimY;
  std::function<void(Object&)> fill;
};

void ShowBelow(const Extra& extra, const Grant& grant, std::function<void()> done) {
  MenuShop::Instance()->RewardPanel().WhenFree([=] {
    MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
    panel.bannerHeightDelta = kBannerOutOfSight;
    panel.SetMidAndClaimYoffset(extra.itemsY, extra.claimY);
    MenuShop::Instance()->ShowReward(grant, {.done = done});
    Object* made = AssetBundleManager::Instance().LoadObject(kCardBundle, extra.name, panel.object);
    if (!made) return;
    extra.fill(*made);
    panel.AddExtraTempUIObject(*made, kExtraPlace);
  });
}

}  // namespace

void CardRewards::ShowForSet(const CardSet& set, const Grant& grant, std::function<void()> done) {
  auto fill = [set](Object& display) {
    SoundBase::Instance()->PlaySound(CardSounds::kSetComplete);
    display.Find("Title/Label")->Get<LocalizedText>()->SetTerm(set.setName);
    std::vector<CardView*> views = display.Find("CardsArea")->GetAllBelow<CardView>();
    for (size_t i = 0; i < views.size(); ++i) views[i]->Show(set.cards().at(i));
  };
  ShowBelow({"CardRewardSet", -400, -630, fill}, grant, std::move(done));
}

void CardRewards::ShowWildCards(const Grant& grant, std::function<void()> done) {
  auto fill = [count = grant.items.GetItemNum(TotalItemType::WildCard)](Object& display) {
    display.Find(count < 2 ? "TipText_1" : "TipText_2")->SetActive(true);
  };
  ShowBelow({"CardWildRewardSet", -200, -730, fill}, grant, std::move(done));
}
