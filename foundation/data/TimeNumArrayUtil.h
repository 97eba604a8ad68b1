// Calendar boundaries, draws by chance and sums over lists that many features share. For an even pick take
// engine/time/Random.h.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "engine/core/Math.h"
#include "engine/time/DateTime.h"
#include "engine/time/Random.h"
#include "engine/time/Routine.h"

class Object;
class Sprite;

class TimeNumArrayUtil {
 public:
  // ----- calendar
  // In the week after the origin's, or more weeks later. Weeks end on Sunday; dayOfWeek 1 is Monday.
  static DateTime GetNextWeekTime(DateTime originTime, int dayOfWeek, int appointedTime = 0, int extraWeeks = 0);
  static DateTime GetNextMonthTime(DateTime originTime);  // its first midnight

  // ----- chance. Draws for looks and rewards; a level hands over its own source
  static bool CheckChance(float chance, RandomSource& source = Random::Source()) { return source.Value() < chance; }
  // An index, each as likely as its weight; 0 when all are 0.
  static int RandomChance(std::span<const int> weights, RandomSource& source = Random::Source());
  static int RandomChance(std::span<const float> weights, RandomSource& source = Random::Source());
  // Different indices in rising order, never more than there are weights.
  static std::vector<int> RandomChanceArray(int num, std::span<const float> weights,
                                            RandomSource& source = Random::Source());
  // Different numbers from 0 (else 1) to MaxNum - 1, the early places inclined to low ones.
  static std::vector<int> GetRandomArray(int MaxNum, int length, bool useZero);
  // An index whose flag is off; 0 when all are on.
  static int GetRandomInFilledArray(std::span<const bool> flags);

  // ----- lists
  // Where a count lies on a track of steps that follow one another.
  struct Boundary {
    int progress;  // into the step
    int next;      // the step's length
    int flag;      // the step's index
  };
  static Color ColorMix(Color a, Color b, float originPart);  // opaque
  // One action that runs all that are there.
  static std::function<void()> MixActions(std::vector<std::function<void()>> actions);

  // Nothing in the game calls these.

  // The next moment at that full hour.
  static DateTime GetNextAppointedTime(DateTime originTime, int appointedTime);
  template <class Array>
  static void ShuffleArray(Array& array) {
    Random::Shuffle(array);
  }
  // With canFull a full step isn't left yet; with loop the last one repeats for ever.
  static Boundary GetArrayBoundary(int num, std::span<const int> steps, bool canFull = false, bool loop = false);
  static int GetProgressionNum(int countNum) { return countNum < 1 ? 0 : countNum * (countNum - 1) / 2; }  // 0 1 3 6 10
  // The order-th page of a list, filled up with 0.
  static std::vector<int> GetSliceFromArray(std::span<const int> origin, int delta, int order);
  static int NumMapping(int value, int fromMin, int fromMax, int toMin, int toMax);  // from one range to another
  template <class List, class Filter>
  static List FilterArray(const List& array, const Filter& filter) {
    List passed;
    for (const auto& element : array) {
      if (filter(element)) passed.push_back(element);
    }
    return passed;
  }
  template <class Map>
  static typename Map::key_type GetDictionaryFirstKey(const Map& dictionary) {
    return dictionary.empty() ? typename Map::key_type() : dictionary.begin()->first;
  }
  static Vec2 CountTargetSpriteFitToRect(const Sprite* sprite, Vec2 maxSize);  // as large as fits, in proportion
  static void SetTargetCanvasToUILayer(Object* target, bool includeChildren = false);
  // Makes or destroys copies at the list's end until there are that many. Without an origin the first one is copied,
  // without a parent the copies go beside the origin.
  static void ArrayFitCount(int targetNum, std::vector<Ref<Object>>& nowTransforms, Object* origin = nullptr,
                            Object* parent = nullptr);
  // Runs the action, if there is one, once the layout of this frame stands.
  static Routine RebuildEnumerator(std::function<void()> action);
  static bool IsNowWithinTime(DateTime front, DateTime after);  // on the game clock, both ends excluded
  // An element of a list that isn't empty; one equal to the target comes as much more rarely as the ratio says.
  template <class List, class Element>
  static auto& GetRandomObjectByRate(List& list, const Element& target, float reductionRatio,
                                     RandomSource& source = Random::Source());
  template <class List>
  static void Shuffle(List& list) {
    Random::Shuffle(list);
  }
};

template <class List, class Element>
auto& TimeNumArrayUtil::GetRandomObjectByRate(List& list, const Element& target, float reductionRatio,
                                              RandomSource& source) {
  float count = static_cast<float>(std::size(list)), reduced = reductionRatio / count;
  float draw = source.Value();
  for (auto& element : list) {
    draw -= element == target ? reduced : (1 - reduced) / (count - 1);
    if (draw < 0) return element;
  }
  return *std::begin(list);
}
