#include "events/worldcup/panels/WorldCupMainPanel.h"

#include <algorithm>

#include "content/network/NetworkReflect.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "events/worldcup/WorldCupActivity.h"
#include "events/worldcup/panels/WorldCupItem.h"
#include "events/worldcup/panels/WorldCupSounds.h"
#include "events/worldcup/rules/WorldCupFan.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/timers/CountDownBar.h"

namespace {

constexpr double kBefore = 0.8, kSlide = 1.6, kChangePlaces = 0.9, kGrow = 0.3;  // seconds
constexpr double kBetweenNews = 6, kScroll = 0.4;
constexpr double kBarHeight = 114;  // design pixels, with the gap

double HeightOf(size_t place) { return -kBarHeight * (static_cast<double>(place) + 0.5); }

}  // namespace

void WorldCupMainPanel::Init(WorldCupActivity& event) {
  activity = &event;
  joinedTeam = WorldCupFan::JoinedTeam();
  match.emplace(event.Days());
  OldGameData = match->GetTargetTimeData(WorldCupFan::LastSeen(event.startTime));
  CountDownBar->CountTo(event.endTime);
  ownFootballs->content = Str(WorldCupFan::Footballs());
  MakeBars();
  ShowWinners(false);
  ShowDoubleTime();
  ShowTimeSlider();
  DisconectObj->SetActive(false);
  StartRoutine(Follow());
}

void WorldCupMainPanel::MakeBars() {
  UIRect& content = *TeamListView->content;
  content.SetHeight(kBarHeight * static_cast<double>(OldGameData.size()));
  bars.clear();
  for (const WorldCupTeam& team : match->TeamData()) {
    Object* bar = Instantiate(NationBar.Get(), content.object);
    bar->name = team.teamFlag;
    bar->SetActive(true);
    bars.emplace_back(bar->Get<WorldCupItem>())->Init(team);
  }
  SelfWorldCupItem->Init(match->Team(joinedTeam));
  // The bars begin as they go on, so that the leader's has a way to go too.
  int max = match->GetTargetTimeData(Moment()).front().football;
  for (size_t place = 0; place < OldGameData.size(); ++place) {
    WorldCupItem& bar = BarOf(OldGameData[place].teamId);
    UIRect::Of(bar.object)->SetAnchoredY(HeightOf(place));
    bar.Show(OldGameData[place], max);
    bar.ShowRank(static_cast<int>(place) + 1);
  }
  int own = PlaceOf(joinedTeam);
  SelfWorldCupItem->Show(OldGameData[own], max);
  SelfWorldCupItem->ShowRank(own + 1);
  BarOf(joinedTeam).object->Get<Image>()->sprite = SelfWorldCupItem->object->Get<Image>()->sprite;
  BarOf(joinedTeam).object->SetAsLastSibling();
  TeamListView->Show(*BarOf(joinedTeam).object);
}

WorldCupItem& WorldCupMainPanel::BarOf(int teamId) { return *bars.at(teamId - 1); }

int WorldCupMainPanel::PlaceOf(int teamId) const {
  return static_cast<int>(std::ranges::find(OldGameData, teamId, &WorldCupData::teamId) - OldGameData.begin());
}

void WorldCupMainPanel::ShowWinners(bool moves) {
  for (size_t place = 0; place < winners.size(); ++place) {
    Image& flag = *winners[place];
    Asset<Sprite> before = flag.sprite;
    WorldCupItem::ShowFlag(flag, match->Team(OldGameData[place].teamId));
    if (!moves || flag.sprite == before) continue;
    flag.object->SetLocalScale(0);
    ScaleTo(flag.object, 1, kGrow).SetEase(Ease::OutBack);
  }
}

void WorldCupMainPanel::ShowDoubleTime() {
  doubleTime->object->SetActive(WorldCupFan::IsInDoubleDateTime());
  if (WorldCupFan::IsInDoubleDateTime()) doubleTime->CountTo(WorldCupFan::DoubleTimeEnd());
}

// ----- the news

Routine WorldCupMainPanel::Follow() {
  co_await Seconds(kBefore);
  for (bool isFirst = true;; isFirst = false) {
    auto answer = std::make_shared<std::optional<bool>>();
    NetworkReflect::Instance().TryGetTime([answer](bool isKnown) { *answer = isKnown; });
    co_await Until([answer] { return answer->has_value(); });
    bool isConnected = **answer || isOpenTest;
    DisconectObj->SetActive(!isConnected);
    if (!isConnected) co_return;
    co_await RefreshState(isFirst);
    co_await Seconds(kBetweenNews);
  }
}

DateTime WorldCupMainPanel::Moment() const {
  ActivityWindow days = activity->Days();
  if (isOpenTest) return days.start.AddSeconds((days.end - days.start).TotalSeconds() * timeSlider->value);
  const NetworkReflect& web = NetworkReflect::Instance();
  if (!web.hasRecord()) return WorldCupFan::LastSeen(days.start);
  return web.worldTime().AddDays(ConsoleManager::HasOpenConsole() ? DateTimeExpend::DayChange() : 0);
}

Routine WorldCupMainPanel::RefreshState(bool isFirst) {
  DateTime now = Moment();
  std::vector<WorldCupData> before = std::exchange(OldGameData, match->GetTargetTimeData(now));
  int max = OldGameData.front().football, own = PlaceOf(joinedTeam);
  for (const WorldCupData& data : OldGameData) BarOf(data.teamId).SlideTo(data, max, kSlide);
  SelfWorldCupItem->SlideTo(OldGameData[own], max, kSlide);
  if (isFirst) SoundBase::Instance()->PlaySound(WorldCupSounds::kRoll);
  co_await Seconds(kSlide);
  WorldCupFan::NoteSeen(now);

  auto oldPlace = [&before](int teamId) {
    return static_cast<int>(std::ranges::find(before, teamId, &WorldCupData::teamId) - before.begin());
  };
  if (std::ranges::equal(before, OldGameData, {}, &WorldCupData::teamId, &WorldCupData::teamId)) co_return;
  for (int place = 0; place < std::ssize(OldGameData); ++place) {
    int teamId = OldGameData[place].teamId;
    WorldCupItem& bar = BarOf(teamId);
    MoveAnchoredYTo(bar.object, HeightOf(place), kChangePlaces).SetEase(Ease::InOutBack);
    bar.ShowRank(place + 1, oldPlace(teamId) - place);
  }
  ShowWinners(true);
  int risen = oldPlace(joinedTeam) - own;
  SelfWorldCupItem->ShowRank(own + 1, risen);
  if (risen != 0) {
    EffectManager::Instance().PunchAnimPlayInTarget(SelfWorldCupItem->object);
    SoundBase::Instance()->PlaySound(risen > 0 ? WorldCupSounds::kCheer : WorldCupSounds::kSigh);
  }
  co_await Seconds(kChangePlaces);
  if (isFirst && !TeamListView->IsDragged()) TeamListView->Show(*BarOf(joinedTeam).object, kScroll);
}

// ----- its buttons

void WorldCupMainPanel::OnPlayClick() {
  AddCallback([event = activity] {
    if (event) event->OpenNextCanGetItemLevel();
  });
  Close();
}

void WorldCupMainPanel::OnShopClick() {
  activity->OpenShop(WhileThere(this, [this] { ShowDoubleTime(); }));
}

void WorldCupMainPanel::OnInfoClick() { activity->ShowRules(); }

void WorldCupMainPanel::ShowTimeSlider() {
  timeSlider->object->SetActive(ConsoleManager::HasOpenConsole());
  timeBtn->object->Parent()->SetActive(ConsoleManager::HasOpenConsole());
}

void WorldCupMainPanel::OnBtnClick() {
  isOpenTest = !isOpenTest;
  timeBtn->content = isOpenTest ? "True" : "False";
  if (isOpenTest && DisconectObj->Active()) StartRoutine(Follow());
}

void WorldCupDescription::Show(const char* term, float x) {
  description->SetTerm(term);
  Vec3 place = pointy->LocalPosition();
  pointy->SetLocalPosition({x, place.y, place.z});
  desImage->SetActive(true);
}
