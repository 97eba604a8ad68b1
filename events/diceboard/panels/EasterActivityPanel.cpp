/*
 * Plays back on screen what EasterModel has already decided and saved. A tap on the button or the
 * garden starts Roll, which takes one EasterRoll and shows it in order: the die tumbles, the
 * dragon hops, a crossed start is celebrated, and an egg at the end is cracked. Opened rebuilds
 * the garden from the saved state, while ShowStage and LayEggs also serve during a roll, when a
 * stage or a lap ends. The flag isRolling shuts out a second roll and the other buttons until the
 * playback is over.
 */
#include "events/diceboard/panels/EasterActivityPanel.h"

#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "events/diceboard/EasterActivity.h"
#include "events/diceboard/panels/AnimDice.h"
#include "events/diceboard/rules/EasterActivityPref.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/rewards/EggScene.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kHop = 0.33, kArrives = 0.3, kLightFlies = 0.8, kBarFills = 0.9;  // seconds
constexpr double kQuickGet = 1, kChestStays = 1, kPrizeFades = 0.8;
constexpr double kGuideStays = 5, kGuideWaits = 1;
constexpr double kBurst = 150;
constexpr Vec3 kInNest{0, 36};              // of an egg's middle, from that of its field
constexpr int kEggKinds = 5, kOneCoin = 2;  // a kind of RewardManager::FlyCoins
constexpr AudioKind kHops[] = {AudioKind::Easter_SFX_Walk1, AudioKind::Easter_SFX_Walk2, AudioKind::Easter_SFX_Walk3,
                               AudioKind::Easter_SFX_Walk4, AudioKind::Easter_SFX_Walk5, AudioKind::Easter_SFX_Walk6};

// Of the stages, the plainest first: the chest in the garden, and its colour when it opens.
struct StageChest {
  const char* skin;
  int color;
};
constexpr StageChest kChests[] = {{"Green", 5}, {"Green", 5}, {"Blue", 6}, {"Violet", 7}, {"Red", 2}, {"Yellow", 3}};
// Stage numbers start at 1 and run on beyond the table, so the chests repeat: stage 6 gets the
// last one, stage 7 the first again. The colours must stay above 0, as Present takes 0 to mean no
// chest.
const StageChest& ChestOf(const EasterStage& stage) { return kChests[(stage.number - 1) % std::size(kChests)]; }

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

void ReportVisit() {
  PlayerPrefLink<bool> isFirstVisit(EasterActivityPref::EASTER_FIREBASERECORD);
  if (!isFirstVisit.GetValue(true)) return;
  isFirstVisit.SetValue(false);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Activity_User_JoinIn,
                                           {"ActivityName", EasterModel::kEvent});
}

}  // namespace

// ----- opening and closing

void EasterActivityPanel::Opened() {
  activity = EasterActivity::Present();
  int field = EasterModel::EasterPos();
  dragon->object->SetLocalPosition(PlaceOf(field));
  dragon->flipX = PlaceOf(field + 1).x < PlaceOf(field).x;
  LayEggs(field);
  ShowStage(EasterModel::Stage());
  ReportVisit();
  CallAfter("guide", 0, [this] { ShowGuide(); });
}

void EasterActivityPanel::OnEnable() { SoundBase::Instance()->SetBgMusic(AudioKind::Easter_BGM); }
void EasterActivityPanel::OnDisable() { SoundBase::Instance()->SetBgMusic(AudioKind::MapBg); }

// ----- what it shows

Vec3 EasterActivityPanel::PlaceOf(int field) const { return fields.at(field % fields.size()); }

void EasterActivityPanel::Show() {
  int dice = EasterModel::DiceNum();
  playText->SetTerm(dice > 0 ? "FlyingChess_Roll" : "PLAY");
  playBtn->SetActive(dice > 0 || activity->IsInTime());
  // The button is punched only when being able to roll has changed since the last call, not at
  // every refresh. canRoll starts false, so a page that opens with dice punches it once.
  if (bool isReady = dice > 0; std::exchange(canRoll, isReady) != isReady)
    EffectManager::Instance().PunchAnimPlayInTarget(playBtn.Get(), kBurst);
}

void EasterActivityPanel::ShowStage(const EasterStage& stage) {
  title->SetParameter("LEVEL_NUM", Str(stage.number));
  fillBar->SetFillBarShow(stage.laps, stage.reward.LapNum);
  prize->InitItemSlotPanel(ItemPackage::Promised(stage.reward.subItemDatas));
  chest->skin = ChestOf(stage).skin;
  chest->object->SetActive(true);
}

// Hides only the egg under the dragon, since which eggs were cracked isn't saved: a page that
// opens again shows the others as new. There must not be more eggs than positions in AllEggPos, or
// at() throws.
void EasterActivityPanel::LayEggs(int dragonOn) {
  for (size_t egg = 0; egg < eggs.size(); ++egg) {
    int field = EasterLapDatas::AllEggPos.at(egg);
    eggs[egg]->SetActive(field != dragonOn);
    eggs[egg]->SetLocalPosition(PlaceOf(field) + kInNest);
    eggs[egg]->Get<Image>()->sprite = Assets::Load<Sprite>(Str("Eggs/Egg", Random::Int(1, kEggKinds + 1)));
  }
}

// One for who has a die, and one when the first are used up.
void EasterActivityPanel::ShowGuide() {
  bool hasDice = EasterModel::DiceNum() > 0;
  PlayerPrefLink<int> shown(hasDice ? EasterActivityPref::EASTER_GUIDE_STEP1 : EasterActivityPref::EASTER_GUIDE_STEP2);
  if (shown.GetValue() == 1 || !playBtn->Active()) return;
  shown.SetValue(1);
  const char* term = hasDice ? "EasterGuideStep1" : "EasterGuideStep2";
  Guide& guide = *MenuHub::PointAt(playBtn->Get<Image>(), term, {.isRect = true});
  guide.selfDestoryCountDown = kGuideStays;
  guide.activeClickCountDown = kGuideWaits;
}

// ----- a roll. All that it brings is the player's before the die flies

void EasterActivityPanel::OnPlayClick() {
  if (EasterModel::DiceNum() > 0) return OnGardenClick();
  // The model spends the die before it flies, so during a roll with the last die the count is
  // already 0. Without this check a tap would then leave for a level.
  if (!isRolling) activity->PlayFromPage();
}

void EasterActivityPanel::OnGardenClick() {
  if (!isRolling && EasterModel::DiceNum() > 0) StartRoutine(Roll());
}

Routine EasterActivityPanel::Roll() {
  isRolling = true;
  auto countersWait = RewardManager::Instance().KeepCountersWaiting();
  // OnGardenClick has checked for a die, so there is an answer; value() would throw on an empty
  // one. From here on the steps, coins and prizes are saved, and leaving the page loses only the
  // show.
  EasterRoll roll = EasterModel::Roll().value();
  int field = roll.from;
  {
    TouchHold hold;
    owned->content = Str(EasterModel::DiceNum());
    Vec3 hand = die->object->Parent()->ToLocal(playBtn->Position());
    co_await die->StartRoll(roll.Steps(), hand, dieLands->LocalPosition());
    for (int step = 0; step < roll.Steps(); ++step) {
      // Follows the path over the start: from field 22 with four steps the dragon touches 23, 0, 1
      // and 2, and the lap is celebrated at the second. This needs as many places in fields as the
      // board has in a lap.
      field = (roll.from + step + 1) % static_cast<int>(fields.size());
      co_await Hop(field, step, roll.coins[step]);
      if (field == 0) co_await CelebrateLap(roll);
    }
    dragon->Play("dragon_idle", true);
    co_await Seconds(kArrives);
    die->object->SetActive(false);
  }
  if (roll.egg) co_await CrackEgg(field, *roll.egg);
  countersWait.reset();
  isRolling = false;
  Refresh();
  if (EasterModel::DiceNum() > 0) co_return;
  co_await Seconds(kPrizeFades);
  ShowGuide();
}

Routine EasterActivityPanel::Hop(int to, int step, int coins) {
  Vec3 place = PlaceOf(to);
  dragon->flipX = place.x < dragon->object->LocalPosition().x;
  dragon->Play("dragon_active");
  Play(kHops[step % std::size(kHops)]);
  co_await MoveLocalTo(dragon->object, place, kHop).SetEase(Ease::InOutSine);
  // This coin is only for the eye, as the model has credited it, and the hop doesn't wait for it
  // to land. A step that pays an egg or a stage instead has 0.
  if (coins > 0)
    MenuShop::Instance()->FlyNormalCoin(MenuShop::PlaceOf(*dragon->object), coins, nullptr, nullptr, false, kOneCoin);
}

Routine EasterActivityPanel::CelebrateLap(EasterRoll roll) {
  dragon->Play("dragon_active", true);  // for joy
  lapLight->SetPosition(dragon->object->Position());
  lapLight->SetActive(true);
  co_await MoveTo(lapLight.Get(), fillBar->object->Position(), kLightFlies).SetEase(Ease::InOutQuad);
  lapLight->SetActive(false);
  dragon->Play("dragon_idle", true);
  // roll.stage is the one played before the throw, so its laps plus one is what the bar shows
  // after this lap, even if that fills it.
  fillBar->PlayBarQuickFill(roll.stage.laps + 1);
  co_await Seconds(kBarFills);
  if (roll.stagePrize) {
    chest->object->SetActive(false);
    co_await Present(*roll.stagePrize, ChestOf(roll.stage).color);
    Play(AudioKind::Easter_SFX_LevelUp);
    ShowStage(EasterModel::Stage());
    EffectManager::Instance().PunchAnimPlayInTarget(chest->object, kBurst);
  }
  // The dragon is on the start, where no egg lies, so all nests are filled again before it walks
  // on. A throw of 6 from field 23 ends on 5 and cracks one of these.
  LayEggs(0);
}

Routine EasterActivityPanel::CrackEgg(int field, Grant won) {
  Play(AudioKind::Easter_SFX_TreadEgg);
  size_t index = std::ranges::find(EasterLapDatas::AllEggPos, field) - EasterLapDatas::AllEggPos.begin();
  Ref<Object> egg = eggs.at(index);
  // The kind is read back from the last digit of the sprite's name, as in Egg3, so the kinds must
  // stay below 10.
  int kind = egg->Get<Image>()->sprite->name.back() - '0';
  co_await eggScene->Crack(kind, egg);
  co_await Present(won);
}

Routine EasterActivityPanel::Present(Grant won, int chestColor) {
  // Raised before the show begins, so that done can lower it at any time and the wait at the end
  // still notices.
  isPresenting = true;
  auto done = WhileThere(this, [this] { isPresenting = false; });
  Play(AudioKind::Easter_REWARD_GET);
  if (chestColor > 0) {
    SignInSpineChest::color.Set(chestColor);
    MenuShop::Instance()->ShowInChest(won, {.chestPath = "SignIn_Chest", .waitTimeToShow = kChestStays}, done);
  } else {
    MenuShop::Instance()->ShowReward(won, {.quickGet = kQuickGet, .done = done});
  }
  co_await Until([this] { return !isPresenting; });
}

// ----- its other buttons

void EasterActivityPanel::OnMoreClick() {
  if (!isRolling) activity->OpenSources();
}
void EasterActivityPanel::OnInfoClick() {
  if (!isRolling) activity->ShowRules();
}

// For developers.
void EasterActivityPanel::Frame() {
  static const std::pair<const char*, void (*)()> kKeys[] = {
      {"C", EasterModel::ClearAllData},
      {"V", [] { EasterModel::SetDice(1); }},
      {"N", [] { EasterModel::SetDice(EasterModel::DiceNum() + 1); }},
      {"M", [] { EasterModel::SetDice(EasterModel::DiceNum() - 1); }},
      {"A", [] { EasterModel::AddPos(10); }}};
  if (isRolling || !ConsoleManager::HasOpenConsole()) return;
  for (auto [key, act] : kKeys) {
    if (!Input::KeyPressed(key)) continue;
    act();
    // Opened reads the field and the stage anew from the save, so the page follows the key at
    // once. The check above keeps this out of a roll, whose playback rests on the state before it.
    Opened();
    Refresh();
  }
}
