/*
 * Runs the update code from version list to unpacked files against a local test server, then
 * drives its dialog through a simulated window. The fixture fills a version list and registers
 * packages with the server. Watched hands that list to a manager, runs scheduler frames until
 * completion is told, and notes the outcome as short texts. The tests compare those texts, the
 * stored version and the files left in the player's folder. The list has to be filled before a
 * Watched or a dialog is made from it.
 */
#include "Md5.h"
#include "engine/app/play/Driver.h"
#include "network/platform/desktop/Desktop.h"
#include "engine/layout/LayoutReader.h"
#include "engine/render/Frames.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/Stage.h"
#include "tests/game/ConnectedTest.h"
#include "update/AssetsManager.h"
#include "update/ForceUpdateManager.h"
#include "update/Package.h"
#include "update/UpdateProgressDialog.h"
#include <climits>
#include <fstream>
#include <zip.h>

using testing::ElementsAre;
using testing::IsEmpty;
using Entries = std::vector<std::pair<std::string, std::string>>;

namespace {

// The installed game is 1.0.0.
struct UpdateTest : ConnectedTest {
  UpdateTest() {
    desktop::provide();
    client.allowPlainHttp(true);
    list.version = "1.0.1";
    list.cdn = server.url() + "/content/";
  }

  // Builds the archive in a file, reads it back and deletes the file, so that filesOfPlayer() does
  // not find it later. Names go in unchecked, which lets tests pack paths such as ../out.txt.
  std::string zipOf(const Entries& entries) {
    const std::string path = folder.path + "made.zip";
    const zipFile zip = zipOpen64(path.c_str(), APPEND_STATUS_CREATE);
    for (auto& [name, bytes] : entries) {
      zipOpenNewFileInZip(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 1);
      zipWriteInFileInZip(zip, bytes.data(), unsigned(bytes.size()));
      zipCloseFileInZip(zip);
    }
    // Closing writes the archive's directory, so reading the file before this would give an
    // incomplete archive.
    zipClose(zip, nullptr);
    std::string bytes;
    engine::Files::read(path, bytes);
    std::filesystem::remove(path);
    return bytes;
  }

  // The server has it, and the list offers it.
  void offer(const std::string& name, const std::string& bytes, int sizeKB = 1) {
    // The bytes are captured by value, as the reply is made after this call has returned.
    server.on("/content/" + name, [bytes](const engine::Request&) { return engine::Reply{200, bytes}; });
    // The digest comes from the very bytes served, so even a damaged archive passes the checksum
    // and fails later, at unpacking. The fifth value is the position in the list, 0 for the first
    // package.
    list.files.push_back({name, sizeKB, 0, md5Digits(bytes), int(list.files.size()), 0});
  }

  std::vector<std::string> filesOfPlayer() {
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.path))
      if (entry.is_regular_file()) names.push_back(entry.path().lexically_relative(folder.path));
    std::sort(names.begin(), names.end());
    return names;
  }
  static std::string applied() { return engine::Settings::text("current-version-code"); }

  VersionConfig list;
};

// Writes down what it hears.
struct Watched : engine::Object, AssetsManagerDelegateProtocol {
  explicit Watched(const VersionConfig& list) : manager("", "", engine::Files::writablePath().c_str(), false) {
    manager.setDelegate(this);
    manager.setVersionFile(&list);
  }
  void onError(AssetsManager::ErrorCode code) override { heard.push_back("error " + std::to_string(code)); }
  void onSuccess() override { heard.push_back("success"); }
  // Told after failures too, so a run that hears an error still ends.
  void onUpdateAllComplete() override { complete = true; }

  // Drives the scheduler itself while the download runs. False means that update() found nothing
  // to do, or that completion did not come within 60000 passes of at least a millisecond, thus a
  // minute or more.
  bool run() {
    if (!manager.update()) return false;
    manager.startDownload();
    for (int i = 0; i < 60000 && !complete; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      engine::Scheduler::get().beginFrame();
      engine::Scheduler::get().runUpdates(0);
    }
    return complete;
  }

  AssetsManager manager;
  std::vector<std::string> heard;
  bool complete = false;
};

}

TEST_F(UpdateTest, ComparesVersionsByNumber) {
  // Parts compare as numbers, so 9 comes before 10, and 1.2 comes before the longer 1.2.0. A part
  // too large for 32 bits must not disturb the order, since 1 against 2 has already decided.
  const struct { const char *older, *newer; } cases[] = {{"1.9", "1.10"}, {"1.2", "1.2.0"}, {"", "1"}, {"1..2", "1.3"}, {"1.99999999999", "2"}};
  for (auto& [older, newer] : cases) {
    EXPECT_EQ(compareVersions(older, newer), -1) << older;
    EXPECT_EQ(compareVersions(newer, older), 1) << older;
  }
  EXPECT_EQ(compareVersions("1.2a", "1.2"), 0);
}

// One broken package keeps the version empty, so the list is still due in the second run. There
// the later package overwrites a.txt of the earlier one.
TEST_F(UpdateTest, AppliesAllPackagesBeforeTheVersionCounts) {
  offer("1.0.1_a.zip", zipOf({{"kovaris1/", ""}, {"kovaris1/a.txt", "old"}, {"kovaris1/script/b.lua", "return 1"}}));
  offer("1.0.1_b.zip", "damaged");
  const auto first = engine::make<Watched>(list);
  EXPECT_TRUE(first->run());
  EXPECT_THAT(first->heard, ElementsAre("error 3"));
  EXPECT_EQ(applied(), "") << "the second package would never come";
  list.files.pop_back();
  offer("1.0.1_b.zip", zipOf({{"kovaris1/a.txt", "new"}}));
  const auto second = engine::make<Watched>(list);
  EXPECT_TRUE(second->run());
  EXPECT_THAT(second->heard, ElementsAre("success"));
  EXPECT_EQ(applied(), "1.0.1");
  std::string text;
  // Both files are found without the leading kovaris1/, and b.lua even without script/.
  EXPECT_TRUE(engine::Files::read("a.txt", text) && text == "new");
  EXPECT_TRUE(engine::Files::exists("b.lua"));
  EXPECT_THAT(filesOfPlayer(), testing::Not(testing::Contains(testing::EndsWith(".zip"))));
  EXPECT_FALSE(engine::make<Watched>(list)->run()) << "nothing is left to do";
}

TEST_F(UpdateTest, FetchesASinglePackage) {
  offer("1.0.1_a.zip", "bytes");
  std::string text;
  EXPECT_TRUE(downloadPackage(list.cdn + "1.0.1_a.zip", folder.path));
  EXPECT_TRUE(engine::Files::read(folder.path + "package.zip", text) && text == "bytes");
  // Takes size and count as a libcurl write callback does and returns the bytes handled, here 3 *
  // 3 = 9. To libcurl, a smaller number means failure.
  EXPECT_EQ(appendToText(" and more", 3, 3, &text), 9u);
  EXPECT_EQ(text, "bytes and more");
  EXPECT_FALSE(downloadPackage(list.cdn + "missing.zip", folder.path));
  EXPECT_FALSE(downloadPackage(list.cdn + "1.0.1_a.zip", folder.path + "missing/"));
}

TEST_F(UpdateTest, ChangesNothingForABadPackage) {
  const std::string good = zipOf({{"kovaris1/a.txt", "a"}});
  // An empty md5 keeps the true digest from offer(), so those cases must be stopped by something
  // other than the checksum. In the archives with two entries the good a.txt comes first, yet it
  // must not stay behind either.
  const struct { const char* name; std::string bytes, md5, error; } cases[] = {
    {"1.0.1_a.zip", good, "0123", "error 1"},
    {"1.0.1_/../../a.zip", good, "", "error 0"},
    {"1.0.1_a.zip", zipOf({{"kovaris1/a.txt", "a"}, {"../out.txt", "b"}}), "", "error 3"},
    {"1.0.1_a.zip", zipOf({{"kovaris1/a.txt", "a"}, {"/tmp/out.txt", "b"}}), "", "error 3"},
    {"1.0.1_a.zip", zipOf({{"kovaris1/a.txt", "a"}, {"kovaris1\\..\\out.txt", "b"}}), "", "error 3"},
    {"1.0.1_a.zip", zipOf({{"kovaris1/a.txt", "a"}, {std::string(600, 'x'), "b"}}), "", "error 3"},
    {"1.0.1_a.zip", good.substr(0, good.size() / 2), "", "error 3"},
  };
  for (auto& bad : cases) {
    list.files.clear();
    offer(bad.name, bad.bytes);
    if (!bad.md5.empty()) list.files[0].md5 = bad.md5;
    const auto watched = engine::make<Watched>(list);
    EXPECT_TRUE(watched->run());
    EXPECT_THAT(watched->heard, ElementsAre(bad.error));
    EXPECT_EQ(applied(), "");
    std::filesystem::remove(folder.path + bad.name);  // the package itself may stay
    EXPECT_THAT(filesOfPlayer(), testing::Each(testing::HasSubstr("settings")));
  }
}

TEST_F(UpdateTest, TakesWhatLiesBetweenTheGameAndItsNextBuild) {
  struct Case { const char *stored, *names; int kilobytes; };
  // Sizes are powers of two by position, so the sum tells which packages were taken: 4 + 8 + 16
  // means 1.0.1, 1.0.2 and 1.1.0, with 1.1.1 beyond the next build left out. A stored version
  // moves the start forward, but 1.0.5 is newer than the offers, so counting starts at the
  // installed game again.
  const Case cases[] = {
    {"", "0.9 1.0.0 1.0.1 1.0.2 1.1.0 1.1.1 2.0", 4 + 8 + 16},      // 1.0.0 is there already
    {"1.0.1", "1.0.1 1.0.2", 2},
    {"1.0.2", "1.0.1 1.0.2", 0},
    {"1.0.5", "1.0.1 1.0.2", 1 + 2},     // back to the version that the server has now
    {"", "0.9 1.1.1", 0},
  };
  for (const Case& each : cases) {
    engine::Settings::setText("current-version-code", each.stored);
    list.files.clear();
    std::istringstream names(each.names);
    for (std::string name; names >> name;) list.files.push_back({name, 1 << list.files.size(), 0, "", 0, 0});
    const auto watched = engine::make<Watched>(list);
    int force;
    EXPECT_EQ(watched->manager.update() ? watched->manager.getTotalPackageSize(&force) : 0, each.kilobytes) << each.names;
  }
}

TEST_F(UpdateTest, EndsADownloadWithItsManager) {
  server.on("/content/1.0.1_a.zip", [](const engine::Request&) { return engine::Reply{200, "late", 60}; });
  list.files.push_back({"1.0.1_a.zip", 1, 0, "", 0, 0});
  const auto start = std::chrono::steady_clock::now();
  {
    // The last reference goes at the end of this block and destroys the manager. The loop below
    // waits until the request has reached the server, so the transfer is really under way by then.
    const auto watched = engine::make<Watched>(list);
    EXPECT_TRUE(watched->manager.update());
    watched->manager.startDownload();
    EXPECT_FALSE(watched->manager.update()) << "busy";
    while (server.requests().empty()) std::this_thread::yield();
  }
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(30));
}

// ---- the dialog

namespace {

struct UpdateDialogTest : UpdateTest {
  UpdateDialogTest() { driver.frame(); }
  struct App : engine::Application {
    bool launched() override {
      engine::Stage::get().setDesign({686, 1220});
      engine::Stage::get().run(engine::Scene::create());
      return true;
    }
  };

  // A list of two packages, of which the second has the given size.
  engine::Ref<CDialogUpdateProgressView> open(int sizeKB, int force = 0, bool cancelAllowed = false) {
    // The total is 1024 + sizeKB. The force value sits on the second package alone, which must be
    // enough to bind the whole update.
    list.files = {{"1.0.1_a.zip", 1024, 0, "", 0, 0}, {"1.0.1_b.zip", sizeKB, 0, "", 1, force}};
    const engine::Ref<CDialogUpdateProgressView> dialog(CDialogUpdateProgressView::create());
    dialog->setConfig(list, false, cancelAllowed);
    dialog->setCancelled(engine::Callback<>::of(nullptr, [this] { ++cancels; }));
    EXPECT_TRUE(dialog->update());
    driver.frame();
    return dialog;
  }

  // Declared before the driver, which takes a reference to it on construction.
  App app;
  engine::Driver driver{app, {"test", SOURCE_DIR "/sample/res", folder.path, 540, 960, true}};
  int cancels = 0;
};

}

TEST_F(UpdateDialogTest, ShowsSizesInTheUnitThatFits) {
  // Above 1024 KB the total is told in whole megabytes, rounded down: 1024 + 2047 = 3071 KB gives
  // 2MB.
  const struct { int kilobytes; const char* text; } cases[] = {{0, "1024KB"}, {1, "1MB"}, {2047, "2MB"}};
  for (auto& [kilobytes, text] : cases) {
    const auto dialog = open(kilobytes);
    EXPECT_EQ(driver.text("label_pkg_size"), text);
    driver.tap("btn_cancel");
  }
  EXPECT_EQ(cancels, 3);
}

TEST_F(UpdateDialogTest, ShowsTheProgressOfAllPackages) {
  server.on("/content/1.0.1_a.zip", [](const engine::Request&) { return engine::Reply{200, "", 5}; });
  const auto dialog = open(1024);
  driver.tap("btn_confirm");
  EXPECT_EQ(driver.text("label_progress_text"), "0%");
  // The test now plays the downloader. Half of the first 1024 KB is 512 of 2048 KB, hence 25%, and
  // no whole megabyte yet.
  dialog->onInitProgress(1024);
  dialog->onProgress(50);
  EXPECT_EQ(driver.text("label_progress_text"), "25%");
  EXPECT_EQ(driver.text("label_file_size"), "0/2MB");
  // Two files of INT_MAX KB would overflow an int. The sum stops at INT_MAX instead, and
  // 2147483647 / 1024 gives 2097151.
  for (int i = 0; i < 2; ++i) dialog->onFileComplete(INT_MAX);
  dialog->onProgress(100);
  EXPECT_EQ(driver.text("label_file_size"), "2097151/2MB");
  EXPECT_EQ(driver.node("btn_cancel"), nullptr);
  driver.png(BINARY_DIR "/update.png");
}

TEST_F(UpdateDialogTest, LetsOnlySomeUpdatesBeRefused) {
  auto dialog = open(1, 1);
  driver.tap("btn_cancel");
  EXPECT_TRUE(dialog->parent());
  EXPECT_EQ(cancels, 0);
  dialog->removeFromParent();
  dialog = open(1, 1, true);
  driver.tap("btn_cancel");
  EXPECT_FALSE(dialog->parent());
}

TEST_F(UpdateDialogTest, BringsPicturesAndLayoutsThatAreInUse) {
  const auto sheet = [](int side) { return "<sheet><frame name='thing' size='" + std::to_string(side) + ",9' fill='#fff000'/></sheet>"; };
  const auto layout = [](int width) { return "<layout><node size='" + std::to_string(width) + ",9'/></layout>"; };
  folder.write("kovaris_res/thing.plist", sheet(10));
  folder.write("kovaris_res/Thing.ccbi", layout(10));
  engine::Files::setSearchPaths({folder.path + "kovaris_res"});
  const auto widths = [&] {
    engine::SheetSet().add("thing.plist");
    return std::vector<float>{engine::Frames::get("thing")->size().width, engine::LayoutReader().read("Thing")->contentSize().width};
  };
  // Holds the sheet across the update, while the temporary set in widths is gone after its
  // statement. The new picture must show in spite of this holder.
  engine::SheetSet used;
  used.add("thing.plist");
  EXPECT_THAT(widths(), ElementsAre(10, 10));
  offer("1.0.1_a.zip", zipOf({{"kovaris1/thing.plist", sheet(20)}, {"kovaris1/Thing.ccbi", layout(20)}}));
  EXPECT_TRUE(engine::make<Watched>(list)->run());
  EXPECT_THAT(widths(), ElementsAre(20, 20));
}

TEST_F(UpdateDialogTest, SendsOutdatedGamesToTheStore) {
  EXPECT_FALSE(ForceUpdateManager({"1.0.0", "https://store.example", "", 1, 0}).checkUpdate());
  EXPECT_TRUE(ForceUpdateManager({"1.0.0.1", "https://store.example", "", 0, 0}).checkUpdate());
  EXPECT_TRUE(driver.systemButton("以后"));
}
