#include "engine/assets/Archive.h"

#include <zlib.h>

#include <algorithm>
#include <stdexcept>

#include "engine/core/Str.h"

namespace {

constexpr uint32_t kLargestFile = 256 << 20;  // unpacked
constexpr uint64_t kBestRatio = 1040;         // no deflated file grows more than this
constexpr size_t kEndSize = 22, kEntrySize = 46, kHeaderSize = 30;
constexpr uint32_t kEndMark = 0x06054b50, kEntryMark = 0x02014b50, kHeaderMark = 0x04034b50;
constexpr uint16_t kStored = 0, kDeflated = 8, kEncrypted = 1;

[[noreturn]] void Refuse(std::string_view why) { throw std::runtime_error(Str("a damaged archive: ", why)); }

template <class T>
T Number(std::string_view bytes, size_t at) {
  if (at + sizeof(T) > bytes.size()) Refuse("it ends too early");
  T value = 0;
  for (size_t i = 0; i < sizeof(T); ++i) value |= static_cast<T>(static_cast<unsigned char>(bytes[at + i])) << (8 * i);
  return value;
}

std::string ReadAt(std::ifstream& file, uint64_t at, size_t size) {
  std::string bytes(size, 0);
  file.clear();  // of a read that failed
  if (!file.seekg(static_cast<std::streamoff>(at)).read(bytes.data(), static_cast<std::streamsize>(size)))
    Refuse("it ends too early");
  return bytes;
}

std::string Inflate(std::string_view packed, size_t size) {
  std::string bytes(size, 0);
  z_stream stream{};
  if (inflateInit2(&stream, -MAX_WBITS) != Z_OK) throw std::runtime_error("no memory to unpack a file");
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
  stream.avail_in = static_cast<uInt>(packed.size());
  stream.next_out = reinterpret_cast<Bytef*>(bytes.data());
  stream.avail_out = static_cast<uInt>(size);
  int end = inflate(&stream, Z_FINISH);
  bool whole = end == Z_STREAM_END && stream.total_out == size;
  inflateEnd(&stream);
  if (!whole) Refuse("a file can't be unpacked");
  return bytes;
}

}  // namespace

Archive::Archive(const std::filesystem::path& path) {
  file_.rdbuf()->pubsetbuf(nullptr, 0);  // each read is one piece
  file_.open(path, std::ios::binary | std::ios::ate);
  if (!file_) throw std::runtime_error("there is no such file");
  uint64_t length = static_cast<uint64_t>(file_.tellg());
  // The index is found from the file's end, where a comment of up to 64 KB may follow.
  std::string tail;
  size_t end = std::string::npos;
  for (size_t comment = 0; end == std::string::npos && comment <= 0xffff; comment += 0xffff) {
    size_t size = static_cast<size_t>(std::min<uint64_t>(length, kEndSize + comment));
    tail = ReadAt(file_, length - size, size);
    end = tail.rfind("PK\5\6");
  }
  if (end == std::string::npos || Number<uint32_t>(tail, end) != kEndMark) Refuse("it has no index");
  uint16_t count = Number<uint16_t>(tail, end + 10);
  uint32_t indexSize = Number<uint32_t>(tail, end + 12), indexAt = Number<uint32_t>(tail, end + 16);
  if (uint64_t{indexAt} + indexSize > length) Refuse("its index lies outside");
  std::string index = ReadAt(file_, indexAt, indexSize);

  for (size_t at = 0, i = 0; i < count; ++i) {
    if (Number<uint32_t>(index, at) != kEntryMark) Refuse("its index is broken");
    Entry entry{.header = Number<uint32_t>(index, at + 42),
                .packed = Number<uint32_t>(index, at + 20),
                .size = Number<uint32_t>(index, at + 24),
                .checksum = Number<uint32_t>(index, at + 16),
                .method = Number<uint16_t>(index, at + 10)};
    size_t nameSize = Number<uint16_t>(index, at + 28);
    if (at + kEntrySize + nameSize > index.size()) Refuse("its index ends too early");
    std::string name = index.substr(at + kEntrySize, nameSize);
    bool readable = (entry.method == kStored || entry.method == kDeflated) && entry.size <= kLargestFile &&
                    entry.size <= (entry.packed + 1) * kBestRatio && !(Number<uint16_t>(index, at + 8) & kEncrypted) &&
                    entry.header + entry.packed <= length;
    if (!readable) Refuse(Str("the file ", name, " can't be read"));
    if (!name.ends_with('/')) entries_.emplace(std::move(name), entry);
    at += kEntrySize + nameSize + Number<uint16_t>(index, at + 30) + Number<uint16_t>(index, at + 32);
  }
}

std::string Archive::Read(const std::string& name) const {
  auto found = entries_.find(name);
  if (found == entries_.end()) throw std::runtime_error(Str("the archive has no ", name));
  const Entry& entry = found->second;
  std::string header = ReadAt(file_, entry.header, kHeaderSize);
  if (Number<uint32_t>(header, 0) != kHeaderMark) Refuse("a file isn't where the index has it");
  uint64_t begin = entry.header + kHeaderSize + Number<uint16_t>(header, 26) + Number<uint16_t>(header, 28);
  std::string packed = ReadAt(file_, begin, entry.packed);
  if (entry.method == kStored && entry.packed != entry.size) Refuse("a file has two sizes");
  std::string bytes = entry.method == kStored ? std::move(packed) : Inflate(packed, entry.size);
  if (crc32(0, reinterpret_cast<const Bytef*>(bytes.data()), static_cast<uInt>(bytes.size())) != entry.checksum)
    Refuse("a file's bytes have changed");
  return bytes;
}
