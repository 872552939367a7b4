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

bool WriteThrough(int file, std::string_view content) {
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
    }
    return fsync(file) == 0;
}

bool WriteAside(const std::filesystem::path& file, std::string_view content) {
    const int handle = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (handle < 0) return false;
    const bool isWritten = WriteThrough(handle, content);
    const int problem = errno;
    const bool isClosed = close(handle) == 0;
    if (!isWritten) errno = problem;
    return isWritten && isClosed;
}

}  // namespace

std::optional<std::string> Read(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream || std::filesystem::is_directory(file)) return std::nullopt;
    std::string content(std::istreambuf_iterator<char>(stream), {});
    return stream.bad() ? std::nullopt : std::optional(std::move(content));
}

bool Write(const std::filesystem::path& file, std::string_view content) {
    std::error_code ignored;
    std::filesystem::create_directories(file.parent_path(), ignored);
    const std::filesystem::path aside = file.native() + ".new";
    if (WriteAside(aside, content) && rename(aside.c_str(), file.c_str()) == 0) return true;
    Report::Error("Couldn't write " + file.string() + ": " + std::strerror(errno));
    std::filesystem::remove(aside, ignored);
    return false;
}

}  // namespace files
