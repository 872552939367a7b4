#pragma once

#include "engine/base/files.h"

#include <algorithm>
#include <cerrno>
#include <fstream>
#include <iterator>
#include <limits>
#include <map>
#include <set>

// A disk in memory whose power can fail in the middle of every step. What comes after that is lost until the
// power is back, and so is the end of every file that was not flushed. Files that aren't on it, such as the game's
// content, are read from the real one.
class FailingDisk : public files::Disk {
public:
    FailingDisk() { files::Use(this); }
    ~FailingDisk() override { files::Use(nullptr); }

    std::map<std::filesystem::path, std::string> contents;
    bool isFull = false;

    void FailAfter(int steps) { _stepsLeft = steps; }  // a byte written is a step, and so is a renaming
    void Repair() {
        if (HasFailed())
            for (const auto& file : _unflushed) contents[file].resize(contents[file].size() / 2);
        _unflushed.clear();
        _stepsLeft = std::numeric_limits<int>::max();
    }
    bool HasFailed() const { return _stepsLeft == 0; }

    bool Exists(const std::filesystem::path& file) override { return contents.contains(file); }
    std::optional<std::string> Read(const std::filesystem::path& file) override {
        if (Exists(file)) return contents[file];
        std::ifstream real(file, std::ios::binary);
        if (!real || !file.is_absolute()) return std::nullopt;
        return std::string(std::istreambuf_iterator<char>(real), {});
    }
    int Write(const std::filesystem::path& file, std::string_view content) override {
        if (!Step()) return EIO;
        contents[file].clear();
        _unflushed.insert(file);
        if (isFull) return ENOSPC;
        const std::size_t written = std::min<std::size_t>(content.size(), _stepsLeft);
        contents[file] = content.substr(0, written);
        _stepsLeft -= static_cast<int>(written);
        return written == content.size() ? 0 : EIO;
    }
    int Flush(const std::filesystem::path& file) override {
        if (!Step()) return EIO;
        _unflushed.erase(file);
        return 0;
    }
    int Rename(const std::filesystem::path& from, const std::filesystem::path& to) override {
        if (!Step()) return EIO;
        if (!Exists(from)) return ENOENT;
        contents[to] = contents[from];
        contents.erase(from);
        if (_unflushed.erase(from)) _unflushed.insert(to);
        return 0;
    }
    int Remove(const std::filesystem::path& file) override {
        if (!Step()) return EIO;
        contents.erase(file);
        _unflushed.erase(file);
        return 0;
    }

private:
    bool Step() { return _stepsLeft > 0 && _stepsLeft-- > 0; }

    std::set<std::filesystem::path> _unflushed;
    int _stepsLeft = std::numeric_limits<int>::max();
};
