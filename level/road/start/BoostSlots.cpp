#include "level/road/start/BoostSlots.h"

#include "economy/InitScript.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/sound/SoundBase.h"
#include "level/road/start/MenuBoostShop.h"
#include "level/road/start/MenuPlay.h"

namespace {

constexpr double kChosenScale = 1.2, kGrows = 0.2;  // seconds

// "2:05:09"
std::string Clock(TimeSpan left) {
  auto seconds = static_cast<int64_t>(left.TotalSeconds());
  auto two = [](int64_t number) { return Str(number < 10 ? "0" : "", number); };
  return Str(seconds / 3600, ":", two(seconds / 60 % 60), ":", two(seconds % 60));
}

}  // namespace

bool BoostItemProp::IsUnlimited() const { return InitScript::Instance()->CheckIfBoostInUnlimitedTime(iBoostIndex); }

bool BoostItemProp::IsGuided() const {
  auto* panel = object->GetAbove<MenuPlay>(Inactive::Include);
  return panel && panel->guideBoostIndex == iBoostIndex;
}

bool BoostItemProp::IsAtHand() const { return InitScript::boostNum(iBoostIndex) > 0 || IsUnlimited() || IsGuided(); }

void BoostItemProp::Refresh() {
  propNumText->content = Str(InitScript::boostNum(iBoostIndex));
  propNumText->object->Parent()->SetActive(InitScript::boostNum(iBoostIndex) > 0 && !IsUnlimited());
  addGO->SetActive(!IsAtHand());
  unlimited->SetActive(IsUnlimited());
}

void BoostItemProp::Frame() {
  if (IsUnlimited() != unlimited->Active()) Refresh();
  if (!unlimited->Active()) return;
  unlimitedEndTimeText->content = Clock(InitScript::boostUnlimitedEndTime(iBoostIndex) - DateTimeExpend::Now());
}

void BoostItemProp::OnClick() {
  if (IsUnlimited()) return;
  if (IsAtHand()) return OnStockedClick();
  if (MenuBoostShop* shop = MenuBoostShop::Instance()) shop->ShowBoostShop(iBoostIndex);
}

void SelectBoostItem::OnEnable() {
  bSelected = false;
  KillTweens(boostItem.Get());
  boostItem->SetLocalScale(1);
  m_particleSystem->Clear();
  Refresh();
}

void SelectBoostItem::Refresh() {
  bSelected = bSelected && IsAtHand();
  BoostItemProp::Refresh();
  select->SetActive(bSelected && !IsUnlimited());
  m_selectBottom->SetActive(bSelected || IsUnlimited());
}

void SelectBoostItem::OnStockedClick() {
  if (bSelected && IsGuided()) return;
  bSelected = !bSelected;
  ScaleTo(boostItem.Get(), bSelected ? kChosenScale : 1, kGrows);
  Refresh();
  if (!bSelected) return;
  SoundBase::Instance()->PlaySound(AudioKind::Use_Boost);
  m_particleSystem->Play();
}
