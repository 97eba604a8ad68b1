// What the panel tells of its level.
#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/text/Localization.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/around/Counter.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlay.h"
#include "level/road/start/MenuPlayFirstTip.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/hub/MenuHub.h"

using Orbis::Config::ChapterTemplateManager;

namespace {

constexpr const char* kRewardTerm = "Play_Reward";
constexpr double kCaptionWidth = 240, kWithoutCoins = 372;  // design pixels

int OpenLevel() { return CommonModel::Instance().OpenLevel(); }

void ShowOnly(const std::vector<Ref<Object>>& parts, int index) {
  for (int i = 0; const Ref<Object>& part : parts) part->SetActive(i++ == index);
}

std::string Landmark() {
  if (const std::string& own = PlayMode::Played().landmark; !own.empty()) return own;
  if (auto dungeon = PlayMode::dungeon()) return "Landmarks/" + dungeon->name;
  return Str("Landmarks/", ChapterTemplateManager::Instance().GetChapterNum(OpenLevel()));
}

void Replace(Image& image, const MenuPlay::BundlePicture& picture) {
  if (!picture.bundle.empty())
    image.sprite = AssetBundleManager::Instance().LoadAsset<Sprite>(picture.bundle, picture.name);
}

void ShowItem(ItemSlot& slot, TotalItemType type, const std::string& count) {
  slot.object->SetActive(true);
  slot.SetText(count);
  SpriteManager::Instance()->ShowIcon(slot.iconImage, type);
}

}  // namespace

// A challenge is one only at its first try.
LevelDifficult MenuPlay::ShownDifficulty() const {
  LevelDifficult difficulty = levelDifficult();
  bool hasPassed = difficulty == LevelDifficult::CHALLENGE && !LevelModel::Instance().IsFirstChallengeLevel(true);
  return hasPassed ? LevelDifficult::NORMAL : difficulty;
}

void MenuPlay::ShowStars() {
  auto dungeon = PlayMode::dungeon();
  int earned = dungeon ? Preferences::GetInt(PlayMode::DungeonStarsKey(dungeon->name, PlayMode::DungeonLevel()))
                       : CommonModel::Instance().GetLevelStarsCount(OpenLevel());
  starArea->SetActive(earned > 0);
  for (int i = 0; const Ref<Object>& star : stars) star->SetActive(i++ < earned);
}

void MenuPlay::TargetImage() {
  LevelDifficult difficulty = ShownDifficulty();
  if (difficulty != levelDifficult()) LevelModel::Instance().SetChallengeLevelResult(LevelModel::NoChallenge);
  LevelData::challengeLoad = -1;
  TitleText->RenewLabelText();
  ShowTarget(difficulty);
  Dress(difficulty);
  gemAtStake->SetActive(PlayMode::IsInDungeon() && PlayMode::dungeon()->hasGemLives);
  bool isChallenge = difficulty == LevelDifficult::CHALLENGE && extraTitleFromAB->bundle.empty() &&
                     LevelLocalBtnType != ::LevelLocalBtnType::Halloween;
  for (const Ref<Object>& part : showGameObject) part->SetActive(isChallenge);
  if (isChallenge) ShowChallengePrize();
}

void MenuPlay::Dress(LevelDifficult difficulty) {
  using enum ::LevelLocalBtnType;
  const Look& look = looks.at(static_cast<size_t>(difficulty));
  theme->main = look.frame;
  theme->second = LevelLocalBtnType == PeakRank    ? peakRankRibbon
                  : LevelLocalBtnType == Halloween ? halloweenRibbon
                                                   : look.ribbon;
  if (std::string landmark = Landmark(); Assets::Exists<Sprite>(landmark)) theme->head = Assets::Load<Sprite>(landmark);
  theme->Apply();
  Replace(*theme->ribbonImage, *extraTitleFromAB);
  Replace(*theme->frameImage, *extraBaseUIFromAB);
  Replace(*theme->headImage, *extraHeadFromAB);
}

void MenuPlay::ShowChallengePrize() {
  std::vector<SubItemData> prize = LevelModel::Instance().AwardChallengeLevelReward().GetItems();
  for (size_t i = 0; Object * slot : challengeRewardParent->Children()) {
    slot->SetActive(false);
    if (i < prize.size()) ShowItem(*slot->Get<ItemSlot>(), prize[i].type, GameStrings::ToSlotString(prize[i]));
    ++i;
  }
}

void MenuPlay::ShowTarget(LevelDifficult difficulty) {
  bool isOwn = !*extraGetTarget;
  TargetText->object->SetActive(isOwn);
  targetCaption->object->SetActive(isOwn);
  difficultBar->SetActive(isOwn && difficulty == LevelDifficult::HARD);
  extraDifficultBar->SetActive(isOwn && difficulty == LevelDifficult::HEROIC);
  if (!isOwn) {
    ShowOnly(targetImages, -1);
    closeRemoveGameObjects.push_back(Instantiate((*extraGetTarget)(), extraTargetArea.Get()));
    return closeRemoveGameObjects.back()->SetLocalPosition({});
  }
  TargetType target = LevelData::GetTarget();
  int total = LevelData::GetTotalTargetCount();
  TargetText->content = target == TargetType::RescuePets ? Str(total, "/", total) : Str(total);
  constexpr TargetType kPictures[] = {TargetType::Flee, TargetType::RescuePets, TargetType::AllEliminate};
  if (auto found = std::ranges::find(kPictures, target); found != std::end(kPictures)) {
    ShowOnly(targetImages, static_cast<int>(found - kPictures));
    // The ghost's number counts rows, which its goal doesn't tell.
    targetCaption->SetTerm(target == TargetType::Flee ? "Goal_Rows" : Str("Goal_", static_cast<int>(target)));
  }
}

void MenuPlay::ShowPanelByType() {
  using enum ::LevelLocalBtnType;
  constexpr const char* kChristmasNote = "isChristamsActivity_2022";  // for the level, where no event runs
  GameInfoManager& notes = GameInfoManager::Instance();
  bool isOnMap = Scenes::ActiveName() != "game";
  if (isOnMap) notes.AddGameTempData(kChristmasNote, isChristmas());
  ::LevelLocalBtnType kind = LevelLocalBtnType;
  StarsParent->SetActive(kind == Normal);
  for (const MenuPlayTitle& title : menuPlayTitles) {
    bool isShown = title.levelLocalBtnType == kind ||
                   (title.levelLocalBtnType == Christmas && notes.GetGameTempData(kChristmasNote, false, false)) ||
                   (title.levelLocalBtnType == HalloweenNormal && isOnMap && kind == Normal && isHalloween());
    for (const Ref<Object>& part : title.objs) part->SetActive(isShown);
  }
}

// ----- rewards

void MenuPlay::CheckActivityIcon() {
  openPanelCheck->Raise(1);
  targetItem = activityReward().value_or(TabItem());  // or else the icon of a task for which the level counts
  Guarded("MenuPlay.ShowRewards", [this] { ShowRewards(); });
  promisePlace->SetActive(!tempLevelPrefab->empty() && !DiffcultRewardParent->Active());
  for (const Asset<Template>& extra : *tempLevelPrefab) {
    if (extra) closeRemoveGameObjects.push_back(Instantiate(extra, playButton->Parent()));
  }
}

ItemPackage MenuPlay::GetItemPackage() {
  LevelModel& levels = LevelModel::Instance();
  bool isWon = levels.IsHavePassLevel();
  if (isWon && PlayMode::Played().kind != PlayMode::Kind::Contest && TargetItemType() == TotalItemType::None) return {};
  bool paysCoins = !isWon && PlayMode::Played().paysCoins;
  std::vector<SubItemData> items;
  if (int coins = paysCoins ? levels.AwardCoinCountByLevelDiffculty() : 0)
    items.push_back({TotalItemType::Coin, coins});
  if (TargetItemType() != TotalItemType::None && TargetItemCount() > 0) items.push_back(*targetItem);
  return ItemPackage(items);
}

void MenuPlay::ShowRewards() {
  ItemPackage package = PlayMode::IsInDungeon() ? ItemPackage() : GetItemPackage();
  LevelDifficult difficulty = ShownDifficulty();
  firstTip->object->SetActive(false);
  DiffcultRewardParent->SetActive(package.GetItemCount() > 0 && difficulty != LevelDifficult::CHALLENGE);
  if (!DiffcultRewardParent->Active()) return;
  ShowOnly(DiffcultRewards, static_cast<int>(difficulty));
  coinReward->object->SetActive(false);
  itemReward->object->SetActive(false);
  LocalizedText& caption = *DiffcultRewardParent->Find("Caption")->Get<LocalizedText>();
  UIRect& captionRect = *UIRect::Of(caption.object);
  caption.SetTerm(kRewardTerm);
  captionRect.SetWidth(kCaptionWidth);
  bool isTask = !activityReward();
  for (const SubItemData& item : package.items()) {
    if (item.type == TotalItemType::Coin) {
      ShowItem(*coinReward, item.type, GameStrings::ToSlotString(item));
    } else {
      // What a task counts isn't a thing that he gets.
      ShowItem(*itemReward, item.type, isTask && item.num == 1 ? "" : Str("x", item.num));
      SpriteManager::Instance()->ShowIcon(firstTip->icon, item.type);
      // What it is for. Beside coins only a task needs that: "Win to get" would promise it, too.
      bool hasCoins = package.GetItemCount() > 1;
      std::string own = Str(kRewardTerm, "_", isTask ? "Task" : ToName(item.type), hasCoins ? "_Coins" : "");
      if (!Localization::HasTerm(own)) continue;
      caption.SetTerm(own);
      captionRect.SetWidth(hasCoins ? kCaptionWidth : kWithoutCoins);
    }
  }
  bool isFirstTry = LostTries::Of(OpenLevel()) == 0;
  firstTryBanner->SetActive(isFirstTry && itemReward->object->Active() && hasFirstReward());
  firstTipBtn->SetActive(firstTryBanner->Active());
}

void MenuPlay::ShowChallengeLevelGuide() {
  constexpr const char* kShown = "ChallengeLevel_Guide";
  if (clickPlay || isQuitting || !challengeRewardParent->ActiveInHierarchy() || Preferences::GetInt(kShown) != 0)
    return;
  Preferences::SetInt(kShown, 1);
  MenuHub::PointAt(blackening.Get(), "ChallengeLevel_Tip4", {.isRect = true, .letsTouchesThrough = true});
}
