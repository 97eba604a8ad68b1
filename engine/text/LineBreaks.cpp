#include "engine/text/LineBreaks.h"

#include <thai/thwbrk.h>

#include <algorithm>
#include <string>

#include "engine/text/Scripts.h"

namespace {

constexpr std::u32string_view kNeverFirst =
    U"!%),.:;?]}¢°·’”‰†‡℃、。〃々〉》」』】〕〗〞︰︱︳﹐﹑﹒﹔﹕﹖﹗﹚﹜﹞！％），．：；？］｝～ー…‥ゝゞ"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
constexpr std::u32string_view kNeverLast = U"$(£¥‘“〈《「『【〔〖〝﹙﹛﹝＄（［｛￡￥";

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == 0x200B || c == 0x3000; }
bool IsLetter(char32_t c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c >= 0xC0; }
// Chinese and Japanese have no spaces: a Chinese line may break between any two. Korean breaks at its spaces.
bool IsIdeographic(char32_t c) {
  return (c >= 0x2E80 && c < 0x3130) || (c >= 0x3190 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) ||
         (c >= 0xFF01 && c < 0xFFA0) || (c >= 0x20000 && c < 0x40000);
}

bool IsHiragana(char32_t c) { return c >= 0x3041 && c < 0x30A0; }
bool IsKatakana(char32_t c) { return c > 0x30A0 && c < 0x3100 && c != U'・'; }

// Japanese breaks between phrases. Endings and particles are written in hiragana, so a phrase begins where those end.
bool BeginsJapanesePhrase(char32_t before, char32_t here) {
  if (std::u32string_view(U"、。！？!?・：…を").find(before) != std::u32string_view::npos) return true;
  if (IsHiragana(here)) return false;
  if (IsHiragana(before)) return before != U'お' && before != U'ご';  // polite beginnings of the next word
  return IsKatakana(before) != IsKatakana(here) && IsIdeographic(before) && IsIdeographic(here);
}

// "You fall! Try | again": a short word that begins a sentence doesn't stay alone at the end of a line.
bool EndsLoneWord(std::u32string_view text, size_t end) {
  constexpr size_t kShort = 3;
  size_t begin = end;
  while (begin > 0 && IsLetter(text[begin - 1])) --begin;
  return begin < end && end - begin <= kShort && begin > 1 && IsSpace(text[begin - 1]) &&
         std::u32string_view(U".!?…").find(text[begin - 2]) != std::u32string_view::npos;
}

// Thai words follow one another without a space: a dictionary tells them apart.
void FindThaiBreaks(std::u32string_view word, size_t start, std::vector<bool>& breaks) {
  std::wstring characters(word.begin(), word.end());
  std::vector<int> places(word.size());
  int count = th_brk_wc_find_breaks(nullptr, characters.c_str(), places.data(), places.size());
  for (int i = 0; i < count; ++i) breaks[start + places[i]] = true;
}

}  // namespace

std::vector<bool> FindLineBreaks(std::u32string_view text) {
  std::vector<bool> breaks(text.size() + 1);
  bool japanese = std::ranges::any_of(text, [](char32_t c) { return IsHiragana(c) || IsKatakana(c); });
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t before = i ? text[i - 1] : ' ', here = text[i];
    if (IsThai(here) && !IsThai(before)) {
      size_t end = i;
      while (end < text.size() && IsThai(text[end])) ++end;
      FindThaiBreaks(text.substr(i, end - i), i, breaks);
    }
    if (IsSpace(here)) continue;
    bool mayBegin = kNeverFirst.find(here) == kNeverFirst.npos;
    if (IsSpace(before)) {
      breaks[i] = i == 0 || (mayBegin && !EndsLoneWord(text, i - 1));  // French sets a blank before its "!"
    } else if (before == '-') {
      breaks[i] = i > 1 && IsLetter(text[i - 2]) && IsLetter(here);
    } else if (IsIdeographic(before) || IsIdeographic(here)) {
      breaks[i] =
          mayBegin && kNeverLast.find(before) == kNeverLast.npos && (!japanese || BeginsJapanesePhrase(before, here));
    }
  }
  breaks.resize(text.size());
  return breaks;
}

bool IsPoorBreak(std::u32string_view text, size_t place) {
  constexpr char32_t kAlphabetsEnd = 0x530;  // words of one letter are little ones in Latin and Cyrillic alone
  if (place < 2 || !IsSpace(text[place - 1])) return false;
  if (text[place] == U'—' || text[place] == U'–') return true;
  char32_t last = text[place - 2];
  return IsLetter(last) && last < kAlphabetsEnd && (place == 2 || IsSpace(text[place - 3]));
}
