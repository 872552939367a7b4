#include "engine/ports/ports.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/engine.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>

namespace fs = std::filesystem;

class PortsTest : public testing::Test {
protected:
    PortsTest() { door.SetDataFolder(_home.path / "data"); }

    std::string Content(const char* name) { return files::Read(door.DataFolder() / name).value_or("nothing"); }

    const OwnHome _home{"ports_test"};
    Engine engine;
    Ports& door = Ports::Get();
};

TEST_F(PortsTest, TheDataLiesInOnePlaceWhereverTheGameIsStarted) {
    const char* former = std::getenv("XDG_DATA_HOME");
    const std::string usual = former ? former : "";
    for (const auto& [value, folder] :
         {std::pair<std::string, fs::path>{"", _home.path / ".local/share/the_tide_clock"},
          {"data", _home.path / ".local/share/the_tide_clock"},
          {"/data", "/data/the_tide_clock"}}) {
        setenv("XDG_DATA_HOME", value.c_str(), 1);
        EXPECT_EQ(Ports().DataFolder(), folder) << value;
    }
    former ? setenv("XDG_DATA_HOME", usual.c_str(), 1) : unsetenv("XDG_DATA_HOME");
}

TEST_F(PortsTest, NothingIsReportedWithoutConsent) {
    door.analytics->Report("StartGame", {});
    EXPECT_FALSE(fs::exists(door.DataFolder()));
    door.analytics->SetConsent(true);
    door.analytics->Report("StartIntro", {{"store", "none"}, {"name", "Zo\xEB \"Z\""}});
    door.analytics->SetConsent(false);
    door.analytics->Report("EndIntro", {});
    EXPECT_EQ(Content("analytics.jsonl"),
              "{\"event\":\"StartIntro\",\"properties\":{\"store\":\"none\",\"name\":\"Zo\uFFFD \\\"Z\\\"\"}}\n");
}

TEST_F(PortsTest, PlannedRemindersReplaceTheFormerOnesOfTheirChannel) {
    door.reminders->Plan({"other"}, {{"Other", "", 1}});
    door.reminders->Plan({"return"}, {{"First", "", 1}, {"Second", "", 2}});
    door.reminders->Plan({"return"}, {{"Third", "Come back", 3}});
    EXPECT_EQ(Content("reminders.json").find("First"), std::string::npos);
    EXPECT_NE(Content("reminders.json").find("Third"), std::string::npos);
    EXPECT_NE(Content("reminders.json").find("Other"), std::string::npos);
}

TEST_F(PortsTest, OnlyWebAddressesAreOpened) {
    Report::Capture reports;
    for (const char* address :
         {"", "file:///etc/passwd", "javascript:alert(1)", "https://a b", "https://a\n--b", "--help"})
        EXPECT_FALSE(door.links->Open(address)) << address;
    EXPECT_EQ(reports.Count("Not a web address"), 6);
}

TEST_F(PortsTest, AnyTextNamesAFileInTheGallery) {
    const std::string longName(99, 'a');
    for (const auto& [wanted, kept] :
         {std::pair<std::string, std::string>{"Harbour at dusk.png", "Harbour at dusk.png"},
          {"Harbour at dusk.png", "Harbour at dusk (2).png"},
          {"../../.profile", "profile"},
          {"a/b\\c\nd.wav", "abcd.wav"},
          {"", "The Tide Clock"},
          {longName + "\u00E9\u00E9.png", longName + ".png"}}) {
        fs::path file;
        door.gallery->Keep(ports::Media::Picture, wanted, "bytes", [&](const fs::path& path) { file = path; });
        EXPECT_EQ(file, _home.path / "Pictures/The Tide Clock" / kept);
        EXPECT_EQ(files::Read(file), "bytes");
    }
}

TEST_F(PortsTest, AFailedExportIsTold) {
    Report::Capture reports;
    std::ofstream(_home.path / "Music") << "a file where the folder should be";
    fs::path file = "untouched";
    door.gallery->Keep(ports::Media::Music, "a.wav", "bytes", [&](const fs::path& path) { file = path; });
    EXPECT_EQ(file, "");
    EXPECT_TRUE(reports.Has("Can't save"));
}

TEST_F(PortsTest, TheConfigurationIsReadFromAFile) {
    EXPECT_EQ(door.configuration->Text("promo"), "");
    files::Write(door.DataFolder() / "remote_configuration.json", R"({"promo": "on", "list": [1, 2]})");
    door.configuration->Fetch([](bool succeeded) { EXPECT_TRUE(succeeded); });
    EXPECT_EQ(door.configuration->Text("promo"), "on");
    EXPECT_EQ(door.configuration->Text("list"), "[1,2]");

    Report::Capture reports;
    files::Write(door.DataFolder() / "remote_configuration.json", "{");
    door.configuration->Fetch([](bool) {});
    EXPECT_EQ(door.configuration->Text("promo"), "");
    EXPECT_TRUE(reports.Has("remote_configuration.json is damaged"));
}

TEST_F(PortsTest, TheDeviceKeepsItsNumberUntilTheDataIsErased) {
    const std::string id = door.device->Id();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(Content("device_id"), id);
    fs::remove_all(door.DataFolder());
    EXPECT_EQ(door.device->Id(), id);
    EXPECT_FALSE(fs::exists(door.DataFolder())) << "nothing is written after the data was erased";
    EXPECT_NE(Ports().device->Id(), id);
}
