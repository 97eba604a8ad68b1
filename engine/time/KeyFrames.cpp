#include "engine/time/KeyFrames.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Str.h"

namespace {

// "TIME:VALUE TIME:VALUE", with rising times. The call reads one value and answers whether it could.
template <class Call>
bool ReadKeys(std::string_view text, const Call& call) {
  double before = -1e300;
  while (!text.empty()) {
    size_t space = std::min(text.find(' '), text.size());
    std::string_view key = text.substr(0, space);
    text.remove_prefix(std::min(space + 1, text.size()));
    if (key.empty()) continue;
    size_t colon = key.find(':');
    if (colon == std::string_view::npos) return false;
    auto time = ToNumber<double>(key.substr(0, colon));
    if (!time || *time <= before || !call(before = *time, key.substr(colon + 1))) return false;
  }
  return true;
}

template <class Keys, class Write>
std::string WriteKeys(const Keys& keys, const Write& write) {
  std::string text;
  for (const auto& key : keys) text += Str(text.empty() ? "" : " ", key.time, ":", write(key));
  return text;
}

// The last key at or before a time.
template <class Keys>
auto KeyBefore(const Keys& keys, double time) {
  auto after = std::upper_bound(keys.begin(), keys.end(), time, [](double t, const auto& key) { return t < key.time; });
  return after == keys.begin() ? keys.end() : after - 1;
}

}  // namespace

// ----- numbers

bool KeyFrames::ReadFieldText(std::string_view text) {
  std::vector<Key> keys;
  bool fits = ReadKeys(text, [&](double time, std::string_view value) {
    bool corner = value.ends_with('!');
    if (corner) value.remove_suffix(1);
    auto number = ToNumber<double>(value);
    keys.push_back({time, number.value_or(0), corner});
    return number.has_value();
  });
  if (!fits) return false;
  keys_ = std::move(keys);
  Join(keys_);
  return true;
}

std::string KeyFrames::FieldText() const {
  return WriteKeys(keys_, [](const Key& key) { return Str(key.value, key.corner ? "!" : ""); });
}

// Between two neighbours a smooth key takes their mean slope, never so steep that the curve would swing beyond them; at
// a turning point it is flat. A corner takes what makes its side a parabola, or a straight line to another corner.
void KeyFrames::Join(const std::vector<Key>& keys) {
  auto slope = [&](size_t i) { return (keys[i + 1].value - keys[i].value) / (keys[i + 1].time - keys[i].time); };
  std::vector<double> smooth(keys.size());
  for (size_t i = 1; i + 1 < keys.size(); ++i) {
    double in = slope(i - 1), out = slope(i);
    if (in * out <= 0) continue;
    smooth[i] = std::copysign(std::min({std::abs(in + out) / 2, 3 * std::abs(in), 3 * std::abs(out)}), in);
  }
  curve_.keys.clear();
  for (size_t i = 0; i < keys.size(); ++i) {
    CurveKey key{keys[i].time, keys[i].value, smooth[i], smooth[i]};
    auto corner = [&](size_t side, size_t other) {
      return keys[other].corner ? slope(side) : 2 * slope(side) - smooth[other];
    };
    if (keys[i].corner && i > 0) key.in = corner(i - 1, i - 1);
    if (keys[i].corner && i + 1 < keys.size()) key.out = corner(i, i + 1);
    curve_.keys.push_back(key);
  }
}

void KeyFrames::GoRound(double seconds) {
  if (keys_.size() < 2 || seconds <= 0) return;
  // Two rounds on either side, so that the first and last slopes have their neighbours. A key at each end is one and
  // the same moment; what it gained in a round, the next begins with.
  bool closed = keys_.back().time - keys_.front().time >= seconds - 1e-9;
  double gain = closed ? keys_.back().value - keys_.front().value : 0;
  std::vector<Key> round;
  for (int at = -2; at <= 2; ++at) {
    for (size_t i = 0; i + closed < keys_.size(); ++i) {
      round.push_back({keys_[i].time + at * seconds, keys_[i].value + at * gain, keys_[i].corner});
    }
  }
  Join(round);
  auto& all = curve_.keys;
  auto beyond = std::find_if(all.begin(), all.end(), [&](const CurveKey& key) { return key.time >= seconds; });
  all.erase(beyond + 1, all.end());
  auto after = std::find_if(all.begin(), all.end(), [](const CurveKey& key) { return key.time > 0; });
  all.erase(all.begin(), after - 1);
}

void MotionFrames::GoRound(double seconds) {
  for (KeyFrames* one : {&x, &y, &angle, &scale, &scaleX, &scaleY}) one->GoRound(seconds);
}

// ----- words

bool WordFrames::ReadFieldText(std::string_view text) {
  std::vector<Key> keys;
  bool fits = ReadKeys(text, [&](double time, std::string_view word) {
    keys.push_back({time, std::string(word)});
    return !word.empty();
  });
  if (fits) keys_ = std::move(keys);
  return fits;
}

std::string WordFrames::FieldText() const {
  return WriteKeys(keys_, [](const Key& key) { return key.word; });
}

const std::string* WordFrames::At(double time) const {
  auto key = KeyBefore(keys_, time);
  return key == keys_.end() ? nullptr : &key->word;
}

// ----- colours

bool ColorFrames::ReadFieldText(std::string_view text) {
  std::vector<Key> keys;
  bool fits = ReadKeys(text, [&](double time, std::string_view color) {
    keys.push_back({time, {}});
    return keys.back().color.ReadFieldText(color);
  });
  if (fits) keys_ = std::move(keys);
  return fits;
}

std::string ColorFrames::FieldText() const {
  return WriteKeys(keys_, [](const Key& key) { return key.color.FieldText(); });
}

Color ColorFrames::At(double time) const {
  if (keys_.empty()) return {};
  auto key = KeyBefore(keys_, time);
  if (key == keys_.end()) return keys_.front().color;
  auto next = key + 1;
  return next == keys_.end() ? key->color
                             : Blend(key->color, next->color, (time - key->time) / (next->time - key->time));
}
