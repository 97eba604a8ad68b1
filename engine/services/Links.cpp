#include "engine/services/Links.h"

#include <SDL.h>

#include <algorithm>
#include <cctype>
#include <utility>

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/draw/Window.h"
#include "engine/services/EventFile.h"

namespace {

Static<std::vector<std::string>> opened;

struct Line {
  std::string link;
  FIELDS(Line, link)
};

std::string PercentEncoded(std::string_view text, std::string_view alsoPlain = "") {
  constexpr std::string_view kPlain = "-._~", kDigits = "0123456789ABCDEF";
  std::string encoded;
  for (unsigned char byte : text) {
    bool isPlain = byte < 128 && (std::isalnum(byte) || kPlain.find(byte) != kPlain.npos);
    if (isPlain || alsoPlain.find(byte) != alsoPlain.npos) {
      encoded += byte;
    } else {
      encoded += {'%', kDigits[byte / 16], kDigits[byte % 16]};
    }
  }
  return encoded;
}

bool HandOver(const std::string& link) {
  AppendEvent("links.jsonl", ToJson(Line{link}));
  bool isReal = Window::IsOpen() && !Links::Pretend().staysInside;
  bool opens = isReal ? SDL_OpenURL(link.c_str()) == 0 : Links::Pretend().opens;
  if (opens) opened->push_back(link);
  return opens;
}

}  // namespace

Links::Answers& Links::Pretend() {
  static Answers answers;
  return answers;
}

// The system would open a file or start a program as readily as a page.
bool Links::Open(const std::string& url) {
  if (url.starts_with("https://") && std::ranges::all_of(url, [](unsigned char byte) { return byte > ' '; })) {
    return HandOver(url);
  }
  LogWarning(Str("\"", url, "\" is not the address of a secure page, and isn't opened"));
  return false;
}

bool Links::WriteMail(const Mail& draft) {
  return HandOver(Str("mailto:", PercentEncoded(draft.to, "@"), "?subject=", PercentEncoded(draft.subject),
                      "&body=", PercentEncoded(draft.body)));
}

const std::vector<std::string>& Links::Opened() { return opened; }
std::string Links::TakeIncoming() { return std::exchange(Pretend().incoming, ""); }
