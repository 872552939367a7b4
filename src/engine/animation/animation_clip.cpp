/*
 * Loads clips from JSON and shows a moment of one: Sample asks each track for its value and writes
 * it to the object the track's path leads to, if there is one.
 */
#include "engine/animation/animation_clip.h"

#include "engine/animation/playing_clip.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/json_asset.h"

Asset<AnimationClip> AnimationClip::Open(const std::string& key, const std::filesystem::path& file) {
    const auto clip = OpenJsonAsset<AnimationClip>(key, file);
    if (!clip) return nullptr;
    clip->name = file.stem().string();
    // Without a length above 0 the latest key of all tracks sets it: last keys at 0.5 and 2 give
    // 2.
    if (clip->length <= 0)
        for (const ClipTrack& track : clip->tracks)
            for (const CurveKey& point : track.curve.keys) clip->length = std::max(clip->length, point.time);
    return clip;
}

ClipValue ClipTrack::At(float time) const {
    const float value = curve.At(time);
    if (field != ClipField::Sprite) return value;
    // The fraction is cut off, so 1.9 still means sprite 1; a number outside the list gives no
    // sprite.
    const int number = static_cast<int>(value);
    return number >= 0 && number < static_cast<int>(sprites.size()) ? sprites[number] : nullptr;
}

void AnimationClip::Sample(SceneObject& object, float seconds) const {
    for (const ClipTrack& track : tracks)
        if (SceneObject* moved = track.path.empty() ? &object : object.FindChild(track.path))
            ClipTarget(*moved, track.field).Write(track.At(seconds));
}

REGISTER_ASSET_LOADER(AnimationClip, AnimationClip::Open, ".json");
