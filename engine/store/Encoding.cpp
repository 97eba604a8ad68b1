/*
 * Packs and unpacks gzip with zlib, and makes Base64 and digests with OpenSSL. The functions share
 * no state and return their results as strings, which may hold any bytes. Input that can't be
 * unpacked or decoded gives nullopt; a library that can't do its work makes Gzip, Gunzip and
 * Digest throw.
 */
#include "engine/store/Encoding.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <algorithm>
#include <stdexcept>

namespace {

constexpr int kGzipWindow = 15 + 16;  // zlib's way to ask for gzip's header and sum
constexpr size_t kChunk = 64 << 10;

// The libraries' types want a pointer that isn't const. Use it for input only, never to write
// through.
Bytef* InputBytes(std::string_view bytes) { return reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data())); }

const EVP_MD* MethodOf(DigestKind kind) {
  switch (kind) {
    case DigestKind::Md5:
      return EVP_md5();
    case DigestKind::Sha1:
      return EVP_sha1();
    case DigestKind::Sha256:
      return EVP_sha256();
    case DigestKind::Sha512:
      return EVP_sha512();
  }
  throw std::invalid_argument("no such digest");
}

}  // namespace

std::string Gzip(std::string_view bytes) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, kGzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK)
    throw std::bad_alloc();
  // Room for the worst case, so that a single call to deflate can finish; the rest is cut off
  // afterwards.
  std::string packed(deflateBound(&stream, bytes.size()), '\0');
  stream.next_in = InputBytes(bytes);
  stream.avail_in = static_cast<uInt>(bytes.size());
  stream.next_out = reinterpret_cast<Bytef*>(packed.data());
  stream.avail_out = static_cast<uInt>(packed.size());
  deflate(&stream, Z_FINISH);
  packed.resize(stream.total_out);
  deflateEnd(&stream);
  return packed;
}

std::optional<std::string> Gunzip(std::string_view bytes, size_t limit) {
  z_stream stream{};
  if (inflateInit2(&stream, kGzipWindow) != Z_OK) throw std::bad_alloc();
  stream.next_in = InputBytes(bytes);
  stream.avail_in = static_cast<uInt>(bytes.size());
  std::string unpacked;
  int code = Z_OK;
  // Stops soon after the limit is passed, so a small input can't fill the memory. With a limit of
  // 100000 it gives up after the second chunk, at 131072 bytes.
  while (code == Z_OK && unpacked.size() <= limit) {
    size_t before = unpacked.size();
    unpacked.resize(before + kChunk);
    // Set anew each round, because growing the string may have moved it.
    stream.next_out = reinterpret_cast<Bytef*>(unpacked.data() + before);
    stream.avail_out = kChunk;
    code = inflate(&stream, Z_NO_FLUSH);
    unpacked.resize(before + kChunk - stream.avail_out);
  }
  inflateEnd(&stream);
  // Input that breaks off never reaches the end of the stream and is refused. Exactly the limit is
  // still allowed.
  if (code != Z_STREAM_END || unpacked.size() > limit) return std::nullopt;
  return unpacked;
}

std::string ToBase64(std::string_view bytes) {
  // 5 bytes need 8 characters, so 9 are reserved.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the library adds a zero
  int length =
      EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), InputBytes(bytes), static_cast<int>(bytes.size()));
  text.resize(length);
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  size_t padding = 0;
  while (padding < 2 && padding < text.size() && text[text.size() - 1 - padding] == '=') ++padding;
  std::string_view digits = text.substr(0, text.size() - padding);
  // Checked here because the decoder itself tolerates blanks around the text. An equals sign
  // anywhere but in the last two places is refused too.
  bool fits = text.size() % 4 == 0 && std::all_of(digits.begin(), digits.end(), [](char digit) {
                return (digit >= 'A' && digit <= 'Z') || (digit >= 'a' && digit <= 'z') ||
                       (digit >= '0' && digit <= '9') || digit == '+' || digit == '/';
              });
  if (!fits) return std::nullopt;
  std::string bytes(text.size() / 4 * 3, '\0');
  if (text.empty()) return bytes;
  if (EVP_DecodeBlock(reinterpret_cast<uint8_t*>(bytes.data()), InputBytes(text), static_cast<int>(text.size())) < 0)
    return std::nullopt;
  // The decoder writes three bytes for every four characters, padding included. "TWE=" gives 3, of
  // which the last is dropped, leaving "Ma".
  bytes.resize(bytes.size() - padding);
  return bytes;
}

std::string Digest(DigestKind kind, std::string_view bytes) {
  uint8_t sum[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), sum, &length, MethodOf(kind), nullptr))
    throw std::runtime_error("this digest can't be computed here");
  std::string text;
  for (unsigned i = 0; i < length; ++i) {
    // High half first, so the byte 0x4f becomes "4f"; a SHA-256 digest has 64 characters.
    text += "0123456789abcdef"[sum[i] >> 4];
    text += "0123456789abcdef"[sum[i] & 15];
  }
  return text;
}
