#include "engine/base/files.h"

#include "engine/base/report.h"

#include <fcntl.h>
#include <unistd.h>
#include <cerrno>
#include <cstring>
#include <fstream>
#include <iterator>

namespace files {
namespace {

class RealDisk final : public Disk {
public:
    bool Exists(const std::filesystem::path& file) override {
        std::error_code ignored;
        return std::filesystem::exists(file, ignored);
    }

    std::optional<std::string> Read(const std::filesystem::path& file) override {
        std::ifstream stream(file, std::ios::binary);
        if (!stream || std::filesystem::is_directory(file)) return std::nullopt;
        std::string content(std::istreambuf_iterator<char>(stream), {});
        return stream.bad() ? std::nullopt : std::optional(std::move(content));
    }

    int WriteThrough(const std::filesystem::path& file, std::string_view content) override {
        std::error_code ignored;
        std::filesystem::create_directories(file.parent_path(), ignored);
        const int handle = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
        if (handle < 0) return errno;
        const int problem = WriteAll(handle, content);
        return close(handle) != 0 && problem == 0 ? errno : problem;
    }

    int Rename(const std::filesystem::path& from, const std::filesystem::path& to) override {
        return rename(from.c_str(), to.c_str()) == 0 ? 0 : errno;
    }

    int Remove(const std::filesystem::path& file) override {
        std::error_code problem;
        std::filesystem::remove(file, problem);
        return problem.value();
    }

private:
    static int WriteAll(int handle, std::string_view content) {
        while (!content.empty()) {
            const ssize_t written = write(handle, content.data(), content.size());
            if (written < 0 && errno != EINTR) return errno;
            if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
        }
        return fsync(handle) == 0 ? 0 : errno;
    }
};

RealDisk s_realDisk;
Disk* s_disk = &s_realDisk;

// True without a problem, which is reported otherwise.
bool Succeeds(int problem, const std::string& task, const std::filesystem::path& file) {
    if (problem != 0)
        Report::Error("Can't " + task + " file " + file.filename().string() + ". Cause " + std::strerror(problem));
    return problem == 0;
}

}  // namespace

void Use(Disk* disk) { s_disk = disk ? disk : &s_realDisk; }

bool Exists(const std::filesystem::path& file) { return s_disk->Exists(file); }
std::optional<std::string> Read(const std::filesystem::path& file) { return s_disk->Read(file); }

bool Write(const std::filesystem::path& file, std::string_view content) {
    const std::filesystem::path aside = file.native() + ".new";
    int problem = s_disk->WriteThrough(aside, content);
    if (problem == 0) problem = s_disk->Rename(aside, file);
    if (problem != 0) s_disk->Remove(aside);
    return Succeeds(problem, "save", file);
}

bool Rename(const std::filesystem::path& from, const std::filesystem::path& to) {
    return Succeeds(s_disk->Rename(from, to), "rename", from);
}

void Remove(const std::filesystem::path& file) { Succeeds(s_disk->Remove(file), "delete", file); }

}  // namespace files
