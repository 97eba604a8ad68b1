/*
 * Acts out an advert network in memory, with a count of loaded adverts per type and at most one
 * full-screen advert at a time. Load adds to the stock after a delay, Show takes from it, and
 * Begin and End frame a full-screen advert by pausing and resuming sound. The courses in Pretend
 * decide how each call turns out. Answers from Load and Show go through MainThread.
 */
#include "engine/services/Adverts.h"

#include <algorithm>
#include <utility>

#include "engine/core/Static.h"
#include "engine/draw/Screen.h"
#include "engine/services/MainThread.h"
#include "engine/sound/Sound.h"
#include "engine/time/Time.h"

namespace {

using Adverts::Course;
using Adverts::LoadAnswer;
using Adverts::ShowAnswer;
using ShowCall = std::function<void(ShowAnswer, double)>;

struct FullScreen {
  int number;  // tells its own end from that of an earlier one
  AdvertType type;
  double end;
  ShowCall answer;
};

struct State {
  std::map<AdvertType, int> stock;
  bool bannerStands = false, bannerShows = false, muted = false;
  std::optional<FullScreen> onShow;
  int shows = 0;
};
StaticObject<State> state;

Course CourseOf(AdvertType type) {
  auto& courses = Adverts::Pretend().courses;
  auto found = courses.find(type);
  return found == courses.end() ? Course::Good : found->second;
}

void End(int payments) {
  // Needs an advert on show. It is taken out of the state before any answer runs, so that an
  // answer may already show the next one.
  FullScreen over = *std::exchange(state->onShow, std::nullopt);
  Sound::Pause(false);
  while (payments-- > 0) over.answer(ShowAnswer::Paid, 0);
  over.answer(ShowAnswer::Closed, 0);
}

void Begin(AdvertType type, Course course, ShowCall answer) {
  double length = Adverts::Pretend().length;
  int number = ++state->shows;
  state->onShow = FullScreen{number, type, Time::RealNow() + length, std::move(answer)};
  Sound::Pause(true);
  bool isCutShort = course == Course::ClosedEarly;
  // With a length of 5 an advert that is closed early ends after 2.5 seconds, though OnShow still
  // counts down from 5.
  MainThread::PostLater(isCutShort ? length / 2 : length, [=] {
    // The player may have closed this advert and another may have begun since; the number keeps
    // this timer from ending the later one.
    if (state->onShow && state->onShow->number == number) End(isCutShort ? 0 : course == Course::PaysTwice ? 2 : 1);
  });
}

}  // namespace

Adverts::Answers& Adverts::Pretend() {
  static Answers answers;
  return answers;
}

bool Adverts::Choose(std::string_view word) {
  static const std::map<std::string_view, Course> ofLoads{{"good", Course::Good},
                                                          {"no-fill", Course::NoFill},
                                                          {"load-fails", Course::LoadFails},
                                                          {"silent", Course::Silent}};
  static const std::map<std::string_view, Course> ofShows{
      {"close-early", Course::ClosedEarly}, {"show-fails", Course::ShowFails}, {"pay-twice", Course::PaysTwice}};
  if (ofShows.contains(word)) {
    // Leaves the stock and the courses per type alone; the next full-screen Show takes this and
    // clears it.
    Pretend().next = ofShows.at(word);
    return true;
  }
  if (!ofLoads.contains(word)) return false;
  Pretend().next.reset();
  for (const auto& [number, name] : NamesOf<AdvertType>().byValue)
    Pretend().courses[AdvertType(number)] = ofLoads.at(word);
  // Without this, adverts loaded earlier could still be shown. "good" keeps them.
  if (word != "good") state->stock.clear();
  return true;
}

void Adverts::Load(AdvertType type, const std::string&, std::function<void(LoadAnswer)> answer) {
  // Read at the call, so a change of course during the delay doesn't touch a load already under
  // way.
  Course course = CourseOf(type);
  if (course == Course::Silent) return;
  MainThread::PostLater(Pretend().delay, [=] {
    bool loaded = course != Course::NoFill && course != Course::LoadFails;
    if (loaded) ++state->stock[type];
    answer(loaded ? LoadAnswer::Loaded : course == Course::NoFill ? LoadAnswer::NoFill : LoadAnswer::Failed);
  });
}

int Adverts::Stock(AdvertType type) { return state->stock[type]; }
void Adverts::Drop(AdvertType type) { state->stock.erase(type); }

void Adverts::Show(AdvertType type, ShowCall answer) {
  bool isBanner = type == AdvertType::Banner;
  // The course set for the next advert is used up even if this Show then fails. A banner leaves it
  // for the full-screen advert to come.
  Course course = isBanner ? CourseOf(type) : std::exchange(Pretend().next, std::nullopt).value_or(CourseOf(type));
  bool fails = course == Course::ShowFails || !IsReady(type) || (!isBanner && state->onShow);
  // A failed show costs a loaded advert of either kind, if there is one. A banner that succeeds
  // costs none, so a stock of 1 stays 1 and it can be shown again.
  if (IsReady(type) && (fails || !isBanner)) --state->stock[type];
  if (fails) return MainThread::Post([=] { answer(ShowAnswer::Failed, 0); });
  if (isBanner) {
    state->bannerStands = state->bannerShows = true;
  } else {
    Begin(type, course, answer);
  }
  MainThread::Post([answer, dollars = Pretend().dollars] {
    answer(ShowAnswer::Shown, 0);
    answer(ShowAnswer::Revenue, dollars);
  });
}

// Only the frame stands, so BannerHeight already gives its room while ShowsBanner stays false.
void Adverts::OpenBanner() { state->bannerStands = true; }
bool Adverts::ShowsBanner() { return state->bannerShows; }
void Adverts::HideBanner() { state->bannerStands = state->bannerShows = false; }
void Adverts::SetMuted(bool muted) { state->muted = muted; }
bool Adverts::IsMuted() { return state->muted; }

int Adverts::BannerHeight() {
  constexpr int kPoints = 50, kPointsAcross = 360;  // of a phone's screen
  // A wider screen gets no higher banner, or it would cover the buttons at the foot of a panel.
  int across = std::min(Screen::Width(), static_cast<int>(Screen::Height() * kDesignWidth / kDesignHeight));
  // Multiplies first, because 50 / 360 in whole numbers is 0. For 1080 pixels across it gives 150.
  return state->bannerStands ? across * kPoints / kPointsAcross : 0;
}

std::optional<Adverts::Showing> Adverts::OnShow() {
  if (!state->onShow) return std::nullopt;
  return Showing{state->onShow->type, state->onShow->end - Time::RealNow()};
}

void Adverts::CloseByPlayer() {
  // No payment, only the Closed answer. Without an advert on show it does nothing, as End needs
  // one.
  if (state->onShow) End(0);
}
