#include "engine/base/files.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"
#include "services/analytics.h"
#include "services/firebase_remote_config_initializer.h"
#include "services/game_services.h"

#include <gmock/gmock.h>
#include "tests/own_folder.h"

#include <gtest/gtest.h>
#include <unistd.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Notebook : ports::Analytics {
    void SetConsent(bool) override {}
    void Report(const std::string& event, const Properties& properties) override {
        lines.push_back(event);
        for (const auto& [key, value] : properties) lines.push_back(key);
    }
    std::vector<std::string> lines;
};

}  // namespace

TEST(Services, EveryReportSaysWhoWhenAndWhere) {
    Engine engine;
    auto notebook = std::make_unique<Notebook>();
    const Notebook& notes = *notebook;
    Ports::Get().SetDataFolder(OwnFolder("services"));
    Ports::Get().analytics = std::move(notebook);
    Analytics::Report("TooEarly");
    EXPECT_THAT(notes.lines, IsEmpty());

    GameServices::Construct();
    Analytics::Report("GetItem", {{"item", "crank"}});
    EXPECT_THAT(notes.lines, ElementsAre("GetItem", "UUID", "game_time", "session", "timestamp", "profile_name",
                                         "game_id", "store", "item"));
    files::FinishWriting();
    std::filesystem::remove_all(Ports::Get().DataFolder());
}

TEST(Services, ConfigurationFromOutsideIsReadByItsReleaseName) {
    Engine engine;
    Ports::Get().SetDataFolder(OwnFolder("services"));
    files::Write(Ports::Get().DataFolder() / "remote_configuration.json",
                 R"({ "start_game_Prod": "tide", "start_game": "other", "empty_Prod": "" })");
    FirebaseRemoteConfigInitializer::Initializer();
    std::string config = "former";
    EXPECT_TRUE(FirebaseRemoteConfigInitializer::TryGetStringConfig("start_game", config));
    EXPECT_EQ(config, "tide");
    EXPECT_FALSE(FirebaseRemoteConfigInitializer::TryGetStringConfig("empty", config));
    EXPECT_EQ(config, "");
    files::FinishWriting();
    std::filesystem::remove_all(Ports::Get().DataFolder());
}
