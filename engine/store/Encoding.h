// Bytes as other bytes: gzip, Base64 and digests.
#pragma once

#include <optional>
#include <string>
#include <string_view>

std::string Gzip(std::string_view bytes);
// None when it is no gzip, is damaged or cut off, or grows beyond the limit.
std::optional<std::string> Gunzip(std::string_view bytes, size_t limit = 256 << 20);

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

// In lower-case hexadecimal.
enum class DigestKind { Md5, Sha1, Sha256, Sha512 };
std::string Digest(DigestKind kind, std::string_view bytes);
