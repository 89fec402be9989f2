/*
 * Tests what the engine does with the system around it: finding, reading, replacing and removing
 * files, settings that outlive the process, sound with and without a device, and opening web
 * pages. Each test works in temporary folders of its own. What is logged is part of the result, so
 * LogLines collects it for as long as it lives.
 */
#include "TestFolder.h"
#include "engine/base/Log.h"
#include "engine/base/WholeFile.h"
#include "engine/platform/Sound.h"
#include "engine/platform/Url.h"
#include <fcntl.h>
#include <gmock/gmock.h>
#include <sys/stat.h>
#include <unistd.h>
using namespace engine;
namespace fs = std::filesystem;
using testing::ElementsAre;

namespace {

// The sink points into this object, so it is unset before the lines go.
struct LogLines {
  LogLines() { setLogSink([this](const std::string& line) { lines.push_back(line); }); }
  ~LogLines() { setLogSink(nullptr); }
  std::vector<std::string> lines;
};

TEST(Files, FindsTheFirstHitUntilPurged) {
  TestFolder folder;
  const auto packaged = folder.write("packaged/script/a.lua", "old");
  // The order decides: the update folder comes before the packaged one, though nothing is in it
  // yet.
  Files::setSearchPaths({folder.path + "update", folder.path + "packaged", folder.path + "packaged/script/"});
  EXPECT_EQ(Files::fullPath("script/a.lua"), packaged);
  // Found through the third path, which names the script folder itself.
  EXPECT_EQ(Files::fullPath("a.lua"), packaged);
  const auto update = folder.write("update/a.lua", "new");
  EXPECT_EQ(Files::fullPath("a.lua"), packaged) << "hits are remembered";
  Files::purgePaths();
  EXPECT_EQ(Files::fullPath("a.lua"), update);
  // The remembered path leads to no file any more, so the search starts again and reaches the
  // packaged one.
  fs::remove(update);
  EXPECT_EQ(Files::fullPath("a.lua"), packaged) << "but not beyond the file's life";
  EXPECT_FALSE(Files::exists("script")) << "a folder is no file";
}

TEST(Files, ReadsWholeAndLogsWhatIsMissing) {
  TestFolder folder;
  // The length is given because the text holds a zero byte, where it would otherwise end.
  const std::string bytes("a\0b\r\n", 5);
  folder.write("data", bytes);
  std::string read;
  EXPECT_TRUE(Files::read("data", read) && read == bytes);
  LogLines log;
  EXPECT_FALSE(Files::read("nothing", read));
  // A failed read empties the string instead of leaving what an earlier read put there.
  EXPECT_EQ(read, "");
  EXPECT_THAT(log.lines, ElementsAre("cannot read nothing"));
}

TEST(Files, ReplacesAFileOrLeavesIt) {
  TestFolder folder;
  const auto path = folder.write("save", "one");
  EXPECT_TRUE(Files::write(path, "two"));
  struct stat info;
  ASSERT_EQ(stat(path.c_str(), &info), 0);
  EXPECT_EQ(info.st_mode & 0777, 0600u);
  fs::create_directory(folder.path + "taken");
  LogLines log;
  // The target is a folder and cannot be replaced by a file.
  EXPECT_FALSE(Files::write(folder.path + "taken", "x"));
  EXPECT_FALSE(Files::write(folder.path + "absent/save", "x"));
  // The two entries are save and taken.
  EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 2) << "no temporary file stays";
}

TEST(Files, RemovesOnlyInsideTheWritableFolder) {
  TestFolder outside, folder;
  outside.write("dir/kept", "");
  fs::create_directory_symlink(outside.path, folder.path + "link");
  LogLines log;
  // None of these names something below the writable folder: they are empty, relative, the folder
  // itself by a detour, or outside, the last one through a link.
  for (const std::string& path : {std::string(), std::string("/"), std::string(".."), std::string("update"), folder.path, folder.path + ".",
                                  folder.path + "a/..", folder.path + "../", outside.path + "dir", folder.path + "link/dir"})
    EXPECT_FALSE(Files::removeTree(path)) << path;
  EXPECT_TRUE(fs::exists(outside.path + "dir/kept") && fs::exists(folder.path));
  folder.write("update/script/a.lua", "");
  EXPECT_TRUE(Files::removeTree(folder.path + "update/"));
  EXPECT_TRUE(Files::removeTree(folder.path + "link"));
  EXPECT_FALSE(fs::exists(folder.path + "update") || fs::exists(folder.path + "link"));
  EXPECT_TRUE(fs::exists(outside.path + "dir/kept")) << "a link goes without what it points to";
}

TEST(Settings, SurviveARestart) {
  TestFolder folder;
  // Holds a tab, a line break and a space at its end, and also a backslash followed by an n, which
  // must not come back as a line break. It serves as key and as value.
  const std::string odd = "a\tb\\n\n密 ";
  EXPECT_EQ(Settings::text(odd, "x"), "x");
  Settings::flush();
  EXPECT_TRUE(fs::is_empty(folder.path)) << "reading never writes";
  Settings::setText(odd, odd);
  Settings::setInteger("number", -5);
  Settings::setBoolean("off", false);
  Settings::setText("huge", "99999999999");
  Settings::flush();
  // Forgets what is in memory and reads the file, so the flush has to come first.
  Settings::reload();
  EXPECT_EQ(Settings::text(odd), odd);
  EXPECT_EQ(Settings::integer("number"), -5);
  EXPECT_EQ(Settings::text("number"), "-5");
  // Too large for 32 bits, so the largest value takes its place.
  EXPECT_EQ(Settings::integer("huge"), INT32_MAX);
  EXPECT_FALSE(Settings::boolean("off", true));
  EXPECT_TRUE(Settings::boolean("absent", true));
  // What was stored as a boolean is not read as a number, so the default is given.
  EXPECT_EQ(Settings::integer("off", 7), 7);
}

std::string silence() {                  // a quarter of a second
  std::string frame(417, '\0'), all;
  frame.replace(0, 4, "\xff\xfb\x90\xc0");
  for (int i = 0; i < 10; ++i) all += frame;
  return all;
}

TEST(Sound, PlaysWithAndWithoutADevice) {
  TestFolder folder;
  folder.write("a.mp3", silence());
  folder.write("broken.mp3", "no sound");
  // SDL's dummy driver takes the sound without a sound card, so the first round runs on any
  // machine.
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  // The hushed round comes second, as nothing here takes hush back.
  for (const bool hushed : {false, true}) {
    if (hushed) Sound::hush();
    LogLines log;
    Sound::playMusic("missing.mp3", true);
    Sound::playMusic("broken.mp3", true);
    EXPECT_FALSE(Sound::musicPlaying());
    Sound::playMusic("a.mp3", true);
    Sound::playMusic("missing.mp3", true);
    EXPECT_TRUE(Sound::musicPlaying()) << "a missing file changes nothing";
    // One line each for the two calls with a missing file and for the broken one.
    EXPECT_EQ(log.lines.size(), 3u);
    Sound::pauseMusic();
    EXPECT_FALSE(Sound::musicPlaying());
    Sound::resumeMusic();
    EXPECT_TRUE(Sound::musicPlaying());
    Sound::playEffect("a.mp3");
    Sound::stopMusic();
    Sound::resumeMusic();
    EXPECT_FALSE(Sound::musicPlaying()) << "stopped music does not come back";
    Sound::end();
  }
  // Three names and not six. The broken file is among them and the missing one is not; a.mp3 was
  // played once as music and once as an effect.
  EXPECT_THAT(Sound::played(), ElementsAre("broken.mp3", "a.mp3", "a.mp3"));
}

TEST(Url, OpensWebPagesOnly) {
  std::vector<std::string> opened;
  setUrlOpener([&](const std::string& url) { opened.push_back(url); return true; });
  LogLines log;
  // Upper case in the scheme is fine, but an address without a host or with a space in it is
  // refused, as are other schemes and what a program would take for an option.
  for (auto url : {"https://example.com/a?b=1", "HTTP://example.com", "file:///etc/passwd", "-v", "", "http://", "http://a b", "javascript:x"}) openUrl(url);
  setUrlOpener(nullptr);
  EXPECT_THAT(opened, ElementsAre("https://example.com/a?b=1", "HTTP://example.com"));
}

// A browser that goes on after the game would keep the lock on its players.
TEST(Url, TheBrowserInheritsNoFiles) {
  TestFolder folder;
  const std::string lock = folder.write("lock", ""), told = folder.path + "told", path = std::getenv("PATH");
  // A script named like the program that opens pages on Linux desktops, which lists the files it
  // has open. It writes under another name and then renames, so that once the list exists it is
  // complete.
  fs::permissions(folder.write("xdg-open", "#!/bin/sh\nls -l /proc/$$/fd >" + told + "~; mv " + told + "~ " + told), fs::perms::owner_all);
  // Opened without O_CLOEXEC, so a child process would inherit it unless openUrl prevents that.
  const int file = ::open(lock.c_str(), O_RDONLY);
  setenv("PATH", (folder.path + ":" + path).c_str(), 1);
  EXPECT_TRUE(openUrl("http://example.com"));
  // Waits ten seconds at most, as openUrl does not wait for the script.
  for (int i = 0; i < 1000 && !fs::exists(told); ++i) usleep(10000);
  setenv("PATH", path.c_str(), 1);
  // Closed after the script has made its list, or the file could not have shown up there. The 0
  // proves that openUrl left the game's own descriptor open.
  EXPECT_EQ(::close(file), 0);
  std::string files;
  ASSERT_TRUE(readFile(told, files));
  EXPECT_EQ(files.find(lock), std::string::npos) << files;
}

}
