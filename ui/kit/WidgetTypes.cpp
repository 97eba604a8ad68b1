#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "ui/kit/OneShotButtons.h"
#include "ui/kit/Tabs.h"
#include "ui/kit/bars/BarParts.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/BaseItemShow.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/kit/items/SpriteStore.h"
#include "ui/kit/rewards/BasicRewardPanel.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/kit/rewards/EggScene.h"
#include "ui/kit/rewards/RewardShowPanel.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/kit/timers/CountDownTimer.h"
#include "ui/kit/timers/CountModule.h"
#include "ui/kit/timers/ThreeTimeCountDown.h"

void RegisterKitWidgets(TypeRegistry& types) {
  Assets::AddRecord<ScriptableSpriteStore>();
  types.Add<BarPrepareAnim>();
  types.Add<BaseChestSpine>();
  types.Add<BaseFillBar>();
  types.Add<BaseItemShow>();
  types.Add<BasicRewardPanel>();
  types.Add<ClockSyn>();
  types.Add<CountDownActive>();
  types.Add<CountDownBar>();
  types.Add<CountDownI2Level>();
  types.Add<CountDownI2Text>();
  types.Add<CountDownTimer>();
  types.Add<CountDownTimerManager>();
  types.Add<CountModule>();
  types.Add<EffectManager>();
  types.Add<EffectShine>();
  types.Add<EggScene>();
  types.Add<ExtraExtendItemSlot>();
  types.Add<FillAbleItemSlotPanel>();
  types.Add<FillBarFollowEffect>();
  types.Add<FillBar_Pref_Set>();
  types.Add<ItemNumRemind>();
  types.Add<ItemSlot>();
  types.Add<ItemSlot_Christmas>();
  types.Add<ModuleItemSlotPanel>();
  types.Add<MultiFillBar>();
  types.Add<NormalChestSpine>();
  types.Add<NormalChestSpine_Game>();
  types.Add<SignInSpineChest>();
  types.Add<OnceActiveButton>();
  types.Add<PopOutFillBar>();
  types.Add<RewardShowPanel>();
  types.Add<RewardShowSlot>();
  types.Add<RewardUI>();
  types.Add<RibbonItemSlot>();
  types.Add<RoundCircleCombine>();
  types.Add<SelectTab>();
  types.Add<SetDelayTime>();
  types.Add<SpriteManager>();
  types.Add<SpriteStore>();
  types.Add<Tab>();
  types.Add<ThreeTimeCountDown>();
  types.Add<TimeCounter>();
  types.Add<TimePrintBase>();
  types.Add<TimePrintFlap>();
  types.Add<ToggleTab>();
  types.Add<VerLocateFillBar>();
}
