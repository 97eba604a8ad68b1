/*
 * Checks the two text forms that stored data takes: encrypted text, whose key comes from an
 * environment setting, and packed XML, which is read into tables of rows. Both are tried with good
 * input and with damaged input, which must give an empty result.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/app/TestBench.h"
#include "foundation/data/AESHelper.h"
#include "foundation/data/CompressString.h"

TEST(TextForms, TheCipherIsPlainDesAndNeedsItsKey) {
  setenv(AESHelper::kKeySetting, "test", 1);
  // The é takes two bytes in UTF-8, so the text has four and is padded to one block of eight,
  // which makes twelve characters of Base64.
  EXPECT_EQ(AESHelper::Encrypt("Abé"), "oQYJDZWz49A=");  // as `openssl enc -des-cbc` has it
  for (std::string text : {"", "four", "泡泡 \U0001F388"})
    EXPECT_EQ(AESHelper::Decrypt(AESHelper::Encrypt(text).value()), text);
  // The first is no Base64 at all; the second decodes to three bytes, less than a cipher block.
  for (const char* damaged : {"?", "AAAA"}) EXPECT_FALSE(AESHelper::Decrypt(damaged));
  unsetenv(AESHelper::kKeySetting);
  EXPECT_FALSE(AESHelper::Encrypt("text"));
  EXPECT_TRUE(TestBench::TakeError("four characters"));
}

TEST(TextForms, ADataSetIsReadFromPackedXml) {
  auto read = [](const char* xml) {
    return CompressString::GetDatasetByString(CompressString::GZipCompressString(xml));
  };
  auto set = read(R"(<?xml version="1.0"?>
    <Scores><xs:schema><xs:element name="Level"/></xs:schema> <!-- two rows -->
      <Level id='1'><Name>Tom &amp; Z&#xe9;</Name></Level>
      <Level id="2"><Name><![CDATA[<none>]]></Name><Stars/></Level>
    </Scores>)");
  ASSERT_TRUE(set);
  EXPECT_EQ(set->tables.size(), 1u);
  // Attributes and child elements both become columns, an empty element gives an empty text, and
  // the schema adds no table.
  EXPECT_EQ(set->tables["Level"], (std::vector<DataSet::Row>{{{"id", "1"}, {"Name", "Tom & Zé"}},
                                                             {{"id", "2"}, {"Name", "<none>"}, {"Stars", ""}}}));
  // The last one is well-formed XML, but a document type is refused as well.
  for (const char* broken : {"", "<a>", "<a></b>", "<a b=1/>", "<a>&b;</a>", "<a/><b/>", "<!DOCTYPE a><a/>"})
    EXPECT_FALSE(read(broken)) << broken;
}
