#include "core/application.h"
#include "core/saving/migration.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"
#include "tests/core/failing_disk.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

namespace {

class SavingTest : public testing::Test {
protected:
    SavingTest() {
        Ports::Get().SetDataFolder("saves");
        SaverAdapter::Restart();
    }
    ~SavingTest() override { SaverAdapter::Restart(); }

    std::string& File(const std::string& name) { return _disk.contents["saves/" + name]; }

    Engine _engine;
    FailingDisk _disk;
    Report::Capture _reports;
};

TEST_F(SavingTest, ReadsValuesAsAnyKind) {
    File("a.json") = R"({"int":-2147483648,"half":0.5,"more":1.5,"yes":true,"text":"12","word":"tRue","none":null})"
                     "\nnot read";
    SaveFileController file("a.json");
    ASSERT_TRUE(file.TryLoad());
    struct {
        const char* key;
        int asInt;
        float asFloat;
        bool asBool;
        const char* asString;
    } cases[] = {
        {"int", std::numeric_limits<int>::min(), -2147483648.0f, true, "-2147483648"},
        {"half", 0, 0.5f, true, "0.5"},
        {"more", 2, 1.5f, true, "1.5"},
        {"yes", 1, 1, true, "True"},
        {"text", 12, 12, false, "12"},
        {"word", 0, 0, true, "tRue"},
        {"none", 0, 0, false, ""},
        {"missing", 0, 0, false, ""},
    };
    for (const auto& [key, asInt, asFloat, asBool, asString] : cases) {
        EXPECT_EQ(file.GetInt(key), asInt) << key;
        EXPECT_EQ(file.GetFloat(key), asFloat) << key;
        EXPECT_EQ(file.GetBool(key), asBool) << key;
        EXPECT_EQ(file.GetString(key), asString) << key;
    }
    EXPECT_EQ(file.GetInt("missing", 7), 7);
    EXPECT_EQ(file.GetString("missing", "some"), "some");
}

TEST_F(SavingTest, WritesOneLineThatReadsBackTheSame) {
    SaveFileController file("a.json");
    file.SetInt("int", -5);
    file.SetFloat("third", 1 / 3.0f);
    file.SetFloat("two", 2);
    file.SetBool("no", false);
    file.SetString("text", "\"Ines\"\n\\ é");
    ASSERT_TRUE(file.Save());
    EXPECT_EQ(File("a.json"),
              "{\"int\":-5,\"no\":false,\"text\":\"\\\"Ines\\\"\\n\\\\ é\",\"third\":0.33333334,\"two\":2.0}\n");

    SaveFileController again("a.json");
    again.Load();
    EXPECT_EQ(again.GetFloat("third"), 1 / 3.0f);
    EXPECT_EQ(again.GetString("text"), "\"Ines\"\n\\ é");
    EXPECT_THAT(again.GetAllKeys(), ElementsAre("int", "no", "text", "third", "two"));
}

TEST_F(SavingTest, WritesOnlyWhatHasChanged) {
    SaveFileController file("a.json");
    file.SetInt("x", 1);
    file.Save();
    File("a.json") = "untouched";
    file.SetInt("x", 1);
    EXPECT_TRUE(file.Save());
    EXPECT_EQ(File("a.json"), "untouched");
    file.SetInt("x", 2);
    file.Save();
    EXPECT_EQ(File("a.json"), "{\"x\":2}\n");
}

TEST_F(SavingTest, KeepsScopesApart) {
    SaverAdapter::LoadPlayerFile(0);
    SaverAdapter::SetInt("x", 5, LevelMode::standart);
    EXPECT_EQ(SaverAdapter::GetInt("x", 0, LevelMode::bonus), 0);
    EXPECT_EQ(SaverAdapter::GetInt("x", 0, LevelMode::standart), 5);
    EXPECT_EQ(SaverAdapter::CommonPlayerGetInt("standart_x"), 5);
    EXPECT_FALSE(SaverAdapter::CommonHasKey("standart_x"));

    for (const char* key : {"standart_a", "standart_", "standarta", "bonus_a", "bonusRoom_a", "replay_unlocked_x"})
        SaverAdapter::CommonPlayerSetBool(key, true);
    SaverAdapter::ClearLevelProgress(LevelMode::standart);
    SaverAdapter::ClearLevelProgress(LevelMode::bonus);
    for (const char* gone : {"standart_x", "standart_a", "standart_", "bonus_a"})
        EXPECT_FALSE(SaverAdapter::CommonPlayerHasKey(gone)) << gone;
    for (const char* kept : {"standarta", "bonusRoom_a", "replay_unlocked_x"})
        EXPECT_TRUE(SaverAdapter::CommonPlayerHasKey(kept)) << kept;
}

TEST_F(SavingTest, ForgetsWhatIsSetWithoutAProfileOrWithoutSaving) {
    EXPECT_FALSE(SaverAdapter::IsPlayerFileLoaded());
    SaverAdapter::SetInt("x", 1);
    EXPECT_FALSE(SaverAdapter::HasKey("x"));
    EXPECT_FALSE(SaverAdapter::Save());

    SaverAdapter::LoadPlayerFile(0);
    SaverAdapter::SetInt("x", 1);
    SaverAdapter::LoadPlayerFile(1);
    EXPECT_FALSE(SaverAdapter::HasKey("x"));
    SaverAdapter::LoadPlayerFile(0);
    EXPECT_FALSE(SaverAdapter::HasKey("x"));

    SaverAdapter::DeletePlayerFile();
    EXPECT_FALSE(_disk.Exists("saves/save0.json"));
    EXPECT_FALSE(SaverAdapter::IsPlayerFileLoaded());
}

TEST_F(SavingTest, StartsAfreshWithEveryGame) {
    SaverAdapter::CommonSetInt("kept", 1);
    SaverAdapter::CommonSave();
    SaverAdapter::CommonSetInt("lost", 1);
    {
        const Engine nextGame;
        Ports::Get().SetDataFolder("other saves");
        SaverAdapter::Restart();
        EXPECT_FALSE(SaverAdapter::CommonHasKey("kept"));
    }
    EXPECT_TRUE(SaverAdapter::CommonHasKey("kept"));
    EXPECT_FALSE(SaverAdapter::CommonHasKey("lost"));
}

// Saves one number after another and cuts the power off at every possible point.
TEST_F(SavingTest, LosesNothingFinishedWhenThePowerFails) {
    int finished = 0;
    const auto saveUpTo = [&](int last) {
        for (int number = finished + 1; number <= last; ++number) {
            SaverAdapter::CommonPlayerSetInt("number", number);
            if (SaverAdapter::Save()) finished = number;
        }
    };
    bool hasFailed = true;
    for (int steps = 0; hasFailed; ++steps) {
        _disk.contents.clear();
        SaverAdapter::Restart();
        SaverAdapter::CommonSetString("saveSlot0", "Ines");
        SaverAdapter::CommonSave();
        SaverAdapter::LoadPlayerFile(0);
        finished = 0;
        saveUpTo(1);
        SaverAdapter::Restart();  // the next start makes copies, too

        _disk.FailAfter(steps);
        SaverAdapter::LoadPlayerFile(0);
        saveUpTo(3);
        hasFailed = _disk.HasFailed();

        _disk.Repair();
        SaverAdapter::Restart();
        ASSERT_NO_THROW(SaverAdapter::LoadPlayerFile(0)) << "after " << steps;
        const int found = SaverAdapter::CommonPlayerGetInt("number");
        ASSERT_TRUE(found == finished || found == finished + 1) << found << " after " << steps;
        ASSERT_EQ(SaverAdapter::CommonGetString("saveSlot0"), "Ines") << "after " << steps;
    }
    EXPECT_FALSE(_reports.Has("damaged"));
}

TEST_F(SavingTest, SetsADamagedFileAsideAndGoesOnFromItsCopy) {
    SaverAdapter::CommonSetString("saveSlot0", "Ines");
    SaverAdapter::CommonSave();
    SaverAdapter::LoadPlayerFile(0);
    SaverAdapter::SetInt("x", 1);
    SaverAdapter::Save();
    SaverAdapter::Restart();
    SaverAdapter::LoadPlayerFile(0);  // makes the copies

    for (const char* damaged : {"", "\n", "{\"cut", "[1]", "\0\0\0\0"}) {
        File("common.json") = File("save0.json") = damaged;
        SaverAdapter::Restart();
        SaverAdapter::LoadPlayerFile(0);
        EXPECT_EQ(SaverAdapter::GetInt("x"), 1);
        EXPECT_EQ(SaverAdapter::CommonGetString("saveSlot0"), "Ines");
        EXPECT_EQ(File("save0.json.damaged"), damaged);
        EXPECT_TRUE(_reports.Has("save0.json is damaged"));
    }
}

TEST_F(SavingTest, CopiesWhatIsPlayedMoreOftenThanOnceAStart) {
    SaverAdapter::LoadPlayerFile(0);
    for (int minute = 1; minute <= 3; ++minute) {
        Clock::Get().BeginFrame(61);
        SaverAdapter::SetInt("minute", minute);
        SaverAdapter::Save();
    }
    EXPECT_FALSE(SaverAdapter::IsPlayerFileFromCopy());
    File("save0.json") = "{";
    SaverAdapter::Restart();
    SaverAdapter::LoadPlayerFile(0);
    EXPECT_EQ(SaverAdapter::GetInt("minute"), 3);
    EXPECT_TRUE(SaverAdapter::IsPlayerFileFromCopy()) << "which the player is told";
}

TEST_F(SavingTest, EveryProfileKnowsWhoseItIs) {
    SaverAdapter::CommonSetString("saveSlot0", "Ines");
    SaverAdapter::LoadPlayerFile(0);
    File("save1.json") = R"({"standart_x_7_currentScene":"rm_quay"})";  // as earlier versions wrote it
    File("save3.json") = "{";
    SaverAdapter::Restart();
    File("common.json") = R"({"saveSlot0":"Odile","saveSlot3":"Tobias"})";
    for (const auto& [slot, name] : {std::pair{0, "Ines"}, {1, "x_7"}, {2, ""}, {3, "Tobias"}})
        EXPECT_EQ(SaverAdapter::PlayerName(slot), name) << slot;
}

TEST_F(SavingTest, TellsOfADamagedProfileWithoutACopyAndStillOpensOthers) {
    File("common.json") = File("save0.json") = "{";
    for (int start = 0; start < 2; ++start) {  // as often as nobody decides what becomes of it
        SaverAdapter::Restart();
        EXPECT_THROW(SaverAdapter::LoadPlayerFile(0), CorruptedSaveException);
        SaverAdapter::SetInt("x", 1);
        EXPECT_FALSE(SaverAdapter::Save());
        EXPECT_EQ(File("save0.json"), "{");
        SaverAdapter::LoadPlayerFile(1);
        EXPECT_TRUE(SaverAdapter::IsPlayerFileLoaded());
    }
    EXPECT_TRUE(_reports.Has("Common save file was corrupted!"));
    EXPECT_EQ(File("common.json"), File("save1.json")) << "only the two stamps";

    EXPECT_THROW(SaverAdapter::LoadPlayerFile(0), CorruptedSaveException);
    SaverAdapter::DeletePlayerFile();
    SaverAdapter::LoadPlayerFile(0);
    EXPECT_EQ(File("save0.json"), File("save1.json"));
    EXPECT_EQ(File("save0.json.damaged"), "{");
}

TEST_F(SavingTest, ReportsAFullDiskAndKeepsWhatWasWritten) {
    SaverAdapter::LoadPlayerFile(0);
    SaverAdapter::SetInt("x", 1);
    EXPECT_TRUE(SaverAdapter::Save());
    _disk.isFull = true;
    SaverAdapter::SetInt("x", 2);
    EXPECT_FALSE(SaverAdapter::Save());
    EXPECT_TRUE(_reports.Has("Can't save file save0.json. Cause "));
    EXPECT_THAT(File("save0.json"), testing::HasSubstr("_x\":1"));
    SaverAdapter::LoadPlayerFile(0);
    EXPECT_EQ(SaverAdapter::GetInt("x"), 2) << "by way of the menu";
    SaverAdapter::LoadPlayerFile(1);
    SaverAdapter::SetInt("x", 3);
    SaverAdapter::LoadPlayerFile(0);
    EXPECT_EQ(SaverAdapter::GetInt("x"), 2) << "somebody else has played";
    SaverAdapter::LoadPlayerFile(1);
    EXPECT_EQ(SaverAdapter::GetInt("x"), 3);
    EXPECT_FALSE(SaverAdapter::SaveWhatIsOwed());
    _disk.isFull = false;
    EXPECT_TRUE(SaverAdapter::SaveWhatIsOwed());
    EXPECT_THAT(File("save0.json"), testing::HasSubstr("_x\":2"));
    EXPECT_THAT(File("save1.json"), testing::HasSubstr("_x\":3"));
}

TEST_F(SavingTest, OwesNothingToAPlayerWhoIsDeleted) {
    _disk.isFull = true;
    for (const int player : {0, 1, 0}) SaverAdapter::LoadPlayerFile(player);
    SaverAdapter::DeletePlayerFile();
    _disk.isFull = false;
    EXPECT_TRUE(SaverAdapter::SaveWhatIsOwed());
    EXPECT_FALSE(_disk.Exists("saves/save0.json"));
    EXPECT_TRUE(_disk.Exists("saves/save1.json"));
}

TEST(VersionTest, ReadsTwoToFourNumbers) {
    const std::pair<const char*, const char*> cases[] = {{"1.2.3.4", "1.2.3.4"},
                                                         {"1.2.3", "1.2.0.3"},
                                                         {"2.5", "2.0.0.5"},
                                                         {"7", "0.0.0.0"},
                                                         {"", "0.0.0.0"},
                                                         {"1.2.3.4.5", "0.0.0.0"},
                                                         {"1.2.3.4 (a note)", "1.2.3.4"},
                                                         {"1.x", "0.0.0.0"}};
    for (const auto& [text, told] : cases) EXPECT_EQ(Version(text).ToString(), told) << text;
    EXPECT_LT(Version("1.9.0.0"), Version("1.10.0.0"));
}

struct Renaming : IVersionMigration {
    Renaming(const char* since, bool succeeds) : since(since), succeeds(succeeds) {}
    std::string ID() const override { return "Renaming"; }
    ::Version Version() const override { return ::Version(since); }
    bool Migrate(SaveFileController& file) override {
        file.SetString("order", file.GetString("order") + since + ' ');
        return succeeds;
    }
    const char* since;
    bool succeeds;
};

TEST_F(SavingTest, BringsOldProfilesUpToDate) {
    const auto migrate = [&](bool secondSucceeds) {
        SaveFileController file("save0.json");
        file.SetString("save_version", "0.1.0.0");
        MigrationController::VersionMigrations migrations;
        for (const auto& [since, succeeds] :
             {std::pair("0.3.0.0", secondSucceeds), {"0.1.0.0", true}, {"0.2.0.0", true}})
            migrations.push_back(std::make_unique<Renaming>(since, succeeds));
        const bool isDone = MigrationController(std::move(migrations)).Migrate(file);
        EXPECT_EQ(isDone, secondSucceeds);
        EXPECT_EQ(file.GetString("order"), "0.2.0.0 0.3.0.0 ");
        return file.Version();
    };
    EXPECT_EQ(migrate(true), Version(Application::Version()));
    EXPECT_EQ(migrate(false), Version("0.1.0.0")) << "so that it's tried again";
}

}  // namespace
