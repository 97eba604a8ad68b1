#include "level/around/props/SkillProp.h"

#include "content/FirebaseRecordManager.h"
#include "economy/PropsJson.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/props/PropKinds.h"
#include "level/around/props/PropShop.h"

int SkillProp::GetNum(PropType type) {
  return type == PropType::Null ? Preferences::GetInt("LeftTurnbackTime") : PropsJson::Count(type);
}

void SkillProp::Refresh() {
  addBtn->SetActive(IsForSale());
  num->SetActive(!IsForSale());
  numText->content = Str(GetNum(propType));
  if (Button* own = object->Get<Button>()) own->SetEnabled(IsForSale());
}

void SkillProp::OnClickProp() {
  if (!IsForSale()) return;
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  PropShop::Open(propType, [self = Ref(this)](int price, int buyNum) {
    if (self) self->BuyProp(self->propType, buyNum, price);
  });
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Prop_Click,
                                           {"PropName", PropKind::Of(propType).useName});
}

void SkillProp::BuyProp(PropType type, int count, int price) {
  if (PropShop::Pay(type, count, price)) Refresh();
}
