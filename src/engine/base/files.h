#pragma once

#include "engine/base/event.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace files {

bool Exists(const std::filesystem::path& file);
// Empty if there is no such file or it can't be read.
std::optional<std::string> Read(const std::filesystem::path& file);

// Puts the whole content in place at once: after a crash or a full disk there is either the new file or
// the old one, never a part. Makes missing folders. False if it didn't work, which has been reported.
bool Write(const std::filesystem::path& file, std::string_view content);

// The same within a fraction of a frame: what takes the disk long is done by another thread. The functions
// here see the new file at once.
bool WriteSoon(const std::filesystem::path& file, std::string_view content);
void FinishWriting();                               // waits for that thread
inline Event<const std::filesystem::path&> OnLost;  // it couldn't be put in place after all, which has been reported
void TellWhatIsLost();                              // once a frame

bool Rename(const std::filesystem::path& from, const std::filesystem::path& to);  // replaces another
void Remove(const std::filesystem::path& file);

// Keeps a folder for this process until it ends, however it ends. False if another one has it.
bool Claim(const std::filesystem::path& folder);

// The steps that the functions above take. A test puts a disk of its own in place and cuts them off; with
// it all is done in the calling thread.
class Disk {
public:
    virtual ~Disk() = default;
    virtual bool Exists(const std::filesystem::path& file) = 0;
    virtual std::optional<std::string> Read(const std::filesystem::path& file) = 0;
    // These return 0 or the system's number of what went wrong.
    virtual int Write(const std::filesystem::path& file, std::string_view content) = 0;
    virtual int Flush(const std::filesystem::path& file) = 0;  // only from here on it outlasts a power failure
    virtual int Rename(const std::filesystem::path& from, const std::filesystem::path& to) = 0;
    virtual int Remove(const std::filesystem::path& file) = 0;
};
void Use(Disk* disk);  // none: the real one

}  // namespace files
