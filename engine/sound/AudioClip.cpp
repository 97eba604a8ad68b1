/*
 * Finds out how long a sound lasts from its headers alone, without decoding it. Read picks the
 * format by the first bytes, refuses what yields no length, and keeps the bytes for SoundDevice to
 * decode.
 */
#include "engine/sound/AudioClip.h"

#include <cstdint>
#include <stdexcept>

namespace {

// A little-endian number inside the bytes; 0 beyond their end.
uint64_t NumberAt(std::string_view bytes, size_t at, int size) {
  uint64_t number = 0;
  // From the highest byte down: 22 56 00 00 in hex becomes 0x5622, which is 22050.
  for (int i = size - 1; i >= 0; --i) {
    number = number << 8 | (at + i < bytes.size() ? static_cast<uint8_t>(bytes[at + i]) : 0);
  }
  return number;
}

double WaveLength(std::string_view bytes) {
  uint64_t bytesASecond = 0;
  for (size_t at = 12; at + 8 <= bytes.size();) {
    uint64_t size = NumberAt(bytes, at + 4, 4);
    if (bytes.substr(at, 4) == "fmt ") bytesASecond = NumberAt(bytes, at + 16, 4);
    if (bytes.substr(at, 4) == "data" && bytesASecond > 0) {
      // A size that claims more than there is counts only up to the end of the bytes.
      return static_cast<double>(std::min<uint64_t>(size, bytes.size() - at - 8)) / static_cast<double>(bytesASecond);
    }
    // Chunks are padded to an even length: one of 5 bytes takes 8 + 5 + 1.
    at += 8 + size + size % 2;
  }
  return 0;
}

// The last page knows how many samples there are, the first header how many make a second.
double VorbisLength(std::string_view bytes) {
  size_t header = bytes.find("\x01vorbis"), last = bytes.rfind("OggS");
  if (header == std::string_view::npos || last == std::string_view::npos) return 0;
  uint64_t rate = NumberAt(bytes, header + 12, 4);
  // 66150 samples at a rate of 22050 last 3 seconds.
  return rate > 0 ? static_cast<double>(NumberAt(bytes, last + 6, 8)) / static_cast<double>(rate) : 0;
}

}  // namespace

std::shared_ptr<AudioClip> AudioClip::Read(const AssetFile& file) {
  auto clip = std::make_shared<AudioClip>();
  clip->length_ = file.bytes.starts_with("RIFF") ? WaveLength(file.bytes) : VorbisLength(file.bytes);
  if (clip->length_ <= 0) throw std::runtime_error("a sound in Ogg Vorbis or WAV was expected");
  clip->bytes_ = file.bytes;
  return clip;
}
