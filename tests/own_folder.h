#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

// A folder for the files of a test that no other process uses: tests run side by side.
inline std::filesystem::path OwnFolder(const std::string& name) {
    return testing::TempDir() + name + "_" + std::to_string(getpid());
}

// For as long as it lives, the player's home is an empty folder of the test's.
class OwnHome {
public:
    explicit OwnHome(const std::string& name) : path(OwnFolder(name)) {
        std::filesystem::remove_all(path);
        std::filesystem::create_directories(path);
        setenv("HOME", path.c_str(), 1);
    }
    ~OwnHome() {
        setenv("HOME", _former.c_str(), 1);
        std::filesystem::remove_all(path);
    }
    OwnHome(const OwnHome&) = delete;

    const std::filesystem::path path;

private:
    const std::string _former = std::getenv("HOME") ? std::getenv("HOME") : "/";
};
