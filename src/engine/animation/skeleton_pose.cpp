/*
 * Works out a skeleton's pose in three steps that need their order: Reset takes the setup, Add
 * puts one weighted entry on top, Finish turns the result into bone transforms and chosen
 * pictures. Finish leaves what was added up alone, so it can run again with other skins. The pose
 * points into the skeleton and its animations, which must outlive its use.
 */
#include "engine/animation/skeleton_pose.h"

void SkeletonPose::Reset(const Skeleton& skeleton) {
    _skeleton = &skeleton;
    _places.clear();
    _pictures.clear();
    _slots.clear();
    for (const Bone& bone : skeleton.bones) _places.push_back({bone.at, bone.angle, bone.scale});
    for (const Slot& slot : skeleton.slots) {
        _pictures.push_back(slot.picture);
        _slots.push_back({nullptr, slot.color});
    }
}

void SkeletonPose::Add(const TrackEntry& entry, float weight) {
    const float time = entry.AnimationTime();
    const SkeletonAnimation& animation = entry.Animation();
    for (const BoneTrack& track : animation.bones) {
        const int bone = _skeleton->BoneIndex(track.bone);
        if (bone < 0) continue;
        Place& place = _places[bone];
        const float value = track.curve.At(time);
        switch (track.field) {
            case BoneField::X:
                place.at.x += value * weight;
                break;
            case BoneField::Y:
                place.at.y += value * weight;
                break;
            case BoneField::Angle:
                place.angle += value * weight;
                break;
            case BoneField::ScaleX:
                place.scale.x *= Lerp(1, value, weight);
                // Scales blend from 1, so a value of 2 at weight 0.25 gives 1.25, and weight 0
                // changes nothing.
                break;
            case BoneField::ScaleY:
                place.scale.y *= Lerp(1, value, weight);
                break;
        }
    }
    for (const AlphaTrack& track : animation.alphas)
        if (const int slot = _skeleton->SlotIndex(track.slot); slot >= 0)
            _slots[slot].color.a *= Lerp(1, track.curve.At(time), weight);
    for (const PictureTrack& track : animation.pictures) {
        const int slot = _skeleton->SlotIndex(track.slot);
        // Pictures cannot be blended, so an entry needs at least half the weight; at exactly half
        // both pass and the one added last wins.
        if (slot < 0 || weight < 0.5f) continue;
        // The last key in the list that has been reached wins, so keys must stand in order of
        // time. Before the first one the slot keeps what it had.
        for (const PictureKey& key : track.keys)
            if (key.time <= time) _pictures[slot] = key.picture;
    }
}

void SkeletonPose::Finish(const std::vector<std::string>& skins) {
    _bones.clear();
    for (std::size_t i = 0; i < _places.size(); ++i) {
        const Affine local = Affine::FromPlace(_places[i].at, _places[i].angle, _places[i].scale);
        const int parent = _skeleton->BoneIndex(_skeleton->bones[i].parent);
        // Only a parent earlier in the list is worked out by now; a bone without one is placed
        // straight on the object.
        _bones.push_back(parent >= 0 && parent < static_cast<int>(i) ? _bones[parent] * local : local);
    }
    for (std::size_t i = 0; i < _slots.size(); ++i) _slots[i].picture = FindPicture(i, skins);
}

const SlotPicture* SkeletonPose::FindPicture(std::size_t slot, const std::vector<std::string>& skins) const {
    if (_pictures[slot].empty()) return nullptr;
    const auto findIn = [&](std::string_view name) -> const SlotPicture* {
        const Skin* skin = _skeleton->FindSkin(name);
        if (!skin) return nullptr;
        for (const SlotPicture& picture : skin->pictures)
            if (picture.slot == _skeleton->slots[slot].name && picture.name == _pictures[slot]) return &picture;
        return nullptr;
    };
    // A skin without this picture lets the one below it be asked, down to the nameless skin.
    for (auto skin = skins.rbegin(); skin != skins.rend(); ++skin)
        if (const SlotPicture* picture = findIn(*skin)) return picture;
    return findIn("");
}
