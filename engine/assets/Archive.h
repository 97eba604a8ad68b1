// Reads a zip file through its index. Nothing that stands in the file is trusted: what doesn't add up throws.
#pragma once

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>

class Archive {
 public:
  explicit Archive(const std::filesystem::path& path);

  // Of one file; throws when there is none or its bytes are damaged.
  std::string Read(const std::string& name) const;

  struct Entry {
    uint64_t header;  // where the file's own header begins
    uint32_t packed, size, checksum;
    uint16_t method;
  };
  const std::map<std::string, Entry, std::less<>>& Entries() const { return entries_; }

 private:
  mutable std::ifstream file_;
  std::map<std::string, Entry, std::less<>> entries_;
};
