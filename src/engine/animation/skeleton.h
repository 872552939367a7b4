#pragma once

#include "engine/animation/curve.h"
#include "engine/assets/assets.h"
#include "engine/base/geometry.h"

#include <string>
#include <vector>

struct Sprite;

// How a skeleton stands when nothing moves it, relative to its parent bone. Parents come first.
struct Bone {
    std::string name, parent;
    Vec2 at;
    float angle = 0;
    Vec2 scale{1, 1};
};
BOOST_DESCRIBE_STRUCT(Bone, (), (name, parent, at, angle, scale))

// A place for a picture on a bone. Slots are drawn in their order.
struct Slot {
    std::string name, bone;
    std::string picture;  // what it shows when nothing changes it, "" is nothing
    Color color;
};
BOOST_DESCRIBE_STRUCT(Slot, (), (name, bone, picture, color))

struct SlotPicture {
    std::string slot, name;
    Asset<Sprite> sprite;
    Vec2 at;  // its middle, relative to the bone
    float angle = 0;
    Vec2 scale{1, 1};
};
BOOST_DESCRIBE_STRUCT(SlotPicture, (), (slot, name, sprite, at, angle, scale))

// The skin without a name is always worn, others on top of it.
struct Skin {
    std::string name;
    std::vector<SlotPicture> pictures;
};
BOOST_DESCRIBE_STRUCT(Skin, (), (name, pictures))

// Bones move relative to how they stand: places and angles are added, scales multiplied.
enum class BoneField { X, Y, Angle, ScaleX, ScaleY };
BOOST_DESCRIBE_ENUM(BoneField, X, Y, Angle, ScaleX, ScaleY)

struct BoneTrack {
    std::string bone;
    BoneField field = BoneField::Angle;
    Curve curve;
};
BOOST_DESCRIBE_STRUCT(BoneTrack, (), (bone, field, curve))

struct AlphaTrack {
    std::string slot;
    Curve curve;
};
BOOST_DESCRIBE_STRUCT(AlphaTrack, (), (slot, curve))

struct PictureKey {
    float time = 0;
    std::string picture;
};
BOOST_DESCRIBE_STRUCT(PictureKey, (), (time, picture))

struct PictureTrack {
    std::string slot;
    std::vector<PictureKey> keys;
};
BOOST_DESCRIBE_STRUCT(PictureTrack, (), (slot, keys))

struct SkeletonAnimation {
    std::string name;
    float length = 0;  // in seconds
    std::vector<BoneTrack> bones;
    std::vector<AlphaTrack> alphas;
    std::vector<PictureTrack> pictures;
};
BOOST_DESCRIBE_STRUCT(SkeletonAnimation, (), (name, length, bones, alphas, pictures))

// A figure of bones and its movements, authored in content/skeletons/. One without bones is only a list
// of named lengths, which is enough for what waits for its animations.
struct Skeleton {
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Skin> skins;
    std::vector<SkeletonAnimation> animations;

    const SkeletonAnimation* FindAnimation(std::string_view name) const;  // nullptr if it has none
    const Skin* FindSkin(std::string_view name) const;
    int BoneIndex(std::string_view name) const;  // -1 if it has none
    int SlotIndex(std::string_view name) const;
};
BOOST_DESCRIBE_STRUCT(Skeleton, (), (bones, slots, skins, animations))
