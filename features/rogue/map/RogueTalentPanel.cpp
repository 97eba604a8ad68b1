#include "features/rogue/map/RogueTalentPanel.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "economy/EventItems.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/UIRect.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemSlot.h"

using State = RogueDataModel::State;

namespace {

constexpr double kTipAbove = 280, kTailSticksOut = 14;                 // design pixels
constexpr Color kBright{1, 1, 1, 1}, kWaiting{0.6f, 0.58f, 0.74f, 1};  // later ones are pale
constexpr int kStep = RogueDataModel::spcialAbleNum;

template <class T>
Asset<T> Piece(const std::string& name) {
  return AssetBundleManager::Instance().LoadAsset<T>(RogueMapUI::kBundle, name);
}

// Leads up to the next talent of its ladder, if there is one; filled once this one is owned.
Object& Connector(const ExtraExtendItemSlot& slot, bool isOwned) {
  Object* bar = slot.TryGetUI("fillBar");
  bar->Children().front()->SetActive(isOwned);
  return *bar;
}

}  // namespace

void RogueTalentBuyTip::Init(const RogueDataModel::Row& talent, State state, std::function<void()> clickCallback) {
  std::string term = "RougeTalent_" + talent.TalentName;
  titleText->SetTerm(term + "_Title");
  describeText->SetParameter("ParamValue", Str(static_cast<int>(talent.EffectLevel)), false);
  describeText->SetTerm(term + "_Context");
  priceText->content = Str("x", talent.Price);

  bool canBuy = state == State::CanBuy;
  buyButton->SetListener(
      this, canBuy ? std::move(clickCallback) : [] {});
  buyButton->object->SetActive(state != State::Owned);
  buyButton->interactive = canBuy;
  for (const Ref<Object>& part : disBuyObject) part->SetActive(state == State::NotAvailable);
  hasBuyObject->SetActive(state == State::Owned);
}

// Above it, or below where the page ends; its tail follows.
void RogueTalentBuyTip::PointAt(const Object& talent) {
  object->SetPosition(talent.Position());
  UIRect &place = *UIRect::Of(object), &page = *UIRect::Of(object->Parent());
  Vec2 at = place.anchoredPosition;
  bool isAbove = at.y + kTipAbove + place.Height() / 2 < page.Height() / 2;
  double reach = std::max(0.0, (page.Width() - place.Width()) / 2);
  double x = std::clamp(at.x, -reach, reach);
  place.SetAnchoredPosition({x, at.y + (isAbove ? kTipAbove : -kTipAbove)});
  tail->SetLocalPosition({at.x - x, (isAbove ? -1 : 1) * (place.Height() / 2 + kTailSticksOut)});
  tail->SetLocalScale({1, isAbove ? 1.0 : -1.0, 1});
}

void RogueTalentPanel::OnEnable() {
  model.emplace();
  ShowTokens();
  HideTip();
  int rows = std::max(0, model->lastLevel() - 1);
  if (loopListView->IsInit()) {
    loopListView->RefreshRows();
  } else {
    loopListView->Init(rows, [this](RecyclingList& list, int index) { return OnGetItemByIndex(list, index); });
  }
  loopListView->MoveToRow(std::max(0, RogueDataModel::normalTalentLevel() - 1));
}

void RogueTalentPanel::HideTip() { buyTip->object->SetActive(false); }

void RogueTalentPanel::ShowTokens() {
  tokens->content = GameStrings::GetNumString(EventItems::Owned(TotalItemType::RogueCoin));
}

Object* RogueTalentPanel::OnGetItemByIndex(RecyclingList& list, int index) {
  int level = index + 1;
  bool hasSpecial = level % kStep == 0;
  Object* made = list.NewRow(hasSpecial ? "SpecialTalent" : "NormalTalent");
  auto& row = *made->Get<ExtraExtendItemSlot>();
  InitLeftSlot(row, level);
  if (hasSpecial) InitRightSlot(row, level);
  return made;
}

void RogueTalentPanel::InitLeftSlot(ExtraExtendItemSlot& row, int level) {
  auto& slot = *row.TryGetUI<ExtraExtendItemSlot>("leftSlot");
  const RogueDataModel::Row& talent = *model->GetTargetTalent(level, false);
  bool isOwned = model->GetTargetLevelTalentState(level, false) == State::Owned;
  bool isNext = model->IsTargetLevelCanBuy(level, false);
  Connector(slot, isOwned).SetActive(level < model->lastLevel() - 1);
  slot.object->Get<Button>()->SetListener(this,
                                          [this, level, &slot] { BuyTipSetPositionTo(*slot.object, level, false); });
  slot.iconImage->object->SetActive(isNext);

  Object& place = *slot.backImage->object;
  while (!place.Children().empty()) DestroyNow(place.Children().front());
  Object* icon = Instantiate(Piece<Template>(talent.TalentIconName), &place);
  icon->SetLocalPosition({});
  slot.backImage->color = icon->Get<Image>()->color = isOwned || isNext ? kBright : kWaiting;
  ItemSlot& look = *icon->Get<ItemSlot>();
  look.backImage->object->SetActive(!isOwned);
  Text& text = isOwned ? *look.rewardText : *look.backImage->object->GetBelow<Text>(Inactive::Include);
  look.rewardText->object->SetActive(isOwned);
  text.content = RogueDataModel::GetTargetTalentShowText(talent);
}

void RogueTalentPanel::InitRightSlot(ExtraExtendItemSlot& row, int level) {
  std::string limit = model->GetTargetLevelLimitedText(level);
  row.SetText(limit);
  row.rewardText->object->Parent()->SetActive(!limit.empty() && level > model->nowLimitedLevel());
  auto& slot = *row.TryGetUI<ExtraExtendItemSlot>("rightSlot");
  bool isOwned = model->GetTargetLevelTalentState(level, true) == State::Owned;
  Connector(slot, isOwned).SetActive(level + kStep - 1 < model->lastLevel() - 1);
  slot.object->Get<Button>()->SetListener(this,
                                          [this, level, &slot] { BuyTipSetPositionTo(*slot.object, level, true); });
  slot.iconImage->object->SetActive(model->IsTargetLevelCanBuy(level, true));
  slot.SetBackImage(Piece<Sprite>(model->GetTargetTalent(level, true)->SkillType + (isOwned ? "" : "_NOTGET")));
}

void RogueTalentPanel::BuyTipSetPositionTo(const Object& button, int level, bool isSpecial) {
  buyTip->object->SetActive(true);
  buyTip->PointAt(button);
  buyTip->Init(*model->GetTargetTalent(level, isSpecial), model->GetTargetLevelTalentState(level, isSpecial),
               [this, level, isSpecial] { TryBuyTarget(level, isSpecial); });
}

void RogueTalentPanel::TryBuyTarget(int level, bool isSpecial) {
  if (!model->TryBuyTarget(level, isSpecial)) return;
  SoundBase::Instance()->PlaySound(AudioKind::RogueSkillTaken);
  HideTip();
  ShowTokens();
  loopListView->RefreshRows();
}
