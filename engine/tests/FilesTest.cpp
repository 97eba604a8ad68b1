/*
 * Checks that paths can't leave their folder and that packing, Base64 and digests are exact for
 * binary data. Files::In builds a path or gives an empty one, which Read and Write then refuse.
 * Expected failures also log errors, which the test takes from the TestBench at its end.
 */
#include "engine/store/Files.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/store/Encoding.h"

TEST(Files, StayInTheirFolder) {
  using Files::Folder;
  // The last name, "a/..", ends at the folder itself and is refused too.
  for (const char* name : {"../secret", "a/../../secret", "/etc/passwd", "a/.."}) {
    EXPECT_TRUE(Files::In(Folder::Data, name).empty()) << name;
    EXPECT_FALSE(Files::Read(Files::In(Folder::Data, name)));
    EXPECT_FALSE(Files::Write(Files::In(Folder::Data, name), "x"));
  }
  auto path = Files::In(Folder::Data, "Res/Json/a..b.txt");
  EXPECT_FALSE(Files::Read(path));
  // The length 7 keeps the zero byte; a plain literal would end after "one".
  ASSERT_TRUE(Files::Write(path, std::string("one\0two", 7)));
  ASSERT_TRUE(Files::Append(path, "!"));
  EXPECT_EQ(Files::Read(path), std::string("one\0two!", 8));
  EXPECT_EQ(Files::List(Files::PathOf(Folder::Data)), std::vector<std::string>{"Res/Json/a..b.txt"});
  EXPECT_FALSE(Files::Write(Files::PathOf(Folder::Data) / "Res", "a folder stands there"));
  EXPECT_TRUE(Files::Delete(path));
  EXPECT_TRUE(Files::List(Files::PathOf(Folder::Data)).empty());
  EXPECT_TRUE(TestBench::TakeError("leads out of its folder"));
  EXPECT_TRUE(TestBench::TakeError("File written fail"));
}

TEST(Encoding, BothWaysAndDamaged) {
  std::string text;
  // The counter has 64 bits because 99999 squared, about 10^10, overflows an int.
  for (int64_t i = 0; i < 100000; ++i) text += static_cast<char>(i * i >> 3);
  for (const std::string& bytes : {std::string(), std::string("a"), std::string("ab\0", 3), text}) {
    EXPECT_EQ(Gunzip(Gzip(bytes)), bytes);
    EXPECT_EQ(FromBase64(ToBase64(bytes)), bytes);
  }
  std::string packed = Gzip(text);
  // Gzip ends with 8 bytes of checksum and length, so the cut leaves them incomplete.
  EXPECT_FALSE(Gunzip(packed.substr(0, packed.size() - 5)));
  EXPECT_FALSE(Gunzip(packed, 1000));
  EXPECT_FALSE(Gunzip("no gzip"));
  packed[packed.size() / 2] ^= 1;
  EXPECT_FALSE(Gunzip(packed));

  EXPECT_EQ(ToBase64("bubble"), "YnViYmxl");
  // In turn: a length that is no multiple of four, padding in the middle, a space, and padding
  // alone.
  for (const char* bad : {"YnV", "Yn==Ymxl", "Yn V", "===="}) EXPECT_FALSE(FromBase64(bad)) << bad;
  EXPECT_EQ(Digest(DigestKind::Md5, ""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(Digest(DigestKind::Sha256, "abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}
