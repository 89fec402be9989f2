/*
 * Encrypts a save file in a folder of its own, then changes the file or the key and checks what
 * can be read back. useSaveKey sets the key that both directions share, so SetUp calls it before
 * anything else. The helpers pass data through the one save file: encrypted and opens write it,
 * and content reads what was written last. The tests at the end check the cipher and the checksum
 * alone.
 */
#include "ByteBuffer.h"
#include "SaveFileEncrypt.h"
#include "SaveKey.h"
#include "Tea.h"
#include "VestaCRCHelpers.h"
#include "engine/base/WholeFile.h"
#include <gtest/gtest.h>
#include <cstring>
#include <filesystem>

class SaveFile : public testing::Test {
protected:
  void SetUp() override {
    std::filesystem::create_directories(folder);
    // No key file exists yet, so this call has to create one.
    ASSERT_TRUE(useSaveKey(key));
  }
  void TearDown() override { std::filesystem::remove_all(folder); }

  std::string encrypted(const std::string& plain) {
    engine::replaceFile(save, plain);
    SaveFileEncrypt::Encrypt(save.c_str());
    std::string container;
    engine::readFile(save, container);
    return container;
  }
  bool opens(const std::string& container) {
    engine::replaceFile(save, container);
    ByteBuffer out;
    const bool opened = SaveFileEncrypt::Uncrypt(save.c_str(), out);
    // A refused file must leave no bytes in the buffer.
    EXPECT_TRUE(opened || out.size() == 0);
    return opened;
  }
  void loseKey() {
    std::filesystem::remove(key);
    // A folder in place of the key file can be neither read as a key nor replaced by a new one.
    std::filesystem::create_directory(key);
    EXPECT_FALSE(useSaveKey(key));
  }
  std::string content() {
    ByteBuffer out;
    // The x checks that the text is appended to what the buffer already holds. It is skipped in
    // the result.
    out << 'x';
    EXPECT_TRUE(SaveFileEncrypt::Uncrypt(save.c_str(), out));
    return std::string(out.contents() + 1, out.contents() + out.size());
  }

  const std::string folder = testing::TempDir() + "save-file-test/", key = folder + "key", save = folder + "mydata.dat";
};

TEST_F(SaveFile, SurvivesARestart) {
  const std::string plain = "卡片 12";
  EXPECT_EQ(encrypted(plain).find("12"), std::string::npos);
  const SaveKey first = saveKey();
  ASSERT_TRUE(useSaveKey(key));          // as the next start does
  EXPECT_EQ(saveKey().words, first.words);
  // The text has 3 + 3 + 1 + 2 = 9 bytes and is filled up to 16, so 7 zeros follow.
  EXPECT_EQ(content(), plain + std::string(7, '\0'));
  EXPECT_EQ(std::filesystem::status(key).permissions(), std::filesystem::perms(0600));
}

TEST_F(SaveFile, PadsToWholeBlocks) {
  for (auto [size, padded] : {std::pair{0, 0}, {1, 8}, {8, 8}, {9, 16}}) {
    // 8 bytes are added to the padded text, even when the text is empty. A size of 9 gives 8 + 16
    // = 24.
    EXPECT_EQ(encrypted(std::string(size, 'a')).size(), 8u + padded);
    // The padding is not removed on reading, so a caller must cope with zeros after the text.
    EXPECT_EQ(content(), std::string(size, 'a') + std::string(padded - size, '\0'));
  }
}

TEST_F(SaveFile, RefusesEveryDamage) {
  const std::string container = encrypted("0123456789");
  ASSERT_TRUE(opens(container));
  // The 10 bytes become 16 and the container 24, so 192 single bits are flipped in turn.
  for (size_t bit = 0; bit < container.size() * 8; ++bit) {
    std::string damaged = container;
    damaged[bit / 8] ^= 1 << bit % 8;
    EXPECT_FALSE(opens(damaged)) << bit;
  }
  EXPECT_FALSE(opens(container + 'x'));
  for (size_t size = 0; size < container.size(); ++size) EXPECT_FALSE(opens(container.substr(0, size)));
  // With the file gone, the next call makes a new key.
  std::filesystem::remove(key);
  ASSERT_TRUE(useSaveKey(key));          // of another installation
  EXPECT_FALSE(opens(container));
}

TEST_F(SaveFile, WithoutAReadableKeyNothingIsTouched) {
  loseKey();
  // Without a key the file keeps its plain content and is not emptied or half written.
  EXPECT_EQ(encrypted("plain"), "plain");
  // Eight bytes are as long as the container of an empty text, so the length alone does not refuse
  // them.
  EXPECT_FALSE(opens(std::string(8, '\0')));
}

TEST_F(SaveFile, CipherAgreesWithThePublishedOne) {
  loseKey();                             // 32 cycles under a key of zeros
  const unsigned char zeros[8] = {}, published[8] = {0x41, 0xea, 0x3a, 0x0a, 0x94, 0xba, 0xa9, 0x40};
  unsigned char block[8] = {};
  const TEA tea(32, false);
  // Input and output are the same block, so both directions must work in place.
  tea.encrypt(block, block);
  EXPECT_EQ(std::memcmp(block, published, 8), 0);
  tea.decrypt(block, block);
  EXPECT_EQ(std::memcmp(block, zeros, 8), 0);
}

TEST(Crc, AgreesWithTheKnownSum) {
  const auto* digits = reinterpret_cast<const unsigned char*>("123456789");
  EXPECT_EQ(VestaCRCHelpers::crc(digits, 9), 0xcbf43926u);
  EXPECT_EQ(VestaCRCHelpers::crc(digits, 0), 0u);
  // A null pointer gives 0, whatever sum and length come with it.
  EXPECT_EQ(VestaCRCHelpers::update_crc(5, nullptr, 3), 0u);
}
