#include "engine/services/Clipboard.h"

#include <SDL.h>

#include <memory>

#include "engine/draw/Window.h"

Clipboard::Answers& Clipboard::Pretend() {
  static Answers answers;
  return answers;
}

void Clipboard::Copy(const std::string& text) {
  if (Pretend().text || !Window::IsOpen()) {
    Pretend().text = text;
  } else {
    SDL_SetClipboardText(text.c_str());
  }
}

std::string Clipboard::Text() {
  if (Pretend().text || !Window::IsOpen()) return Pretend().text.value_or("");
  std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}
