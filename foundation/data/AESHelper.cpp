#include "foundation/data/AESHelper.h"

#include <iconv.h>
#include <openssl/evp.h>

#include <cstdlib>
#include <memory>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Encoding.h"

namespace {

using Bytes = std::optional<std::string>;
constexpr size_t kBlock = 8;

Bytes Recode(std::string text, const char* from, const char* to) {
  iconv_t coder = iconv_open(to, from);
  if (coder == reinterpret_cast<iconv_t>(-1)) return std::nullopt;
  std::string result(text.size() * 2, 0);
  char *in = text.data(), *out = result.data();
  size_t left = text.size(), room = result.size();
  iconv(coder, &in, &left, &out, &room);
  iconv_close(coder);
  return left == 0 ? Bytes(result.substr(0, result.size() - room)) : std::nullopt;
}

unsigned char* Raw(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

Bytes Cipher(Bytes bytes, bool encrypts) {
  const char* setting = std::getenv(AESHelper::kKeySetting);
  Bytes key = Recode(setting ? setting : "", "UTF-8", "UTF-16LE");
  if (!key || key->size() != kBlock) {
    LogError(Str("the setting ", AESHelper::kKeySetting, " must have four characters"));
    return std::nullopt;
  }
  if (!bytes) return std::nullopt;
  // The library offers plain DES only as an extra; three rounds with one key are the same.
  std::string thrice = *key + *key + *key, result(bytes->size() + kBlock, 0);
  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  int length = 0, rest = 0;
  bool good = EVP_CipherInit_ex(context.get(), EVP_des_ede3_cbc(), nullptr, Raw(thrice), Raw(*key), encrypts) &&
              EVP_CipherUpdate(context.get(), Raw(result), &length, Raw(*bytes), static_cast<int>(bytes->size())) &&
              EVP_CipherFinal_ex(context.get(), Raw(result) + length, &rest);
  return good ? Bytes(result.substr(0, length + rest)) : std::nullopt;
}

}  // namespace

// ----- nothing in the game calls these

Bytes AESHelper::Encrypt(std::string_view text) {
  Bytes hidden = Cipher(Recode(std::string(text), "UTF-8", "UTF-16LE"), true);
  return hidden ? Bytes(ToBase64(*hidden)) : std::nullopt;
}

Bytes AESHelper::Decrypt(std::string_view text) {
  Bytes plain = Cipher(FromBase64(text), false);
  return plain ? Recode(*plain, "UTF-16LE", "UTF-8") : std::nullopt;
}
