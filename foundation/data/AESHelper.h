// A cipher for texts: their UTF-16LE bytes under DES in CBC mode with PKCS7 padding, in Base64. Despite its name it is
// no AES, and its key is four characters long: it keeps a text from a glance, and no secret from anybody.
//
// The key is the setting BUBBLES_CIPHER_KEY of the program's environment. Without it, and for a text that can't be
// read, the answer is none.
#pragma once

#include <optional>
#include <string>
#include <string_view>

class AESHelper {
 public:
  static constexpr const char* kKeySetting = "BUBBLES_CIPHER_KEY";

  // Nothing in the game calls these.
  static std::optional<std::string> Encrypt(std::string_view text);
  static std::optional<std::string> Decrypt(std::string_view text);
};
