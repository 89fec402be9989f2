/*
 * Checks what the game keeps on the device and a few helpers for text. Secrets go through
 * SecretSettings, which seals them with a key file in the folder and stores them in the ordinary
 * settings, so the tests read both sides. The platform tests replace the Java method that names
 * the machine.
 */
#include "SampleData.h"
#include "engine/java/Java.h"
#include "network/files/SecretSettings.h"
#include "network/platform/KVPlatForm.h"
#include "tests/engine/TestFolder.h"
#include <gtest/gtest.h>
#include <sys/stat.h>

using engine::Files::writablePath;
namespace Settings = engine::Settings;
namespace java = engine::java;

TEST(SecretSettings, OpenOnlyInTheirInstallationAndPlace) {
  TestFolder folder;
  EXPECT_EQ(SecretSettings::text("session"), "");
  SecretSettings::setText("session", "Opensesame1");
  // Flushing and reloading make the value come from the file rather than from memory.
  Settings::flush();
  Settings::reload();
  EXPECT_EQ(SecretSettings::text("session"), "Opensesame1");
  std::string file;
  ASSERT_TRUE(engine::Files::read(folder.path + "settings", file));
  EXPECT_EQ(file.find("Opensesame1"), std::string::npos);
  struct stat key;
  ASSERT_EQ(stat((folder.path + "installation.key").c_str(), &key), 0);
  // Only the owner may read or write the key.
  EXPECT_EQ(key.st_mode & 0777, 0600u);

  const std::string sealed = Settings::text("session");
  std::string spoilt = sealed;
  // The last digit is replaced by a different one in either case, so the text is sure to change.
  spoilt.back() = spoilt.back() == '0' ? '1' : '0';
  for (const std::string& stored : {spoilt, sealed.substr(0, 20), std::string("sealed:"), std::string("sealed:no hex")}) {
    Settings::setText("session", stored);
    EXPECT_EQ(SecretSettings::text("session"), "") << stored;
  }
  Settings::setText("other", sealed);
  EXPECT_EQ(SecretSettings::text("other"), "") << "moved to another setting";
  // Text without the seal's prefix is handed out as it stands.
  Settings::setText("session", "stored plainly once");
  EXPECT_EQ(SecretSettings::text("session"), "stored plainly once");
  // The intact text is put back first, so that only the missing key can explain the empty result.
  Settings::setText("session", sealed);
  std::filesystem::remove(folder.path + "installation.key");
  EXPECT_EQ(SecretSettings::text("session"), "");
}

TEST(SecretSettings, KeepNothingWithoutAKey) {
  TestFolder folder;
  // A folder in the key's place keeps a key file from being read or made. Nothing is stored then,
  // not even the plain text.
  std::filesystem::create_directory(folder.path + "installation.key");
  SecretSettings::setText("session", "Opensesame1");
  EXPECT_EQ(Settings::text("session"), "");
}

struct Platform : SampleData {};

TEST_F(Platform, KeepsTheLoginOfThisDevice) {
  TestFolder folder;
  std::string machine = "m1", name, password;
  // The lambda refers to machine, so changing the variable later acts like moving to another
  // device.
  java::provide("com/zantu/kovaris/UUIDHelper", "getMachineKey", "()Ljava/lang/String;", [&](auto&) { return machine; });
  KVPlatForm::savePassword("abc123");
  KVPlatForm::saveLoginName("a@b.com");
  const auto login = [&] {
    KVPlatForm::readLoginName(name);
    KVPlatForm::readPassword(password);
    return name + " " + password;
  };
  EXPECT_EQ(login(), "a@b.com abc123");
  // The machine key is the front part of the setting's name, which is why "m2" finds neither name
  // nor password.
  EXPECT_EQ(Settings::text("m1username"), "a@b.com");
  EXPECT_NE(Settings::text("m1pwd"), "abc123");
  machine = "m2";
  EXPECT_EQ(login(), " ");
  java::withdraw("com/zantu/kovaris/UUIDHelper", "getMachineKey", "()Ljava/lang/String;");
  EXPECT_EQ(KVPlatForm::GetMacAddress(), "");
  // The null path is tried only because the first call returns false.
  EXPECT_FALSE(KVPlatForm::removePathName(folder.path.c_str()) || KVPlatForm::removePathName(nullptr));
}

TEST_F(Platform, FindsAnEmailAddress) {
  for (const char* text : {"a@b.com", "write to: some.one+x@mail.example.org!", "a@b.museum"}) EXPECT_TRUE(KVPlatForm::CheckEmailFormat(text)) << text;
  for (const char* text : {"", "a.b.com", "a@b", "a@b.c", "@b.com", "a@b.12"}) EXPECT_FALSE(KVPlatForm::CheckEmailFormat(text)) << text;
}

TEST_F(Platform, DigestsAnyText) {
  EXPECT_EQ(Md5Helper(""), "D41D8CD98F00B204E9800998ECF8427E");
  // The digest is written in capital hex digits; the long text runs through many blocks.
  EXPECT_EQ(Md5Helper(std::string(1000000, 'a')), "7707D6AE4E027C70EEA2A935C2296F21");
}
