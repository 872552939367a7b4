#pragma once

#include "engine/animation/curve.h"
#include "engine/assets/assets.h"
#include "engine/objects/ref.h"

#include <filesystem>
#include <string>
#include <variant>
#include <vector>

class SceneObject;
struct Sprite;

// What a clip can change: the local place of an object, and the colour or the sprite of what it shows.
enum class ClipField { X, Y, Z, Angle, Scale, ScaleX, ScaleY, Red, Green, Blue, Alpha, Active, Sprite };
BOOST_DESCRIBE_ENUM(ClipField, X, Y, Z, Angle, Scale, ScaleX, ScaleY, Red, Green, Blue, Alpha, Active, Sprite)

using ClipValue = std::variant<float, Asset<Sprite>>;

struct ClipTrack {
    std::string path;  // from the animated object, "" for itself
    ClipField field = ClipField::X;
    Curve curve;
    std::vector<Asset<Sprite>> sprites;  // for the field Sprite, whose curve counts them from 0

    ClipValue At(float time) const;
};
BOOST_DESCRIBE_STRUCT(ClipTrack, (), (path, field, curve, sprites))

// Calls a method of a component on the animated object.
struct ClipEvent {
    float time = 0;
    std::string method;
};
BOOST_DESCRIBE_STRUCT(ClipEvent, (), (time, method))

// A prepared movement of an object and those below it, authored in content/clips/.
struct AnimationClip {
    std::string name;  // its file's
    float length = 0;  // in seconds; as long as the last key if it isn't given
    bool isLooping = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;

    static Asset<AnimationClip> Open(const std::string& key, const std::filesystem::path& file);

    bool IsEmpty() const { return tracks.empty(); }
    void Sample(SceneObject& object, float seconds) const;  // shows that moment at once, inactive objects too
};
BOOST_DESCRIBE_STRUCT(AnimationClip, (), (length, isLooping, tracks, events))
