#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <string>

// A folder for the files of a test that no other process uses: tests run side by side.
inline std::filesystem::path OwnFolder(const std::string& name) {
    return testing::TempDir() + name + "_" + std::to_string(getpid());
}
