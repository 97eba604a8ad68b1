#include "features/ranks/panels/RankItem.h"

#include "engine/core/Utf8.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "profile/WardrobePictures.h"
#include "profile/names/ChangeNamePanel.h"
#include "profile/names/NameEditors.h"
#include "profile/names/PlayerNames.h"
#include "ui/kit/AnimSystem.h"
#include "ui/kit/Lettering.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr size_t kShownLetters = 7;
constexpr int kFirstPortrait = 1401, kMostPortraits = 300;
constexpr float kSlideFrom = 1100;                     // design pixels
constexpr float kSlideSeconds = 1, kSlideGap = 0.06f;  // the gap from row to row

void Letter(Text& text, Palette on) {
  Lettering& letters = *text.object->Get<Lettering>();
  letters.on = on;
  letters.Apply();
}

}  // namespace

void RankItem::ShowItem() {
  Guarded("the portrait of a rank's row", [this] { SetHeadIcon(); });
  ShowName();
  CupNum->content = Str(recordData.score);
  RankNum->content = Str(recordData.rank);
  RankNum->object->SetActive(!IsOnPodium());
  RankNumIconImage->object->SetActive(IsOnPodium());
  RankNumIconImage->sprite = RankSprites.at(PodiumStep());

  BaseboardImage->sprite = isSelf ? SelfBaseboardSprite : NormalBaseboardSprite;
  CupNumBGImage->sprite = isSelf ? SelfCupNumBGImage : NormalCupNumBGImage;
  Letter(*CupNum, isSelf ? SelfColor : NormalCupNumColor);
  for (const Ref<Text>& text : {PlayerName, RankNum}) Letter(*text, isSelf ? SelfColor : Palette::Cream);
}

void RankItem::ShowName() {
  std::u32string name = ToCharacters(isSelf ? CommonModel::Instance().PlayerName() : recordData.name);
  PlayerName->hasTags = false;
  PlayerName->Write(ToUtf8(name.substr(0, kShownLetters)) + (name.size() > kShownLetters ? "..." : ""));
  EditName->SetActive(isSelf && !PlayerNames::HasNamedHimself());
}

void RankItem::SetHeadIcon() {
  int row = recordData.portrait < 0 || recordData.portrait > kMostPortraits ? 0 : recordData.portrait;
  WardrobePictures::GetNowIconSprite(*HeadIconItemSlot->iconImage, kFirstPortrait + row);
  WardrobePictures::GetBorderSprite(*HeadIconItemSlot->backImage, 0, WardrobePictures::kPlainFrame);
}

void RankItem::ShowRewardItem() {
  RewardParent->SetActive(recordReward.GetItemCount() > 0);
  if (recordReward.GetItemCount() == 0) return;
  auto [type, num] = recordReward.GetFirstItem();
  bool isCoin = type == TotalItemType::Coin;
  CoinRewardSolt->object->SetActive(isCoin);
  OtherRewardItemSlot->object->SetActive(!isCoin);
  if (isCoin) {
    CoinRewardSolt->SetText(CoinText(num));
  } else {
    OtherRewardItemSlot->SetImageAndNumber(type, num);
  }
}

void RankItem::Anim(int index) {
  AnimSystem::FinishAnim(slide);
  auto move = [board = Ref(BaseboardImage->object->Get<UIRect>())](float x) {
    if (board) board->SetAnchoredX(x);
  };
  move(kSlideFrom);
  slide = AnimSystem::CustomMethodToFloat(
      move, kSlideFrom, 0, kSlideSeconds,
      {.delayTime = static_cast<float>(index + 1) * kSlideGap, .interp = InterpType::InOutBackSmall});
}

void RankItem::ShowChangeNamePanel() {
  if (ChangeNamePanel) ChangeNamePanel->ShowPanel(nameBoxOffset);
}

void RankItem::Rename() {
  PeakRankChangeNamePanel::Open(
      [](const std::string&) { ClientNotifier::Instance().NotifyAll(NotifyType::ChangeRankName); });
}

void RankItem::Observe(Observers& on) { on(NotifyType::ChangeRankName, this, &RankItem::ShowName); }

void RankItem::OnEnable() { ClientNotifier::Instance().Bind(this); }

void RankItem::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  AnimSystem::FinishAnim(std::exchange(slide, nullptr));
}

void PersonRankItem::ShowRewardItem() {
  ChestSprite->object->SetActive(IsOnPodium());
  if (!IsOnPodium()) return RankItem::ShowRewardItem();
  RewardParent->SetActive(true);
  CoinRewardSolt->object->SetActive(false);
  OtherRewardItemSlot->object->SetActive(false);
  ChestSprite->sprite = ChestSprites.at(PodiumStep());
}

void PersonRankItem::ShowChest() {
  if (IsOnPodium() && action) action(ChestSprite->object->Position(), recordReward);
}
