#include "engine/text/LineBreaks.h"

#include <unicode/brkiter.h>

#include <algorithm>
#include <memory>

#include "engine/text/Scripts.h"

namespace {

constexpr std::u32string_view kNeverFirst =
    U"!%),.:;?]}¢°·’”‰†‡℃、。〃々〉》」』】〕〗〞︰︱︳﹐﹑﹒﹔﹕﹖﹗﹚﹜﹞！％），．：；？］｝～ー…‥ゝゞ"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
constexpr std::u32string_view kNeverLast = U"$(£¥‘“〈《「『【〔〖〝﹙﹛﹝＄（［｛￡￥";

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == 0x200B || c == 0x3000; }
bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }
bool IsLetter(char32_t c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c >= 0xC0; }
// Chinese and Japanese have no spaces: a Chinese line may break between any two. Korean breaks at its spaces.
bool IsIdeographic(char32_t c) {
  return (c >= 0x2E80 && c < 0x3130) || (c >= 0x3190 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) ||
         (c >= 0xFF01 && c < 0xFFA0) || (c >= 0x20000 && c < 0x40000);
}

bool IsHiragana(char32_t c) { return c >= 0x3041 && c < 0x30A0; }
bool IsKatakana(char32_t c) { return c > 0x30A0 && c < 0x3100 && c != U'・'; }
bool IsJapanese(std::u32string_view text) {
  return std::ranges::any_of(text, [](char32_t c) { return IsHiragana(c) || IsKatakana(c); });
}

// Japanese breaks between phrases. Endings and particles are written in hiragana, so a phrase begins where those end.
bool BeginsJapanesePhrase(char32_t before, char32_t here) {
  if (std::u32string_view(U"、。！？!?・：…を").find(before) != std::u32string_view::npos) return true;
  if (IsHiragana(here)) return false;
  if (IsHiragana(before)) return before != U'お' && before != U'ご';  // polite beginnings of the next word
  return IsKatakana(before) != IsKatakana(here) && IsIdeographic(before) && IsIdeographic(here);
}

// Where the word begins that ends there.
size_t BeginOfWord(std::u32string_view text, size_t end) {
  while (end > 0 && IsLetter(text[end - 1])) --end;
  return end;
}

// "You fall! Try | again": a short word that begins a sentence doesn't stay alone at the end of a line.
bool EndsLoneWord(std::u32string_view text, size_t end) {
  constexpr size_t kShort = 3;
  size_t begin = BeginOfWord(text, end);
  return begin < end && end - begin <= kShort && begin > 1 && IsSpace(text[begin - 1]) &&
         std::u32string_view(U".!?…").find(text[begin - 2]) != std::u32string_view::npos;
}

// A little word belongs to the next one: of one letter in Latin, of two at most in Cyrillic. Others don't have any.
bool EndsLittleWord(std::u32string_view text, size_t end) {
  constexpr char32_t kCyrillic = 0x400, kAlphabetsEnd = 0x530;
  size_t begin = BeginOfWord(text, end);
  if (begin == end || text[begin] >= kAlphabetsEnd || (begin > 0 && !IsSpace(text[begin - 1]))) return false;
  return end - begin <= (text[begin] < kCyrillic ? 1 : 2);
}

// "In", "of", "every", "to" and their like: no Thai line ends with one.
bool LeadsThaiWord(std::u32string_view word) {
  constexpr std::u32string_view kLeading[] = {U"การ", U"ความ", U"ทุก", U"ใน", U"ของ", U"จาก", U"กับ",
                                              U"และ", U"หรือ",  U"ที่",  U"ให้", U"เพื่อ", U"จะ",  U"ไม่"};
  return std::ranges::find(kLeading, word) != std::end(kLeading);
}

// Thai counts with a word for the kind of thing, which stays beside its number: "300 ลูก".
bool ContinuesThaiNumber(std::u32string_view text, size_t i) {
  return i > 1 && IsThai(text[i]) && IsSpace(text[i - 1]) && IsDigit(text[i - 2]);
}

// Thai has spaces between phrases, and around numbers.
bool IsInsideThaiPhrase(std::u32string_view text, size_t i) {
  return IsThai(text[i]) ? !IsSpace(text[i - 1]) : IsDigit(text[i]) && i > 1 && IsThai(text[i - 2]);
}

// Chinese and Thai words follow one another without a space: a dictionary tells them apart.
std::vector<bool> FindWords(std::u32string_view text) {
  UErrorCode problem = U_ZERO_ERROR;
  static const std::unique_ptr<icu::BreakIterator> dictionary(
      icu::BreakIterator::createWordInstance(icu::Locale::getChinese(), problem));
  std::vector<bool> begins(text.size());
  if (!dictionary) return begins;
  icu::UnicodeString characters;
  for (char32_t character : text) characters.append(static_cast<UChar32>(character));
  dictionary->setText(characters);
  for (int place = 0; place < characters.length(); place = dictionary->next())
    begins[characters.countChar32(0, place)] = true;
  return begins;
}

}  // namespace

std::vector<bool> FindLineBreaks(std::u32string_view text) {
  std::vector<bool> breaks(text.size() + 1);
  bool japanese = IsJapanese(text);
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t before = i ? text[i - 1] : ' ', here = text[i];
    if (IsThai(here) && !IsThai(before)) {
      size_t end = i;
      while (end < text.size() && IsThai(text[end])) ++end;
      std::vector<bool> words = FindWords(text.substr(i, end - i));
      for (size_t word = i, k = i + 1; k < end; ++k) {
        if (!words[k - i]) continue;
        breaks[k] = !LeadsThaiWord(text.substr(word, k - word));
        word = k;
      }
    }
    if (IsSpace(here)) continue;
    bool mayBegin = kNeverFirst.find(here) == kNeverFirst.npos;
    if (IsSpace(before)) {
      // French sets a blank before its "!".
      breaks[i] = i == 0 || (mayBegin && !EndsLoneWord(text, i - 1) && !ContinuesThaiNumber(text, i));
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

std::vector<bool> FindPoorBreaks(std::u32string_view text) {
  std::vector<bool> poor(text.size());
  bool chinese = std::ranges::any_of(text, IsIdeographic) && !IsJapanese(text);
  std::vector<bool> words = chinese ? FindWords(text) : std::vector<bool>(text.size(), true);
  for (size_t i = 1; i < text.size(); ++i) {
    bool isDash = text[i] == U'—' || text[i] == U'–';
    poor[i] =
        !words[i] || IsInsideThaiPhrase(text, i) || (IsSpace(text[i - 1]) && (isDash || EndsLittleWord(text, i - 1)));
  }
  return poor;
}
