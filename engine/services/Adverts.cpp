#include "engine/services/Adverts.h"

#include <set>
#include <utility>

#include "engine/core/Static.h"
#include "engine/draw/Screen.h"
#include "engine/services/MainThread.h"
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
  std::set<AdvertType> ready;
  bool bannerShows = false, muted = false;
  std::optional<FullScreen> onShow;
  int shows = 0;
};
StaticObject<State> state;

Course CourseOf(AdvertType type) {
  auto& courses = Adverts::Pretend().courses;
  auto found = courses.find(type);
  return found == courses.end() ? Course::Good : found->second;
}

void End(bool paid) {
  FullScreen over = *std::exchange(state->onShow, std::nullopt);
  if (paid) over.answer(ShowAnswer::Paid, 0);
  over.answer(ShowAnswer::Closed, 0);
}

void Begin(AdvertType type, ShowCall answer) {
  double length = Adverts::Pretend().length;
  bool seenToItsEnd = CourseOf(type) != Course::ClosedEarly;
  if (!seenToItsEnd) length /= 2;
  int number = ++state->shows;
  state->onShow = FullScreen{number, type, Time::RealNow() + length, std::move(answer)};
  MainThread::PostLater(length, [=] {
    if (state->onShow && state->onShow->number == number) End(seenToItsEnd && type == AdvertType::Reward);
  });
}

}  // namespace

Adverts::Answers& Adverts::Pretend() {
  static Answers answers;
  return answers;
}

void Adverts::Load(AdvertType type, const std::string&, std::function<void(LoadAnswer)> answer) {
  Course course = CourseOf(type);
  if (course == Course::Silent) return;
  MainThread::PostLater(Pretend().delay, [=] {
    bool loaded = course != Course::NoFill && course != Course::LoadFails;
    if (loaded) state->ready.insert(type);
    answer(loaded ? LoadAnswer::Loaded : course == Course::NoFill ? LoadAnswer::NoFill : LoadAnswer::Failed);
  });
}

bool Adverts::IsReady(AdvertType type) { return state->ready.contains(type); }

void Adverts::Show(AdvertType type, ShowCall answer) {
  bool isBanner = type == AdvertType::Banner;
  bool fails = CourseOf(type) == Course::ShowFails || (!isBanner && state->onShow) || state->ready.erase(type) == 0;
  if (fails) return MainThread::Post([=] { answer(ShowAnswer::Failed, 0); });
  if (isBanner) {
    state->bannerShows = true;
  } else {
    Begin(type, answer);
  }
  MainThread::Post([answer, dollars = Pretend().dollars] {
    answer(ShowAnswer::Shown, 0);
    answer(ShowAnswer::Revenue, dollars);
  });
}

void Adverts::HideBanner() { state->bannerShows = false; }
void Adverts::SetMuted(bool muted) { state->muted = muted; }
bool Adverts::IsMuted() { return state->muted; }

int Adverts::BannerHeight() {
  constexpr int kPoints = 50, kPointsAcross = 360;  // of a phone's screen
  return state->bannerShows ? Screen::Width() * kPoints / kPointsAcross : 0;
}

std::optional<Adverts::Showing> Adverts::OnShow() {
  if (!state->onShow) return std::nullopt;
  return Showing{state->onShow->type, state->onShow->end - Time::RealNow()};
}

void Adverts::CloseByPlayer() {
  if (state->onShow) End(false);
}
