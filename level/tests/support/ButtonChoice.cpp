#include "level/tests/support/ButtonChoice.h"

#include <algorithm>
#include <cctype>
#include <set>
#include <string>

#include "economy/TopCoin.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace {

using Words = std::set<std::string, std::less<>>;

constexpr std::string_view kHarm = "delete reset logout";
constexpr std::string_view kOffer =
    "buy purchase pay price cost unlock refill subscribe restore ad ads advert video watch double login rate share "
    "mail";
constexpr std::string_view kGift = "claim collect receive get take open free";
constexpr std::string_view kGoOn = "continue ok okay confirm comfirm sure yes accept agree got done skip resume hit";
constexpr std::string_view kLevel = "play start next";
constexpr std::string_view kAgain = "retry restart replay again";
constexpr std::string_view kLeave = "close later no not cancel back map home give leave quit exit";
constexpr std::string_view kMoney = "coin coins gem gems diamond";

// "OnCloseBtn_2" has on, close and btn; "OKButton" ok and button.
void AddWords(Words& words, std::string_view text) {
  auto at = [&](size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0; };
  std::string word;
  for (size_t i = 0; i <= text.size(); ++i) {
    bool begins = std::isupper(at(i)) && (std::islower(at(i - 1)) || std::islower(at(i + 1)));
    if ((begins || !std::isalpha(at(i))) && !word.empty()) words.insert(std::exchange(word, {}));
    if (std::isalpha(at(i))) word += static_cast<char>(std::tolower(at(i)));
  }
}

bool HasAny(const Words& words, std::string_view wanted) {
  return std::ranges::any_of(Split(wanted, " "), [&](std::string_view word) { return words.contains(word); });
}

bool FillsScreen(Object& button) {
  constexpr double kMost = 0.9;
  UIRect* rect = UIRect::Of(&button);
  Canvas* canvas = Canvas::Above(&button);
  if (!rect || !canvas) return false;
  Rect box = rect->WorldRect(), screen = canvas->DrawnBy()->WorldRect();
  return box.width >= kMost * screen.width && box.height >= kMost * screen.height;
}

struct Face {
  Words written, parts;  // parts: the names of its objects and pictures
  bool hasNumber = false, hasAmount = false, hasCurrency = false, isLocked = false;
};

Face FaceOf(Object& button) {
  Face face;
  for (Text* text : button.GetAllBelow<Text>()) {
    AddWords(face.written, text->content);
    AddWords(face.parts, text->object->name);
    face.hasNumber |= text->content.find_first_of("0123456789") != std::string::npos;
    face.hasAmount |= face.hasNumber && text->content.find('/') == std::string::npos;
    for (const char* sign : {"$", "€", "£", "¥"}) face.hasCurrency |= text->content.find(sign) != std::string::npos;
  }
  for (Image* image : button.GetAllBelow<Image>()) {
    AddWords(face.parts, image->object->name);
    if (image->sprite) AddWords(face.parts, image->sprite->name);
    face.isLocked |= image->IsOn() && image->sprite && image->sprite->name == "Lock";
  }
  return face;
}

}  // namespace

ButtonChoice::Promise ButtonChoice::PromiseOf(Object& button) {
  if (FillsScreen(button)) return Promise::Anywhere;  // what lies on it is not its face
  Face face = FaceOf(button);
  Words words = face.written;
  AddWords(words, button.name);
  if (Button* own = button.Get<Button>()) {
    for (const BoundCall& bound : own->clicked) AddWords(words, bound.call);
  }
  if (HasAny(words, kHarm)) return Promise::Harm;
  if (button.Get<TopCoin>()) return Promise::Offer;  // his coins, which lead to the shop
  bool isInCoins = face.hasAmount && HasAny(face.parts, kMoney);
  if (face.hasCurrency || HasAny(words, kOffer) || HasAny(face.parts, "price cost ad ads advert video"))
    return isInCoins && !face.hasCurrency ? Promise::Price : Promise::Offer;
  if (isInCoins && !HasAny(words, "claim collect free")) return Promise::Price;
  if (face.isLocked) return Promise::Unknown;
  if (HasAny(words, kGift)) return Promise::Gift;
  if (face.hasNumber && face.written.empty()) return Promise::Counted;
  if (HasAny(words, kAgain)) return Promise::Again;
  if (HasAny(words, kLevel)) return Promise::Level;
  if (HasAny(words, kGoOn)) return Promise::GoOn;
  return HasAny(words, kLeave) ? Promise::Leave : Promise::Unknown;
}
