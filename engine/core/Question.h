// What code asks of those that it may not include: the game of its features, the foundation of the game. It stands
// beside the code that asks, and any number may answer, each in its register.cpp:
//
//   static inline Question<bool()> isFreeToPlay;                // in the class that asks
//   LevelEntry::isFreeToPlay.Answer(&Dungeon::IsOpen);          // in features/dungeons/register.cpp
//   if (isFreeToPlay()) ...
//
// Answers stay for the life of the program, also over a restart in place: they keep no state of their own.
#pragma once

#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

template <class Signature>
class Question;

template <class Result, class... Arguments>
class Question<Result(Arguments...)> {
 public:
  using Call = std::function<Result(Arguments...)>;

  void Answer(Call call) { answers_.push_back(std::move(call)); }
  bool IsAnswered() const { return !answers_.empty(); }

  // The first answer that says something: true, not 0, not null, an optional with a value. Without one: false, 0, none.
  // A question without a result is told to all.
  Result operator()(Arguments... arguments) const {
    for (const Call& call : answers_) {
      if constexpr (std::is_void_v<Result>) {
        call(arguments...);
      } else if (Result result = call(arguments...)) {
        return result;
      }
    }
    return Result();
  }

  // What each one answers, in their order.
  auto All(Arguments... arguments) const {
    std::vector<Result> results;
    for (const Call& call : answers_) results.push_back(call(arguments...));
    return results;
  }

  // For tests: the only answer for as long as it lives.
  class Pretended {
   public:
    Pretended(Question& question, Call call) : question_(question), real_(std::exchange(question.answers_, {call})) {}
    ~Pretended() { question_.answers_ = std::move(real_); }
    Pretended(const Pretended&) = delete;
    Pretended& operator=(const Pretended&) = delete;

   private:
    Question& question_;
    std::vector<Call> real_;
  };
  [[nodiscard]] Pretended Pretend(Call call) { return {*this, std::move(call)}; }

 private:
  std::vector<Call> answers_;
};
