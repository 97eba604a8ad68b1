#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "ui/kit/bars/BarParts.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/kit/items/SpriteStore.h"
#include "ui/kit/rewards/BasicRewardPanel.h"
#include "ui/kit/rewards/Chest.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/kit/timers/CountDownBar.h"

void RegisterKitWidgets(TypeRegistry& types) {
  Assets::AddRecord<ScriptableSpriteStore>();
  types.Add<BarPrepareAnim>();
  types.Add<BaseChestSpine>();
  types.Add<BaseFillBar>();
  types.Add<BasicRewardPanel>();
  types.Add<Chest>();
  types.Add<CountDownActive>();
  types.Add<CountDownBar>();
  types.Add<CountDownI2Level>();
  types.Add<CountDownI2Text>();
  types.Add<EffectManager>();
  types.Add<EffectShine>();
  types.Add<ExtraExtendItemSlot>();
  types.Add<FillBarFollowEffect>();
  types.Add<FillBar_Pref_Set>();
  types.Add<ItemNumRemind>();
  types.Add<ItemSlot>();
  types.Add<ItemSlot_Christmas>();
  types.Add<MultiFillBar>();
  types.Add<NormalChestSpine>();
  types.Add<NormalChestSpine_Game>();
  types.Add<PopOutFillBar>();
  types.Add<RibbonItemSlot>();
  types.Add<RoundCircleCombine>();
  types.Add<SpriteManager>();
  types.Add<SpriteStore>();
  types.Add<TimePrintBase>();
  types.Add<TimePrintFlap>();
  types.Add<VerLocateFillBar>();
}
