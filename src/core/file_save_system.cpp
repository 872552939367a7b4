#include "core/file_save_system.h"

#include "engine/base/report.h"
#include "engine/drawing/texture.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"

#include <algorithm>
#include <atomic>
#include <cstdint>

namespace {

std::string NameOr(const std::string& fileName, const std::string& key) {
    return fileName.empty() ? key.substr(key.rfind('/') + 1) : fileName;
}

void PutIntoGallery(ports::Media media, const std::string& fileName, const std::string& bytes,
                    const FileSaveSystem::Told& then) {
    if (bytes.empty()) return then(false);
    Ports::Get().gallery->Keep(media, fileName, bytes,
                               [then](const std::filesystem::path& file) { then(!file.empty()); });
}

void Append(std::string& bytes, std::uint32_t value, int count) {  // the lowest byte first
    for (int i = 0; i < count; ++i) bytes += static_cast<char>(value >> 8 * i);
}

}  // namespace

void FileSaveSystem::SaveAssetToDirectory(const std::string& texture, const std::string& fileName, Told then) {
    SaveImageToDirectory(Assets::Get().Load<Texture>(texture), NameOr(fileName, texture), std::move(then));
}

// Its pixels may only be unpacked here; the copy is packed anew in the other thread.
void FileSaveSystem::SaveImageToDirectory(const Asset<Texture>& picture, const std::string& fileName, Told then) {
    if (!picture) return then(false);
    const auto copy = std::make_shared<Texture>(picture->Width(), picture->Height(), picture->Pixels());
    const std::string name = NameOr(fileName, Assets::Get().KeyOf(picture.get())) + ".png";
    Save([copy, name](const Told& tell) { PutIntoGallery(ports::Media::Picture, name, copy->ToPng(), tell); },
         std::move(then));
}

void FileSaveSystem::SaveAudioToDirectory(const Asset<AudioClip>& clip, const std::string& fileName, Told then) {
    if (!clip) return then(false);
    const std::string name = NameOr(fileName, clip->Name()) + ".wav";
    const auto work = [clip, name](const Told& tell) {
        const std::vector<float> samples = clip->ReadWhole();
        if (!samples.empty())
            return PutIntoGallery(ports::Media::Music, name, ConvertToWav(samples, clip->Channels(), clip->Rate()),
                                  tell);
        Report::Error("Sound " + clip->Name() + " can't be read, so it isn't saved");
        tell(false);
    };
    Save(work, std::move(then));
}

// ---- leave to write among the player's own

void FileSaveSystem::Save(Work work, Told then) {
    ports::Permissions& permissions = *Ports::Get().permissions;
    const auto goOn = [work = std::move(work), then](ports::Grant grant) {
        if (grant != ports::Grant::Granted) return then(false);
        Host().StartRoutine(Wait(work, then));
    };
    const ports::Grant state = permissions.State(ports::Permission::Gallery);
    if (state == ports::Grant::MustAsk) return permissions.Ask(ports::Permission::Gallery, goOn);
    if (state == ports::Grant::Denied) permissions.OpenSettings();  // the only place to change one's mind
    goOn(state);
}

// ---- the other thread

FileSaveSystem& FileSaveSystem::Host() {
    static Ref<FileSaveSystem> s_host;  // outlives every scene
    if (!s_host) {
        SceneObject& object = World::Get().Create("FileSaveSystem");
        s_host = object.AddComponent<FileSaveSystem>();
        World::Get().KeepAlive(object);
    }
    return *s_host;
}

// The gallery may answer long after the work is done, from whatever thread. If nobody is left to answer, it has failed.
Routine FileSaveSystem::Wait(Work work, Told then) {
    enum Outcome { Unknown, Saved, Failed };
    const auto outcome = std::make_shared<std::atomic<Outcome>>(Unknown);
    Assets::Get().DoInBackground(
        [work = std::move(work), outcome] { work([outcome](bool isSaved) { *outcome = isSaved ? Saved : Failed; }); });
    co_await Until([] { return !Assets::Get().IsBusy(); });
    co_await Until([&outcome] { return *outcome != Unknown || outcome.use_count() == 1; });
    then(*outcome == Saved);
}

// ---- the file

std::string FileSaveSystem::ConvertToWav(std::span<const float> samples, int channels, int sampleRate) {
    constexpr std::uint32_t Pcm = 1, SampleSize = 2;
    const auto dataSize = static_cast<std::uint32_t>(samples.size() * SampleSize);
    const std::uint32_t frameSize = channels * SampleSize;
    std::string bytes = "RIFF";
    bytes.reserve(44 + dataSize);
    Append(bytes, 36 + dataSize, 4);
    bytes += "WAVEfmt ";
    Append(bytes, 16, 4);
    Append(bytes, Pcm, 2);
    Append(bytes, channels, 2);
    Append(bytes, sampleRate, 4);
    Append(bytes, sampleRate * frameSize, 4);
    Append(bytes, frameSize, 2);
    Append(bytes, 8 * SampleSize, 2);
    bytes += "data";
    Append(bytes, dataSize, 4);
    for (const float sample : samples)
        Append(bytes, static_cast<std::uint32_t>(static_cast<int>(std::clamp(sample, -1.f, 1.f) * 32767)), SampleSize);
    return bytes;
}

REGISTER_COMPONENT(FileSaveSystem);
