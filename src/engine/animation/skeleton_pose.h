#pragma once

#include "engine/animation/track_entry.h"

// How a skeleton stands at one moment.
class SkeletonPose {
public:
    struct Shown {  // by a slot
        const SlotPicture* picture = nullptr;
        Color color;
    };

    void Reset(const Skeleton& skeleton);             // as it stands when nothing moves it
    void Add(const TrackEntry& entry, float weight);  // what an animation changes just now
    void Finish(const std::vector<std::string>& skins);

    const std::vector<Affine>& Bones() const { return _bones; }  // relative to the skeleton's object
    const std::vector<Shown>& Slots() const { return _slots; }   // in drawing order

private:
    struct Place {
        Vec2 at;
        float angle;
        Vec2 scale;
    };
    const SlotPicture* FindPicture(std::size_t slot, const std::vector<std::string>& skins) const;

    const Skeleton* _skeleton = nullptr;
    std::vector<Place> _places;
    std::vector<std::string_view> _pictures;
    std::vector<Affine> _bones;
    std::vector<Shown> _slots;
};
