#include "economy/RewardManager.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "level/around/props/BoostShopItem.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/props/Prop.h"
#include "level/around/props/PropTipPanel.h"
#include "level/around/props/PropsTips.h"
#include "level/around/props/SkillProp.h"

void RegisterProps(TypeRegistry& types) {
  Assets::AddRecord<PropPrices>();
  types.Add<BoostShopItem>();
  types.Add<MenuAddProp>();
  types.Add<Prop>();
  types.Add<PropAdsPanel>();
  types.Add<PropShop>();
  types.Add<PropTipPanel>();
  types.Add<PropsTips>();
  types.Add<SkillProp>();
  RewardManager::propButton.Answer([](int kind) -> Object* {
    MenuAddProp* bar = MenuAddProp::Instance();
    return bar ? bar->ButtonOf(static_cast<PropType>(kind)).object : nullptr;
  });
  RewardManager::punchPropButton.Answer([](Object& button) {
    if (Prop* prop = button.GetAbove<Prop>()) prop->PunchByMenuShopProp();
  });
}
