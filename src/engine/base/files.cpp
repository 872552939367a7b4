#include "engine/base/files.h"

#include "engine/base/report.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <algorithm>
#include <cerrno>
#include <condition_variable>
#include <cstring>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace files {
namespace {

class RealDisk final : public Disk {
public:
    bool Exists(const std::filesystem::path& file) override {
        std::error_code ignored;
        return std::filesystem::exists(file, ignored);
    }

    std::optional<std::string> Read(const std::filesystem::path& file) override {
        std::string content;
        const int problem = With(file, O_RDONLY, [&](int handle) { return ReadAll(handle, content); });
        return problem == 0 ? std::optional(std::move(content)) : std::nullopt;
    }

    int Write(const std::filesystem::path& file, std::string_view content) override {
        std::error_code ignored;
        std::filesystem::create_directories(file.parent_path(), ignored);
        return With(file, O_WRONLY | O_CREAT | O_TRUNC, [&](int handle) { return WriteAll(handle, content); });
    }

    int Flush(const std::filesystem::path& file) override {
        return With(file, O_WRONLY, [](int handle) { return fsync(handle) == 0 ? 0 : errno; });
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
    template <class Task>
    static int With(const std::filesystem::path& file, int flags, Task task) {
        const int handle = open(file.c_str(), flags | O_CLOEXEC, 0644);
        if (handle < 0) return errno;
        const int problem = task(handle);
        return close(handle) != 0 && problem == 0 ? errno : problem;
    }

    static int ReadAll(int handle, std::string& content) {
        struct stat known {};
        if (fstat(handle, &known) != 0) return errno;
        content.resize(static_cast<std::size_t>(known.st_size) + 1);  // one more shows that it has ended
        std::size_t length = 0;
        while (const ssize_t count = read(handle, &content[length], content.size() - length)) {
            if (count < 0 && errno != EINTR) return errno;
            if (count > 0) length += static_cast<std::size_t>(count);
            if (length == content.size()) content.resize(2 * length);
        }
        content.resize(length);
        return 0;
    }

    static int WriteAll(int handle, std::string_view content) {
        while (!content.empty()) {
            const ssize_t written = write(handle, content.data(), content.size());
            if (written < 0 && errno != EINTR) return errno;
            if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
        }
        return 0;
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

// A file that has been written beside the place where it belongs.
struct Written {
    std::filesystem::path aside, file;

    bool PutInPlace() const {
        int problem = s_disk->Flush(aside);
        if (problem == 0) problem = s_disk->Rename(aside, file);
        if (problem != 0) s_disk->Remove(aside);
        return Succeeds(problem, "save", file);
    }
};

std::optional<Written> WriteAside(const std::filesystem::path& aside, const std::filesystem::path& file,
                                  std::string_view content) {
    const int problem = s_disk->Write(aside, content);
    if (problem != 0) s_disk->Remove(aside);
    return Succeeds(problem, "save", file) ? std::optional(Written{aside, file}) : std::nullopt;
}

// Puts written files in place on a thread of its own. Of one file only the newest version waits.
class Placer {
public:
    ~Placer() {
        Finish([](const Written&) { return true; });
        _thread.request_stop();
    }

    bool Write(const std::filesystem::path& file, std::string_view content) {
        std::optional<Written> written = WriteAside(FreeName(file), file, content);
        if (!written) return false;
        const std::lock_guard guard(_mutex);
        if (!_thread.joinable()) _thread = std::jthread([this](const std::stop_token& stop) { Work(stop); });
        std::erase_if(_waiting,
                      [&](const Written& older) { return older.file == file && s_disk->Remove(older.aside) == 0; });
        _waiting.push_back(std::move(*written));
        _changed.notify_all();
        return true;
    }

    template <class Concerns>
    void Finish(Concerns concerns) {
        std::unique_lock lock(_mutex);
        _changed.wait(lock, [&] {
            return !(_current && concerns(*_current)) && std::none_of(_waiting.begin(), _waiting.end(), concerns);
        });
    }

    std::vector<std::filesystem::path> TakeLost() {
        const std::lock_guard guard(_mutex);
        return std::exchange(_lost, {});
    }

private:
    // Neither the one being put in place nor the one that waits may be written over.
    std::filesystem::path FreeName(const std::filesystem::path& file) {
        const std::lock_guard guard(_mutex);
        for (int number = 1;; ++number) {
            const std::filesystem::path name = file.native() + ".new" + std::to_string(number);
            const auto isTaken = [&](const Written& written) { return written.aside == name; };
            if (!(_current && isTaken(*_current)) && std::none_of(_waiting.begin(), _waiting.end(), isTaken))
                return name;
        }
    }

    void Work(const std::stop_token& stop) {
        std::unique_lock lock(_mutex);
        while (_changed.wait(lock, stop, [this] { return !_waiting.empty(); })) {
            _current = std::move(_waiting.front());
            _waiting.erase(_waiting.begin());
            lock.unlock();
            const bool isInPlace = _current->PutInPlace();
            lock.lock();
            const auto isNewer = [&](const Written& written) { return written.file == _current->file; };
            if (!isInPlace && std::none_of(_waiting.begin(), _waiting.end(), isNewer)) _lost.push_back(_current->file);
            _current.reset();
            _changed.notify_all();
        }
    }

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::vector<Written> _waiting;
    std::optional<Written> _current;
    std::vector<std::filesystem::path> _lost;
    std::jthread _thread;
};

Placer s_placer;

void Finish(const std::filesystem::path& file) {
    s_placer.Finish([&](const Written& written) { return written.file == file; });
}

}  // namespace

void Use(Disk* disk) {
    FinishWriting();
    s_disk = disk ? disk : &s_realDisk;
}

void FinishWriting() {
    s_placer.Finish([](const Written&) { return true; });
}

void TellWhatIsLost() {
    for (const std::filesystem::path& file : s_placer.TakeLost()) OnLost(file);
}

bool Exists(const std::filesystem::path& file) {
    Finish(file);
    return s_disk->Exists(file);
}

std::optional<std::string> Read(const std::filesystem::path& file) {
    Finish(file);
    return s_disk->Read(file);
}

bool Write(const std::filesystem::path& file, std::string_view content) {
    Finish(file);
    const std::optional<Written> written = WriteAside(file.native() + ".new", file, content);
    return written && written->PutInPlace();
}

bool WriteSoon(const std::filesystem::path& file, std::string_view content) {
    return s_disk == &s_realDisk ? s_placer.Write(file, content) : Write(file, content);
}

bool Rename(const std::filesystem::path& from, const std::filesystem::path& to) {
    Finish(from);
    Finish(to);
    return Succeeds(s_disk->Rename(from, to), "rename", from);
}

void Remove(const std::filesystem::path& file) {
    Finish(file);
    Succeeds(s_disk->Remove(file), "delete", file);
}

// The system lets go of it with the process. Where it knows no locks, nobody is turned away.
bool Claim(const std::filesystem::path& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    return handle < 0 || flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

}  // namespace files
