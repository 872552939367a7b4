#include "core/sound/preloaded_audio_controller.h"

#include <algorithm>

namespace {

template <class List>
auto Find(List& list, const Asset<AudioClip>& clip) {
    return std::find_if(list.begin(), list.end(), [&](const auto& entry) { return entry.clip == clip; });
}

}  // namespace

void PreloadedAudioController::LoadClip(const Asset<AudioClip>& clip, const void* locker,
                                        std::function<void()> onComplete) {
    if (!clip->LoadsInBackground()) return onComplete();

    const auto preloaded = Find(_preloadedClips, clip);
    if (preloaded != _preloadedClips.end()) {
        auto& lockers = preloaded->lockers;
        if (std::find(lockers.begin(), lockers.end(), locker) == lockers.end()) lockers.push_back(locker);
        return onComplete();
    }

    const auto loading = Find(_loadingClips, clip);
    if (loading == _loadingClips.end()) {
        _loadingClips.push_back({clip, {{locker, std::move(onComplete)}}});
        _parentComponent.StartRoutine(Load(clip));
        return;
    }
    for (ClipRequestData& request : loading->requests)
        if (request.Locker == locker) {
            request.OnComplete = std::move(onComplete);
            return;
        }
    loading->requests.push_back({locker, std::move(onComplete)});
}

Routine PreloadedAudioController::Load(Asset<AudioClip> clip) {
    clip->Load();
    co_await Until{[&clip] { return clip->LoadState() != AudioClip::State::Loading; }};
    Answer(clip);
}

void PreloadedAudioController::Answer(const Asset<AudioClip>& clip) {
    const auto loading = Find(_loadingClips, clip);
    const std::vector<ClipRequestData> requests = std::move(loading->requests);
    _loadingClips.erase(loading);
    if (clip->LoadState() != AudioClip::State::Loaded || requests.empty()) return clip->Unload();

    PreloadedClip preloaded{clip, {}};
    for (const ClipRequestData& request : requests) preloaded.lockers.push_back(request.Locker);
    _preloadedClips.push_back(std::move(preloaded));
    for (const ClipRequestData& request : requests) request.OnComplete();
}

void PreloadedAudioController::TryReleaseClip(const Asset<AudioClip>& clip, const void* locker) {
    const auto loading = Find(_loadingClips, clip);
    if (loading != _loadingClips.end())
        std::erase_if(loading->requests, [&](const ClipRequestData& request) { return request.Locker == locker; });

    const auto preloaded = Find(_preloadedClips, clip);
    if (preloaded == _preloadedClips.end()) return;
    std::erase(preloaded->lockers, locker);
    if (!preloaded->lockers.empty()) return;
    _preloadedClips.erase(preloaded);
    clip->Unload();
}
