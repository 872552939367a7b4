#include "engine/ports/download.h"
#include "engine/engine.h"
#include "tests/news/web_server.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::Optional;

namespace {

const DownloadLimits Short{.seconds = 0.3f, .bytes = 100'000, .scheme = "http"};

std::optional<std::string> Fetch(const std::string& address, const DownloadLimits& limits = Short) {
    const Download download(address, limits);
    EXPECT_TRUE(download.IsDone());
    EXPECT_NE(download.Body().has_value(), !download.Problem().empty());
    return download.Body();
}

}  // namespace

TEST(Download, KeepsToItsLimits) {
    Engine engine;
    WebServer server;
    server.Serve("page", "hello");
    server.Serve("just_right", std::string(Short.bytes, 'x'));
    server.Serve("too_large", std::string(Short.bytes + 1, 'x'));
    server.ServeCutOff("cut_off");
    server.ServeEndless("endless");
    server.ServeNever("silent");

    EXPECT_THAT(Fetch(server.Address() + "page"), Optional(std::string("hello")));
    EXPECT_TRUE(Fetch(server.Address() + "just_right"));
    for (const char* bad : {"too_large", "cut_off", "endless", "silent", "gone"})
        EXPECT_FALSE(Fetch(server.Address() + bad)) << bad;
}

TEST(Download, OnlyUsesHttps) {
    Engine engine;
    WebServer server;
    server.Serve("page", "hello");
    for (const std::string& address : {server.Address() + "page", std::string("file:///etc/hostname"), std::string()})
        EXPECT_FALSE(Fetch(address, {})) << address;
    EXPECT_EQ(server.Asked(), 0);
}

TEST(Download, LetsGoAtOnce) {
    Engine engine;
    WebServer server;
    server.ServeNever("silent");
    const auto start = std::chrono::steady_clock::now();
    { const Download download(server.Address() + "silent", {.seconds = 10, .scheme = "http"}); }
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(500));
}
