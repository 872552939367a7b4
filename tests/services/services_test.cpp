#include "core/analytics.h"
#include "core/apps_flyer_object_installer.h"
#include "core/firebase_analytics_initializer.h"
#include "core/game_services.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "services/dtd_push_listener.h"
#include "services/firebase_remote_config_initializer.h"
#include "services/game_services_initializer.h"
#include "services/gdpr_handler.h"
#include "tests/own_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Notebook : ports::Analytics {
    void SetConsent(bool) override {}
    void Report(const std::string& event, const ports::Properties& properties) override {
        lines.push_back(event);
        for (const auto& [key, value] : properties) lines.push_back(key);
    }
    std::vector<std::string> lines;
};

struct Log : ports::EventLog {
    void Start(const std::string&, const ports::Properties&) override {}
    void Report(const std::string& event, const ports::Properties& parameters) override {
        lines.push_back(event);
        for (const auto& [key, value] : parameters) lines.push_back(key + "=" + value);
    }
    std::vector<std::string> lines;
};

// Answers when the test says so.
struct Configuration : ports::RemoteConfiguration {
    void Fetch(std::function<void(bool)> then) override { answer = std::move(then); }
    std::string Text(const std::string&) override { return ""; }
    std::function<void(bool)> answer;
};

struct Machine : ports::Device {
    Machine(bool isOnline, std::string model) : isOnline(isOnline), model(std::move(model)) {}
    std::string Id() override { return "1"; }
    std::string Model() override { return model; }
    std::string System() override { return ""; }
    bool IsOnline() override { return isOnline; }
    bool isOnline;
    std::string model;
};

struct PushService : ports::Push {
    void Register(std::function<void(const std::string&)> then) override {
        ++registered;
        then("secret-address");
    }
    int registered = 0;
};

class Services : public testing::Test {
protected:
    Services() { Begin(); }
    ~Services() override { RemoveFolder(); }

    void Begin() {
        _engine.reset();
        _engine.emplace();
        Ports::Get().SetDataFolder(OwnFolder("services"));
        RemoveFolder();
    }
    static void RemoveFolder() {
        files::FinishWriting();
        std::filesystem::remove_all(Ports::Get().DataFolder());
    }

    template <class T>
    T& Add() {
        return World::Get().Create("services").AddComponent<T>();
    }
    void Play(float seconds) {
        for (float played = 0; played < seconds; played += 0.1f) _engine->Frame(0.1f);
    }

    std::optional<Engine> _engine;
    Report::Capture _reports;
};

}  // namespace

TEST_F(Services, EveryReportSaysWhoWhenAndWhere) {
    auto notebook = std::make_unique<Notebook>();
    const Notebook& notes = *notebook;
    Ports::Get().analytics = std::move(notebook);
    Analytics::Report("TooEarly");
    Analytics::ReportOnly("TooEarly", {});
    EXPECT_THAT(notes.lines, IsEmpty());

    GameServices::Construct();
    Analytics::Report("GetItem", {{"item", "crank"}});
    Analytics::ReportOnly("LevelUp", {{"level", "2"}});
    EXPECT_THAT(notes.lines, ElementsAre("GetItem", "UUID", "game_time", "session", "timestamp", "profile_name",
                                         "game_id", "store", "item", "LevelUp", "level"));
}

TEST_F(Services, OneThatFailsKeepsNoEventFromTheOthers) {
    struct Broken : ports::Attribution {
        void Report(const std::string&, const ports::Properties&) override { throw std::runtime_error("out of order"); }
        void Ask(std::function<void(const ports::Properties&)>) override {}
    };
    auto notebook = std::make_unique<Notebook>();
    const Notebook& notes = *notebook;
    Ports::Get().analytics = std::move(notebook);
    Ports::Get().attribution = std::make_unique<Broken>();
    GameServices::Construct();
    Analytics::Report("GetItem", {{"item", "crank"}});
    EXPECT_TRUE(_reports.Has("out of order"));
    ASSERT_FALSE(notes.lines.empty());
    EXPECT_EQ(notes.lines.back(), "item");
    Analytics::Report(AnalyticType::Appsflyer, "Bought", {});
    EXPECT_EQ(std::ranges::count(notes.lines, "Bought"), 0) << "it was for the other one alone";
}

TEST_F(Services, OneThatFailsStopsNoGameThatTellsItOfItsBeginning) {
    struct Broken : ports::Analytics {
        void SetConsent(bool) override {}
        void Report(const std::string&, const ports::Properties&) override { throw std::runtime_error("out of order"); }
    };
    Ports::Get().analytics = std::make_unique<Broken>();
    GameServices::Construct();
    EXPECT_NO_THROW(Analytics::ReportOnly("StartProgression", {{"name", "mg_mosaic"}}));
    EXPECT_TRUE(_reports.Has("out of order"));
}

TEST_F(Services, BeginAlsoWhereEachOfThemFails) {
    static constexpr auto Fail = [] { throw std::runtime_error("out of order"); };
    struct BrokenAnalytics : Notebook {
        void Start(const ports::Account&) override { Fail(); }
    };
    struct BrokenLog : Log {
        void Start(const std::string&, const ports::Properties&) override { Fail(); }
        void Report(const std::string&, const ports::Properties&) override { Fail(); }
    };
    struct BrokenAttribution : ports::Attribution {
        void Start(const ports::Account&) override { Fail(); }
        void Ask(std::function<void(const ports::Properties&)>) override {}
    };
    struct BrokenConfiguration : Configuration {
        void Fetch(std::function<void(bool)>) override { Fail(); }
    };
    struct BrokenDevice : Machine {
        BrokenDevice() : Machine(true, "") {}
        std::string Id() override { throw std::runtime_error("out of order"); }
        std::string Model() override { return Id(); }
        bool IsOnline() override { return !Id().empty(); }
    };
    Ports::Get().device = std::make_unique<BrokenDevice>();
    Ports::Get().analytics = std::make_unique<BrokenAnalytics>();
    Ports::Get().eventLog = std::make_unique<BrokenLog>();
    Ports::Get().attribution = std::make_unique<BrokenAttribution>();
    Ports::Get().configuration = std::make_unique<BrokenConfiguration>();

    Add<GameServicesInitializerComponent>();
    Play(0.2f);
    GdprHandler::SetAccept();
    Play(3.2f);
    EXPECT_TRUE(GameServices::IsInitialized());
    EXPECT_NO_THROW(FirebaseAnalyticsInitializer::Report("start_game_open"));
    EXPECT_NO_THROW(Analytics::Report("StartGame"));
    EXPECT_TRUE(_reports.Has("start_game_open couldn't be written down: out of order"));
}

TEST_F(Services, EventsTakeAlongOnceWhatWasAddedForThem) {
    auto log = std::make_unique<Log>();
    const Log& log_ = *log;
    Ports::Get().eventLog = std::move(log);
    FirebaseAnalyticsInitializer::Add("too", "early");
    FirebaseAnalyticsInitializer::Report("too_early");
    EXPECT_THAT(log_.lines, IsEmpty());
    FirebaseAnalyticsInitializer::Initialize();
    FirebaseAnalyticsInitializer::Report("shop.opened");
    FirebaseAnalyticsInitializer::Add("level", 3);
    FirebaseAnalyticsInitializer::Report("won");
    FirebaseAnalyticsInitializer::Report("first_open");
    EXPECT_THAT(log_.lines, ElementsAre("shop_opened", "group_id=none", "won", "level=3", "app_open"));
}

TEST_F(Services, ConfigurationFromOutsideIsReadByItsReleaseName) {
    files::Write(Ports::Get().DataFolder() / "remote_configuration.json",
                 R"({ "start_game_Prod": "tide", "start_game": "other", "empty_Prod": "" })");
    FirebaseRemoteConfigInitializer::Initializer();
    std::string config = "former";
    EXPECT_TRUE(FirebaseRemoteConfigInitializer::TryGetStringConfig("start_game", config));
    EXPECT_EQ(config, "tide");
    EXPECT_FALSE(FirebaseRemoteConfigInitializer::TryGetStringConfig("empty", config));
    EXPECT_EQ(config, "");
}

// Nobody waits for a service that can't answer, and for no other longer than three seconds.
TEST_F(Services, StartWithTheConsentWhateverTheWorldOutsideDoes) {
    enum class Answer { None, Values, Failure };
    struct Case {
        const char* what;
        bool isOnline;
        const char* model;
        Answer answer;
        float notBefore, atLatest;
    };
    for (const Case& one : {Case{"no network", false, "Phone", Answer::None, 0, 0},
                            Case{"no such service on the device", true, "Amazon KFONWI", Answer::None, 0, 0},
                            Case{"an answer", true, "Phone", Answer::Values, 0, 0},
                            Case{"a failure", true, "Phone", Answer::Failure, 0, 0},
                            Case{"silence", true, "Phone", Answer::None, 2.8f, 3.2f}}) {
        SCOPED_TRACE(one.what);
        Begin();
        auto configuration = std::make_unique<Configuration>();
        const Configuration& service = *configuration;
        Ports::Get().configuration = std::move(configuration);
        Ports::Get().device = std::make_unique<Machine>(one.isOnline, one.model);

        Add<GameServicesInitializerComponent>();
        Play(5);
        EXPECT_FALSE(service.answer) << "nothing begins before the consent";
        GdprHandler::SetAccept();
        EXPECT_TRUE(service.answer);
        if (one.answer != Answer::None) service.answer(one.answer == Answer::Values);
        if (one.notBefore > 0) {
            Play(one.notBefore);
            EXPECT_FALSE(GameServices::IsInitialized());
            Play(one.atLatest - one.notBefore);
        }
        EXPECT_TRUE(GameServices::IsInitialized());
    }
}

TEST_F(Services, KnowHowThePlayerCameHere) {
    struct Ways : ports::Attribution {
        void Ask(std::function<void(const ports::Properties&)> then) override { then(answer); }
        ports::Properties answer;
    };
    auto ways = std::make_unique<Ways>();
    ports::Properties& answer = ways->answer;
    Ports::Get().attribution = std::move(ways);
    struct Case {
        ports::Properties answer;
        const char *source, *campaign;
    };
    int told = 0;
    for (const Case& one :
         {Case{{}, "before", "before"}, Case{{{"af_status", "Organic"}}, "Organic", "before"},
          Case{{{"af_status", "Non-organic"}, {"media_source", "a"}, {"campaign", "b"}}, "Non-organic", "b"}}) {
        AppsFlyerObjectInstaller::MediaSource = AppsFlyerObjectInstaller::MediaSourceFullName = "before";
        answer = one.answer;
        const Subscription counts = AppsFlyerObjectInstaller::OnMediaSourceGet.Listen([&] { ++told; });
        AppsFlyerObjectInstaller::Install();
        EXPECT_EQ(AppsFlyerObjectInstaller::MediaSource, one.source);
        EXPECT_EQ(AppsFlyerObjectInstaller::MediaSourceFullName, one.campaign);
    }
    EXPECT_EQ(_reports.Count("af_status not found"), 1);
    EXPECT_EQ(told, 2);
}

TEST_F(Services, MessagesArePushedOnlyToThoseWhoAgreed) {
    auto push = std::make_unique<PushService>();
    PushService& service = *push;
    Ports::Get().push = std::move(push);
    auto messaging = std::make_unique<PushService>();
    PushService& other = *messaging;
    Ports::Get().messaging = std::move(messaging);
    Add<DTDPushListener>();
    Add<FirebaseMessagingReceiver>();
    Play(1);
    EXPECT_EQ(service.registered + other.registered, 0);
    GameServices::Construct();
    EXPECT_EQ(service.registered, 1);
    FirebaseAnalyticsInitializer::Initialize();
    EXPECT_EQ(other.registered, 1);
    service.Received({{"title", "Come back"}});
    EXPECT_TRUE(_reports.Has("title Come back"));
    service.Opened({{"title", "Come back"}}, "at once");
    EXPECT_TRUE(_reports.Has("at once"));
    other.Received({{"title", "High tide"}});
    EXPECT_TRUE(_reports.Has("title High tide"));
    EXPECT_FALSE(_reports.Has("secret"));
}
