#include "events/treasuredig/panels/TreasureDigGame.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "events/treasuredig/TreasureDigActivity.h"
#include "events/treasuredig/panels/DigCard.h"
#include "events/treasuredig/panels/DigPartSlots.h"
#include "events/treasuredig/panels/DigStageBar.h"
#include "events/treasuredig/panels/TreasureCountDownTimer.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/DigTables.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Numbness.h"

namespace {

constexpr double kLeftChestAfter = 0.3, kChestFlight = 0.8, kShovelFlight = 1;  // seconds
constexpr double kChestGrows = 1.5, kShovelFrom = 2.4, kShovelTo = 1.4;         // scales
constexpr double kBuyBurst = 130;
constexpr Vec2 kGuideNote{0, 450};
constexpr int kThreeCoins = 3;  // a kind of RewardManager::FlyCoins
constexpr AudioKind kPartSounds[] = {AudioKind::DIG_TREASURE_FRAGMENT_1, AudioKind::DIG_TREASURE_FRAGMENT_2,
                                     AudioKind::DIG_TREASURE_FRAGMENT_3, AudioKind::DIG_TREASURE_FRAGMENT_4};

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

}  // namespace

// ----- opening and closing

void TreasureDigGame::Wake() {
  for (const Ref<Text>& gain : gains) gain->content = Str("+", DigSite::kExtraDigs);
  for (int flag = 0; flag < DigTables::kCards; ++flag) {
    DigCard& card = *Instantiate(originCard, targetPanel.Get())->Get<DigCard>();
    card.object->name = Str("Card", flag);
    card.button->SetListener(this, [this, flag] { OnCardClick(flag); });
    card.Show({});
    cards.emplace_back(&card);
  }
}

void TreasureDigGame::InitSelf(TreasureDigActivity& dig) {
  activity = &dig;
  site.emplace(dig.Site());
  Play(AudioKind::DIG_TREASURE_BUTTON);
  countDown->attachAction = [this] { ShowShovels(shownShovels); };
  countDown->CountTo(dig.endTime);
  saleButton->object->SetActive(dig.CanShowShop());
  saleButton->Init(dig.endTime);
  searchButton->SetActive(dig.LevelsPay());
  stageBar->Show(site->Stage(), site->RewardOf(site->Stage()));
  InitCards();
  ShowShovels(site->Shovels());

  if (site->IsChestReady()) {
    StartRoutine(OpenExhibitChest(kLeftChestAfter));
  } else if (std::exchange(*usingGuide, false)) {
    CallAfter("guide", 0, [this] { ShowGuide(); });
  }
}

void TreasureDigGame::InitCards() {
  std::vector<DigCell> cells = site->Cells();
  std::vector<Asset<Sprite>> found;
  for (size_t flag = 0; flag < cards.size(); ++flag) {
    cards[flag]->object->SetActive(flag < cells.size());
    if (flag >= cells.size()) continue;
    cards[flag]->Show(cells[flag]);
    if (cells[flag].IsDug() && cells[flag].Part()) found.push_back(cards[flag]->iconImage->sprite);
  }
  fragmentPanel->Show(found);
}

// The first dig finds a part.
void TreasureDigGame::ShowGuide() {
  std::vector<DigCell> cells = site->Cells();
  auto part = std::ranges::find_if(cells, [](DigCell cell) { return cell.Part() && !cell.IsDug(); });
  Guide& guide = *MenuHub::SharedGuide();
  guide.target = cards.at(part - cells.begin())->object;
  guide.tipsPos = kGuideNote;
  guide.SetTipsText("Tap to dig!");
  mascot->SetActive(false);
  guide.SetCallback(WhileThere(this, [this] { mascot->SetActive(true); }));
  guide.Show();
}

// ----- digging

void TreasureDigGame::OnCardClick(int flag) {
  if (site->Shovels() < 1) return AnnotationController::Instance()->CreateAnnotation("You have run out of chances");
  std::optional<DigSite::Find> find = site->Dig(flag);
  if (!find) return;
  cards[flag]->Uncover(find->cell);
  ShowShovels(site->Shovels());
  if (find->cell.Part()) {
    StartRoutine(CollectTreasurePart(cards[flag]));
  } else {
    FlyCoins(*cards[flag], find->coins.items.coinNum());
  }
}

// Not on the reward panel, which would take the touches: the player digs on meanwhile.
void TreasureDigGame::FlyCoins(const DigCard& from, int coins) {
  Play(AudioKind::DIG_TREASURE_ASH);
  if (coins == 0) return;
  Play(AudioKind::CoinsGet);
  MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
  Object* coin = Instantiate(panel.coin.Get(), MenuShop::Instance()->outsidePanel.Get());
  coin->SetPosition(MenuShop::PlaceOf(*from.object));
  RewardManager::Instance().FlyCoins(panel.GetTargetGoldTop(), coin, coins, kThreeCoins, panel.SubCoinMaker(), nullptr);
}

Routine TreasureDigGame::CollectTreasurePart(Ref<DigCard> card) {
  int slot = site->PartsFound() - 1;
  bool isLast = site->IsChestReady();
  Play(kPartSounds[slot]);
  if (isLast) {
    blocker->SetActive(true);
    stageBar->ShowProgress(site->ComingStage());
  }
  co_await fragmentPanel->Collect(card->iconImage, slot);
  if (isLast) co_await OpenExhibitChest(0);
}

// ----- the chest

Routine TreasureDigGame::OpenExhibitChest(double after) {
  blocker->SetActive(true);
  co_await Seconds(after);
  DigSite::OpenedChest chest = site->OpenChest().value();
  auto countersWait = RewardManager::Instance().KeepCountersWaiting();

  co_await FlyChest();
  isChestShown = true;
  MenuShop::Instance()->ShowInChest(chest.contents, {.chestPath = chestSkin, .useShineImage = false},
                                    WhileThere(this, [this] { isChestShown = false; }));
  co_await Until([this] { return !isChestShown; });

  // The new board is laid out once it can be dug: who sees it taps it.
  if (!chest.stage.IsComplete() && !site->dig.staysOpen) {
    Numbness cards(*targetPanel);  // a tap there would dig the new board unseen
    blocker->SetActive(false);
    co_await BeginUnlessItLeaves(*object, [this] { Close(); });
    co_return;
  }
  stageBar->ShowProgress(chest.stage);
  if (chest.stage.IsComplete())
    co_await stageBar->Present(chest.stageReward, site->Stage(), site->RewardOf(site->Stage()));
  chestImage->SetActive(true);
  InitCards();
  ShowShovels(site->Shovels());
  blocker->SetActive(false);
}

Routine TreasureDigGame::FlyChest() {
  Ref<Object> copy = Instantiate(chestImage.Get(), chestImage->Parent());
  chestImage->SetActive(false);
  ScaleTo(copy.Get(), copy->LocalScale() * kChestGrows, kChestFlight);
  co_await MoveLocalAlong(copy.Get(), {path.begin(), path.end()}, kChestFlight).SetEase(Ease::InOutQuad);
  Destroy(copy);
}

// ----- shovels

void TreasureDigGame::ShowShovels(int count) {
  shownShovels = count;
  showDigCountText->content = Str(count);
  bool hasNone = site->Shovels() == 0;
  bool sells = activity->IsInTime();  // who is on the board at the end may use up what he has, but buys no more
  buyButton->SetActive(sells);
  OfferAdvert(sells && hasNone && !site->IsChestReady() && site->HasAdvert());
  if (sells && hasNone) EffectManager::Instance().PunchAnimPlayInTarget(buyButton.Get(), kBuyBurst);
}

// In place of the counter, which would only say that there are none.
void TreasureDigGame::OfferAdvert(bool isOffered) {
  advertButton->SetActive(isOffered);
  showDigCountText->object->Parent()->SetActive(!isOffered);
}

void TreasureDigGame::ShowArrivedShovels(int count) {
  ShowShovels(std::min(shownShovels + count, site->Shovels()));
  EffectManager::Instance().PunchAnimPlayInTarget(targetShovel.Get());
}

void TreasureDigGame::OnBuyMoreChanceClick() {
  auto buy = [this, source = site->dig.digsBoughtAs] {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Spend,
                                             {"Num", DigSite::kExtraDigsPrice, "Source", source});
    DigSite::GiveBoughtDigs();
    FlyExtraDigs();
  };
  auto sells = [self = Ref(this)] { return self && self->activity->IsInTime(); };
  InitScript::Instance()->TrySpendGems(DigSite::kExtraDigsPrice, buy, sells);
}

void TreasureDigGame::AdsFreeDigSuccess() {
  site->GiveAdvertDigs();
  FlyExtraDigs();
}

void TreasureDigGame::FlyExtraDigs() {
  OfferAdvert(false);
  Object* shovel = Instantiate(targetShovel.Get(), object);
  shovel->SetPosition(targetPanel->Position());
  shovel->SetLocalScale(kShovelFrom);
  ScaleTo(shovel, kShovelTo, kShovelFlight);
  MoveTo(shovel, targetShovel->Position(), kShovelFlight).SetEase(Ease::InCubic).OnDone(this, [this, shovel] {
    Destroy(shovel);
    Play(AudioKind::MapIcon_ItemJumpIn);
    ShowArrivedShovels(DigSite::kExtraDigs);
  });
}

// For developers: the key D is a shovel.
void TreasureDigGame::Frame() {
  if (!site || !Input::KeyPressed("D") || !ConsoleManager::HasOpenConsole()) return;
  DigShovels::Receive(site->dig, 1);
  ShowArrivedShovels(1);
}

// ----- what the event opens

void TreasureDigGame::OnSearchForNewPlayClick() { activity->OpenNextCanGetItemLevel(); }
void TreasureDigGame::OnSaleClick() { activity->OpenTreasureSalePanel(); }
void TreasureDigGame::OnGamePlayClick() { activity->ShowRules(); }
